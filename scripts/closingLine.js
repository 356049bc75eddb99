/** Ends a test run with one plain line that counts it. */
class ClosingLine {
  onRunComplete(_contexts, results) {
    const skipped = results.numPendingTests ? `, ${results.numPendingTests} skipped` : ''
    // A file that can't be loaded runs no test, but counts as a failure.
    const failed = results.numFailedTests + results.numRuntimeErrorTestSuites
    process.stdout.write(`\n${results.numPassedTests} passed, ${failed} failed${skipped}\n`)
  }
}

module.exports = ClosingLine
