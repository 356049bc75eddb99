import {STYLES} from '#/app/config/theme'
import {checkAppQuorisant} from '#/core/config/brand'
import {openOnce} from '#/platform/openOnce'
import {settings} from '#/platform/settings'
import {inAppBrowser} from '#/platform/web/inAppBrowser'
import {links} from '#/platform/web/links'

export const HELP_CENTRE = settings.helpCentre[checkAppQuorisant() ? 'quorisant' : 'velunora']

/** Shows a web page over the app. If there is no in-app browser, the system opens it. */
export const openLinkInappbrowser = openOnce(async (url: string) => {
  try {
    if (!(await inAppBrowser.isAvailable())) return await links.open(url)
    inAppBrowser.close()
    await inAppBrowser.open(url, {
      dismissButtonStyle: 'close',
      toolbarColor: STYLES.PASTEL_GREEN_1,
      controlsColor: STYLES.WHITE,
      secondaryToolbarColor: STYLES.WHITE,
      showTitle: true,
      enableBarCollapsing: false,
      enableDefaultShareMenuItem: true,
      showInRecents: true,
    })
  } catch {
    // The member sees that nothing opened, and can press again.
  }
}, undefined)
