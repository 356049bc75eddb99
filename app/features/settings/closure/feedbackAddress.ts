import {environmentInForce} from '#/app/config/environment'
import {WEB_URL} from '#/app/helpers/appUtils'
import {encodeText} from '#/core/config/encoding'
import {device} from '#/platform/device'

/** The web page on which a former member says why. Developers' environments have no site of their own. */
export async function feedbackAddress(uuid: number, security: string) {
  const {mode} = await environmentInForce()
  const site = !mode || mode === 'prod' ? WEB_URL.PROD : mode === 'preprod' ? WEB_URL.PREPROD : WEB_URL.STAGE
  return `${site}/unregister/${uuid}/${encodeText(security)}?deviceOs=${device.os}`
}
