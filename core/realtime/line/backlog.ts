import type {Client} from '@xmpp/client'
import {inbox} from '../incoming/inbox'
import {pingStanza, type Stanza} from './stanzas'

const lastQuestions = new WeakMap<Client, Stanza>()

/** Whether the server has been told that this device is online. It delivers nothing before. */
export const isKnown = (client: Client) => lastQuestions.has(client)

/**
 * Holds back messages until the server has delivered everything that it had stored. Its answer to a query comes after
 * them. If the connection breaks before, they are held until the next connection has asked again. Returns whether the
 * answer has come.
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
