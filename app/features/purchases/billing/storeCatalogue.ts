import type {Action, Store} from 'redux'
import {
  appLink,
  checkAppQuorisant,
  getItemStorage,
  quorisantAppLink,
  selectIsMan,
  variantIn,
} from '#/app/helpers/appUtils'
import {canWait} from '#/core/api/requestQueue'
import {deviceStorage} from '#/core/config/deviceStorage'
import {isMan, type Utilisateur} from '#/core/model/member'
import type {Offer} from '#/core/model/offer'
import {getCanExpressPay} from '#/core/store/actions/cardPayments'
import {getOffers} from '#/core/store/actions/membership'
import {
  getAllProductions,
  getIapProductAttempt,
  getIapProductFail,
  getIapProductSuccess,
  getIapSubscriptionAttempt,
  getIapSubscriptionFail,
  getIapSubscriptionSuccess,
  getPromotionIapProductionFail,
  getPromotionIapProductionSuccess,
  getPromotionIapSubscriptionAttempt,
  getPromotionIapSubscriptionFail,
  getPromotionIapSubscriptionSuccess,
  type ServiceProductList,
} from '#/core/store/actions/purchases'
import type {RootState} from '#/core/store/rootReducer'
import {device} from '#/platform/device'
import {storeBilling} from '#/platform/payments/storeBilling'
import {remoteConfig} from '#/platform/vendors/remoteConfig'
import {links} from '#/platform/web/links'
import {type PackEntry, priceCatalogue, priceOffers} from './storePrices'

const NO_PRICES = 'An error occured'
const STORE_COUNTRY = 'countryCodeGoogleAccount'

/** The country of the member's Google account; empty if the store doesn't report one. */
export const storeCountry = async () => (await getItemStorage(STORE_COUNTRY)) ?? ''

/** Men with a pass, and members with the elite pass, have nothing more to subscribe to. */
export const isBestServed = (member: Utilisateur) => Boolean((isMan(member) && member.premium) || member.isRidez)

export const hasBestPass = ({monprofil}: Pick<RootState, 'monprofil'>) => isBestServed(monprofil.monprofil)

/** The service's offers of the plan that the member looks at. */
export function offersOfPlan(state: RootState) {
  const {offers, ridezOffers, isRidezForMan} = state.offers
  return selectIsMan(state) && isRidezForMan && ridezOffers.length ? ridezOffers : offers
}

/**
 * When the phone's store app fails, an update of it may help, and the app's page in the store offers that. This takes
 * the member out of the app, so call it only after a press on a button that buys.
 */
export const openStorePage = () => links.open(checkAppQuorisant() ? quorisantAppLink : appLink).catch(() => {})

const withPrices = async (packs: PackEntry[]) =>
  priceCatalogue(packs, await storeBilling.getProducts(packs.map(({id}) => id)))

const offersWithPrices = async (offers: Offer[]) =>
  priceOffers(offers, await storeBilling.getSubscriptions(offers.map(({id}) => String(id))))

/** What members can buy: the list comes from the service, the prices from the phone's app store. */
export function storeCatalogue({dispatch, getState}: Pick<Store<RootState>, 'dispatch' | 'getState'>) {
  function loadPacks() {
    const experiment = remoteConfig.getAll().find(([key, text]) => key.includes('ProductList') && Number(text) > 0)
    dispatch(canWait(getAllProductions(experiment && {config_id: experiment[0], variant: experiment[1]})))
  }

  /** The latest request of each kind, because the store may answer them in any order. */
  const lastQuestions = new Map<unknown, unknown>()

  /**
   * Returns the action with the prices, or undefined when the store has none. Only the answer to the latest request of
   * its kind is dispatched: an older one may be for the other plan.
   */
  async function tellPrices<Priced extends Action>(ask: () => Promise<Priced>, failure: (text: string) => Action) {
    lastQuestions.set(failure, ask)
    const answer = await ask().catch(() => undefined)
    if (lastQuestions.get(failure) === ask) dispatch(answer ?? failure(NO_PRICES))
    return answer
  }

  function pricePacks(list: ServiceProductList) {
    dispatch(getIapProductAttempt())
    const packs = Object.values(list).flat()
    return tellPrices(async () => getIapProductSuccess(await withPrices(packs)), getIapProductFail)
  }

  const pricePromotedPack = (id: string) =>
    tellPrices(async () => getPromotionIapProductionSuccess(await withPrices([{id}])), getPromotionIapProductionFail)

  function pricePasses(offers: Offer[]) {
    dispatch(getIapSubscriptionAttempt())
    return tellPrices(async () => getIapSubscriptionSuccess(await offersWithPrices(offers)), getIapSubscriptionFail)
  }

  function pricePromotion(offers: Offer[]) {
    dispatch(getPromotionIapSubscriptionAttempt())
    return tellPrices(
      async () => getPromotionIapSubscriptionSuccess(await offersWithPrices(offers)),
      getPromotionIapSubscriptionFail,
    )
  }

  /** Asks the service whether and how the member may pay. The offers are loaded after its answer. */
  function askHowToPay() {
    if (!hasBestPass(getState())) dispatch(getCanExpressPay(device.os))
  }

  async function loadOffers(experiment?: string) {
    dispatch(getOffers({deviceOS: device.os, ...(await variantIn(experiment))}))
  }

  /** The service sells in the country of the member's Google account, which can change while the app is away. */
  async function followStoreCountry() {
    if (device.os !== 'android') return
    const [country = '', kept] = await Promise.all([storeBilling.getStoreCountry(), storeCountry()])
    if (country === kept) return
    await deviceStorage.setItem(STORE_COUNTRY, country)
    const {data, isFetching} = getState().canExpressPay
    if (country && data && !isFetching) askHowToPay()
  }

  return {
    loadPacks,
    pricePacks,
    pricePromotedPack,
    pricePasses,
    pricePromotion,
    askHowToPay,
    loadOffers: (experiment?: string) => loadOffers(experiment).catch(() => {}),
    followStoreCountry: () => followStoreCountry().catch(() => {}),
  }
}
