import type {World} from '../world/world'
import {faultOf, type Rules} from './endpoint'
import {Fields, type Upload} from './fields'
import {misuse, objectIn, Refusal} from './reply'

type Headers = Record<string, string | undefined>

const knownZones = new Set<string>()

function isTimeZone(name: string) {
  if (knownZones.has(name)) return true
  try {
    new Intl.DateTimeFormat('en', {timeZone: name})
    knownZones.add(name)
    return name !== ''
  } catch {
    return false
  }
}

/** The client's headers are always all there; some may be empty. */
export function checkHeaders(headers: Headers) {
  const missing = ['x-kelvar-puk', 'x-kelvar-token', 'x-client-timezone', 'x-client-lang', 'cache-control'].find(
    name => headers[name] === undefined,
  )
  if (missing) throw misuse(`header "${missing}" missing`)
  const zone = headers['x-client-timezone'] ?? ''
  if (!isTimeZone(zone)) throw misuse(`header "x-client-timezone" is "${zone}", no time zone`)
  const language = headers['x-client-lang'] ?? ''
  if (!/^([a-z]{2})?$/.test(language)) throw misuse(`header "x-client-lang" is "${language}", no language code`)
}

/** The member to whom the request's credentials belong, if the endpoint asks for credentials. */
export function checkSession(world: World, headers: Headers, {open, outside}: Rules) {
  const [puk = '', token = ''] = [headers['x-kelvar-puk'], headers['x-kelvar-token']]
  if (outside || open === true || (open === 'either' && !token)) return undefined
  if (!puk || !token) throw new Refusal('invalid_token', 401, 'not signed in, the credential headers are empty')
  const member = world.memberOf(puk, token)
  if (!member) throw new Refusal('invalid_token', 401, 'stale or unknown token')
  return member
}

/** Node's own form parser only reads whole responses. It reads forms as browsers send them. */
async function readParts(bytes: Buffer, type: string) {
  const form = await new Response(new Uint8Array(bytes), {headers: {'Content-Type': type}}).formData().catch(() => {
    throw misuse('the multipart body cannot be read')
  })
  // Node's type for form data doesn't declare that it is iterable.
  const parts = [...(form as unknown as Iterable<[string, string | File]>)]
  const read = async (value: string | File): Promise<string | Upload> =>
    typeof value === 'string'
      ? value
      : {name: value.name, type: value.type, bytes: Buffer.from(await value.arrayBuffer())}
  return Fields.fromPairs(
    await Promise.all(
      parts.map(async ([name, value]): Promise<[string, string | Upload]> => [name, await read(value)]),
    ),
  )
}

/** The body's fields, when the body has the form and the fields that the endpoint takes. */
export async function readBody(bytes: Buffer, type: string, {form, parts, json}: Rules) {
  const isEmpty = bytes.length === 0
  const expected = form ? 'application/x-www-form-urlencoded' : parts ? 'multipart/form-data' : 'application/json'
  if (!isEmpty && (form ?? parts ?? json) && !type.startsWith(expected)) {
    throw misuse(`content type "${type}" where "${expected}" is expected`, 415)
  }
  const fields = isEmpty
    ? new Fields()
    : type.startsWith('multipart/')
      ? await readParts(bytes, type)
      : type.startsWith('application/json')
        ? Fields.fromJson(objectIn(bytes.toString()))
        : Fields.fromUrlEncoded(bytes.toString())
  const fault = faultOf(fields, form ?? parts ?? json ?? [], 'body')
  if (fault) throw misuse(fault)
  return fields
}
