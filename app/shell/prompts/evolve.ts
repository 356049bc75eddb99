/*
 * Decides whether the prompt for missing answers is due, and notes that it was shown.
 * `noteEvolveShown` must get the same `isOnMyAccount` as the check, because that picks which of
 * the two stored markers is used.
 */
import dayjs from 'dayjs'
import {missingAnswers} from '#/app/features/my-profile/evolve/missingAnswers'
import {setItemStorage} from '#/app/helpers/phone/storage'
import {deviceStorage} from '#/core/config/deviceStorage'
import type {MemberFields} from '#/core/model/member'

const NEWCOMER_DAYS = 2

/**
 * This marker is kept for each member, while `showEvolve` is shared by all who use the phone.
 */
const markerOf = ({uuid}: MemberFields) => `show_evolve_first_my_profile_${uuid}` as const

/** The prompt for missing answers is due once on the account screen, and once elsewhere unless the member is new. */
export async function isEvolveDue(member: MemberFields, isOnMyAccount: boolean) {
  if (member.encourageModalShow || !missingAnswers(member.myProfilInfo).length) return false
  const [askedElsewhere, askedOnMyAccount] = await deviceStorage.multiGet(['showEvolve', markerOf(member)])
  if (isOnMyAccount) return !askedOnMyAccount
  // Only full days count: 47 hours give 1 and are too few, 48 give 2. Without a creation date the
  // difference is 0, so nothing is due.
  return askedElsewhere !== 'true' && dayjs().diff(member.dateCreate || undefined, 'day') >= NEWCOMER_DAYS
}

export function noteEvolveShown(member: MemberFields, isOnMyAccount: boolean) {
  if (isOnMyAccount) setItemStorage(markerOf(member), markerOf(member))
  else setItemStorage('showEvolve', 'true')
}
