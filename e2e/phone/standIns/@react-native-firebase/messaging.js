const listen = () => jest.fn(() => () => {})

export const getMessaging = () => ({})
export const getToken = async () => 'push-token'
export const getInitialNotification = jest.fn(async () => null)
export const getIsHeadless = jest.fn(async () => false)
export async function registerDeviceForRemoteMessages() {}
export async function setAutoInitEnabled() {}
export const setBackgroundMessageHandler = jest.fn()
export const onMessage = listen()
export const onNotificationOpenedApp = listen()
export const onTokenRefresh = listen()
