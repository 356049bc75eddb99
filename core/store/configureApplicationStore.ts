/*
 * Assembles the Redux store with its saga middleware, hands the configuration and the store's
 * `dispatch` to `Velunora.load`, and then sets the app going with a first action.
 */
import {applyMiddleware, legacy_createStore as createStore} from 'redux'
import createSagaMiddleware from 'redux-saga'
import {checkAppQuorisant} from '#/core/config/brand'
import type {ApiBases, ClientConfigs} from '#/core/config/clientConfiguration'
import {deviceStorage} from '#/core/config/deviceStorage'
import {Velunora} from '#/core/config/velunora'
import {rootSaga} from '#/core/effects/rootSaga'
import {startUpRN} from '#/core/store/actions/session'
import {type RootState, rootReducer} from './rootReducer'

interface Configuration {
  api: ApiBases
  Configs: ClientConfigs
}

/**
 * Creates the client's only store and starts its effects. Everything that requests need is set up before the first
 * effect runs.
 */
export function configureApplicationStore({api, Configs}: Configuration, initialState: Partial<RootState> = {}) {
  const effects = createSagaMiddleware()
  // `appname` comes after the spread, so it wins over the name in `Configs`.
  const configs = {...Configs, appname: checkAppQuorisant() ? 'Quorisant' : 'Velunora'}
  const appStore = createStore(rootReducer, initialState, applyMiddleware(effects))

  Velunora.load(deviceStorage, api, configs, appStore.dispatch)
  // Has to follow `createStore`, which mounts the middleware, and precede `startUpRN`, because
  // sagas don't receive actions dispatched before they run.
  effects.run(rootSaga)
  appStore.dispatch(startUpRN())
  return {appStore}
}
