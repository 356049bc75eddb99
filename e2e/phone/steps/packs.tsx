/*
 * Draws what is sold besides the plans, and the two ends of a card payment: a form that cannot be
 * set up and the congratulation. The pack sheets are opened and closed through the store's
 * actions, while the benefits dialog is drawn alone with its props.
 */
import * as Stripe from '@stripe/stripe-react-native'
import {closeDialogs, draw, goTo, phone, see, signIn} from '../phone'

test('the packs are drawn: their sheets, the boost and the benefits of the plans', async () => {
  const actions = await import('#/core/store/actions')
  const {NumberBoostSuperInvitationModal} = await import(
    '#/app/features/purchases/packs/NumberBoostSuperInvitationModal'
  )
  await signIn('youssef')
  // Each name is spliced into two action names, so "Back" gives showBuyBackModal and
  // hideBuyBackModal. `as const` keeps the names literal, which lets the compiler check that such
  // actions exist.
  for (const [pack, words] of [
    ['Back', /une seconde chance$/],
    ['Boost', /^Votre profil plus visible/],
    ['IncognitoMode', /^Seuls les membres/],
    ['SuperInvitation', /^Votre invitation passe en premier/],
  ] as const) {
    // The sheet before is still closing.
    phone.store.dispatch(actions[`showBuy${pack}Modal`]())
    await see(words)
    phone.store.dispatch(actions[`hideBuy${pack}Modal`]())
  }
  await closeDialogs()
  const numberRidezAndPlus = {plus: 1, ridez: 3}
  await draw(
    <NumberBoostSuperInvitationModal
      visible
      onDismiss={() => {}}
      type="boost"
      typeTime="week"
      {...{numberRidezAndPlus}}
    />,
  )
  await see(/Ridez/)
})

test('the card form says when it cannot be set up, and a new subscriber is congratulated', async () => {
  await signIn('youssef')
  // Only the next set-up of Stripe fails; later calls behave as before. It has to be arranged
  // before the card form opens.
  jest.mocked(Stripe.initStripe).mockRejectedValueOnce(new Error('No key'))
  await goTo('CardPayment', {paymentInfo: {id: '213', type: 'subs', price: 19.99, periodNumber: 1}})
  await see('Can not config Stripe payment')
  await goTo('CongratulationPayment')
  await see(/Félicitations/)
})
