import {ListUserService, normalize, selectIsMan, selectIsPremium} from '#/app/config/appUtils'
import type {RootState} from '#/core/store/rootReducer'

/** Short names count as words of their own only: they also stand inside "religion", "origine" and "un instant". */
const CONTACT_DETAILS = /\d{8}|@|👻|instagram|snapchat|facebook|(?<!\p{L})(ig|fb|snap|insta)(?!\p{L})/u

/** A phone number or a social network. */
export const hasContactDetails = (message: string) => CONTACT_DETAILS.test(normalize(message))

/** The list that the member is browsing, for the service's statistics. */
export const sourceOf = (sendSource?: boolean) => (sendSource && ListUserService.getCurrentList()) || undefined

/** How many free invitations are left. Nothing for whoever has no quota, or while the count isn't known. */
export function invitationsLeft(state: RootState) {
  const {statistic} = state.statistic
  const hasQuota = selectIsMan(state) && !selectIsPremium(state)
  // What arrives meanwhile is counted before the service's counters are here, and those leave this one out at 0.
  const isKnown = statistic?.contactRequest !== undefined
  return hasQuota && isKnown ? Number(statistic.invitations_remain) || 0 : undefined
}
