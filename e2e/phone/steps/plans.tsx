import * as Store from 'expo-iap'
import {Platform} from 'react-native'
import {goTo, phone, press, see, signIn, type, until} from '../phone'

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
  await goTo('PromoSubscription', {code: btoa('332')})
  await see('Tous les avantages')
  await goTo('EnterCode')
  await type('promo-code', 'cadeau')
  await press('Appliquer')
  await see('Un mois offert')
})

test('a member who has paid, but whose receipt is late, reads so at each press, and gets the pass with the receipt', async () => {
  const {storeAccountToken} = await import('#/app/features/purchases/billing/accountToken')
  const ios = Platform.OS === 'ios'
  const store = jest.mocked(Store)
  const member = phone.service.member('youssef')
  const token = storeAccountToken(member.id, 'prod')
  const [id, productId] = ['901', '216']
  const sold = {id, productId, transactionId: id, transactionDate: 1, quantity: 1, isAutoRenewing: true} as const
  const paid = {...sold, purchaseState: 'purchased'} as const
  const onAndroid = {...paid, store: 'google', obfuscatedAccountIdAndroid: token} as const
  const readReceipt = store.getReceiptDataIOS.getMockImplementation()!
  const [readUnfinished, readOwned] = [store.getPendingTransactionsIOS, store.getAvailablePurchases]
  store.getReceiptDataIOS.mockResolvedValue('')
  if (ios) readUnfinished.mockResolvedValue([{...paid, store: 'apple', appAccountToken: token}])
  else readOwned.mockResolvedValue([onAndroid])

  const told: string[] = []
  await signIn('youssef')
  const stopReading = phone.store.subscribe(() => told.push(phone.store.getState().showMessage.message))
  await goTo('Subscription')
  await see('Activer mon abonnement')
  for (let presses = 0; presses < 2; presses++) {
    told.length = 0
    await press('Activer mon abonnement')
    await until(() => told.includes('paid_not_credited'))
  }
  stopReading()

  store.getReceiptDataIOS.mockResolvedValue(btoa(JSON.stringify({productId, transactionId: id})))
  if (!ios) readOwned.mockResolvedValue([{...onAndroid, purchaseToken: 'token', dataAndroid: '{}'}])
  await press('Activer mon abonnement')
  await see(/Félicitations/)
  expect(member.membership).not.toBe('none')
  await until(() => store.finishTransaction.mock.calls.length)
  store.getReceiptDataIOS.mockImplementation(readReceipt)
  for (const read of [readUnfinished, readOwned]) read.mockResolvedValue([])
})
