import {useRef, useState} from 'react'
import {delay, selectIsPremium} from '#/app/helpers/appUtils'
import {useAfter, useAppStore, useSyncedRef} from '#/app/hooks/appHooks'
import {ContactRequestStatus, type Utilisateur} from '#/core/model/member'
import {likeProfile, requestContact} from '#/core/store/actions/invitations'
import {addModalQueue} from '#/core/store/actions/notices'
import {sendFirstContact} from './sendFirstContact'
import {hasContactDetails, invitationsLeft, sourceOf} from './sendingRules'

export interface SendInvitationProps {
  visible: boolean
  onDismiss: () => void
  profile?: Utilisateur | null
  /** The sender is a woman, so a like is sent. */
  isFemale?: boolean
  /** Whether to tell the service which list the member is browsing. */
  sendSource?: boolean
  onNext?: () => void
  /** Called when the member's very first invitation was sent, which may be after the parent has been replaced. */
  showFirstInvitation?: (name: string) => void
}

const NEXT_PROFILE_MS = 500
/** The pause between two notices, so that they appear one after the other. */
const NOTICE_MS = 1000

/** The member who was shown when the sheet opened, because the parent may move on while it is open. */
function useRecipient({visible, profile}: SendInvitationProps) {
  const [held, hold] = useState({visible, recipient: profile})
  if (visible !== held.visible) hold({visible, recipient: (visible && profile) || held.recipient})
  return held.recipient
}

export function useSendInvitation(props: SendInvitationProps) {
  const store = useAppStore()
  const after = useAfter()
  const recipient = useRecipient(props)
  const host = useSyncedRef({...props, recipient})
  const [text, setText] = useState('')
  const [isProtectShown, setProtectShown] = useState(false)
  const [success, setSuccess] = useState<{isFirst: boolean}>()
  /** The member to whom something is being sent. Meanwhile the same screen may show another one. */
  const [sendingTo, setSendingTo] = useState<number>()
  // A ref, because two presses can happen before the next render.
  const busyWith = useRef<number>(undefined)
  const name = recipient?.name ?? ''

  function close() {
    setText('')
    props.onDismiss()
  }

  function moveOn() {
    close()
    after(NEXT_PROFILE_MS, () => host.current.onNext?.())
  }

  const tellFirst = () => host.current.showFirstInvitation?.(name)

  function tellLast() {
    if (store.getState().sharedInfo.uuid) store.dispatch(addModalQueue('lastFreeInvitation'))
  }

  async function send(user: Utilisateur, message: string) {
    const source = sourceOf(props.sendSource)
    const {contactRequest} = user
    const isNotReply = Boolean(contactRequest?.message) && contactRequest?.status === ContactRequestStatus.pending
    const like = likeProfile(message ? {user, message, source} : {user, source, isNotReply})
    busyWith.current = user.uuid
    setSendingTo(user.uuid)
    const sent = await sendFirstContact(store, props.isFemale ? like : requestContact(user.uuid!, message, source))
    if (busyWith.current === user.uuid) {
      busyWith.current = undefined
      setSendingTo(undefined)
    }
    return sent
  }

  const canSend = () => Boolean(recipient?.uuid) && busyWith.current !== recipient?.uuid && !success

  async function sendMessage() {
    if (!canSend()) return
    if (!selectIsPremium(store.getState()) && hasContactDetails(text)) return setProtectShown(true)
    const sent = await send(recipient!, text.trim())
    if (sent && host.current.visible && host.current.recipient?.uuid === recipient?.uuid) setSuccess(sent)
    else if (sent?.isFirst) tellFirst()
  }

  async function sendBare() {
    if (!canSend()) return
    const left = invitationsLeft(store.getState())
    const noticeIsDue = delay(NOTICE_MS)
    const sending = send(recipient!, '')
    moveOn()
    const sent = await sending
    if (sent?.isFirst) tellFirst()
    if (sent && left !== undefined && left <= 1) noticeIsDue.then(tellLast)
  }

  function dismissSuccess() {
    if (!success) return
    setSuccess(undefined)
    moveOn()
    // `after` can't be used, because the feed replaces this screen before the notices are due.
    if (success.isFirst) setTimeout(tellFirst, NOTICE_MS)
    if (invitationsLeft(store.getState()) === 0) setTimeout(tellLast, success.isFirst ? 2 * NOTICE_MS : NOTICE_MS)
  }

  return {
    recipient,
    name,
    text,
    setText,
    isSending: sendingTo !== undefined && sendingTo === recipient?.uuid,
    sendMessage,
    sendBare,
    close,
    protect: {visible: isProtectShown, onDismiss: () => setProtectShown(false)},
    success: {visible: Boolean(success), onDismiss: dismissSuccess},
  }
}
