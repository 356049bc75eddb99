import {useAppStore} from '#/app/hooks/store'
import {useAfter} from '#/app/hooks/useAfter'
import {interrupt} from '#/app/navigation/interrupt'
import {NavigationService} from '#/app/navigation/NavigationService'
import {openLinkInappbrowser} from '#/app/navigation/openLinkInappbrowser'
import {deviceStorage} from '#/core/config/deviceStorage'
import {getMySubscription} from '#/core/store/actions/membership'
import {setDeeplinkPushNotification} from '#/core/store/actions/notifications'
import {links} from '#/platform/web/links'
import {useOpenings} from '../start/useOpenings'
import {isEmailRedirect, targetOfDeepLink, targetOfLink} from './linkRules'

/** In milliseconds. The first screen is ready by then. */
const LINK_MS = 1000

async function targetOf(url: string) {
  const isSignedIn = Boolean(await deviceStorage.getItem('token'))
  if (!isEmailRedirect(url)) return targetOfLink(url, isSignedIn)
  const reply = await fetch(url, {headers: {accept: 'application/json'}})
  const {url: final} = await reply.json()
  return final && typeof final === 'string' ? targetOfDeepLink(final, url, isSignedIn) : undefined
}

/** Follows a link from outside the app. An invalid link, or one whose redirect doesn't answer, has no effect. */
async function handleDeeplink(url: string, {dispatch, getState}: ReturnType<typeof useAppStore>) {
  const target = await targetOf(url).catch(() => undefined)
  if (!target) return
  if ('page' in target) {
    await openLinkInappbrowser(target.page)
    // There the member may have confirmed the end of the pass. An iPhone's app stays in front behind such a page.
    if (getState().sharedInfo.uuid) dispatch(getMySubscription())
    return
  }
  interrupt(() => {
    if ('screen' in target) NavigationService.navigate(...target.screen)
    else dispatch(setDeeplinkPushNotification(target.pending))
  })
}

/** Handles the link that started the app, and the links that arrive while it runs. */
export function useIncomingLinks() {
  const store = useAppStore()
  const after = useAfter()

  useOpenings({first: links.getInitialUrl, onNext: links.onUrl}, url =>
    after(LINK_MS, () => handleDeeplink(url, store)),
  )
}
