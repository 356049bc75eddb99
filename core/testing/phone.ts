import {type Action, applyMiddleware, legacy_createStore as createStore, type Middleware} from 'redux'
import createSagaMiddleware from 'redux-saga'
import {writeKeys} from '#/core/api/deviceKeys'
import {findGifsAt} from '#/core/api/testing/testService'
import {VelunoraClient} from '#/core/api/VelunoraClient'
import {ClientConfiguration} from '#/core/config/clientConfiguration'
import {Velunora} from '#/core/config/velunora'
import {rootSaga} from '#/core/effects/rootSaga'
import {closeXmpp} from '#/core/realtime/connection'
import {outbox} from '#/core/realtime/outbox'
import {logoutSuccess, saveSharedInfo} from '#/core/store/actions/session'
import {startUpRN} from '#/core/store/actions/startUp'
import {rootReducer} from '#/core/store/rootReducer'
import type {LocalService} from '#/service/index'
import {aService, stopServices} from '#/service/testing'
import {emptyStorage, sessionOf} from './device'
import {runningEffects} from './runningEffects'

export type Phone = ReturnType<typeof turnOn>

let inHand: Phone | undefined

/** The process ends: nothing is signed out, but nothing runs on either. */
async function turnOff() {
  if (!inHand) return
  const unsent = outbox()
  inHand.dispatch(logoutSuccess())
  await closeXmpp()
  inHand = undefined
  VelunoraClient.instance = undefined
  unsent.wake()
  ClientConfiguration.instance = undefined
  ClientConfiguration.initilized = false
}

afterEach(async () => {
  const complaints = inHand?.service.complaints
  await turnOff()
  await stopServices()
  expect(complaints ?? []).toEqual([])
})

function turnOn(service: LocalService, storage = emptyStorage()) {
  const {api, Configs} = service.environment()
  const actions: Action[] = []
  const keepsActions: Middleware = () => next => action => {
    actions.push(action as Action)
    return next(action)
  }
  const running = runningEffects()
  const effects = createSagaMiddleware({sagaMonitor: running.monitor})
  const store = createStore(rootReducer, applyMiddleware(keepsActions, effects))
  const configs = {...Configs, appname: 'Velunora', appversion: '2.1.0', deviceOS: 'android', language: 'fr'}

  findGifsAt(service.url)
  Velunora.load(storage, api, configs, store.dispatch)
  // As in the app, it is there before anybody signs in, and connects at once if somebody is.
  VelunoraClient.getInstance()
  effects.run(rootSaga)

  async function atRest() {
    do await new Promise(setImmediate)
    while (!running.areAtRest())
  }

  return {
    service,
    storage,
    /** Every action since the phone was turned on, oldest first. */
    actions,
    dispatch: store.dispatch,
    get state() {
      return store.getState()
    },
    get client() {
      return VelunoraClient.getInstance()
    },
    /** Until every effect has its answer and every delay is over. */
    atRest,
    /** What the effects put after an action, when all has come to rest. */
    async answersTo(action: Action) {
      const before = actions.length + 1
      store.dispatch(action)
      await atRest()
      return actions.slice(before)
    },
    /** The app is closed and opened again. */
    async restart() {
      await turnOff()
      inHand = turnOn(service, storage)
      inHand.dispatch(startUpRN())
      return inHand
    },
  }
}

/** A phone on which nobody is signed in yet, and a service of its own. One at a time. */
export async function aPhone() {
  await turnOff()
  inHand = turnOn(await aService())
  return inHand
}

/** A phone with a member's session, as a sign-in leaves it, on which nothing has been asked for yet. */
export async function signedIn(handle: string) {
  const phone = await aPhone()
  const session = sessionOf(phone.service, handle)
  const {uuid, entity, premium, login, email} = session
  await writeKeys(phone.storage, {...session, language: 'fr'})
  phone.dispatch(saveSharedInfo({uuid, entity, premium, name: login, email}))
  return Object.assign(phone, {member: phone.service.member(handle)})
}
