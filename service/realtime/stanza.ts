import {clone, createElement, type Element} from 'ltx'

export const NS = {
  framing: 'urn:ietf:params:xml:ns:xmpp-framing',
  streams: 'http://etherx.jabber.org/streams',
  streamErrors: 'urn:ietf:params:xml:ns:xmpp-streams',
  stanzaErrors: 'urn:ietf:params:xml:ns:xmpp-stanzas',
  sasl: 'urn:ietf:params:xml:ns:xmpp-sasl',
  bind: 'urn:ietf:params:xml:ns:xmpp-bind',
  session: 'urn:ietf:params:xml:ns:xmpp-session',
  management: 'urn:xmpp:sm:3',
  client: 'jabber:client',
  carbons: 'urn:xmpp:carbons:2',
  forward: 'urn:xmpp:forward:0',
  delay: 'urn:xmpp:delay',
  hints: 'urn:xmpp:hints',
  ping: 'urn:xmpp:ping',
  roster: 'jabber:iq:roster',
  pubsubEvent: 'http://jabber.org/protocol/pubsub#event',
  json: 'urn:xmpp:json:0',
  markers: 'urn:xmpp:chat-markers:0',
}

type Attributes = Record<string, string | undefined>

/** An element with a namespace, which every element that is sent by itself must name. */
export const element = (name: string, xmlns: string, attributes: Attributes = {}, ...children: (Element | string)[]) =>
  createElement(name, {xmlns, ...attributes}, ...children)

export const message = (attributes: Attributes, ...children: (Element | string)[]) =>
  element('message', NS.client, attributes, ...children)

export const plain = (name: string, ...children: (Element | string)[]) => createElement(name, {}, ...children)

/** The answer to a stanza that cannot be carried out. The error comes first: the client looks at the first child. */
export function bounce(stanza: Element, condition: string, text = '') {
  const {id, from, to} = stanza.attrs as Attributes
  return element(
    stanza.name,
    NS.client,
    {type: 'error', id, from: to, to: from},
    createElement(
      'error',
      {type: 'cancel'},
      element(condition, NS.stanzaErrors),
      ...(text ? [element('text', NS.stanzaErrors, {}, text)] : []),
    ),
  )
}

/** The member number of "2001@host/device"; 0 for the service itself and for anything else. */
export const memberOf = (jid = '') => (/^\d+@/.test(jid) ? Number.parseInt(jid, 10) : 0)

export const withDelay = (stanza: Element, from: string, at: number) => {
  const late = clone(stanza)
  late.append(element('delay', NS.delay, {from, stamp: new Date(at).toISOString()}))
  return late
}
