import {type Action, applyMiddleware, legacy_createStore as createStore, type Middleware} from 'redux'
import createSagaMiddleware, {END} from 'redux-saga'
import {findGifsAt} from '#/core/api/testing/testService'
import {VelunoraClient} from '#/core/api/VelunoraClient'
import {type ApiBases, type ClientConfigs, ClientConfiguration} from '#/core/config/clientConfiguration'
import {Velunora} from '#/core/config/velunora'
import {rootSaga} from '#/core/effects/rootSaga'
import {activeChat} from '#/core/realtime/incoming/activeChat'
import {closeXmpp} from '#/core/realtime/line/connection'
import {outbox} from '#/core/realtime/outgoing/outbox'
import {startUpRN} from '#/core/store/actions/session'
import {rootReducer} from '#/core/store/rootReducer'
import type {KeyValueStore} from '#/platform/storage/keyValueStore'
import {runningEffects} from './runningEffects'
import {until} from './until'

export interface Surroundings {
  /** Where the service is; what else it says of the device counts as well. */
  environment: {api: ApiBases; Configs: Partial<ClientConfigs>}
  storage: KeyValueStore
  hear?(action: Action): void
}

const PHONE = {appname: 'Velunora', appversion: '2.1.0', deviceOS: 'android'}

/**
 * The whole client, with its store and its effects, before anything is asked of it. A process, or a module registry,
 * holds one: it takes the modules' own state for its own.
 */
export function aClient({environment: {api, Configs}, storage, hear}: Surroundings, language = 'fr') {
  const actions: Action[] = []
  const overhears: Middleware = () => next => action => {
    actions.push(action as Action)
    const result = next(action)
    hear?.(action as Action)
    return result
  }
  const running = runningEffects()
  const effects = createSagaMiddleware({sagaMonitor: running.monitor})
  const store = createStore(rootReducer, applyMiddleware(overhears, effects))

  findGifsAt(new URL(api.v4).origin)
  Velunora.load(storage, api, {...PHONE, ...Configs, language}, store.dispatch)
  // As in the app, it is there before anybody signs in, and connects at once if somebody is.
  VelunoraClient.getInstance()
  const root = effects.run(rootSaga)

  async function atRest() {
    await until(async () => {
      // What an answer has set off comes before this.
      await new Promise(resolve => setTimeout(resolve))
      return running.areAtRest()
    })
  }

  return {
    storage,
    store,
    /** Every action so far, oldest first. */
    actions,
    dispatch: store.dispatch,
    get state() {
      return store.getState()
    },
    get client() {
      return VelunoraClient.getInstance()
    },
    get line() {
      return VelunoraClient.getInstance().getXmppClient()
    },
    /** The conversation screen with that partner is in front. */
    showChat: activeChat.set,
    /** Until every effect has its answer and every delay is over. */
    atRest,
    /** What the effects put after an action, when all has come to rest. */
    async answersTo(action: Action) {
      const before = actions.length + 1
      store.dispatch(action)
      await atRest()
      return actions.slice(before)
    },
    /** The process ends: nobody is signed out, but nothing runs on either. */
    async close() {
      const unsent = outbox()
      root.cancel()
      // The one effect that isn't the root's child.
      store.dispatch(END)
      await closeXmpp()
      VelunoraClient.instance = undefined
      unsent.wake()
      ClientConfiguration.instance = undefined
      ClientConfiguration.initilized = false
    },
  }
}

export type RunningClient = ReturnType<typeof aClient>

/** Starts the client as the app does at its launch. */
export function startClient(...given: Parameters<typeof aClient>) {
  const client = aClient(...given)
  client.dispatch(startUpRN())
  return client
}
