/*
 * Compares the three ways of watching actions by logging how far each worker gets. `watched` runs
 * one watcher on a real store, with workers that stop until the test answers them, so the test
 * alone decides the order of the answers. The same steps then give a different log for each
 * watcher.
 */
import {applyMiddleware, legacy_createStore as createStore} from 'redux'
import createSagaMiddleware from 'redux-saga'
import {call} from 'typed-redux-saga'
import {getMyProfile} from '#/core/store/actions/myProfile'
import {logoutSuccess, saveSharedInfo} from '#/core/store/actions/session'
import {rootReducer} from '#/core/store/rootReducer'
import {every, inOrder, latest} from './watching'

/** A watcher whose worker waits for `answer`. The log shows how far each run got. */
function watched(watch: typeof latest | typeof every | typeof inOrder) {
  const log: string[] = []
  const waiting = new Map<number, () => void>()
  const effects = createSagaMiddleware()
  // The real reducer is needed, since the watchers read the state to tell whether the member has
  // left.
  const {dispatch} = createStore(rootReducer, applyMiddleware(effects))

  function* load({uuid}: ReturnType<typeof getMyProfile>) {
    log.push(`${uuid} asks`)
    yield* call(() => new Promise<void>(resolve => waiting.set(uuid, resolve)))
    log.push(`${uuid} is there`)
  }
  effects.run(function* watcher() {
    yield* watch(getMyProfile(0).type, load)
  })
  return {
    log,
    dispatch,
    ask(...members: number[]) {
      for (const uuid of members) dispatch(getMyProfile(uuid))
    },
    async answer(uuid: number) {
      // A worker that hasn't started has no entry yet, so answering it does nothing.
      waiting.get(uuid)?.()
      // Lets the resumed worker run on before the test reads the log.
      await new Promise(setImmediate)
    },
  }
}

// The answers come in reverse, 2 before 1. In the queue, 2 hasn't asked when its answer comes, so
// it starts only after 1 has ended and then keeps waiting.
test.each([
  ['the latest', latest, ['1 asks', '2 asks', '2 is there']],
  ['every one', every, ['1 asks', '2 asks', '2 is there', '1 is there']],
  ['one after another', inOrder, ['1 asks', '1 is there', '2 asks']],
])('of two actions of a type, %s is handled', async (_which, watch, expected) => {
  const {log, ask, answer} = watched(watch)
  ask(1, 2)
  await answer(2)
  await answer(1)
  expect(log).toEqual(expected)
})

test.each([latest, every, inOrder])('a logout cancels everything that the member had requested, %p', async watch => {
  const {log, ask, answer, dispatch} = watched(watch)
  dispatch(saveSharedInfo({uuid: 1001}))
  ask(1, 2)
  dispatch(logoutSuccess())
  // A copy, because the log goes on growing. Late answers to 1 and 2 must add nothing, and 3 shows
  // that the watcher itself has survived the logout.
  const before = [...log]
  await answer(1)
  await answer(2)
  ask(3)
  await answer(3)
  expect(log).toEqual([...before, '3 asks', '3 is there'])
})
