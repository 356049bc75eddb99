import {appLink, quorisantAppLink} from '#/app/config/appConstants'
import {checkAppQuorisant} from '#/core/config/brand'
import {links} from '#/platform/web/links'

/** Opens the page of the current brand's app in the phone's store. If nothing opens, the member can press again. */
export function openStorePage() {
  links.open(checkAppQuorisant() ? quorisantAppLink : appLink).catch(() => {})
}
