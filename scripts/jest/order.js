const {default: Sequencer} = require('@jest/test-sequencer')

const isOfWholeApp = ({path}) => /[\\/]e2e[\\/]/.test(path)

/**
 * The tests of the whole app take longest. Started last, they would leave most processors idle at the end. Before all
 * others comes one test of each project: it compiles what the others load, which all workers would otherwise do at once.
 */
module.exports = class extends Sequencer {
  sort(tests) {
    const sorted = super.sort(tests)
    const longestFirst = [...sorted.filter(isOfWholeApp), ...sorted.filter(test => !isOfWholeApp(test))]
    const firstOfProject = new Map(sorted.toReversed().map(test => [test.context, test]))
    return [...new Set([...firstOfProject.values(), ...longestFirst])]
  }
}
