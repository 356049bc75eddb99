import {NavigationService} from '#/app/navigation/appNavigation'
import {guestOf} from '#/app/ui/kit/uiKit'
import {addQuery} from '#/core/config/address'
import type {MemberFields} from '#/core/model/member'

/** The address of a member's picture in twice the displayed size. */
export function thumbnailOf(member: MemberFields | null | undefined, size: number) {
  const address = member?.thumbnail
  return address ? addQuery(address, `width=${2 * size}`) : undefined
}

/** Opens the conversation with the sender of an invitation or a notification. */
export function openConversation({from, threadId}: {from?: MemberFields | null; threadId?: number}) {
  if (!from?.uuid) return
  NavigationService.setActiveChat(from.uuid)
  NavigationService.navigate('Chat', {threadId: Number(threadId) || 0, uuid: from.uuid, guest: guestOf(from)})
}
