import {cleanup, renderHook} from '@testing-library/react'
import {Provider} from 'react-redux'
import {writeKeys} from '#/core/api/deviceKeys'
import {type RunningClient, startClient} from '#/core/testing/client'
import {sessionOf} from '#/core/testing/device'
import {until} from '#/core/testing/until'
import {appControl} from '#/platform/appControl'
import {poseAs} from '#/platform/device'
import {type PurchaseRequest, type StorePurchase, storeBilling} from '#/platform/payments/storeBilling'
import {keyValueStore} from '#/platform/storage/keyValueStore'
import type {Fault} from '#/service/http/faults'
import {aService, stopServices} from '#/service/testing'
import {type OrderDialogName, orderDialogs} from '../orderDialogs'
import {selectPassWaits} from '../orderStates'
import {packKindOf} from '../storePrices'
import {useBilling} from '../useBilling'
import {useRestore} from '../useRestore'
import {buyInStore} from '../useStorePurchase'

let client: RunningClient | undefined
let stopAnswering = () => {}

async function turnOff() {
  cleanup()
  await client?.close()
  await storeBilling.endConnection()
  client = undefined
}

export const isPass = (item: string) => !packKindOf(item)

/**
 * A phone that several members use, with the real effects and billing, and a service of its own. Notes who pays for
 * what in the phone's store, and what the service grants to whom.
 */
export async function aSharedPhone(os: 'android' | 'ios', owner: string) {
  globalThis.IS_REACT_ACT_ENVIRONMENT = false
  // jsdom reports every dropped connection on the console.
  jest.spyOn(console, 'error').mockImplementation(() => {})
  jest.spyOn(appControl, 'restart').mockImplementation(() => {})
  poseAs({os})
  const service = await aService()
  const environment = service.environment()
  const grants = jest.spyOn(service.world.money, 'grant')
  let signedIn = owner

  /** The order dialogs that were shown; `answers.isYes` answers those that ask a question. */
  const said: OrderDialogName[] = []
  const answers = {isYes: () => false}
  stopAnswering = orderDialogs.add((name, answer) => {
    said.push(name)
    answer(answers.isYes())
  })

  async function start(as = owner) {
    await turnOff()
    signedIn = as
    await writeKeys(keyValueStore, {envSet: JSON.stringify(environment), ...sessionOf(service, as)})
    const started = startClient({environment, storage: keyValueStore})
    client = started
    const {result} = renderHook(() => ({open: useBilling(), ...useRestore({clickEvent: ''})}), {
      wrapper: props => <Provider store={started.store} {...props} />,
    })
    await until(() => started.state.sharedInfo.uuid)
    await result.current.open()
    return Object.assign(started, {restore: () => result.current.restore()})
  }

  const grantsTo = (to: string) => grants.mock.calls.filter(([member]) => member === service.member(to))
  const granted = (to = owner) =>
    grantsTo(to)
      .flatMap(([, item]) => item)
      .sort()

  /** The member who paid, by the order's account token. */
  const payers = new Map<string, string>()
  const isPaidBy =
    (member: string) =>
    ({accountToken = ''}: StorePurchase) =>
      payers.get(accountToken) === member
  async function paidBy(member = owner) {
    const sales = await storeBilling.getPurchaseHistory()
    return sales
      .filter(isPaidBy(member))
      .map(({productId}) => productId)
      .sort()
  }

  /** How many of the items that `counts` selects the member has paid in the store and not received yet. */
  async function owed(member = signedIn, counts: (item: string) => boolean = () => true) {
    const got = grantsTo(member).filter(([, item, kind]) => kind !== 'stripe' && counts(item))
    return (await paidBy(member)).filter(counts).length - got.length
  }

  const soldWhileOwed: string[] = []
  for (const way of ['requestPurchase', 'requestSubscription'] as const) {
    const sell = storeBilling[way]
    jest.spyOn(storeBilling, way).mockImplementation(async (order: PurchaseRequest) => {
      payers.set(order.accountToken, signedIn)
      if (isPass(order.productId) && (await owed(signedIn, isPass).catch(() => 0)) > 0)
        soldWhileOwed.push(order.productId)
      return sell(order)
    })
  }

  /** Whether everything that the member has paid in the store is granted, and the store knows it. */
  const isServed = async (member: string) =>
    !device.storeBilling.unfinished().some(isPaidBy(member)) && !(await owed(member))

  return {service, start, granted, paidBy, owed, isServed, soldWhileOwed, said, answers}
}

/** For `afterEach`: resets the phone. */
export async function clearPhone() {
  await turnOff()
  stopAnswering()
  await stopServices()
  await keyValueStore.multiRemove(await keyValueStore.getAllKeys())
  device.storeBilling.forgets()
  device.storeBilling.fails(false)
  jest.restoreAllMocks()
}

export const VALIDATIONS = ['POST /api/v3/googlePayCheck', 'POST /api/bill.json'] as const

/** Sarah has paid for six months. The service doesn't answer, or fails as `fault` says. */
export async function sarahHasPaid(os: 'android' | 'ios', fault: Fault = {drop: 'request'}) {
  const phone = await aSharedPhone(os, 'sarah')
  const app = await phone.start()
  for (const endpoint of VALIDATIONS) phone.service.failAlways(endpoint, fault)
  expect(await buyInStore(app.store, {productId: '216'})).toEqual({status: 'ordered'})
  await until(() => selectPassWaits(app.state))
  return {phone, app}
}
