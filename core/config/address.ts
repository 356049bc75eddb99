import {device} from '#/platform/device'
import type {ApiBases, ClientConfiguration} from './clientConfiguration'
import {encodeText} from './encoding'

export type QueryValue = string | number | boolean | null | undefined

/** A segment that is only dots would climb up the path, and escaping does not stop it: it goes out empty. */
const encodeSlot = (value: unknown) => encodeText(value ?? '').replace(/^\.{1,2}$/, '')

/** Fills the `{{name}}` slots of a path. */
export function getStringVariables(template: string | undefined, values: object = {}) {
  return Object.entries(values).reduce(
    (text, [name, value]) => text.replaceAll(`{{${name}}}`, () => encodeSlot(value)),
    template ?? '',
  )
}

/** Puts further query text behind an address that may have a query already. */
export const addQuery = (address: string, query: string) =>
  query ? `${address}${address.includes('?') ? '&' : '?'}${query}` : address

const BASES: [start: string, prefix: string, base: keyof ApiBases][] = [
  ['/api/v3k8s/', '/api/v3k8s', 'v3k8s'],
  ['/api/v3/', '/api/v3', 'v3'],
  ['/api/v4/', '/api/v4', 'v4'],
  ['/mobile-payment', '/mobile-payment', 'mobilePayment'],
  ['', '/api', 'v2'],
]

/** The address of a call: the app's version, then the call's own query, on the server that the path's prefix names. */
export function mergeProxy(
  proxy: ApiBases | undefined,
  path: string,
  config?: ClientConfiguration,
  query: Record<string, QueryValue> = {},
) {
  const appversion = config?.getConfigs()?.appversion || undefined
  const pairs = [['appversion', appversion], ...Object.entries(query)]
  const address = pairs
    .filter(([, value]) => value !== undefined && value !== null)
    .reduce((text, pair) => addQuery(text, pair.map(encodeText).join('=')), path)
  if (!proxy) return address
  const [, prefix, base] = BASES.find(([start]) => address.startsWith(start))!
  return address.replace(prefix, () => proxy[base])
}

export type ContentType = 'application/json' | 'application/x-www-form-urlencoded' | 'multipart/form-data'

/** What the service knows a session by. */
export interface Credentials {
  token: string
  puk: string
}

export interface HeaderOptions {
  config: ClientConfiguration
  contentType?: ContentType
  /** Those of the session in use, or of another one. */
  withToken?: boolean | Credentials
  cacheMode?: 'no-store'
}

/** The service expects all six headers on every request; what does not apply is sent empty. */
export async function buildHeader({config, contentType, withToken, cacheMode}: HeaderOptions) {
  const configs = config.getConfigs()
  const given = typeof withToken === 'object' ? withToken : undefined
  const token = withToken && (given?.token ?? (await config.getToken()))
  const puk = withToken && (given?.puk ?? (await config.getPuk()))
  return {
    'Content-Type': contentType || 'application/json',
    'x-kelvar-puk': puk || '',
    'x-kelvar-token': token || '',
    'x-client-timezone': device.timeZone(),
    'x-client-lang': configs ? configs.language || 'en' : '',
    'Cache-Control': cacheMode || '',
  }
}
