import {environmentInForce} from '#/app/config/environment'
import {WEB_URL} from '#/app/helpers/appUtils'
import {encodeText} from '#/core/config/encoding'
import {device} from '#/platform/device'

/**
 * The address of the web page where a former member can give the reasons. Developers' environments use the stage site.
 */
export async function feedbackAddress(uuid: number, security: string) {
  const {mode} = await environmentInForce()
  const site = !mode || mode === 'prod' ? WEB_URL.PROD : mode === 'preprod' ? WEB_URL.PREPROD : WEB_URL.STAGE
  return `${site}/unregister/${uuid}/${encodeText(security)}?deviceOs=${device.os}`
}
