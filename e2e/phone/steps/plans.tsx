/*
 * Takes a member through the offers to a pass, and through the ways in which a payment can go
 * wrong: a late receipt, a closed sheet, a pass held from an earlier profile, a lost network. The
 * store's answers are steered through phoneStore, and the service's member shows whether the pass
 * was really given. A subscription to the app's store collects the messages shown, so that tests
 * can also prove that no error appeared. Tests about paying inside the app exist for Android only.
 */
import * as Store from 'expo-iap'
import {Platform} from 'react-native'
import {TEST_CARDS} from '#/platform/payments/cardProvider'
import {closeDialogs, goTo, phone, press, screen, see, signIn, type, until} from '../phone'
import {phoneStore} from '../standIns/expo-iap'

const ios = Platform.OS === 'ios'

/** The keys of the texts that the app has shown during the test. */
let told: string[]
/**
 * Ends the subscription that beforeEach starts, so that one test's messages do not reach the list
 * of the next.
 */
let stopReading: () => void

beforeEach(async () => {
  // The phone notes to whom the choice between two ways to pay was explained, and keeps that after a sign-out.
  const {deviceStorage} = await import('#/core/config/deviceStorage')
  await deviceStorage.removeItem('dataAlertPayWithoutGooglePlay')
  told = []
  // Runs at each change of the store, whatever changed, so the list holds repeats and empty
  // entries. Tests therefore ask whether it includes a key, or filter the empty ones out.
  stopReading = phone.store.subscribe(() => told.push(phone.store.getState().showMessage.message))
})

afterEach(() => {
  stopReading()
  // Sales and planned answers would otherwise carry over into the next test.
  phoneStore.forgets()
})

/** Google Play's choice between two ways to pay is explained before a member's first purchase. */
async function buy() {
  await press('buy-plan')
  // iOS shows no such notice, so a wait for its button there would fail.
  if (!ios) await press('notice-continue')
}

test.each(['youssef', 'sarah'])('%s compares the plans and sees their offers', async handle => {
  await signIn(handle)
  await goTo('ChoosePlanSubscription')
  await see('Recherche avancée')
  await press('see-offers')
  await see('buy-plan')
})

test('the promotions and the promo code are drawn', async () => {
  await signIn('youssef')
  await goTo('SalePromo')
  await see('50%')
  await goTo('Offer3DaysFree', {promoId: 333})
  await see('03')
  // The code in the route is the plan's number in base64: "332" becomes "MzMy".
  await goTo('PromoSubscription', {code: btoa('332')})
  await see('Tous les avantages')
  await goTo('EnterCode')
  await type('promo-code', 'cadeau')
  await press('Appliquer')
  await see('Un mois offert')
})

test('a member who has paid, but whose receipt is late, reads so at each press, and gets the pass with the receipt', async () => {
  const {storeAccountToken} = await import('#/app/features/purchases/billing/accountToken')
  const store = jest.mocked(Store)
  // Kept so that the real reading of receipts can be put back once the late receipt arrives.
  const readReceipt = store.getReceiptDataIOS.getMockImplementation()!
  const member = phone.service.member('youssef')
  // The sale carries the token made from this member's id, which ties the purchase to his account.
  const sold = phoneStore.hasSold('216', storeAccountToken(member.id, 'prod'))
  const {purchaseToken} = sold
  // The proof of payment is withheld in both forms, the purchase token and the iOS receipt, so the
  // same test serves both platforms.
  sold.purchaseToken = undefined
  store.getReceiptDataIOS.mockResolvedValue('')

  await signIn('youssef')
  await goTo('Subscription')
  await see('Activer mon abonnement')
  for (let presses = 0; presses < 2; presses++) {
    // Emptied before each press; otherwise the second round would be satisfied by the message of
    // the first.
    told.length = 0
    await press('Activer mon abonnement')
    await until(() => told.includes('paid_not_credited'))
  }

  // The same sale gets its token back, so the third press has to redeem the old payment.
  sold.purchaseToken = purchaseToken
  store.getReceiptDataIOS.mockImplementation(readReceipt)
  await press('Activer mon abonnement')
  await see(/Félicitations/)
  expect(member.membership).not.toBe('none')
  // The purchase may be finished with the store a little after the congratulation is drawn, hence
  // the wait.
  await until(() => store.finishTransaction.mock.calls.length)
})

test('a member who closes the store’s sheet reads no error, and can buy at the next press', async () => {
  await signIn('sarah')
  await goTo('Subscription')
  // Calls of earlier tests are cleared, so that the first result below belongs to this test's
  // first press.
  const order = jest.mocked(Store.requestPurchase).mockClear()
  await buy()
  // The store's answer may change only after the first order was placed, or that order would
  // already be sold.
  await until(() => order.mock.results[0])
  phoneStore.willAnswer('sells')
  // Pressed directly and not through buy(), because the Android notice comes only before the first
  // purchase.
  await press('buy-plan')
  await see(/Félicitations/)
  // The whole list is checked, so an error shown only for a moment would count too.
  expect(told.filter(Boolean)).toEqual([])
})

test('a pass that the phone’s store account holds from an earlier profile is offered for a restore, and restored', async () => {
  const {storeAccountToken} = await import('#/app/features/purchases/billing/accountToken')
  const {appControl} = await import('#/platform/appControl')
  // A restore ends in a restart of the app, which would tear down the test, so the call is only
  // recorded.
  const restart = jest.spyOn(appControl, 'restart').mockImplementation(() => {})
  // The earlier sale belongs to somebody else: on iOS its token is "another", on Android it is
  // made from the id 4001.
  phoneStore.soldEarlier('216', ios ? 'another' : storeAccountToken(4001, 'prod'))
  await signIn('youssef')
  await goTo('Subscription')
  await buy()
  await see('Déjà acheté')
  // Finding the old pass grants nothing by itself; the member gets it only after the press on
  // submit.
  expect(phone.service.member('youssef').membership).toBe('none')
  await press('submit')
  await until(() => restart.mock.calls.length)
  expect(phone.service.member('youssef').subscription?.plan).toBe(216)
  restart.mockRestore()
})

if (!ios) {
  test('a member who chooses to pay in the app and closes the form can buy in the store', async () => {
    await signIn('sarah')
    await goTo('Subscription')
    phoneStore.willAnswer('leaves it to the app')
    await buy()
    await until(() => phone.route() === 'CardPayment')
    // Until the card form covers the offers, their own "back" would be pressed.
    await until(() => !screen.queryByLabelText('buy-plan'))
    await press('back')
    phoneStore.willAnswer('sells')
    await press('buy-plan')
    await see(/Félicitations/)
    expect(phone.service.member('sarah').membership).not.toBe('none')
  })

  // Starts at the offers: the store hands the payment to the app, and the card form is then filled
  // in field by field. The number chosen decides how the payment ends.
  async function payInApp(number: string) {
    phoneStore.willAnswer('leaves it to the app')
    await buy()
    const card = {'Numéro de carte': number, 'MM/YY': '12/39', CVC: '123', 'Code postal': '75011'}
    for (const [field, text] of Object.entries(card)) await type(field, text)
    await press('pay')
  }

  test('a member who chooses to pay in the app gets the pass by card', async () => {
    await signIn('youssef')
    await goTo('Subscription')
    await payInApp(TEST_CARDS.pays)
    await see(/Félicitations/)
    expect(phone.service.member('youssef').membership).not.toBe('none')
  })

  test('a card payment that loses the network counts neither as paid nor as cancelled until there is one again', async () => {
    await signIn('sarah')
    await goTo('Subscription')
    // The failure holds for each further query of the payment's state until recover() is called,
    // so retries in between cannot settle it.
    phone.service.failAlways('GET /card-provider/intents/{{id}}', {drop: 'request'})
    // The toast of an earlier test may still say the same, out of sight.
    const errors = () => screen.queryAllByText(/Une erreur est survenue/).length
    // Counted before paying, so that only a toast beyond this number proves the new error.
    const earlier = errors()
    await payInApp(TEST_CARDS.losesAnswer)
    await until(() => errors() > earlier)
    expect(told).not.toContain('payment_success')
    phone.service.recover()
    // With the network back, leaving the form must lead to the answer that the payment went
    // through.
    await press('back')
    await until(() => told.includes('payment_success'))
  })
}

test('whoever has paid in vain gets from the notice to the form of the customer service', async () => {
  const {askAboutOrder} = await import('#/app/features/purchases/billing/orderDialogs')
  await signIn('youssef')
  // The dialog is opened directly, without playing a refused purchase first.
  askAboutOrder('refused')
  await press('Nous contacter')
  await see('Ajouter une capture d’écran')
  await closeDialogs()
})
