import {delay} from '#/app/helpers/time/delay'
import {endOfRenewals} from '#/core/api/renewals'
import {appControl} from '#/platform/appControl'

/** The member may be offline, and has pressed a button. */
const PATIENCE_MS = 3000

/**
 * Restarts the app after a payment or a change of language. Both renew the session, and a restart in the middle of that
 * would lose the new one: the member might be signed out.
 */
export async function restartRenewed() {
  await Promise.race([endOfRenewals(), delay(PATIENCE_MS)])
  appControl.restart()
}
