/** Jest can't run `import()`, so the tests use `require` instead. The module is still loaded as late as in the app. */
module.exports = ({template}) => {
  const load = template.expression(`Promise.resolve().then(() => {
    const loaded = require(PATH)
    return loaded.__esModule ? loaded : {default: loaded}
  })`)
  return {
    visitor: {
      CallExpression(path) {
        if (path.node.callee.type === 'Import') path.replaceWith(load({PATH: path.node.arguments[0]}))
      },
    },
  }
}
