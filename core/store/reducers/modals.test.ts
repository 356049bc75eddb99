/*
 * Replays short lists of modal actions with `stateAfter` and compares the resulting `modal`
 * branch, so the queueing rules are checked together with the action creators.
 */
import {stateAfter} from '#/core/testing/stateAfter'
import {addModalQueue, clearModalQueue, setActiveModal} from '../actions/modals'
import {initialModalState} from './modals'

// A row holds a title, the actions in the order they are replayed, and the expected state. An
// empty `active` means that no modal is on screen.
test.each([
  ['a name waits once', [addModalQueue('evolve'), addModalQueue('evolve')], {active: '', queue: ['evolve']}],
  ['not while it is on screen', [setActiveModal('evolve'), addModalQueue('evolve')], {active: 'evolve', queue: []}],
  [
    'again once it was closed',
    [setActiveModal('evolve'), setActiveModal(''), addModalQueue('evolve')],
    {active: '', queue: ['evolve']},
  ],
  [
    'the others keep their order',
    [addModalQueue('comeback'), addModalQueue('welcome'), addModalQueue('evolve'), setActiveModal('welcome')],
    {active: 'welcome', queue: ['comeback', 'evolve']},
  ],
  [
    'a name that did not wait',
    [addModalQueue('comeback'), setActiveModal('evolve')],
    {active: 'evolve', queue: ['comeback']},
  ],
  ['emptied', [addModalQueue('comeback'), setActiveModal('evolve'), clearModalQueue()], initialModalState],
])('the modals of the main screen take turns: %s', (_, actions, expected) => {
  expect(stateAfter(...actions).modal).toEqual(expected)
})
