/*
 * Decides where a press on a banner leads, from the kind of news, the reader's sex and membership,
 * and the photos on the reader's profile. The band and the invitation's card have separate
 * handlers, which both start with the photo check and may stop there. Otherwise they navigate
 * through NavigationService, passing the sender along as a guest built from the news itself. The
 * two lists of kinds also tell callers beforehand whether a press has a destination.
 */
import {selectHasNoPhotos, selectIsPremium, selectLacksRequiredPhoto} from '#/app/config/selectors'
import type {useAppStore} from '#/app/hooks/store'
import {NavigationService} from '#/app/navigation/NavigationService'
import {openPlans} from '#/app/navigation/openPlans'
import {checkAppQuorisant} from '#/core/config/brand'
import {isWoman, partnerSex} from '#/core/model/member'
import {limitVisitProfile} from '#/core/store/actions/notices'
import type {XmppNotification} from '#/core/store/actions/notifications'
import {sameId} from '#/core/store/collections'
import type {Guest} from '../member/guest'
import type {Reader} from './newsRules'

const NOTIFICATION_KINDS = ['contact_request', 'visit', 'smile']
const MESSAGE_KINDS = ['inbox', 'message', 'feeling', 'ephemeral_capture']

interface Follower {
  /**
   * The store and not a state, so that the photo checks see the state at the moment of the press.
   */
  store: ReturnType<typeof useAppStore>
  reader: Reader
  /**
   * Takes over the press when a required photo is lacking. Without it, that check is skipped.
   */
  onCheckPhotoUser?: () => void
}

/**
 * News doesn't tell the sender's sex, so it is derived from the reader's.
 */
const senderOf = ({id_from, pseudo_from, avatar}: XmppNotification, reader: Reader): Guest => ({
  uuid: Number(id_from),
  name: pseudo_from,
  entity: partnerSex(reader),
  online: 1,
  thumbnail: avatar,
})

/** False for news that is only read, such as a request for a call or the verdict on a photo. */
export const leadsSomewhere = ({type = ''}: XmppNotification) =>
  [...NOTIFICATION_KINDS, ...MESSAGE_KINDS].includes(type)

/** Whether the conversation with that partner shows the news itself. */
export const isFromConversation = ({type = '', id_from}: XmppNotification, partner: number) =>
  MESSAGE_KINDS.includes(type) && sameId(id_from, partner)

/** Handles a press on the band. */
export function followNews(record: XmppNotification, {store, reader, onCheckPhotoUser}: Follower) {
  const state = store.getState()
  if (onCheckPhotoUser && selectLacksRequiredPhoto(state)) return onCheckPhotoUser()
  if (checkAppQuorisant() && selectHasNoPhotos(state)) return

  const {type = '', id_from: uuid, id_thread} = record
  const guest = senderOf(record, reader)
  if (NOTIFICATION_KINDS.includes(type)) {
    if (reader.premium) store.dispatch(limitVisitProfile(() => NavigationService.navigate('Profile', {uuid, guest})))
    else NavigationService.navigate('Notifications')
  } else {
    // The other branch takes whatever isn't a notification kind, so callers ask `leadsSomewhere`
    // first.
    if (!reader.premium) return NavigationService.navigate('Messages')
    // With chat 3001 open, news from 3002 replaces that chat, while news from 3001 navigates as
    // usual. The id is converted because the active chat is a number.
    const isWithAnother =
      NavigationService.getCurrentScreen() === 'Chat' && Number(uuid) !== NavigationService.getActiveChat()
    NavigationService[isWithAnother ? 'replace' : 'navigate']('Chat', {threadId: id_thread ?? 0, uuid, guest})
  }
}

/** Handles a press on the link of the invitation's card. */
export function followInvitation(record: XmppNotification, {store, reader, onCheckPhotoUser}: Follower) {
  const state = store.getState()
  if (onCheckPhotoUser && selectLacksRequiredPhoto(state)) return onCheckPhotoUser()
  // Must precede the membership check: a woman reaches her requests without one.
  if (isWoman(reader)) return NavigationService.navigate('Demandes')
  if (!selectIsPremium(state)) return openPlans(state)

  const {id_from: uuid = 0, id_thread: threadId = 0} = record
  // The list is opened before the chat, and the tab and active chat are set by hand to match.
  NavigationService.navigate('Messages')
  NavigationService.setActiveTab('Messages')
  NavigationService.setActiveChat(Number(uuid))
  NavigationService.navigate('Chat', {
    uuid,
    threadId,
    guest: senderOf(record, reader),
    hasNewContactRequestAccept: true,
  })
}
