import dayjs from 'dayjs'
import {getItemStorage, removeItemStorage} from '#/app/config/helpers/phone/storage'

/** Which keys to forget once the day noted under the first of them is over. */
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

/** Lets the offers of free invitations be shown again on a new day. */
export async function checkDataStorageFreeInvitation() {
  for (const keys of MARKERS) {
    const noted = await getItemStorage(keys[0])
    if (noted && !isToday(noted)) keys.forEach(removeItemStorage)
  }
}
