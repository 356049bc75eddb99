let service

/**
 * The parts of Node that a test in a simulated browser or phone can use. The service runs outside the simulation,
 * where `URL`, `fetch` and the packages are Node's own. It is loaded once for all test files of a worker.
 */
module.exports = {
  service() {
    service ??= require('tsx/cjs/api').require('../../service/testing.ts', __filename)
    return service
  },
}
