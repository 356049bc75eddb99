/*
 * Checks how passes, packs and promotions are listed, bought and restored, through the stores, by
 * card, by intent and by text message. A table first fixes the exact request of each operation and
 * how it fails. The suites then play whole purchases and look at the result in the service's
 * member, in the renewed roles or in the profile, since a friendly reply alone doesn't prove that
 * anything was given. Many steps depend on earlier ones, so their order matters.
 */
import {createHash} from 'node:crypto'
import {refusal} from '../outcome'
import {lastRequest, successOf, testOperations} from '../testing/testOperations'
import {testService} from '../testing/testService'

const given = testService()

/** An intent of the member under way, with a name that a request can be compared with. */
const intentFor = (item: string, state = 'open') =>
  Object.assign(given.service.world.money.open(given.service.member('youssef'), item, 'pi'), {id: 'pi_1', state}).id

/**
 * A store receipt as this service reads it. The transaction id has a default, so two calls for the
 * same product give the same receipt and stand for a single purchase.
 */
const receiptOf = (productId: string, transactionId = 't1') =>
  Buffer.from(JSON.stringify({productId, transactionId})).toString('base64')

const androidPass = {packageName: 'com.velunora', subscriptionID: '213', purchaseToken: 'token'}
const boosts = {packageName: 'com.velunora', token: 'token', orderId: 'GPA.1', productId: 'boost_profile_5'}
/**
 * These fields go with `boosts`. The table shows that the amount and the currency are sent while
 * `productType` is not.
 */
const priced = {productAmount: 9.99, productCurrency: 'EUR', productType: 'boost' as const}

// The expected order of the fields is fixed, whatever order the caller's object has. Empty values
// are not treated alike: an empty `variant` or `promoCode` is left out, while an empty
// `store_country` is still sent with a promo code or a changed intent. `restore` is sent as 1 if
// true and left out if false. Packs and passes use different addresses: a pack id, or the flag for
// a product, leads to `product-payment`.
testOperations(given, 'youssef', [
  ['GET /core/account/all?appversion=2.1.0 json no-store', 'rejection', client => client.getMySubscription()],
  ['GET /core/offers/list?appversion=2.1.0 json no-store', 'rejection', client => client.getOffers()],
  [
    'GET /core/offers/list?appversion=2.1.0&type=web&v=2 json no-store',
    'rejection',
    client => client.getOffers({variant: '', store_country: ''}),
  ],
  [
    'GET /core/offers/list?appversion=2.1.0&type=android&v=2&variant=2&experiment_id=price&store_country=FR json no-store',
    'rejection',
    client => client.getOffers({deviceOS: 'android', store_country: 'FR', experiment_id: 'price', variant: '2'}),
  ],
  [
    'GET /core/offers/list?type=promo&appversion=2.1.0&code=MzMy&variant=2 json no-store',
    'reply',
    client => client.getPromo({code: 'MzMy', store_country: '', variant: '2'}),
  ],
  [
    'GET /core/appstore/product/boost_profile_5?appversion=2.1.0 json no-store',
    'reply',
    client => client.getPromoProduction('boost_profile_5'),
  ],
  ['GET /core/payment/can?appversion=2.1.0&os=web json no-store', 'rejection', client => client.checkPayment()],
  [
    'POST /main/bill.json?appversion=2.1.0 parts no-store receipt=eyJwcm9kdWN0SWQiOiIyMTMiLCJ0cmFuc2FjdGlvbklkIjoidDEifQ==',
    'rejection',
    client => client.validatePurchaseIOS(receiptOf('213'), {promoCode: ''}),
  ],
  [
    'POST /extra/googlePayCheck?appversion=2.1.0 parts packageName=com.velunora&subscriptionID=213&purchaseToken=token',
    'rejection',
    client => client.validatePurchaseAndroid({...androidPass, restore: false, promoCode: ''}),
  ],
  [
    'POST /extra/googlePayCheck?appversion=2.1.0 parts packageName=com.velunora&subscriptionID=213&purchaseToken=token&restore=1&promo_code=SALAM50',
    'rejection',
    client => client.validatePurchaseAndroid({promoCode: 'SALAM50', restore: true, ...androidPass}),
  ],
  [
    'POST /core/appstore/product-verify/android?appversion=2.1.0 form no-store packageName=com.velunora&token=token&orderId=GPA.1&productId=boost_profile_5&productAmount=9.99&productCurrency=EUR',
    'rejection',
    client => client.validateIapProduct('android', {...priced, ...boosts}),
  ],
  [
    'GET /core/appstore/products?appversion=2.1.0&config_id=ProductList&variant=2 json no-store',
    'errors',
    client => client.getAllProductions({variant: '2', config_id: 'ProductList'}),
  ],
  ['GET /main/allopass/12%2F3?appversion=2.1.0 json no-store', 'data', client => client.checkSmsCode('12/3')],
  ['GET /main/allopass-text?appversion=2.1.0 json no-store', 'data', client => client.getAlloPass()],
  [
    'POST /main/restore.json?appversion=2.1.0 parts no-store receipt=eyJwcm9kdWN0SWQiOiIyMTMiLCJ0cmFuc2FjdGlvbklkIjoidDEifQ==',
    'data',
    client => client.restorePaymentIos(receiptOf('213')),
  ],
  ['GET /extra/payment-info?appversion=2.1.0 json', 'rejection', client => client.getPaymentInfo()],
  ['POST /extra/payment-info/1?appversion=2.1.0 form', 'data', client => client.setPaymentInfo(1)],
  [
    'POST /core/payment/create-intent?appversion=2.1.0 form pass=213&referer=android&store_country=FR&externalTransactionToken=t%2Bk',
    'errors',
    client =>
      client.createPaymentIntent({
        pass: '213',
        referer: 'android',
        externalTransactionToken: 't+k',
        store_country: 'FR',
      }),
  ],
  [
    'POST /core/product-payment/create-intent?appversion=2.1.0 form pass=boost_profile_5&referer=ios&isProduction=true',
    'errors',
    client => client.createPaymentIntent({pass: 'boost_profile_5', referer: 'ios', isProduction: true}),
  ],
  [
    'POST /core/payment/update?appversion=2.1.0 form pass=214&payment_intent_id=pi_1&store_country=&to_confirm=1',
    'errors',
    client => client.updatePaymentIntent(214, intentFor('213'), true, ''),
  ],
  [
    'POST /core/product-payment/update-intent?appversion=2.1.0 form product_id=boost_profile_5&payment_intent_id=pi_1&store_country=FR&error=card_declined%20-%20No&cancel=true',
    'errors',
    client =>
      client.updatePaymentIntent(
        'boost_profile_5',
        intentFor('boost_profile_2'),
        false,
        'card_declined - No',
        true,
        'FR',
      ),
  ],
  [
    'POST /core/payment/confirm?appversion=2.1.0 form referer=android&payment_intent_id=pi_1',
    'errors',
    client => client.confirmPayment('android', intentFor('213', 'paid')),
  ],
  [
    'POST /core/product-payment/confirm?appversion=2.1.0 form referer=ios&payment_intent_id=pi_1',
    'errors',
    client => client.confirmPayment('ios', intentFor('boost_profile_5', 'paid'), true),
  ],
  [
    'POST /core/product-payment/apply-winner-offer?appversion=2.1.0 json no-store {}',
    'data',
    client => client.postApplyWinnerOffer(),
  ],
  [
    'POST /core/subscribe/check-code?appversion=2.1.0 form code=SALAM50&store_country=',
    'rejection',
    client => client.checkPromoCode({code: 'SALAM50', store_country: ''}),
  ],
  [
    'POST /core/subscribe/setup-intent?appversion=2.1.0 form offerid=333&referer=android&store_country=FR&promo_code=SALAM50',
    'rejection',
    client =>
      client.createSetupIntent({promo_code: 'SALAM50', store_country: 'FR', offerid: '333', referer: 'android'}),
  ],
  [
    'GET /core/subscribe/setup-intent?appversion=2.1.0&setup_intent=pi_1 form',
    'rejection',
    client => client.checkSetupIntent({setup_intent: intentFor('333', 'paid')}),
  ],
])

/**
 * The service knows the address in this form, while the table above has the client's request with
 * `/core` in place of `/api/v4`. Faults must be set with the service's form.
 */
const list = 'GET /api/v4/offers/list'

describe('the offers', () => {
  const keysOf = (benefits: {key: string}[]) => benefits.map(({key}) => key)
  // The order in which a man sees the benefits, whatever order the service sends. `incognito`
  // follows these six if it is there.
  const inOrder = ['invitation', 'advance_search', 'back_profile', 'super_invitation', 'boost_profile', 'badge_vip']

  test('a man compares two plans, in an order of their own', async () => {
    await given.signIn('youssef')
    const offers = await given.client.getOffers({deviceOS: 'android'})
    // The full list has seven rows, with `incognito` last.
    expect(keysOf(offers.benefits)).toEqual([...inOrder, 'incognito'])
    expect(offers.benefits[4]).toMatchObject({key: 'boost_profile', plus: 2, ridez: 5, plus_week: 1})
    expect(offers.offers).toContainEqual(
      expect.objectContaining({id: 214, total: '39,99€', month: 3, discountPercent: expect.stringContaining('30%')}),
    )
    expect(offers.ridezOffers).toHaveLength(3)
    expect(offers).toMatchObject({canCreditCard: true, supportAlternativeBilling: true})
  })

  test('a benefit that men do not know is left out, a missing one gives no row', async () => {
    await given.signIn('youssef')
    // Sends the six in reverse with an unknown `gift` in front and without `incognito`. The result
    // can equal `inOrder` only if the rows are sorted, the stranger is dropped and no empty row is
    // added.
    const benefits = Object.fromEntries(['gift', ...inOrder.toReversed()].map(key => [key, {title: key}]))
    given.service.failNext(list, {body: {CONTENT: {offers: {offer: []}, benefits}}})
    expect(keysOf((await given.client.getOffers()).benefits)).toEqual(inOrder)
  })

  // The fixed order applies to men alone; here the service's own order has to come through.
  test('a woman sees the benefits as they come, and one plan', async () => {
    await given.signIn('sarah')
    const offers = await given.client.getOffers({deviceOS: 'ios'})
    expect(keysOf(offers.benefits)).toEqual(['message', 'advance_search', 'boost_profile', 'incognito'])
    expect(offers).toMatchObject({ridezOffers: [], canCreditCard: false, supportAlternativeBilling: false})
  })

  // Both bodies lack the list itself. An empty list would be a valid answer, as the test for men
  // shows, but a missing one has to reject.
  test.each([{}, {CONTENT: {offers: {}}}])('a list without offers is a failure: %j', async body => {
    await given.signIn('sarah')
    given.service.failNext(list, {body})
    await expect(given.client.getOffers()).rejects.toThrow()
  })
})

describe('a promotion', () => {
  beforeEach(() => given.signIn('youssef'))

  test('is the one that its code names', async () => {
    const promo = await given.client.getPromo({code: 'MzMz'})
    expect(promo.offer).toMatchObject({id: 333, regularTotal: '19,99€', freeTrial: '3D'})
    expect(promo.canCreditCard).toBe(true)
    // The rejection is a bare text and not an `Error`, so it is compared with `toBe`; `toThrow`
    // would look for a message.
    await expect(given.client.getPromo({code: 'MQ=='})).rejects.toBe('No offer found!')
  })

  // A refusal with a message keeps it, both at the top and as an entry of `errors`. The other
  // three faults have nothing to tell and end in the general refusal.
  test.each([
    ['a refusal in other words', {message: 'too late'}, {message: 'too late', errors: [{message: 'too late'}]}],
    ['a lost line', {drop: 'request' as const}, refusal()],
    ['a reply without offers', {body: {}}, refusal()],
    ['a closed service', {status: 503}, refusal()],
  ])('fails with %s', async (_, fault, rejected) => {
    given.service.failNext(list, fault)
    await expect(given.client.getPromo({code: 'MzMy'})).rejects.toEqual(rejected)
  })

  test('may be of a pack', async () => {
    const product = 'GET /api/v4/appstore/product/{{product_id}}'
    const promo = await given.client.getPromoProduction('boost_profile_5')
    expect(promo).toMatchObject({product: {id: 'boost_profile_5', number: 5}, canCreditCard: true})
    given.service.failNext(product, {body: {}})
    // An empty object still counts as an answer: the promotion resolves with no product and
    // without card payment.
    expect(await given.client.getPromoProduction('x')).toEqual({product: null, canCreditCard: false})
    // Without any content there is no answer to build from, so the same call rejects instead.
    given.service.failNext(product, {status: 204})
    await expect(given.client.getPromoProduction('x')).rejects.toBe('No product found!')
  })
})

describe('the pass of a member', () => {
  test('is bought, paid and ended', async () => {
    const {client, service} = given
    const youssef = await given.signIn('youssef')
    // An empty object means that the member has no pass. The next test makes sure that an unclear
    // reply is not mistaken for this.
    expect(await client.getMySubscription()).toEqual({})
    expect(await client.checkPayment('android')).toEqual({is_firsttime_payment: true})

    await client.validatePurchaseAndroid(androidPass)
    // The store delivers a purchase until the app has finished it: it counts once.
    await client.validatePurchaseAndroid(androidPass)
    // Two boosts, not four, show that the second delivery of the same purchase gave nothing more.
    expect(youssef).toMatchObject({membership: 'premium', boosts: 2})
    expect(await client.checkPayment('android')).toEqual({is_firsttime_payment: false})
    // The roles come with the token, so a new pass shows in them only after a renewal.
    expect((await client.renewToken('youssef')).USER.roles).toContain('premium')
    expect(await client.getMySubscription()).toMatchObject({id: 213, kind: 'google', stateDesabo: false})

    await client.unsubscribe('')
    // The code exists only after `unsubscribe` has been called, so it is read from the service
    // here, between the request and its confirmation.
    const {leaving} = service.member('youssef').subscription!
    await client.confirmUnsubscribe(youssef.id, youssef.puk, 213, leaving!.code)
    expect(await client.getMySubscription()).toMatchObject({unsubscribeDateConfirm: expect.stringMatching(/^20/)})
    // After this the pass has to look as it did before the member asked to leave.
    await client.cancelUnsubscribe('')
    expect(await client.getMySubscription()).toHaveProperty('stateDesabo', false)
  })

  test('is not taken for none when the reply does not tell', async () => {
    await given.signIn('youssef')
    // The reply is well formed but says nothing about a subscription. Reading it as "no pass"
    // could offer a paying member a second one.
    given.service.failNext('GET /api/v4/account/all', {body: {META: {params: {result: {}}}}})
    await expect(given.client.getMySubscription()).rejects.toThrow('nothing about a subscription')
  })

  test('may be the elite one, from the other store, and is restored from there', async () => {
    const youssef = await given.signIn('youssef')
    await given.client.validatePurchaseIOS(receiptOf('224'))
    // Takes the pass away in the service alone, so that only the restoring call can bring it back.
    youssef.membership = 'none'
    youssef.superInvitations = 0
    expect(await given.client.restorePaymentIos(receiptOf('224'))).toHaveProperty('success')
    expect(youssef.membership).toBe('premium')

    // The receipt is known already, and yet the reply is a success, so the app can finish a
    // purchase that the store delivers again.
    const reply = await given.client.validatePurchaseIOS(receiptOf('224'))
    expect(reply).toMatchObject({CONTENT: {result: true}, success: {message: 'payment_success'}})
    expect(await given.client.getMyProfile(given.service.member('youssef').id)).toMatchObject({
      premium: true,
      isRidez: true,
      superInvitationRemain: 10,
    })
  })
})

test('packs are offered by kind, and fill up the profile', async () => {
  const {client} = given
  const {id} = await given.signIn('youssef')
  const {products} = await successOf(client.getAllProductions())
  // The counts come in rising order within the kind.
  expect(products?.boost_profile?.map(({number}) => number)).toEqual([2, 5, 10])
  await client.validateIapProduct('android', {...priced, ...boosts})
  // A pack adds its five boosts but no pass, so `premium` stays false.
  expect(await client.getMyProfile(id)).toMatchObject({boostNumberRemain: 5, premium: false})
  // No content is returned as a refusal here. The promotion of a single pack rejects in the same
  // case.
  given.service.failNext('GET /api/v4/appstore/products', {status: 204})
  expect(await client.getAllProductions()).toEqual(refusal())
})

describe('a card', () => {
  const card = {offerSelected: 213, creditCardNumber: '4242424242424242', creditCardDate: '0437', creditCardCVV: '123'}
  // The date is split into two fields: '0437' becomes month 04 and year 37.
  const sent = 'pass=213&cb=4242424242424242&mois=04&annee=37&cvv=123&referer=android'
  // The service's form of the address again; the client's request shows `/cards` in its place.
  const form = 'POST /mobile-payment/index.php'

  test('pays for the member whom the device knows', async () => {
    const {id, login, email} = await given.signIn('youssef')
    // The e-mail address is part of the digest below but is not in the store after signing in, so
    // the test adds it.
    await given.storage.setItem('email', email)
    expect(await given.client.submitCreditCardPayment(card, 'android')).toEqual({CONTENT: {success: 'payment_ok'}})
    // Worked out here on its own, from the id, the login and the address joined without
    // separators. A change of their order in the client would make the request differ.
    const digest = createHash('md5').update(`${id}${login}${email}`).digest('hex')
    expect(lastRequest(given.service)).toBe(
      `POST /cards/index.php?appversion=2.1.0 parts no-store p1=${id}&p2=${digest}&${sent}`,
    )
    expect(given.service.member('youssef').membership).toBe('premium')

    // The card was kept: the next payment needs no number.
    expect(await given.client.getPaymentInfo()).toMatchObject({uuid: id, value: true})
    expect(await given.client.submitExpressPayment(1, 214, 'ios')).toEqual({CONTENT: {success: 'payment_ok'}})
    expect(lastRequest(given.service)).toBe(
      `POST /cards/index_express2.php?appversion=2.1.0 parts no-store uuid=${id}&pass=214&referer=ios`,
    )
    // 0 forgets the kept card, and the reply repeats the setting as false.
    expect(await given.client.setPaymentInfo(0)).toMatchObject({data: {uuid: id, value: false}})
  })

  // The digest needs the id, the login and the address. If one is missing, `p1` and `p2` are both
  // left out and the payment is still sent.
  test('is sent without a name that the device does not fully know', async () => {
    await given.signIn('youssef')
    given.service.failNext(form, {body: {}})
    await given.client.submitCreditCardPayment({...card, ID3D: '7', IDTrans: '8'}, 'android')
    // The pattern has the card's fields right after `no-store`, so it can't match if `p1` or `p2`
    // comes first.
    expect(lastRequest(given.service)).toMatch(` no-store ${sent}&ID3D=7&IDTrans=8`)

    // The quick payment names the member by id alone, so removing that is enough to leave the name
    // out.
    await given.storage.removeItem('uuid')
    given.service.failNext('POST /mobile-payment/index_express2.php', {body: {}})
    await given.client.submitExpressPayment(1, 214, 'ios')
    expect(lastRequest(given.service)).toMatch(/no-store pass=214&referer=ios$/)
  })

  test('that is refused tells why', async () => {
    // Signing in and storing the address give the request its full name, so the refusal can only
    // be about the card.
    const {email} = await given.signIn('youssef')
    await given.storage.setItem('email', email)
    const refused = {...card, creditCardNumber: '4000000000000002'}
    expect(await given.client.submitCreditCardPayment(refused, 'ios')).toMatchObject({
      errors: [{message: 'error_payment_bank_refusal'}],
    })
  })
})

describe('a payment with the card provider', () => {
  beforeEach(() => given.signIn('youssef'))

  test('gives what it was last meant for, once the provider has taken the money', async () => {
    const {client} = given
    const {paymentIntent} = await successOf(client.createPaymentIntent({pass: '213', referer: 'android'}))
    expect(paymentIntent).toMatchObject({client_secret: expect.any(String), pass_id: 213})
    // Moves the open intent from pass 213 to 223 and keeps its id. What counts later is the pass
    // it was last set to.
    const moved = await successOf(client.updatePaymentIntent(223, paymentIntent!.id!, true))
    expect(moved.paymentIntent).toMatchObject({id: paymentIntent!.id, pass_id: 223})
    // The intent is marked for confirmation but not paid, so the member must not have the role
    // yet.
    expect((await client.renewToken('youssef')).USER.roles).not.toContain('premium')
    // Plays the provider, which tells the service about the payment without the app. No call of
    // the client follows except those that read the result.
    await fetch(`${given.service.url}/card-provider/intents/${paymentIntent!.id}`, {method: 'POST'})
    expect((await client.renewToken('youssef')).USER.roles).toContain('premium')
    expect(await client.getMySubscription()).toMatchObject({id: 223, kind: 'stripe'})
  })

  // The intent is still open, so neither confirmation may succeed. One returns a failure and the
  // other rejects with status 400, and in both cases the member stays without a pass.
  test('gives nothing on the word of the app alone', async () => {
    const {client} = given
    const id = intentFor('213')
    expect(await client.confirmPayment('android', id)).toMatchObject(refusal('error_try_again'))
    await expect(client.checkSetupIntent({setup_intent: id})).rejects.toMatchObject({response: {status: 400}})
    expect(given.service.member('youssef').membership).toBe('none')
  })

  test('gives nothing when the card was refused', async () => {
    const {client} = given
    const id = intentFor('213')
    // The intent is first announced for confirmation and then reported as declined. The report has
    // to take back the announcement.
    await client.updatePaymentIntent(213, id, true)
    await client.updatePaymentIntent(213, id, false, 'card_declined')
    expect((await client.renewToken('youssef')).USER.roles).not.toContain('premium')
    // A declined intent can't be changed any more; the member has to start again.
    expect(await client.updatePaymentIntent(213, id)).toMatchObject({errors: [{message: 'error_try_again'}]})
  })
})

test('a promo code opens an offer, or gives at once what it promises', async () => {
  const {client} = given
  await given.signIn('youssef')
  // The first check only describes what the code gives. `confirm: true` in the details tells the
  // app to ask again with that value, and this second call gives the pass.
  const {details} = await successOf(client.checkPromoCode({code: 'CADEAU', store_country: ''}))
  expect(details).toMatchObject({promo_code: 'CADEAU', offer_id: '213', confirm: true})
  await client.checkPromoCode({code: 'CADEAU', store_country: '', confirm: details!.confirm})
  expect(lastRequest(given.service)).toMatch(/ code=CADEAU&store_country=&confirm=true$/)
  expect(given.service.member('youssef').membership).toBe('premium')
  // The code has been used up, so the same first check now rejects, with the service's own
  // message.
  await expect(client.checkPromoCode({code: 'CADEAU', store_country: ''})).rejects.toMatchObject({
    response: {data: {message: 'Ce code n’est pas valable.'}},
  })
})

test('a code from a text message pays for a month', async () => {
  const {client, service} = given
  const {phone} = await given.signIn('youssef')
  await client.getAlloPass()
  // A wrong code also arrives under `success`, with a message. A payment is recognised by
  // `allopass`, as in the next reply.
  expect(await client.checkSmsCode('wrong')).toEqual({success: {message: 'please_enter_valid_code'}})
  expect(await client.checkSmsCode(service.codeFor(phone)!)).toMatchObject({success: {allopass: 'ok'}})
  expect(await client.getMySubscription()).toMatchObject({kind: 'allopass'})
})
