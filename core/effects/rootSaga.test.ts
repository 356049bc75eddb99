/*
 * Runs the root saga on a store with the real reducer, to check that failures stay isolated and
 * that requests are taken exactly once. The first test passes its own watchers and dispatches to
 * them. The second starts the default ones and only records, through a saga monitor, what they
 * wait for.
 */
import {applyMiddleware, legacy_createStore as createStore} from 'redux'
import createSagaMiddleware from 'redux-saga'
import {call, takeLatest} from 'typed-redux-saga'
import * as actions from '#/core/store/actions'
import {getCountries, getOriginsList} from '#/core/store/actions/reference'
import {rootReducer} from '#/core/store/rootReducer'
import {guarded} from './guarded'
import {rootSaga} from './rootSaga'
import {turningPoints} from './watching'

function fail(): never {
  throw new Error('no answer')
}

test('an effect that fails ends alone: its own watcher and all others handle the next action', () => {
  const reported = jest.spyOn(console, 'error').mockImplementation(() => {})
  const served: string[] = []
  const watcher = ({type}: {type: string}, answer: () => void) =>
    function* watch() {
      yield* takeLatest(type, guarded, function* worker() {
        // Noted before the answer, so that a worker that fails counts as well.
        served.push(type)
        yield* call(answer)
      })
    }
  function* brokenWatcher() {
    yield* call(fail)
  }

  const effects = createSagaMiddleware()
  const {dispatch} = createStore(rootReducer, applyMiddleware(effects))
  effects.run(rootSaga, [brokenWatcher, watcher(getCountries(), fail), watcher(getOriginsList(), () => {})])
  // The second getCountries is served only if its watcher outlived the failure of the first.
  const asked = [getCountries(), getOriginsList(), getCountries()]
  asked.forEach(dispatch)

  expect(served).toEqual(asked.map(({type}) => type))
  // One report comes from brokenWatcher and two from the failing getCountries workers.
  expect(reported).toHaveBeenCalledTimes(3)
})

/** The first is handled as OPEN_EPHEMERAL_PICTURE, the second is the end of a step, the others are never dispatched. */
const withoutWorker = ['GET_EPHEMERAL_PICTURE', 'SYNC_MESSAGES_WITH_XMPP', 'GET_IAP_PRODUCT', 'GET_IAP_SUBSCRIPTION']

test('each request has a worker, and none has two', () => {
  const taken: string[] = []
  const effectTriggered = ({effect}: {effect?: {type?: string; payload?: {pattern?: string | string[]}}}) => {
    // This effect only watches for the member's logout.
    if (effect?.payload?.pattern === turningPoints) return
    if (effect?.type === 'TAKE' || effect?.type === 'ACTION_CHANNEL')
      taken.push(...[effect.payload?.pattern ?? []].flat())
  }
  const effects = createSagaMiddleware({sagaMonitor: {effectTriggered}})
  createStore(rootReducer, applyMiddleware(effects))
  effects.run(rootSaga)

  const types = Object.entries(actions).flatMap(([name, table]) => (/Types$/.test(name) ? Object.values(table) : []))
  // A type X counts as a request if X_ATTEMPT exists too.
  const requests = types.filter(type => types.includes(`${type}_ATTEMPT`))
  expect(requests.filter(type => !taken.includes(type))).toEqual(withoutWorker)
  // Keeps repeated entries: of A, B, A the last stays, since its first place is 0 and not 2.
  expect(taken.filter((type, place) => taken.indexOf(type) !== place)).toEqual([])
})
