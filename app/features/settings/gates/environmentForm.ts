/*
 * These functions translate between the nested environment record and the flat values of a form,
 * and check those values. A validator gives an empty string for a valid field and a message
 * otherwise, which lets checks be chained so that the first fault wins. Store builds are held to
 * stricter rules for two of the fields.
 */
import {type EnvConfig, type Mode, mayServe} from '#/app/config/environment'
import {required} from '#/app/helpers/appUtils'
import type {FormValues} from '#/core/store/actions/forms'
import {settings} from '#/platform/settings'

/**
 * The port becomes text for its input, and a missing one becomes an empty string instead of
 * "undefined".
 */
export const valuesOf = ({mode, api, Configs}: EnvConfig) => ({
  mode: mode as string,
  apiv2: api.v2,
  apiv3: api.v3,
  apiv3k8s: api.v3k8s,
  apiv4: api.v4,
  mobile_payment: api.mobilePayment,
  prosody_domain: Configs.xmppDomain,
  prosody_port: String(Configs.xmppPort ?? ''),
  prosody_protocol: Configs.xmppProtocol,
  language: Configs.language ?? '',
})

export type EnvironmentValues = ReturnType<typeof valuesOf>

/**
 * This reverses valuesOf. It expects checked values, since Number would turn an empty port into 0.
 */
export const recordOf = (values: EnvironmentValues): EnvConfig => ({
  api: {
    v2: values.apiv2,
    v3: values.apiv3,
    v3k8s: values.apiv3k8s,
    mobilePayment: values.mobile_payment,
    v4: values.apiv4,
  },
  mode: values.mode as Mode,
  Configs: {
    xmppDomain: values.prosody_domain,
    xmppPort: Number(values.prosody_port),
    xmppProtocol: values.prosody_protocol,
    language: values.language,
  },
})

/**
 * The host is a name or a bracketed IPv6 address. A port and a path may follow, but no query or
 * fragment.
 */
const ADDRESS = /^https?:\/\/([\w.-]+|\[[\da-f:]+])(:\d{1,5})?(\/[^\s?#]*)?$/i

function faultOf(value: unknown, form: RegExp, otherwise: string) {
  if (!required(value)) return 'Field is required'
  return form.test(String(value)) ? '' : otherwise
}

const faultOfServer = (address: unknown) => (mayServe(address) ? '' : "Not one of the app's own servers")

const faultOfAddress = (value: unknown) => faultOf(value, ADDRESS, 'Not a web address') || faultOfServer(value)

/**
 * Both tests are needed: "1e3" is in range as a number but isn't all digits, while "70000" is all
 * digits but out of range.
 */
function faultOfPort(value: unknown) {
  const isInRange = Number(value) >= 1 && Number(value) <= 65_535
  return faultOf(value, /^\d+$/, 'Not a port number') || (isInRange ? '' : 'Not a port number')
}

/** Checked before saving, because with an invalid address the app can't connect at all. */
export const validateEnvironment = (values: FormValues) => ({
  apiv2: faultOfAddress(values.apiv2),
  apiv3: faultOfAddress(values.apiv3),
  apiv3k8s: faultOfAddress(values.apiv3k8s),
  // If this one is empty, the next start uses the default addresses of the mode.
  apiv4: values.apiv4 || settings.isStoreBuild ? faultOfAddress(values.apiv4) : '',
  mobile_payment: faultOfAddress(values.mobile_payment),
  prosody_domain:
    faultOf(values.prosody_domain, /^[\w.-]+$/, 'Not a host name') || faultOfServer(`https://${values.prosody_domain}`),
  prosody_port: faultOfPort(values.prosody_port),
  prosody_protocol: faultOf(values.prosody_protocol, settings.isStoreBuild ? /^wss$/ : /^[a-z]+$/, 'Not a protocol'),
})
