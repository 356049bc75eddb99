/*
 * Buys packs, passes and the incognito mode in the whole app, against a test service and a
 * simulated store. openShop brings a member to a known zero balance, then buyPack or takeOffer
 * presses through a sheet or an offer page. Results are read from the service's record of the
 * member, and for packs from the app's own profile too. The waits for these purchases also require
 * that the store has no unfinished transaction, so a purchase that is credited but never completed
 * there fails.
 */
import {fireEvent, screen} from '@testing-library/react'
import type {Action} from 'redux'
import {getDico} from '#/app/helpers/appUtils'
import {openApp, until} from '#/app/testing/renderInApp'
import {
  showBuyBackModal,
  showBuyBoostModal,
  showBuyIncognitoModeModal,
  showBuySuperInvitationModal,
} from '#/core/store/actions/membership'
import {typeCard} from './card/testing/typeCard'

/*
 * The journeys test each purchase for only one or two of the four combinations of sex and system. These are the others.
 */

type Buyer = {as: string; os: 'android' | 'ios'}

afterEach(() => device.storeBilling.forgets())

/** Signs in a member without credits, and waits for the prices. */
async function openShop({as, os}: Buyer, promotedSince?: number) {
  // Starting from zero makes the later totals exact: what a test finds is what its purchase added.
  // promotedSince stays undefined except in the sale test.
  const record = {boosts: 0, superInvitations: 0, backs: 0, promotedSince}
  const app = await openApp({as, os, prepare: service => Object.assign(service.member(as), record)})
  // Both are needed before a purchase: the profile says who buys, and the products carry the
  // prices without which the buttons ignore presses.
  await until(() => app.state.monprofil.monprofil.uuid && app.state.iapProduct.data)
  await app.atRest()
  return Object.assign(app, {os, member: app.service.member(as)})
}

type Shop = Awaited<ReturnType<typeof openShop>>

/** A button ignores presses until its price is loaded, and the store's notice may appear after the press. */
const pressUntil = (label: string, hasWorked: () => unknown) =>
  until(() => {
    // Checked before each press, so that a purchase which has gone through isn't started a second
    // time. The notice's button comes first because the purchase waits until the notice has
    // closed.
    if (hasWorked()) return true
    const button = screen.queryByLabelText('notice-continue') ?? screen.queryByLabelText(label)
    if (button) fireEvent.click(button)
  })

/** The slides that show the credits need a layout, so the credits are read from the profile. */
const ownProfile = (app: Shop) => app.state.monprofil.monprofil

/**
 * isCredited must be falsy before the purchase, or no button is pressed at all. The zero balances
 * of openShop see to that for the packs.
 */
async function buyPack(app: Shop, show: () => Action, isCredited: () => unknown) {
  app.dispatch(show())
  await pressUntil('buy-pack', isCredited)
  await until(() => !screen.queryByLabelText('buy-pack') && !device.storeBilling.unfinished().length)
}

/**
 * The 3 super invitations come with the pass, as the member had none before.
 */
async function expectPass(app: Shop, plan: number) {
  await until(() => app.route() === 'CongratulationPayment' && !device.storeBilling.unfinished().length)
  expect([app.member.subscription?.plan, app.member.superInvitations]).toEqual([plan, 3])
}

/** The notice beside the button, with plain spaces. */
const terms = async () =>
  (await screen.findAllByText(/avec renouvellement automatique/)).at(-1)!.textContent!.replace(/\s/g, ' ')

const STORE = {ios: 'App Store', android: 'Google Play'}

/**
 * The typographic apostrophes are part of the expected text. Only the place where the pass is
 * stopped varies: a store's name, or a page of the app for a pass paid by card.
 */
const stopIn = (place: string) =>
  `avec renouvellement automatique. Pour l’arrêter : ${place}, au plus tard 24 heures avant l’échéance.`

/** By the plan: what its page says of each renewal. */
const RENEWALS: Record<number, string> = {
  332: 'Ensuite : 19,99 € / 1 mois',
  333: 'Ensuite : 19,99 € / 1 mois',
  334: 'Ensuite : 39,99 € / 3 mois',
}

async function takeOffer(app: Shop, plan: number) {
  // Plan 213 has no entry in RENEWALS, so for the code "cadeau" the terms aren't compared and only
  // the purchase is tested.
  if (RENEWALS[plan]) expect(await terms()).toContain(`${RENEWALS[plan]}, ${stopIn(STORE[app.os])}`)
  await pressUntil('take-offer', () => app.member.subscription)
  await expectPass(app, plan)
}

test.each<Buyer>([
  {as: 'amina', os: 'android'},
  {as: 'karim', os: 'ios'},
])('$os: $as buys boosts, super invitations and second chances', async buyer => {
  const app = await openShop(buyer)
  await buyPack(app, showBuyBoostModal, () => ownProfile(app).boostNumberRemain)
  await buyPack(app, showBuySuperInvitationModal, () => ownProfile(app).superInvitationRemain)
  await buyPack(app, showBuyBackModal, () => ownProfile(app).backProfileRemain)
  // The service's record and the app's profile name the same balances differently. Comparing both
  // shows that the purchase was recorded and that the app loaded the result.
  expect(app.member).toMatchObject({boosts: 10, superInvitations: 20, backs: 20})
  expect(ownProfile(app)).toMatchObject({boostNumberRemain: 10, superInvitationRemain: 20, backProfileRemain: 20})
})

test.each<Buyer>([
  {as: 'youssef', os: 'android'},
  {as: 'sarah', os: 'ios'},
])('$os: $as buys the incognito mode', async buyer => {
  const app = await openShop(buyer)
  await buyPack(app, showBuyIncognitoModeModal, () => ownProfile(app).canEditIncognito)
  expect(app.member.incognito.use).toBe(6)
})

test.each<Buyer>([
  {as: 'sarah', os: 'android'},
  {as: 'sarah', os: 'ios'},
  {as: 'youssef', os: 'ios'},
])('$os: $as, who was selected for the sale, buys its offer', async buyer => {
  // A promotedSince of now is what makes the member one of those selected for the sale.
  await takeOffer(await openShop(buyer, Date.now()), 332)
})

test.each<Buyer & {offer: string; plan: number}>([
  {as: 'sarah', os: 'android', offer: 'promotion', plan: 334},
  {as: 'youssef', os: 'ios', offer: 'promotion', plan: 334},
  {as: 'sarah', os: 'ios', offer: 'trial', plan: 333},
  {as: 'youssef', os: 'android', offer: 'trial', plan: 333},
])('$os: $as opens the $offer from a message and buys it', async ({plan, ...buyer}) => {
  const app = await openShop(buyer)
  // Stands for a click on an in-app message; the app itself must open the offer page from a target
  // such as "subscription/334".
  device.inAppMessages.isClicked(`subscription/${plan}`)
  await takeOffer(app, plan)
})

test.each<Buyer & {code: string; plan: number}>([
  {as: 'sarah', os: 'ios', code: 'salam50', plan: 332},
  {as: 'youssef', os: 'android', code: 'cadeau', plan: 213},
])('$os: $as gets the offer of the promo code "$code"', async ({code, plan, ...buyer}) => {
  const app = await openShop(buyer)
  await app.navigate('EnterCode')
  fireEvent.change(await screen.findByLabelText('promo-code'), {target: {value: code}})
  fireEvent.click(screen.getByLabelText(getDico('apply')))
  await takeOffer(app, plan)
})

// Only Google Play lets the app take the payment itself.
describe('by card', () => {
  async function payByCard(id: string, type: string) {
    // The simulated store hands the purchase over to the app, which must then show its own card
    // form; no button of the shop is pressed here.
    device.storeBilling.leavesPaymentToApp({externalTransactionToken: 'token', products: [{id, type}]})
    await screen.findByLabelText('CVC')
    // Compared as a whole, unlike in takeOffer: there is no "Ensuite" part, and the place to stop
    // the pass is in the app instead of a store.
    if (type === 'subs') expect(await terms()).toBe(`59,99 € / 6 mois, ${stopIn('Mon abonnement')}`)
    typeCard()
    fireEvent.click(screen.getByLabelText('pay'))
  }

  test('a woman pays a pass', async () => {
    const app = await openShop({as: 'sarah', os: 'android'})
    await payByCard('216', 'subs')
    await expectPass(app, 216)
  })

  test('a man pays a pack', async () => {
    const app = await openShop({as: 'youssef', os: 'android'})
    await payByCard('super_invitation_5', 'inapp')
    // A pack brings no congratulation. The card screen closes by itself, so the route is "Search"
    // again.
    await until(() => app.route() === 'Search' && ownProfile(app).superInvitationRemain === 5)
    expect(app.member.superInvitations).toBe(5)
  })
})
