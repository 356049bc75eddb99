/**
 * Grants the permission at once, whether it is checked or requested, and reports a badge count of
 * 0 whatever has been set.
 */
const granted = async () => ({granted: true, status: 'granted', canAskAgain: true})

export const getPermissionsAsync = granted
export const requestPermissionsAsync = granted
export const getBadgeCountAsync = async () => 0
export const setBadgeCountAsync = async () => true
export const dismissAllNotificationsAsync = async () => {}
