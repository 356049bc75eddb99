/*
 * Tests how outcomes of requests in the store reach the screens that sent them, using the real
 * root reducer. Each test builds its own store, mounts one or more hooks on it and dispatches the
 * actions that a request would cause, either by hand or through a saga that waits for the test's
 * answer. Then it compares what every screen heard. The hook's waiting lines live in its module
 * and outlast a test, but a send while the slice is idle starts a new line, so leftovers don't
 * count.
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

const forget = {type: 'FORGET'}

const answer = (outcome: Action) => ({type: 'ANSWER', outcome})

/** The service answers when the test says so. */
function* ask() {
  yield* put(getCities())
  // Takes a single answer, so one dispatched while no request waits here is lost. The order of
  // answers and requests in a test therefore matters.
  const {outcome} = yield* take<ReturnType<typeof answer>>('ANSWER')
  yield* put(outcome)
}

/** Without `watch` nothing takes the requests: the test puts what an effect would. */
function screens(watch?: typeof latest | typeof inOrder) {
  const effects = createSagaMiddleware()
  // Compared by identity: only the `forget` object itself puts back the very slices of
  // `initialState`, which the hook recognises as cleared.
  const store = createStore(
    (state: RootState | undefined, action: Action) => (action === forget ? initialState : rootReducer(state, action)),
    applyMiddleware(effects),
  )
  // A saga can run only once its middleware is part of a store, so this follows `createStore`.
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
    // `send` is read once and stays usable, because the hook memoizes it on values that don't
    // change between draws.
    return {heard, send: hook.result.current, close: hook.unmount}
  }
  /** The actions of one tick: React draws once for all of them. */
  const dispatch = (...actions: Action[]) =>
    act(async () => {
      for (const action of actions) store.dispatch(action)
    })
  return {store, wrapper, screen, dispatch}
}

test('a screen hears of a request that starts and ends between two draws', async () => {
  const {screen, dispatch} = screens()
  const {heard, send} = screen()
  send(request)
  await dispatch(getCities(), getCitiesSuccess(lyon))
  send(request)
  await dispatch(getCities(), getCitiesError('zipcode_not_exist'))
  expect(heard).toEqual([lyon, 'zipcode_not_exist'])
})

test('a screen hears of its own requests only', async () => {
  const {screen, dispatch} = screens()
  const [first, second] = [screen(), screen()]
  await dispatch(getCities(), getCitiesSuccess([]))
  first.send(request)
  // The slice is still idle, so this send replaces the line of the first screen instead of joining
  // it: only the second hears `lyon`, and "too late" finds nobody waiting.
  second.send(request)
  await dispatch(getCities(), getCitiesSuccess(lyon))
  await dispatch(getCities(), getCitiesError('too late'))
  expect([first.heard, second.heard]).toEqual([[], [lyon]])
})

test('a request that replaces the last one has the only outcome: the next is for somebody else', async () => {
  const {screen, dispatch} = screens(latest)
  const {heard, send} = screen()
  send(request)
  send(request)
  // The request in the middle bypasses `send`, so nobody stands in line for its empty list.
  await dispatch(answer(getCitiesSuccess(lyon)), request, answer(getCitiesSuccess([])))
  expect(heard).toEqual([lyon])
})

test('requests that wait for one another tell each screen its own outcome', async () => {
  const {screen, dispatch} = screens(inOrder)
  const [first, second] = [screen(), screen()]
  // Sent by no screen, yet it runs first. The line becomes somebody else, first, second, first,
  // and the four answers go out in that order: the empty list is heard by neither screen.
  await dispatch(request)
  first.send(request)
  second.send(request)
  first.send(request)
  const answers = [getCitiesSuccess([]), getCitiesSuccess(lyon), getCitiesError('no answer'), getCitiesError('refused')]
  await dispatch(...answers.map(answer))
  expect([first.heard, second.heard]).toEqual([[lyon, 'refused'], ['no answer']])
})

test('a closed screen hears nothing more', async () => {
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
  await dispatch(getCities(), forget)
  expect(heard).toEqual([])
})

test('a member who leaves while the conversations load has not loaded them', async () => {
  const {wrapper, dispatch} = screens()
  const onSuccess = jest.fn()
  const {result} = renderHook(() => useRequestOutcome('messages', {onSuccess}), {wrapper})
  result.current(getMessages())
  await dispatch(getMessagesAttempt(true), resetMessages(), logoutSuccess())
  expect(onSuccess).not.toHaveBeenCalled()
})

test('a screen that asks again on an outcome hides no change from the others', async () => {
  const {store, wrapper, dispatch} = screens()
  const seen: boolean[] = []
  // Dispatches from inside a change listener, while the end of the first request is still being
  // told. The other follower must still see true, false, true.
  const askAgain = () => store.dispatch(getOriginsListAttempt())
  renderHook(() => useSliceChange('origins', ({isFetching}) => isFetching || askAgain()), {wrapper})
  renderHook(() => useSliceChange('origins', ({isFetching}) => seen.push(isFetching)), {wrapper})
  await dispatch(getOriginsListAttempt(), getOriginsListSuccess([]))
  expect(seen).toEqual([true, false, true])
})
