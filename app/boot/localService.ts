import {deviceStorage} from '#/core/config/deviceStorage'
import {settings} from '#/platform/settings'
import {guarded} from './guarded'

/** A browser tab can use another service: `?service=http://localhost:5123`. */
function namedByAddress() {
  return typeof location === 'undefined' ? null : new URLSearchParams(location.search).get('service')
}

/** The service that the stored environment came from. Empty if the environment was chosen in the set-up screen. */
const SOURCE_KEY = 'envSetSource'

async function learnAddresses() {
  const service = namedByAddress() ?? settings.localService
  const [environment, source] = await deviceStorage.multiGet(['envSet', SOURCE_KEY])
  const isChosen = environment && !source
  if (source === service || (isChosen && !namedByAddress())) return
  const reply = await fetch(`${service}/control/environment`)
  if (!reply.ok) return
  await deviceStorage.setItem('envSet', await reply.text())
  await deviceStorage.setItem(SOURCE_KEY, service)
}

/** A development build uses the service on this machine, unless another environment was chosen before. */
export async function meetLocalService() {
  if (__DEV__ && (settings.localService || namedByAddress())) await guarded(learnAddresses, undefined)
}
