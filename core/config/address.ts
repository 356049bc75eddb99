import {device} from '#/platform/device'
import type {ApiBases, ClientConfiguration} from './clientConfiguration'
import {encodeText} from './encoding'

export type QueryValue = string | number | boolean | null | undefined

/** A segment of only one or two dots would lead to a parent path, even if it is escaped. So it is sent empty. */
const encodeSlot = (value: unknown) => encodeText(value ?? '').replace(/^\.{1,2}$/, '')

/** Fills the `{{name}}` slots of a path. */
export function getStringVariables(template: string | undefined, values: object = {}) {
  return Object.entries(values).reduce(
    (text, [name, value]) => text.replaceAll(`{{${name}}}`, () => encodeSlot(value)),
    template ?? '',
  )
}

/** Adds a query to an address, which may already have one. */
export const addQuery = (address: string, query: string) =>
  query ? `${address}${address.includes('?') ? '&' : '?'}${query}` : address

const BASES: [start: string, prefix: string, base: keyof ApiBases][] = [
  ['/api/v3k8s/', '/api/v3k8s', 'v3k8s'],
  ['/api/v3/', '/api/v3', 'v3'],
  ['/api/v4/', '/api/v4', 'v4'],
  ['/mobile-payment', '/mobile-payment', 'mobilePayment'],
  ['', '/api', 'v2'],
]

/**
 * The URL of a call, on the server that belongs to the path's prefix. The app's version comes first in the query, then
 * the call's own parameters.
 */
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

/** The two values that identify a session to the service. */
export interface Credentials {
  token: string
  puk: string
}

export interface HeaderOptions {
  config: ClientConfiguration
  contentType?: ContentType
  /** The credentials of the current session, or of another one. */
  withToken?: boolean | Credentials
  cacheMode?: 'no-store'
}

/** Both are read at once. Between two reads a renewal could replace them, or a sign-out delete them. */
async function credentialsOf(config: ClientConfiguration): Promise<Credentials> {
  const [token, puk] = await Promise.all([config.getToken(), config.getPuk()])
  return {token: token ?? '', puk: puk ?? ''}
}

/** The service expects all six headers in every request; those that don't apply are sent empty. */
export async function buildHeader({config, contentType, withToken, cacheMode}: HeaderOptions) {
  const configs = config.getConfigs()
  const {token, puk} = withToken === true ? await credentialsOf(config) : withToken || {token: '', puk: ''}
  return {
    'Content-Type': contentType || 'application/json',
    'x-kelvar-puk': puk,
    'x-kelvar-token': token,
    'x-client-timezone': device.timeZone(),
    'x-client-lang': configs ? configs.language || 'en' : '',
    'Cache-Control': cacheMode || '',
  }
}
