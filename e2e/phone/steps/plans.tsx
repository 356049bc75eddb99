import {goTo, press, see, signIn, type} from '../phone'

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
