import {device} from '#/platform/device'

export const APP_BUNDLE_ID_QUORISANT = 'com.harnwick.quorisant'

/** One code base serves two brands. The identifier that the app is installed under tells which one runs. */
export const checkAppQuorisant = () => device.bundleId() === APP_BUNDLE_ID_QUORISANT

/** The name under which the member knows the app. */
export const getAppname = () => device.appName() || 'Velunora'
