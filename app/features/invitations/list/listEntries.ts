import dayjs from 'dayjs'
import type {Translate} from '#/app/i18n/getDico'
import type {ContactRequest} from '#/core/model/member'

export interface Header {
  id: string
  title: string
  isSuper?: boolean
}
export type Entry = Header | ContactRequest

export const isHeader = (entry: Entry): entry is Header => 'title' in entry

const SHOWN_REFUSALS = 5
const REFUSAL_DAYS = 30

function dayOf(time: string, translate: Translate) {
  const day = dayjs(time)
  return day.isSame(dayjs(), 'day') ? translate('today') : day.format('DD/MM/YYYY')
}

/** The super invitations first, then the others in the given order, with a header where the day changes. */
export function invitationEntries(invitations: readonly ContactRequest[], isWoman: boolean, translate: Translate) {
  const supers: Entry[] = []
  const byDay: Entry[] = []
  let lastDay = ''
  for (const invitation of invitations) {
    if (!invitation.dateCreated || !invitation.from) continue
    // A man's own super invitation isn't placed first, because it was not sent to him.
    if (invitation.isSuper && (isWoman || Number(invitation.initBy) === 2)) {
      supers.push(invitation)
      continue
    }
    const day = dayOf(invitation.dateCreated, translate)
    // A day can appear twice, so its position makes the id unique.
    if (day !== lastDay) byDay.push({id: `${day} ${byDay.length}`, title: day})
    byDay.push(invitation)
    lastDay = day
  }
  if (supers.length) {
    const title = translate(isWoman ? 'super_invitation_request_title' : 'super_like_request_title')
    supers.unshift({id: 'super', title, isSuper: true})
  }
  return [...supers, ...byDay]
}

/** The last five refusals, grouped by the day of the refusal. */
export function refusalEntries(refused: readonly ContactRequest[], translate: Translate): Entry[] {
  const days = new Map<string, ContactRequest[]>()
  for (const invitation of refused.slice(0, SHOWN_REFUSALS)) {
    if (!invitation.dateUpdated || !invitation.from) continue
    const day = dayOf(invitation.dateUpdated, translate)
    days.set(day, [...(days.get(day) ?? []), invitation])
  }
  return [...days].flatMap(([title, invitations]) => [{id: title, title}, ...invitations])
}

/** Looks only at the first refusal, which is the newest. */
export function hasRecentRefusal(refused?: readonly ContactRequest[] | null) {
  const time = refused?.[0]?.dateUpdated
  return Boolean(time) && dayjs().diff(time, 'day') <= REFUSAL_DAYS
}
