import {useDispatch} from 'react-redux'
import {useAfter} from '#/app/hooks/useAfter'
import {interrupt} from '#/app/navigation/interrupt'
import {NavigationService} from '#/app/navigation/NavigationService'
import {openLinkInappbrowser} from '#/app/navigation/openLinkInappbrowser'
import {deviceStorage} from '#/core/config/deviceStorage'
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
async function handleDeeplink({url, setDeeplink}: {url: string; setDeeplink: (value: string) => void}) {
  const target = await targetOf(url).catch(() => undefined)
  if (!target) return
  if ('page' in target) openLinkInappbrowser(target.page)
  else
    interrupt(() => ('screen' in target ? NavigationService.navigate(...target.screen) : setDeeplink(target.pending)))
}

/** Handles the link that started the app, and the links that arrive while it runs. */
export function useIncomingLinks() {
  const dispatch = useDispatch()
  const after = useAfter()
  const setDeeplink = (value: string) => dispatch(setDeeplinkPushNotification(value))

  useOpenings({first: links.getInitialUrl, onNext: links.onUrl}, url =>
    after(LINK_MS, () => handleDeeplink({url, setDeeplink})),
  )
}
