import * as Store from 'expo-iap'
import {Platform} from 'react-native'
import type {StoreError} from './storeBilling'
import {errorOf} from './storeRecords'

/* The connection to the phone's store. It is lost when Google Play is updated while the app is open. */

const LOST = ['E_SERVICE_DISCONNECTED', 'E_CONNECTION_CLOSED', 'E_NOT_CONNECTED']

let isWanted = false
/** Questions wait for it. */
let renewal: Promise<unknown> = Promise.resolve()

async function translated<T>(question: () => Promise<T>): Promise<T> {
  try {
    return await question()
  } catch (failure) {
    throw errorOf(failure)
  }
}

export async function openConnection() {
  isWanted = true
  const settings = Platform.OS === 'ios' ? undefined : ({enableBillingProgramAndroid: 'user-choice-billing'} as const)
  if (!(await translated(() => Store.initConnection(settings)))) throw errorOf({code: 'init-connection'})
}

export async function closeConnection() {
  isWanted = false
  await translated(Store.endConnection)
}

/** Ends what the store has left unanswered, too. */
export function renewConnection() {
  renewal = Store.endConnection()
    .catch(() => {})
    .then(openConnection)
    .catch(() => {})
}

/** Not after `closeConnection`, which ends an open order with the same error. */
export const isLost = ({code}: StoreError) => isWanted && LOST.includes(code)

/** For everything but an order, Google Play's part of the package reports a lost connection as a failure of the store. */
const mayBeLost = (error: StoreError) => isLost(error) || (isWanted && error.code === 'E_SERVICE_ERROR')

/** Asks the store. If the connection is lost, it connects again and asks once more. */
export async function ask<T>(question: () => Promise<T>, isToRepeat = mayBeLost): Promise<T> {
  await renewal
  try {
    return await translated(question)
  } catch (error) {
    if (!isToRepeat(error as StoreError)) throw error
    await openConnection().catch(() => {})
    return translated(question)
  }
}
