import {appLink, quorisantAppLink} from '#/app/config/appConstants'
import {checkAppQuorisant} from '#/core/config/brand'
import {links} from '#/platform/web/links'

/** The running brand's app in the phone's store. Where nothing opens, the member can press again. */
export function openStorePage() {
  links.open(checkAppQuorisant() ? quorisantAppLink : appLink).catch(() => {})
}
