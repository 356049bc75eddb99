import {VelunoraClient} from '#/core/api/VelunoraClient'
import {getMyProfile} from '#/core/store/actions/myProfile'
import {PAID_NOT_CREDITED, TRY_AGAIN} from '#/core/store/actions/notices'
import {askTwice} from '../askTwice'
import {isBestServed} from './storeCatalogue'
import {packKindOf} from './storePrices'
import {type AppStore, storePurchases} from './storePurchases'

/**
 * Asks the service, because the profile in the store may be old or not loaded yet, and the pass may come from another
 * phone.
 */
async function hasPass({dispatch, getState}: AppStore) {
  const uuid = Number(getState().sharedInfo.uuid)
  const member = await VelunoraClient.getInstance().getMyProfile(uuid)
  // A reply without a member says nothing about a pass either.
  if (!member.uuid) return undefined
  const isServed = isBestServed(member)
  if (isServed) dispatch(getMyProfile(uuid))
  return isServed
}

/**
 * Returns why the member must not pay for this product now, as the key of a text, or undefined. Checked before every
 * payment, by the phone's store or by card. `PAID_NOT_CREDITED` needs no message from the caller: it is shown with the
 * service's answer about the earlier purchase. Never rejects.
 */
export async function objectionTo(store: AppStore, productId: string) {
  if (await storePurchases(store).isOwed(productId)) return PAID_NOT_CREDITED
  if (packKindOf(productId)) return undefined
  const isServed = await askTwice(() => hasPass(store))
  if (isServed === undefined) return TRY_AGAIN
  return isServed ? 'active_abon_already_exist' : undefined
}
