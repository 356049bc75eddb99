import dayjs from 'dayjs'
import {dailyAllowance} from '#/app/features/invitations/prompts/dailyAllowance'
import {getItemStorage, removeItemStorage, setItemStorage} from '#/app/helpers/phone/storage'
import {checkAppQuorisant} from '#/core/config/brand'
import {deviceStorage} from '#/core/config/deviceStorage'
import type {Statistic} from '#/core/model/account'
import type {MemberFields} from '#/core/model/member'

/** The first key of each group holds a day. The whole group is removed once that day is over. */
const MARKERS = [
  ['noon_free_invitatiton'],
  ['register_success_free_invitation_show_popup', 'register_success_free_invitation'],
] as const

function isToday(text: string) {
  try {
    return dayjs(JSON.parse(text)).isSame(dayjs(), 'day')
  } catch {
    return false
  }
}

/** Removes the notes of an earlier day, so that the offers of free invitations can be shown again. */
export async function checkDataStorageFreeInvitation() {
  for (const keys of MARKERS) {
    const noted = await getItemStorage(keys[0])
    if (noted && !isToday(noted)) keys.forEach(removeItemStorage)
  }
}

interface Registration {
  dateCreate: string
  uuid?: number
  entity?: number
}

/** Stores that a sign-up has just ended on this phone. */
export function noteRegistration({uuid, entity}: MemberFields) {
  const registration: Registration = {dateCreate: dayjs().format(), uuid, entity: Number(entity)}
  return setItemStorage('register_success_free_invitation', JSON.stringify(registration))
}

/**
 * Whether to greet the member with the day's free invitations. That happens only while none is used: once after their
 * renewal at noon, and in the sibling brand also once on a man's first day. Returning true stores the greeting, so that
 * it isn't repeated that day.
 */
export async function claimFreeInvitationGreeting({freeInvitation, invitations_remain}: Statistic = {}) {
  if (Number(invitations_remain) !== dailyAllowance(freeInvitation)) return false

  await checkDataStorageFreeInvitation()
  const [uuid, noted, greetedNewcomer, greetedAtNoon] = await deviceStorage.multiGet([
    'uuid',
    'register_success_free_invitation',
    'register_success_free_invitation_show_popup',
    'noon_free_invitatiton',
  ])
  const registration: Registration | null = noted ? JSON.parse(noted) : null
  const now = dayjs()

  const isFirstDayOfMan =
    registration?.entity === 1 &&
    Number(registration.uuid) === Number(uuid) &&
    now.isSame(registration.dateCreate, 'day')
  if (checkAppQuorisant() && isFirstDayOfMan && !greetedNewcomer) {
    await setItemStorage('register_success_free_invitation_show_popup', JSON.stringify(now.format()))
    return true
  }

  const noon = now.startOf('day').hour(12)
  const isAfterNoon = (time: dayjs.ConfigType) => dayjs(time).diff(noon, 'minute') >= 1
  if (!isAfterNoon(now) || greetedAtNoon || (registration && isAfterNoon(registration.dateCreate))) return false
  await setItemStorage('noon_free_invitatiton', JSON.stringify(noon.format()))
  return true
}
