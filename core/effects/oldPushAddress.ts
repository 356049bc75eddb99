import {clientStorage} from '#/core/config/clientConfiguration'
import {turns} from '#/platform/turns'
import {push} from '#/platform/vendors/push'

const OLD = 'pushAddressIsOld'

const inTurn = turns()

/**
 * The previous member's pushes must not arrive on this phone any more. Resolves when their push address is deleted, and
 * rejects as long as it can't be: until then the phone must not give the address to another member.
 */
export const deleteOldPushAddress = async (storage = clientStorage()) =>
  inTurn(async () => {
    if (!(await storage.getItem(OLD))) return
    await push.deleteToken()
    await storage.removeItem(OLD)
  })

/** To be called before the session is wiped. Doesn't wait for the push service, and never rejects. */
export async function leavePushes() {
  try {
    if (!(await clientStorage().getItem('token'))) return
    await clientStorage().setItem(OLD, 'true')
    deleteOldPushAddress().catch(() => {})
  } catch {
    // The device's storage failed: the member is signed out all the same.
  }
}
