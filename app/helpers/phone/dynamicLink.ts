import {APP_BUNDLE_ID_QUORISANT, CONSTANTS, WEB_URL} from '#/app/config/appConstants'
import {addQuery} from '#/core/config/address'
import {checkAppQuorisant} from '#/core/config/brand'
import {writeFields} from '#/core/config/encoding'
import {settings} from '#/platform/settings'
import {dynamicLinks} from '#/platform/vendors/dynamicLinks'

const brand = checkAppQuorisant() ? 'quorisant' : 'velunora'

/** The ids of the current brand's app, for the service of such links and for the stores. */
export const dataShare = {
  DYNAMIC_LINK: `https://${settings.dynamicLinkHosts[brand]}`,
  BUNDLE_ID: brand === 'quorisant' ? APP_BUNDLE_ID_QUORISANT : CONSTANTS.APP_BUNDLE_ID,
  APP_STORE_ID: settings.appStoreIds[brand],
}

/** Adds parameters to the query of an address. */
export function buildURL(address?: string, params?: object) {
  if (!address || !params) return address ?? ''
  return addQuery(address, writeFields(params, 'escaped'))
}

/**
 * A link that opens the app if it is installed, and its page in the store otherwise. Empty if there is no such service.
 */
export async function buildDynamicLink(address = WEB_URL.PROD, isShort = false, params?: object) {
  const options = {
    link: buildURL(address, params),
    domainUriPrefix: dataShare.DYNAMIC_LINK,
    ios: {bundleId: dataShare.BUNDLE_ID, appStoreId: dataShare.APP_STORE_ID},
    android: {packageName: dataShare.BUNDLE_ID},
  }
  // A long link is built on the phone, which fails only if the service is missing.
  const long = await dynamicLinks.build(options).catch(() => '')
  return long && isShort ? dynamicLinks.buildShort(options) : long
}
