// Each wait has its own deadline, which says what was waited for. This one ends a test that hangs otherwise.
jest.setTimeout(3 * require('../../core/testing/until').PATIENCE + 60_000)
