import {selectMayBuyBoost} from '#/app/ui/boost/boostRules'
import type {RootState} from '#/core/store/rootReducer'
import type {SearchRouteParams} from '../routes'

const ROTATION = ['boost', 'incognito', 'superInvitation'] as const

export type FeedPromoKind = (typeof ROTATION)[number]

export const VISITS_BETWEEN_PROMOS = 15

export const promoOf = (params?: SearchRouteParams) => ROTATION.find(kind => params?.[`${kind}Promo`])

/** The promotions for products that the member doesn't have yet. */
export function availablePromos(state: RootState) {
  const me = state.monprofil.monprofil
  const isAvailable = {
    boost: selectMayBuyBoost(state),
    incognito: !me.canEditIncognito,
    superInvitation: !(Number(me.superInvitationRemain) > 0),
  }
  return ROTATION.filter(kind => isAvailable[kind])
}

/** The next available kind after the last one shown, in a fixed cycle. */
export function getNextFeedPromo(available: readonly FeedPromoKind[], last: FeedPromoKind | '') {
  const after = last ? ROTATION.indexOf(last) : -1
  return available.find(kind => ROTATION.indexOf(kind) > after) ?? available[0] ?? ''
}
