const {transformSync} = require('esbuild')

/** Babel rewrites functions to call helpers of its own, which a function that is sent to a browser doesn't find there. */
exports.process = (source, sourcefile) =>
  transformSync(source, {
    sourcefile,
    loader: sourcefile.endsWith('.ts') ? 'ts' : 'js',
    format: 'cjs',
    supported: {'dynamic-import': false},
    sourcemap: 'both',
  })
