let service

/**
 * What a test that poses as a browser or a phone gets of Node. The service runs out here, where `URL`, `fetch` and the
 * packages are Node's own; it is loaded once for all files of a worker.
 */
module.exports = {
  service() {
    service ??= require('tsx/cjs/api').require('../../service/testing.ts', __filename)
    return service
  },
}
