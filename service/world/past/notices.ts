import {DAY, HOUR} from './ago'

interface Noticed {
  type: string
  subType?: string
  /** Minutes since then. */
  ago: number
  /** Done by another member; otherwise the service itself speaks. */
  byMember?: boolean
  /** The answer that it is about: the reader's, or the other member's. */
  quotes?: 'reader' | 'member'
  refuseReason?: string
}

/** What each of the accounts finds behind the bell: one of every kind that the client can draw, and some visits more. */
export const noticed: Noticed[] = [
  {type: 'visit', byMember: true, ago: 6},
  {type: 'smile', subType: 'love', byMember: true, quotes: 'reader', ago: 48},
  {type: 'visit', byMember: true, ago: 2 * HOUR},
  {type: 'photo', subType: 'accepted', ago: 3 * HOUR},
  {type: 'smile', subType: 'clap', byMember: true, quotes: 'reader', ago: 5 * HOUR},
  {type: 'profile_photo_changed', byMember: true, ago: 8 * HOUR},
  {type: 'visit', byMember: true, ago: 11 * HOUR},
  {type: 'smile', subType: 'smile', byMember: true, ago: 20 * HOUR},
  {type: 'profile_content_changed', byMember: true, quotes: 'member', ago: DAY + HOUR},
  {type: 'text', subType: 'accepted', ago: DAY + 4 * HOUR},
  {type: 'smile', subType: 'like', byMember: true, quotes: 'reader', ago: DAY + 9 * HOUR},
  {type: 'photo', subType: 'refused', refuseReason: 'Le visage n’est pas assez visible sur cette photo.', ago: 2 * DAY},
  {type: 'virtualdate', subType: 'autocancel', byMember: true, ago: 2 * DAY + 5 * HOUR},
  {type: 'visit', byMember: true, ago: 3 * DAY},
  {type: 'report', subType: 'nothing', byMember: true, ago: 4 * DAY},
  {type: 'visit', byMember: true, ago: 4 * DAY + 2 * HOUR},
  {type: 'report', subType: 'delete_content_reporter', byMember: true, ago: 5 * DAY},
  {type: 'text', subType: 'refused', ago: 6 * DAY},
  {type: 'virtualdate', subType: 'refused', byMember: true, ago: 7 * DAY},
  {type: 'report', subType: 'warning_reporter', byMember: true, ago: 8 * DAY},
  {type: 'visit', byMember: true, ago: 9 * DAY},
  {type: 'report', subType: 'disable', byMember: true, ago: 11 * DAY},
  {type: 'photo', subType: 'refused', ago: 13 * DAY},
  {type: 'visit', byMember: true, ago: 15 * DAY},
  {type: 'report', subType: 'delete_content_recipient', ago: 18 * DAY},
  {type: 'report', subType: 'warning_recipient', ago: 18 * DAY + HOUR},
  // Kinds that are no longer made, but that some lists still contain.
  {type: 'virtualdate_refused', byMember: true, ago: 30 * DAY},
  {type: 'virtualdate_autocancel', byMember: true, ago: 31 * DAY},
  {type: 'photo_refused', ago: 33 * DAY},
  {type: 'photo_accepted', ago: 34 * DAY},
  {type: 'report_nothing', ago: 36 * DAY},
  {type: 'report_warning', ago: 38 * DAY},
  {type: 'report_disable', byMember: true, ago: 40 * DAY},
]
