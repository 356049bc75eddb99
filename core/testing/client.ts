import {type Action, applyMiddleware, legacy_createStore as createStore, type Middleware} from 'redux'
import createSagaMiddleware, {END} from 'redux-saga'
import {beginDeparture} from '#/core/api/deviceKeys'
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
  /** The service's addresses, and its settings for the device. */
  environment: {api: ApiBases; Configs: Partial<ClientConfigs>}
  storage: KeyValueStore
  hear?(action: Action): void
}

const PHONE = {appname: 'Velunora', appversion: '2.1.0', deviceOS: 'android'}

/**
 * The whole client with its store and effects, before it has sent any request. There can be only one in a process or
 * module registry, since the modules keep state of their own.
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
  // As in the app, the facade exists before anybody signs in, and connects at once if a member is signed in.
  VelunoraClient.getInstance()
  const root = effects.run(rootSaga)

  async function atRest() {
    await until(async () => {
      // The effects of an answer run first.
      await new Promise(resolve => setTimeout(resolve))
      return running.areAtRest()
    })
  }

  return {
    storage,
    store,
    /** All actions so far, oldest first. */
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
    /** Simulates that the conversation screen with that partner is open. */
    showChat: activeChat.set,
    /** Waits until every effect has its answer and every delay is over. */
    atRest,
    /** The actions that the effects dispatch after the given one, until everything is at rest. */
    async answersTo(action: Action) {
      const before = actions.length + 1
      store.dispatch(action)
      await atRest()
      return actions.slice(before)
    },
    /** Ends the client as if its process had ended: the member stays signed in, but no effect keeps running. */
    async close() {
      const unsent = outbox()
      // An answer that comes too late must not overwrite the session that the next client begins with.
      beginDeparture()()
      root.cancel()
      // Ends the only effect that isn't a child of the root.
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
