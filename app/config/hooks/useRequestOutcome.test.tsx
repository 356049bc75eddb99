import {act, renderHook} from '@testing-library/react'
import type {ReactNode} from 'react'
import {Provider} from 'react-redux'
import {type Action, legacy_createStore as createStore} from 'redux'
import {
  getCities,
  getCitiesError,
  getCitiesForZipcode,
  getCitiesSuccess,
  getOriginsListAttempt,
  getOriginsListSuccess,
} from '#/core/store/actions/reference'
import {initialState, type RootState, rootReducer} from '#/core/store/rootReducer'
import {useRequestOutcome} from './useRequestOutcome'
import {useSliceChange} from './useSliceChange'

const lyon = [{id: 69, name: 'Lyon'}]
const request = getCitiesForZipcode({country: 'FR', zipcode: '69001'})

const forget = {type: 'FORGET'}

function screens() {
  const store = createStore((state: RootState | undefined, action: Action) =>
    action === forget ? initialState : rootReducer(state, action),
  )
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
  second.send(request)
  await dispatch(getCities(), getCitiesSuccess(lyon))
  await dispatch(getCities(), getCitiesError('too late'))
  expect([first.heard, second.heard]).toEqual([[], [lyon]])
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

test('a screen that asks again on an outcome hides no change from the others', async () => {
  const {store, wrapper, dispatch} = screens()
  const seen: boolean[] = []
  const askAgain = () => store.dispatch(getOriginsListAttempt())
  renderHook(() => useSliceChange('origins', ({isFetching}) => isFetching || askAgain()), {wrapper})
  renderHook(() => useSliceChange('origins', ({isFetching}) => seen.push(isFetching)), {wrapper})
  await dispatch(getOriginsListAttempt(), getOriginsListSuccess([]))
  expect(seen).toEqual([true, false, true])
})
