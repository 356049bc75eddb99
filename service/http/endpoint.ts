import type {View} from '../wire/view'
import type {LiveMember} from '../world/state'
import type {World} from '../world/world'
import type {Fields} from './fields'

export type Verb = 'GET' | 'POST' | 'PUT' | 'DELETE'
export type EndpointName = `${Verb} /${string}`

type Slots<Path extends string> = Path extends `${string}{{${infer Name}}}${infer Rest}` ? Name | Slots<Rest> : never

/** What an endpoint accepts. A name ending in "?" may be missing; a field that is not named is refused. */
export interface Rules {
  /** Answered without a session: always, or also ("either": the member is known when the client sends one). */
  open?: true | 'either'
  /** Belongs to another company's service: no headers of ours, no session. */
  outside?: true
  query?: string[]
  /** The body's form and its fields. Without one of these three the endpoint takes no body. */
  form?: string[]
  parts?: string[]
  json?: string[]
}

/** One request, checked and read. */
export interface Call<Slot extends string = string> extends View {
  world: World
  /** The signed-in member. */
  me: LiveMember
  /** Where the device is, "Europe/Paris". */
  timeZone: string
  /** The session's token; empty when there is none. */
  token: string
  slots: Record<Slot, string>
  query: Fields
  body: Fields
}

/** A JSON body, or a whole response for anything else. */
export type Answer<Slot extends string> = (call: Call<Slot>) => unknown

export interface Endpoint {
  name: EndpointName
  verb: Verb
  path: string
  rules: Rules
  answer: Answer<string>
}

const endpoint =
  (verb: Verb) =>
  <Path extends string>(path: Path, rules: Rules, answer: Answer<Slots<Path>>): Endpoint => ({
    name: `${verb} ${path}` as EndpointName,
    verb,
    path,
    rules,
    answer,
  })

/** Paths are written as the client's endpoint table has them, before its base address is put in. */
export const get = endpoint('GET')
export const post = endpoint('POST')
export const put = endpoint('PUT')
export const remove = endpoint('DELETE')

/** Describes the first missing or unexpected field in a sentence for the console. */
export function faultOf(fields: Fields, names: string[], where: string) {
  const known = new Set(names.map(name => name.replace('?', '')))
  const stray = fields.names().find(name => !known.has(name))
  if (stray !== undefined) return `unknown field "${stray}" in the ${where}`
  const missing = names.find(name => !name.endsWith('?') && !fields.has(name))
  return missing && `field "${missing}" missing in the ${where}`
}
