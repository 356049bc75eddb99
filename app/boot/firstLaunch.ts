import {ANALYTIC_EVENTS, LogService} from '#/app/config/LogService'
import {checkAppQuorisant} from '#/core/config/brand'
import {deviceStorage} from '#/core/config/deviceStorage'
import {dynamicLinks} from '#/platform/vendors/dynamicLinks'

type Link = {url?: string} | null

let firstLaunch: Promise<boolean> | undefined

/**
 * True on the first start after the installation. It is determined once per process, so that two links count as one
 * first launch.
 */
function isFirstLaunch() {
  firstLaunch ??= (async () => {
    if (await deviceStorage.getItem('firstLaunched')) return false
    LogService.sendLogFirstLaunchEvent()
    await deviceStorage.setItem('firstLaunched', '1')
    return true
  })()
  return firstLaunch
}

/** Stores which member recommended the app, if a link of the sibling brand led to its first start. */
async function keepReferral(link: Link): Promise<string | null> {
  if (!(await isFirstLaunch()) || !checkAppQuorisant()) return null
  const url = link?.url ?? ''
  const member = new URLSearchParams(url.slice(url.lastIndexOf('?') + 1)).get('id_user')
  if (member) await deviceStorage.setItem('referralId', member)
  return member
}

/** Handles the link that started the app. */
export async function handleDynamicLinkInit(link: Link) {
  const idUser = await keepReferral(link).catch(() => null)
  if (idUser) LogService.sendLogAnalyticEvent(ANALYTIC_EVENTS.DYNAMIC_LINK_HANDLE, {idUser})
}

/** Handles a link that arrives while the app is running. */
export async function handleDynamicLink(link: Link) {
  await keepReferral(link).catch(() => null)
}

export function followDynamicLinks() {
  const stop = dynamicLinks.onLink(handleDynamicLink)
  dynamicLinks.getInitialLink().then(handleDynamicLinkInit, () => handleDynamicLinkInit(null))
  return stop
}
