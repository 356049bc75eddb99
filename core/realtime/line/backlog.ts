import type {Client} from '@xmpp/client'
import {inbox} from '../incoming/inbox'
import {pingStanza, type Stanza} from './stanzas'

const lastQuestions = new WeakMap<Client, Stanza>()

/** Whether the server has been told that this device is there. Until then nothing comes. */
export const isKnown = (client: Client) => lastQuestions.has(client)

/**
 * Holds the messages that come until the server has no more to say for now: the answer to a question comes behind them.
 * Should the line break before, they are held until the next one has asked anew. Says whether the answer has come.
 */
export async function awaitBacklog(client: Client, question: Stanza = pingStanza()) {
  if (client.status !== 'online') return false
  const box = inbox()
  lastQuestions.set(client, question)
  box.hold(client)
  const isAnswered = await client.iqCaller.request(question).then(
    () => true,
    // A server that doesn't support the request answers with this error, which is an answer too.
    ({name}: Error) => name === 'StanzaError',
  )
  if (isAnswered && lastQuestions.get(client) === question) box.release(client)
  return isAnswered
}
