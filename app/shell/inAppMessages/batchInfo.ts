import dayjs from 'dayjs'
import {inProduction} from '#/app/config/environment'
import {isWoman, type MemberFields} from '#/core/model/member'
import {inAppMessages} from '#/platform/vendors/inAppMessages'

/** Attributes that only earlier versions of the app set. They are removed. */
const RETIRED = [
  ...['picture', 'is_premium', 'age', 'profile_filled', 'email_confirmed'],
  ...['is_reactivated', 'registration_date', 'subscription_date'],
]

/** The service's times are in UTC. */
function datesOf(times: Record<string, string | undefined>) {
  const dates = Object.entries(times).map(([name, time]) => [name, new Date(`${time?.replace(' ', 'T')}Z`)] as const)
  return Object.fromEntries(dates.filter(([, date]) => dayjs(date).isValid()))
}

/** `day` has the form day-month-year. */
const isAfterToday = (day = '') =>
  day.slice(0, 10).split(/\D/).reverse().join('-') > new Date().toISOString().slice(0, 10)

function describe(member: MemberFields) {
  return inAppMessages.editMember({
    identifier: String(member.uuid),
    set: {
      firstname: member.name ?? '',
      gender: isWoman(member) ? 'Female' : 'Male',
      ...datesOf({birthdate: `${member.birthdate?.slice(0, 10)} 00:00:00`}),
      Boost_active: Number(member.boostNumberRemain) > 0 || Number(member.boost) === 1,
      Incognito_active: isAfterToday(member.incognitoExpiredDate ?? ''),
      Super_invit_active: Number(member.superInvitationRemain) > 0,
      Back_button_active: Number(member.backProfileRemain) > 0,
      ...datesOf({
        Boost_date: member.boostDate,
        Incognito_date: member.incognitoDate,
        Super_invit_date: member.superInvitationDate,
        Back_button_date: member.backButtonDate,
      }),
    },
    remove: RETIRED,
  })
}

/** Updates the attributes by which the marketing team selects the members for its in-app messages. */
export const updateBatchInfo = (member: MemberFields) => inProduction(() => member.uuid && describe(member))
