import {settings} from '#/platform/settings'

/** The sender: the number of a member, or the service. */
export type Speaker = 'service' | number

const ADDRESS = /^(?:([^@/]*)@)?([^@/]+)/

/** Whether the hosts are the same, or one is a subdomain of the other. */
const areRelated = (one: string, other: string) =>
  one === other || one.endsWith(`.${other}`) || other.endsWith(`.${one}`)

/** The address that the build settings mean by one of the service's names. */
function addressOf(account: string, ownHost: string) {
  if (account === '-') return ownHost
  return account.endsWith('.') ? `${account}${ownHost}` : `${account}@${ownHost}`
}

/**
 * Finds out who has sent a stanza. If the build settings don't name the service's addresses, it is any address without a
 * member's number on the member's host, or a related one. A member could then speak as the service from any such
 * address that the server lets them use. Only the server writes from the member's bare address (`self`). Returns
 * undefined for all others, such as a member with the same number on another host.
 */
export function speakerOf(from: string, self: string): Speaker | undefined {
  if (from === self) return 'service'
  const [address = '', name = '', host = ''] = ADDRESS.exec(from.toLowerCase()) ?? []
  const ownHost = self.slice(self.indexOf('@') + 1).toLowerCase()
  const member = /^\d+$/.test(name) ? Number(name) : 0
  if (member) return host === ownHost ? member : undefined
  const accounts = settings.realtimeAccounts
  const isService = accounts.length
    ? accounts.some(account => address === addressOf(account, ownHost))
    : areRelated(host, ownHost)
  return isService ? 'service' : undefined
}
