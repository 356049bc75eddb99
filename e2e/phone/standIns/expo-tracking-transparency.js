/**
 * Grants the tracking permission through two separate mocks, while the advertising id stays null.
 */
const granted = () => jest.fn(async () => ({granted: true, status: 'granted', canAskAgain: true}))

export const getTrackingPermissionsAsync = granted()
export const requestTrackingPermissionsAsync = granted()
export const getAdvertisingId = () => null
