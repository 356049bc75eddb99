/** Who speaks: the member of that number, or the service. */
export type Speaker = 'service' | number

const ADDRESS = /^(?:([^@/]*)@)?([^@/]+)/

/** Of two hosts, whether one is the other or lies below it. */
const areRelated = (one: string, other: string) =>
  one === other || one.endsWith(`.${other}`) || other.endsWith(`.${one}`)

/**
 * Nobody knows the service's own address: it is whoever has no member's number, on the member's own host or one related to
 * it. From the member's bare address (`self`) only their own server writes. Gives nothing for anybody else, such as another
 * host's member of the same number.
 */
export function speakerOf(from: string, self: string): Speaker | undefined {
  if (from === self) return 'service'
  const [, name = '', host = ''] = ADDRESS.exec(from.toLowerCase()) ?? []
  const ownHost = self.slice(self.indexOf('@') + 1).toLowerCase()
  const member = /^\d+$/.test(name) ? Number(name) : 0
  if (member) return host === ownHost ? member : undefined
  return areRelated(host, ownHost) ? 'service' : undefined
}
