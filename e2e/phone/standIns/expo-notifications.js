const granted = async () => ({granted: true, status: 'granted', canAskAgain: true})
const listen = () => ({remove() {}})

export const getPermissionsAsync = granted
export const requestPermissionsAsync = granted
export const getBadgeCountAsync = async () => 0
export const setBadgeCountAsync = async () => true
export const getDevicePushTokenAsync = async () => ({data: 'push-token'})
export const addPushTokenListener = listen
export const addNotificationReceivedListener = listen
export const addNotificationResponseReceivedListener = listen
export const getLastNotificationResponse = () => null
export function clearLastNotificationResponse() {}
export const registerTaskAsync = async () => null
