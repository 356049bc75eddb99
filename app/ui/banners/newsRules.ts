import {checkTypeXmppMessage} from '#/app/helpers/text/notificationText'
import {displayXmppMessage, getDico} from '#/app/i18n/getDico'
import {isMan} from '#/core/model/member'
import {getMyPictures, getMyProfile} from '#/core/store/actions/myProfile'
import {updateStatistic, type XmppNotification} from '#/core/store/actions/notifications'
import type {RootState} from '#/core/store/rootReducer'

/** The member who receives the news. */
export interface Reader {
  uuid?: number | null
  entity?: number | string | null
  premium?: boolean | null
}

export const hasContent = ({body, options}: XmppNotification) => Boolean(body || options?.giphy)

export const isInvitationPopup = ({type, sub_type}: XmppNotification) =>
  type === 'contact_request' && (sub_type === 'accepted' || sub_type === 'receipted')

/** True if a reaction was taken back, or belongs to an earlier message: neither is news. */
export const isQuietReaction = ({options}: XmppNotification) =>
  Boolean(options?.feeling) && (options?.feeling === 'remove' || !options?.feeling_onlast)

/** Whether the member wants a banner for this kind of news. */
export function checkPreference(record: XmppNotification, wishes: RootState['preference']['data'], reader: Reader) {
  if (!wishes) return true
  switch (record.type) {
    case 'visit':
      return Boolean(wishes.pushOnlineVisit)
    case 'smile':
      return Boolean(wishes.pushOnlineSmile)
    case 'contact_request':
      // Only men have a switch for accepted invitations.
      return Boolean(
        isMan(reader) && record.sub_type === 'accepted'
          ? wishes.pushOnlineContactRequestAccepted
          : wishes.pushOnlineContactRequestReceived,
      )
    case 'inbox':
    case 'message':
    case 'feeling':
      return Boolean(wishes.pushOnlineMessage)
    default:
      return true
  }
}

/** The texts of these kinds continue a sentence that begins with the member's name. */
const TOLD_OF_MEMBER = ['profile_photo_changed', 'profile_content_changed']

/** A reader without a membership doesn't learn the other member's name. */
export function textOfNews(record: XmppNotification, reader: Reader) {
  const {type = '', premium_to, pseudo_from, body, title} = record
  const {premium} = reader
  if (premium && String(premium_to ?? 1) !== '1') return displayXmppMessage(body || title || '')
  const pseudo = (premium && pseudo_from) || getDico(isMan(reader) ? 'a_woman' : 'a_man')
  const told = displayXmppMessage(checkTypeXmppMessage(record), {pseudo}).trim()
  const text = TOLD_OF_MEMBER.includes(type) ? `${pseudo} ${told}` : told
  return text.charAt(0).toUpperCase() + text.slice(1)
}

/** A message with a space is a finished text; any other may be a key. */
export const textOfFlash = (message: string) => (message.includes(' ') ? message : getDico(message))

/** What the news changes in the store, whether or not it has a banner. */
export function consequencesOf({type, id_from, id_thread}: XmppNotification, {uuid}: Reader, activeChat: number) {
  switch (type) {
    case 'visit':
      return [updateStatistic('view', true), updateStatistic('viewTotal', true)]
    case 'smile':
      return [updateStatistic('smile', true), updateStatistic('smileTotal', true)]
    case 'photo':
      return [updateStatistic('view', true), ...(uuid ? [getMyProfile(uuid), getMyPictures(uuid)] : [])]
    case 'inbox':
    case 'message':
      return id_thread ? [updateStatistic('message', Number(id_from) !== activeChat, Number(id_thread))] : []
    default:
      return []
  }
}
