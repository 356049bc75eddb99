/**
 * Accepts analytics calls and sends nothing; tests can inspect the calls of `logEvent`.
 */
export const getAnalytics = () => ({})
export const logEvent = jest.fn()
export async function logScreenView() {}
export async function setUserId() {}
export async function setUserProperties() {}
export async function setConsent() {}
export async function resetAnalyticsData() {}
