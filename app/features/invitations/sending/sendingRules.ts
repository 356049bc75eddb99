import {ListUserService, normalize, selectIsMan, selectIsPremium} from '#/app/helpers/appUtils'
import type {RootState} from '#/core/store/rootReducer'

/**
 * A number that is written in groups needs nine digits, because a date has eight. Short names count only as whole words,
 * because they are also part of "religion", "origine" and "un instant".
 */
const CONTACT_DETAILS = /\d{8}|(\d[\s./-]?){9}|@|👻|instagram|snapchat|facebook|(?<!\p{L})(ig|fb|snap|insta)(?!\p{L})/u

/** Whether the message contains a phone number, an address or the name of a social network. */
export const hasContactDetails = (message: string) => CONTACT_DETAILS.test(normalize(message))

/** The list that the member is browsing, for the service's statistics. */
export const sourceOf = (sendSource?: boolean) => (sendSource && ListUserService.getCurrentList()) || undefined

/**
 * The number of free invitations left; undefined for members without a limit, or while the number is unknown. It is half
 * of the rule whether an invitation may be sent: `useContactActions.ts` in `features/profile/contact` has the whole.
 */
export function invitationsLeft(state: RootState) {
  const {statistic} = state.statistic
  const hasQuota = selectIsMan(state) && !selectIsPremium(state)
  // `invitations_remain` can't show this: arriving events create the statistics before the service's counters are
  // loaded, and the service omits this one when it is 0.
  const isKnown = statistic?.contactRequest !== undefined
  return hasQuota && isKnown ? Number(statistic.invitations_remain) || 0 : undefined
}
