import type {ServiceMessage} from '#/core/model/serviceMessage'

export type ButtonAction =
  {kind: 'offer'; offerId: string} | {kind: 'freeTrial'} | {kind: 'verifyPhone'} | {kind: 'open'; link: string}

/** Web pages, and links into our two apps. Any other scheme could run a script or open another app. */
const MAY_BE_OPENED = /^(https?|velunora|quorisant):\/\//i

/** The id of the offer in a campaign link, in Base64. */
function offerIn(link: string) {
  const [, query, ...more] = link.split('?')
  if (more.length) return null
  const fields = new URLSearchParams(query)
  return fields.get('utm_source') && fields.get('utm_medium') === 'message' ? fields.get('offerid') : null
}

/** What a button in a message of the team does. */
export function actionOf(link = '', type: ServiceMessage['type'], os: string): ButtonAction | undefined {
  const offerId = offerIn(link)
  if (offerId) return {kind: 'offer', offerId}
  if (link === 'promo-ios' && os === 'ios') return {kind: 'freeTrial'}
  if (type === 'info' && link.includes('/deeplink') && link.includes('/phone')) return {kind: 'verifyPhone'}
  return MAY_BE_OPENED.test(link) ? {kind: 'open', link} : undefined
}

/** Undefined if the text is no number in Base64. */
export function offerNumberOf(offerId: string) {
  try {
    return Number(atob(offerId)) || undefined
  } catch {
    return undefined
  }
}
