/**
 * Names one browser that supports custom tabs; opening a page shows nothing and resolves at once
 * as cancelled.
 */
export const WebBrowserResultType = {OPENED: 'opened'}
export const getCustomTabsSupportingBrowsersAsync = async () => ({browserPackages: ['org.example.browser']})
export const openBrowserAsync = jest.fn(async () => ({type: 'cancel'}))
export async function dismissBrowser() {}
