import {memberOf, NS, parseRecord, type Stanza, textIn, type XmppMessageBody} from '../line/stanzas'

/** A chat stanza as it is read here. */
export interface ReceivedChat {
  stanza: Stanza
  /** Who wrote it: the member themselves, if another device of theirs sent it. */
  sender: number
  /** The other of the two. */
  partner: number
  threadId: number
  content: XmppMessageBody | null
  /** The member wrote it on another device. */
  isCopy: boolean
}

/** The member's own server alone may bring copies: anybody else could put words into their mouth. */
const isFromSelf = (stanza: Stanza, self: string) => String(stanza.attrs.from ?? self).split('/')[0] === self

const forwarded = (stanza: Stanza, name: string) =>
  stanza.getChild(name, NS.carbons)?.getChild('forwarded')?.getChild('message')

/** A message that the server gave to another device and copied to this one is a message like any other. */
export const unwrapped = (stanza: Stanza, self: string) =>
  (isFromSelf(stanza, self) && forwarded(stanza, 'received')) || stanza

/** The conversation's number, which some senders write into the stanza's id. */
export const threadOf = (stanza: Stanza) => Number(textIn(stanza, 'thread')) || Number(stanza.attrs.id) || 0

/** The records in a message, and in those. */
const records = ['options', 'parent_message', 'giphyImages', 'back_options']

/** A member's app writes texts. A record in place of one would break the screens that show it. */
const withTexts = <Content extends object>(content: Content): Content =>
  Object.fromEntries(
    Object.entries(content)
      .filter(([name, value]) => typeof value !== 'object' || records.includes(name))
      .map(([name, value]) => [name, value && records.slice(0, 2).includes(name) ? withTexts(Object(value)) : value]),
  ) as Content

function readBody(stanza: Stanza): XmppMessageBody | null {
  const content = parseRecord<XmppMessageBody>(textIn(stanza, 'body'))
  if (content?.type !== 'message' && content?.type !== 'feeling') return content
  const {options, ...said} = withTexts(content)
  // Only the notice of a call names who began it. A message is from whom it comes.
  const {id_from, id_to, ...shown} = options ?? {}
  return options ? {...said, options: shown} : said
}

export function readChat(stanza: Stanza, self: string): ReceivedChat {
  const copy = isFromSelf(stanza, self) ? forwarded(stanza, 'sent') : undefined
  const content = readBody(copy ?? stanza)
  if (!copy) {
    const sender = memberOf(stanza.attrs.from)
    return {stanza, sender, partner: sender, threadId: threadOf(stanza), content, isCopy: false}
  }
  return {
    stanza,
    sender: memberOf(self),
    partner: Number(content?.id_to) || memberOf(copy.attrs.to),
    threadId: Number(content?.id_thread) || threadOf(copy),
    content,
    isCopy: true,
  }
}
