import type {TextKey} from '#/app/i18n/translations'
import {ENDPOINTS} from '#/core/config/endpoints'
import type {Notification} from '#/core/model/notification'

/** What a row shows besides the name and the time. */
export interface NotificationWords {
  subject?: TextKey
  hasSmile?: boolean
  /** The notification's own text is shown below the subject. */
  isQuoted?: boolean
  /** The moderators' decision about a photo. */
  verdict?: 'photo_accepted' | 'photo_refused'
}

/** The keys are "kind/sub-kind", or the kind alone for all its other sub-kinds. */
const WORDS: Record<string, NotificationWords> = {
  'smile/clap': {subject: 'clap_your_content', isQuoted: true},
  'smile/like': {subject: 'like_your_content', isQuoted: true},
  'smile/love': {subject: 'love_your_content', isQuoted: true},
  smile: {subject: 'send_you_a_smile', isQuoted: true, hasSmile: true},
  profile_content_changed: {subject: 'has_changed_answer_content', isQuoted: true},
  profile_photo_changed: {subject: 'has_changed_photo'},
  'photo/refused': {verdict: 'photo_refused'},
  'photo/accepted': {verdict: 'photo_accepted'},
  photo_refused: {verdict: 'photo_refused'},
  photo_accepted: {verdict: 'photo_accepted'},
  'virtualdate/autocancel': {subject: 'missed_invitation_notification'},
  'virtualdate/refused': {subject: 'missed_invitation_notification'},
  virtualdate_autocancel: {subject: 'missed_invitation_notification'},
  virtualdate_refused: {subject: 'refused_invitation_notification'},
  'report/delete_content_reporter': {subject: 'report_profile_answer_delete_by_moderate'},
  'report/delete_content_recipient': {subject: 'report_profile_answer_delete_content_my_account'},
  'report/warning_recipient': {subject: 'report_warning_my_account'},
  'report/warning_reporter': {subject: 'report_warning_reporter'},
  report_warning: {subject: 'report_warning'},
  report_nothing: {subject: 'report_processed'},
  report_disable: {subject: 'account_disabled'},
  report_ghost: {subject: 'account_disabled'},
  visit: {subject: 'saw_your_profile'},
  'text/refused': {subject: 'refused_bio_text'},
  'text/accepted': {subject: 'accepted_bio_text'},
}

export function wordsOf({kind, child_kind}: Pick<Notification, 'kind' | 'child_kind'>): NotificationWords {
  if (kind === 'report') {
    if (/disable|ghost/.test(child_kind)) return {subject: 'account_disabled_for_report_notification'}
    if (child_kind.includes('nothing')) return {subject: 'report_processed_nothing'}
  }
  return WORDS[`${kind}/${child_kind}`] ?? WORDS[kind] ?? {}
}

const FIRST_BANNER = 2
const BANNER_EVERY = 12

/** Whether the offer of a membership is shown above the row: above the third one, and every twelfth after it. */
export const hasBannerAbove = (place: number, count: number) => count > 3 && place % BANNER_EVERY === FIRST_BANNER

export const hasMenu = ({from, kind}: Notification) => Boolean(from && kind && !kind.includes('report'))

/** Whether the menu offers to write to the sender. */
export function isContactCapable({requestedContact, threadId, kind, child_kind}: Notification) {
  if (requestedContact && requestedContact !== 'ignore') return true
  const isReaction = ['clap', 'like', 'love'].includes(child_kind)
  return Boolean(threadId) && (isReaction || kind === 'profile_content_changed' || kind === 'profile_photo_changed')
}

/**
 * The start of the next page: the number of loaded notifications. Fixed steps would be wrong, because new notifications
 * are added to the service's list, and those of blocked members are removed. `last` is the start of the last page. If
 * that page had nothing new, it isn't requested again.
 */
export function nextStart(list: readonly Pick<Notification, 'id'>[], last?: number) {
  const held = list.filter(({id}) => id).length
  return held === last ? held + ENDPOINTS.USER_NOTIFICATIONS.NOTIFICATIONS.size : held
}
