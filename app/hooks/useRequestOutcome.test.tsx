/*
 * These tests mount hooks as separate screens on one Redux store with the app's own root reducer,
 * and check which screen hears which outcome. Some dispatch the attempts and results directly;
 * others run a saga that starts a request and then waits for the test to supply its answer. The
 * queue of senders in `useRequestOutcome` is module state that outlives a test, but a request sent
 * while its slice is idle starts a new one.
 */
import {act, renderHook} from '@testing-library/react'
import type {ReactNode} from 'react'
import {Provider} from 'react-redux'
import {type Action, applyMiddleware, legacy_createStore as createStore} from 'redux'
import createSagaMiddleware from 'redux-saga'
import {put, take} from 'typed-redux-saga'
import {inOrder, latest} from '#/core/effects/watching'
import {getMessages, getMessagesAttempt, resetMessages} from '#/core/store/actions/messages'
import {
  CitiesActionsTypes,
  getCities,
  getCitiesError,
  getCitiesForZipcode,
  getCitiesSuccess,
  getOriginsListAttempt,
  getOriginsListSuccess,
} from '#/core/store/actions/reference'
import {logoutSuccess} from '#/core/store/actions/session'
import {initialState, type RootState, rootReducer} from '#/core/store/rootReducer'
import {useRequestOutcome} from './useRequestOutcome'
import {useSliceChange} from './useSliceChange'

const lyon = [{id: 69, name: 'Lyon'}]
const request = getCitiesForZipcode({country: 'FR', zipcode: '69001'})

/**
 * Recognised by identity in the reducer of `screens`, which then returns `initialState` itself.
 * The hook knows a cleared slice by that same object, so a copy would count as a success.
 */
const forget = {type: 'FORGET'}

const answer = (outcome: Action) => ({type: 'ANSWER', outcome})

/** The service's answer comes only when the test dispatches it. */
function* ask() {
  yield* put(getCities())
  const {outcome} = yield* take<ReturnType<typeof answer>>('ANSWER')
  yield* put(outcome)
}

/** Without `watch` no effect handles the requests: the test dispatches their results itself. */
function screens(watch?: typeof latest | typeof inOrder) {
  const effects = createSagaMiddleware()
  const store = createStore(
    (state: RootState | undefined, action: Action) => (action === forget ? initialState : rootReducer(state, action)),
    applyMiddleware(effects),
  )
  // The watcher decides what a second request does while `ask` still waits for an answer: `latest`
  // replaces the first one, `inOrder` keeps the second until the first has ended.
  if (watch) effects.run(() => watch(CitiesActionsTypes.GET_CITIES_FOR_ZIPCODE, ask))
  const wrapper = ({children}: {children: ReactNode}) => <Provider store={store}>{children}</Provider>
  const screen = () => {
    const heard: unknown[] = []
    const hook = renderHook(
      () =>
        useRequestOutcome('cities', {
          onSuccess: ({data}) => heard.push(data),
          onFailure: error => heard.push(error),
        }),
      {wrapper},
    )
    return {heard, send: hook.result.current, close: hook.unmount}
  }
  /** Dispatches the actions within one tick, so that React renders once for all of them. */
  const dispatch = (...actions: Action[]) =>
    act(async () => {
      // The loop has no `await`, so the microtasks in which `useSliceChange` calls the screens run
      // only after the last action.
      for (const action of actions) store.dispatch(action)
    })
  return {store, wrapper, screen, dispatch}
}

test('a screen is notified of a request that starts and ends between two renders', async () => {
  const {screen, dispatch} = screens()
  const {heard, send} = screen()
  send(request)
  await dispatch(getCities(), getCitiesSuccess(lyon))
  send(request)
  await dispatch(getCities(), getCitiesError('zipcode_not_exist'))
  expect(heard).toEqual([lyon, 'zipcode_not_exist'])
})

test('a screen is notified of its own requests only', async () => {
  const {screen, dispatch} = screens()
  const [first, second] = [screen(), screen()]
  await dispatch(getCities(), getCitiesSuccess([]))
  // Without a watcher the slice stays idle after both sends, so the second sender replaces the
  // first in the queue. The one success goes to it, and the error after that finds the queue
  // empty.
  first.send(request)
  second.send(request)
  await dispatch(getCities(), getCitiesSuccess(lyon))
  await dispatch(getCities(), getCitiesError('too late'))
  expect([first.heard, second.heard]).toEqual([[], [lyon]])
})

test('a request that replaces an earlier one has the only outcome; a later one belongs to another screen', async () => {
  const {screen, dispatch} = screens(latest)
  const {heard, send} = screen()
  send(request)
  send(request)
  // The second send joined behind the first, and the new attempt cut the queue to its last entry.
  // The first answer uses that up. The next request is dispatched without `send`, so its empty
  // result has no hearer.
  await dispatch(answer(getCitiesSuccess(lyon)), request, answer(getCitiesSuccess([])))
  expect(heard).toEqual([lyon])
})

test('with requests that run one after another, each screen gets its own outcomes', async () => {
  const {screen, dispatch} = screens(inOrder)
  const [first, second] = [screen(), screen()]
  // Nobody's request runs first. The sends find the slice busy, so the queue becomes somebody
  // else, first, second, first, and the four answers are handed out in that order: the empty list
  // reaches neither screen.
  await dispatch(request)
  first.send(request)
  second.send(request)
  first.send(request)
  const answers = [getCitiesSuccess([]), getCitiesSuccess(lyon), getCitiesError('no answer'), getCitiesError('refused')]
  await dispatch(...answers.map(answer))
  expect([first.heard, second.heard]).toEqual([[lyon, 'refused'], ['no answer']])
})

test('a closed screen is not notified', async () => {
  const {screen, dispatch} = screens()
  const {heard, send, close} = screen()
  send(request)
  close()
  await dispatch(getCities(), getCitiesSuccess(lyon))
  expect(heard).toEqual([])
})

test('a request that was cleared while it ran did not succeed', async () => {
  const {screen, dispatch} = screens()
  const {heard, send} = screen()
  send(request)
  // `isFetching` goes from true to false without an error, exactly as in a success. Only the
  // identity of the cleared slice tells them apart.
  await dispatch(getCities(), forget)
  expect(heard).toEqual([])
})

test('conversations that were loading when the member left do not count as loaded', async () => {
  const {wrapper, dispatch} = screens()
  const onSuccess = jest.fn()
  const {result} = renderHook(() => useRequestOutcome('messages', {onSuccess}), {wrapper})
  result.current(getMessages())
  // `resetMessages` leaves a slice other than the initial one, which is why the hook keeps it as a
  // second form of cleared conversations.
  await dispatch(getMessagesAttempt(true), resetMessages(), logoutSuccess())
  expect(onSuccess).not.toHaveBeenCalled()
})

test('a screen that fails at a change keeps it from no other, and is reported', async () => {
  const {wrapper, dispatch} = screens()
  const fail = () => {
    throw new Error('no such city')
  }
  const seen: boolean[] = []
  const errors = jest.spyOn(console, 'error').mockImplementation()
  renderHook(() => useSliceChange('origins', fail), {wrapper})
  // Here `counts` throws too, during the store's own notification. Uncaught, that would stop Redux
  // from calling the listeners subscribed later, such as the one below.
  renderHook(() => useSliceChange('origins', fail, fail), {wrapper})
  renderHook(() => useSliceChange('origins', ({isFetching}) => seen.push(isFetching)), {wrapper})
  await dispatch(getOriginsListAttempt())
  expect(seen).toEqual([true])
  // One report for each failing screen: when `counts` throws, the change isn't counted and
  // `onChange` isn't called.
  expect(errors.mock.calls).toEqual(Array(2).fill([expect.stringContaining('no such city')]))
  errors.mockRestore()
})

test('a screen that repeats its request at an outcome hides no change from the others', async () => {
  const {store, wrapper, dispatch} = screens()
  const seen: boolean[] = []
  // Runs in a microtask, after the store has notified both screens of the success. The second
  // screen is therefore still handed the slice of that moment, false, although the store is
  // loading again by then. The repeated attempt adds the last true, and since it is loading, the
  // first screen doesn't ask again.
  const askAgain = () => store.dispatch(getOriginsListAttempt())
  renderHook(() => useSliceChange('origins', ({isFetching}) => isFetching || askAgain()), {wrapper})
  renderHook(() => useSliceChange('origins', ({isFetching}) => seen.push(isFetching)), {wrapper})
  await dispatch(getOriginsListAttempt(), getOriginsListSuccess([]))
  expect(seen).toEqual([true, false, true])
})
