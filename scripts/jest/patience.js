// Each wait has its own deadline, whose error names what was missing. This one ends tests that hang elsewhere.
jest.setTimeout(3 * require('../../core/testing/until').PATIENCE + 60_000)
