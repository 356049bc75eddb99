import {VelunoraClient} from '#/core/api/VelunoraClient'
import {getMyProfile} from '#/core/store/actions/myProfile'
import {PAID_NOT_CREDITED, TRY_AGAIN} from '#/core/store/actions/notices'
import {isBestServed} from './storeCatalogue'
import {packKindOf} from './storePrices'
import {type AppStore, storePurchases} from './storePurchases'

/** The service is asked: the profile here may be old, or still on its way, and a pass may have come by another phone. */
async function hasPass({dispatch, getState}: AppStore) {
  const member = Number(getState().sharedInfo.uuid)
  const isServed = isBestServed(await VelunoraClient.getInstance().getMyProfile(member))
  if (isServed) dispatch(getMyProfile(member))
  return isServed
}

/**
 * Every payment passes here, whether the phone's store or a card takes the money: what speaks against it, as the key of
 * a text. Of `PAID_NOT_CREDITED` the member hears by the service's answer for what is paid already. Never rejects.
 */
export async function objectionTo(store: AppStore, productId: string) {
  if (await storePurchases(store).isOwed(productId)) return PAID_NOT_CREDITED
  if (packKindOf(productId)) return undefined
  const isServed = await hasPass(store).catch(() => undefined)
  if (isServed === undefined) return TRY_AGAIN
  return isServed ? 'active_abon_already_exist' : undefined
}
