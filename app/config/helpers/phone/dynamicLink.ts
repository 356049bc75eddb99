import {addQuery} from '#/core/config/address'
import {checkAppQuorisant} from '#/core/config/brand'
import {writeFields} from '#/core/config/encoding'
import {settings} from '#/platform/settings'
import {dynamicLinks} from '#/platform/vendors/dynamicLinks'
import {APP_BUNDLE_ID_QUORISANT, CONSTANTS, WEB_URL} from '../../appConstants'

const brand = checkAppQuorisant() ? 'quorisant' : 'velunora'

/** How the running brand's app is known to the service of such links, and to the stores. */
export const dataShare = {
  DYNAMIC_LINK: `https://${settings.dynamicLinkHosts[brand]}`,
  BUNDLE_ID: brand === 'quorisant' ? APP_BUNDLE_ID_QUORISANT : CONSTANTS.APP_BUNDLE_ID,
  APP_STORE_ID: settings.appStoreIds[brand],
}

/** An address with more parameters in its query. */
export function buildURL(address?: string, params?: object) {
  if (!address || !params) return address ?? ''
  return addQuery(address, writeFields(params, 'escaped'))
}

/** A link that opens the app where it is installed, and its page in the store elsewhere. Empty without such a service. */
export async function buildDynamicLink(address = WEB_URL.PROD, isShort = false, params?: object) {
  const options = {
    link: buildURL(address, params),
    domainUriPrefix: dataShare.DYNAMIC_LINK,
    ios: {bundleId: dataShare.BUNDLE_ID, appStoreId: dataShare.APP_STORE_ID},
    android: {packageName: dataShare.BUNDLE_ID},
  }
  // A long link is put together on the phone, which fails only where the service is missing.
  const long = await dynamicLinks.build(options).catch(() => '')
  return long && isShort ? dynamicLinks.buildShort(options) : long
}
