import {settings} from '#/platform/settings'

/** The sender: the number of a member, or the service. */
export type Speaker = 'service' | number

const ADDRESS = /^(?:([^@/]*)@)?([^@/]+)/

/** Whether the hosts are the same, or one is a subdomain of the other. */
const areRelated = (one: string, other: string) =>
  one === other || one.endsWith(`.${other}`) || other.endsWith(`.${one}`)

/**
 * Finds out who has sent a stanza. The service's own address is unknown: it is any address without a member's number on
 * the member's host, or a related one. If the build settings name the service's account, no other account counts. Only
 * the server writes from the member's bare address (`self`). Returns undefined for all others, such as a member with the
 * same number on another host.
 */
export function speakerOf(from: string, self: string): Speaker | undefined {
  if (from === self) return 'service'
  const [, name = '', host = ''] = ADDRESS.exec(from.toLowerCase()) ?? []
  const ownHost = self.slice(self.indexOf('@') + 1).toLowerCase()
  const member = /^\d+$/.test(name) ? Number(name) : 0
  if (member) return host === ownHost ? member : undefined
  const {realtimeAccount} = settings
  const isService = !name || !realtimeAccount || name === realtimeAccount
  return isService && areRelated(host, ownHost) ? 'service' : undefined
}
