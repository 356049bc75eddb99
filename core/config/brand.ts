import {device} from '#/platform/device'

export const APP_BUNDLE_ID_QUORISANT = 'com.harnwick.quorisant'

/** One code base serves two brands. The running one is recognised by the bundle identifier of the installed app. */
export const checkAppQuorisant = () => device.bundleId() === APP_BUNDLE_ID_QUORISANT

/** The app's name, as the member sees it. */
export const getAppname = () => device.appName() || 'Velunora'
