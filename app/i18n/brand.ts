import {device} from '#/platform/device'

export {APP_BUNDLE_ID_QUORISANT, checkAppQuorisant} from '#/core/config/brand'

/** The name under which the member knows the app. */
export const getAppname = () => device.appName() || 'Velunora'
