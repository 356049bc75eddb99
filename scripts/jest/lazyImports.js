/** Jest can't run `import()`, so the tests load on request by `require`. The module comes as late as it does in the app. */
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
