import {Platform} from 'react-native'

const listen = () => jest.fn(() => () => {})

const newTokens = new Set()
let isRegistered = Platform.OS === 'android'
let token = ''
let tokens = 0

export const getMessaging = () => ({})
export async function getToken() {
  if (!isRegistered) throw new Error('You must be registered for remote messages before calling getToken')
  if (!token) {
    token = `push-token-${++tokens}`
    for (const hear of newTokens) hear(token)
  }
  return token
}
/** The phone has no address then, until it is asked for one. */
export async function deleteToken() {
  token = ''
}
/** An iPhone gets its first address after this, without being asked. */
export async function registerDeviceForRemoteMessages() {
  isRegistered = true
  await getToken()
}
export const onTokenRefresh = jest.fn((_service, hear) => {
  newTokens.add(hear)
  return () => void newTokens.delete(hear)
})
export const getInitialNotification = jest.fn(async () => null)
export const getIsHeadless = jest.fn(async () => false)
export async function setAutoInitEnabled() {}
export const setBackgroundMessageHandler = jest.fn()
export const onMessage = listen()
export const onNotificationOpenedApp = listen()
