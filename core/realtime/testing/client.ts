import {type Action, applyMiddleware, legacy_createStore as createStore, type Middleware} from 'redux'
import createSagaMiddleware from 'redux-saga'
import {findGifsAt} from '#/core/api/testing/testService'
import {VelunoraClient} from '#/core/api/VelunoraClient'
import type {ApiBases, ClientConfigs} from '#/core/config/clientConfiguration'
import {Velunora} from '#/core/config/velunora'
import {rootSaga} from '#/core/effects/rootSaga'
import {startUpRN} from '#/core/store/actions/startUp'
import {rootReducer} from '#/core/store/rootReducer'
import type {KeyValueStore} from '#/platform/keyValueStore'
import {activeChat} from '../activeChat'

export interface Surroundings {
  /** Where the service is; what else it says of the device counts as well. */
  environment: {api: ApiBases; Configs: Partial<ClientConfigs>}
  storage: KeyValueStore
  hear?(action: Action): void
}

/**
 * Starts the whole client, as the app does at its launch. A process, or a module registry, holds one: it takes the
 * modules' own state for its own.
 */
export function startClient({environment: {api, Configs}, storage, hear}: Surroundings) {
  const actions: Action[] = []
  const overhears: Middleware = () => next => action => {
    actions.push(action as Action)
    const result = next(action)
    hear?.(action as Action)
    return result
  }
  const effects = createSagaMiddleware()
  const store = createStore(rootReducer, applyMiddleware(overhears, effects))
  const configs = {...Configs, appname: 'Velunora', appversion: '2.1.0', deviceOS: 'android', language: 'fr'}

  findGifsAt(api.v4.replace(/(\w)\/.*/, '$1'))
  Velunora.load(storage, api, configs, store.dispatch)
  effects.run(rootSaga)
  store.dispatch(startUpRN())
  return {
    actions,
    storage,
    dispatch: store.dispatch,
    /** The conversation screen with that partner is in front. */
    showChat: activeChat.set,
    get state() {
      return store.getState()
    },
    get line() {
      return VelunoraClient.getInstance().getXmppClient()
    },
  }
}

export type RunningClient = ReturnType<typeof startClient>
