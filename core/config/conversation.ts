export const MARKS = ['uuid', 'giphy', 'ephemeral_uuid', 'virtualdate', 'voice_uuid'] as const

type Options = {[mark in (typeof MARKS)[number] | 'feeling_onlast']?: unknown}

interface ThreadSummary {
  subject?: string
  user?: {uuid?: number | string}
  options?: Options
}

interface NewestMessage {
  body?: string
  from?: number
  options?: Options
}

/** Whether the newest message held on the device is still the one that the list of conversations shows as the last. */
export function compareLastMessage(threads?: ThreadSummary[], message?: NewestMessage, partner?: number) {
  const thread = threads?.find(({user}) => Number(user?.uuid) === partner)
  const shown = thread?.options
  const held = message?.options
  if (!partner || !shown || !held) return true
  if (MARKS.some(mark => shown[mark] && held[mark] && shown[mark] !== held[mark])) return false
  const comparable = message.from !== partner || held.feeling_onlast
  if (!thread.subject || !message.body || !comparable) return true
  return message.body.startsWith(thread.subject.replace('...', ''))
}

interface Partner {
  online?: number | boolean
  isHijab?: boolean
  name?: string
  thumbnail?: string
}

/** What the member's other devices need to know of the partner to show a sent message. */
export const optionSendOtherDevice = ({online, isHijab, name, thumbnail}: Partner) => ({
  online: online ?? 0,
  isHijab: isHijab ?? false,
  pseudo_to: name ?? '',
  thumbnail: thumbnail ?? '',
})
