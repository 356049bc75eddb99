import type {ApiBases, ClientConfigs} from '#/core/config/clientConfiguration'
import {deviceStorage} from '#/core/config/deviceStorage'
import {settings} from '#/platform/settings'
import {randomIdentifier} from '../helpers/phone/randomIdentifier'

export type Mode = 'local' | 'dev' | 'stage' | 'preprod' | 'prod'

/** The servers that the app talks to. */
export interface EnvConfig {
  api: ApiBases
  Configs: Partial<ClientConfigs> & {xmppDomain: string; xmppPort: number; xmppProtocol: string; language: string}
  mode: Mode
}

/** The record that testers chose in the hidden set-up screen. It replaces the built-in one. */
const STORED_KEY = 'envSet'

function apiOn(hosts: Record<'v2' | 'v3' | 'v4' | 'payment', string>): ApiBases {
  const v3 = `https://${hosts.v3}`
  return {
    v2: `https://${hosts.v2}`,
    v3,
    v3k8s: v3,
    v4: `https://${hosts.v4}/v4`,
    mobilePayment: `https://${hosts.payment}/mobile-payment`,
  }
}

const stage = apiOn(settings.apiHosts.stage)
const dev = {...stage, v4: 'http://127.0.0.1:8089'}
const {realtimeHosts} = settings

const servers: Record<Mode, {api: ApiBases; xmppDomain: string}> = {
  local: {api: {...dev, v2: 'http://127.0.0.1:8087'}, xmppDomain: realtimeHosts.dev},
  dev: {api: dev, xmppDomain: realtimeHosts.dev},
  stage: {api: stage, xmppDomain: realtimeHosts.dev},
  preprod: {api: apiOn(settings.apiHosts.preprod), xmppDomain: realtimeHosts.prod},
  prod: {api: apiOn(settings.apiHosts.prod), xmppDomain: realtimeHosts.prod},
}

const isMode = (mode: string): mode is Mode => Object.hasOwn(servers, mode)

/** The built-in record of a mode. An unknown mode means production. */
export function getConfigs(wanted = ''): EnvConfig {
  const mode = isMode(wanted) ? wanted : 'prod'
  const {api, xmppDomain} = servers[mode]
  return {
    api: {...api},
    Configs: {xmppDomain, xmppPort: 5281, xmppProtocol: 'wss', uniqueId: randomIdentifier(), language: 'fr'},
    mode,
  }
}

const ownHosts = [...Object.values(settings.apiHosts), realtimeHosts]
  .flatMap(hosts => Object.values(hosts))
  .map(host => host.replace(/:\d+$/, '').toLowerCase())

/** Allows no user name, password or backslash: URL parsers disagree on where the host begins in such addresses. */
const PLAIN_ADDRESS = /^https:\/\/[\w.-]+(:\d{1,5})?(\/[^\s?#]*)?$/i

/**
 * Anyone who holds a member's phone for a minute can open the set-up screen. A server of their own could read the
 * member's password and messages. So a build for the stores accepts only the servers that it was built with.
 */
export function mayServe(address: unknown) {
  if (!settings.isStoreBuild) return true
  if (typeof address !== 'string' || !PLAIN_ADDRESS.test(address) || !URL.canParse(address)) return false
  const {hostname} = new URL(address)
  return ownHosts.some(own => hostname === own || hostname.endsWith(`.${own}`))
}

const bases = ['v2', 'v3', 'v3k8s', 'v4', 'mobilePayment'] as const

function isAllowed({api, Configs}: Partial<EnvConfig>) {
  if (!settings.isStoreBuild) return true
  const {xmppProtocol, xmppDomain, xmppPort} = Configs ?? {}
  const chat = xmppProtocol === 'wss' && `https://${xmppDomain}:${xmppPort}`
  return bases.every(base => mayServe(api?.[base])) && mayServe(chat)
}

/** The environment that the app currently uses. Rejects if the stored record can't be read. */
export async function environmentInForce(): Promise<EnvConfig> {
  const stored = await deviceStorage.getItem(STORED_KEY)
  const record: EnvConfig | null = stored ? JSON.parse(stored) : null
  return record && isAllowed(record) ? record : getConfigs()
}

/** Sends statistics in production only. A failure never reaches the member. */
export async function inProduction(send: () => unknown) {
  try {
    const {mode = 'prod'} = await environmentInForce()
    if (mode === 'prod') await send()
  } catch {
    // The event is lost; the member is not affected.
  }
}

const sizeOf = (record: object) => Object.keys(record).length

function hasServersOf({api, Configs}: EnvConfig, defaults: EnvConfig) {
  const connection = ['xmppDomain', 'xmppPort', 'xmppProtocol'] as const
  return (
    bases.every(base => api[base] === defaults.api[base]) &&
    connection.every(field => Configs[field] === defaults.Configs[field])
  )
}

/** Updates a stored record. An earlier version of the app may have written it, with fewer addresses. */
export async function checkFieldInObjectConfig(record: EnvConfig): Promise<EnvConfig> {
  if (!record.mode) return record
  const defaults = getConfigs(record.mode)
  const isWhole = sizeOf(record.api) === sizeOf(defaults.api) && sizeOf(record.Configs) === sizeOf(defaults.Configs)
  if (isWhole) return record

  const withAddresses = record.api.v4 ? record : {...record, api: defaults.api}
  const current = hasServersOf(record, defaults) ? defaults : withAddresses
  await deviceStorage.setItem(STORED_KEY, JSON.stringify(current))
  return current
}
