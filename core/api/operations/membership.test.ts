/*
 * Follows members through changing a phone number, deleting an account, buying and ending a pass,
 * and using promotions and promo codes. Most tests sign a member in, call the client, and then
 * check both the result and the state of the test service's world. Where a reply has to be odd or
 * broken, failNext sets it for the next request to an endpoint. A table in the middle compares the
 * requests of the payment operations with their expected text.
 */
import {isFailure, refusal} from '#/core/api/outcome'
import {lastRequest, successOf, testOperations} from '#/core/api/testing/testOperations'
import {testService} from '#/core/api/testing/testService'
import {subscriptionOf} from '#/service/world/money'

const given = testService()

/**
 * Reads the latest request at the moment of the call, so it has to be called before the next
 * request goes out.
 */
const sent = () => given.service.requests.at(-1)

/**
 * The failure that is expected if the service answers but says no without giving a reason.
 */
const WRONG_CODE = {errors: [{message: 'please_enter_valid_code'}]}

/**
 * The failure that is expected if the reply can't be understood, or if none of use arrived.
 */
const INVALID = {errors: [{message: 'error_invalid_response_object'}]}

test('a member changes the phone number with a code', async () => {
  const amina = await given.signIn('amina')
  const phone = '+33698765432'
  const request = await given.client.checkPhoneNumber(phone)
  // The check also narrows the type: without it, request_id couldn't be read from a result that
  // may be a failure.
  if (isFailure(request)) throw new Error('The number was refused.')
  const request_id = request.request_id!
  expect(await given.client.resendSmsCodeVerify(request_id)).toMatchObject({request_id})
  expect(sent()?.body).toBe(`request_id=${request_id}`)

  // The code that the test service holds for this number takes the place of the text message.
  const code = given.service.codeFor(phone)!
  // The wrong code comes first, to show that it doesn't use up the request: the right one still
  // works with the same request_id.
  expect(await given.client.checkSmsCodeVerify('none', request_id, phone, true)).toMatchObject(WRONG_CODE)
  expect(await given.client.checkSmsCodeVerify(code, request_id, phone, true)).toHaveProperty('success')
  // The plus sign has to arrive as %2B, since a form reads a bare + as a space. As this is an
  // update, the uuid names the signed-in member.
  expect(sent()?.body).toBe(`code=${code}&request_id=${request_id}&phone=%2B33698765432&update=true&uuid=${amina.id}`)
  // amina is the member in the service's own world, so this shows that the number was really
  // changed there.
  expect(amina.phone).toBe(phone)
})

/**
 * The service knows the number from an account that can be brought back. Callers need this record,
 * so it has to come through unchanged.
 */
const known = {reactivate_user: {id: 7, puk: 'the-puk'}}

/**
 * The number belongs to another member, which is also passed on as it is and not turned into an
 * error.
 */
const taken = {CONTENT: {USER_EXIST: {id: 7}}}

// Each row gives the end of the title, the fault and the expected result. The texts '0' and
// 'false' are truthy in JavaScript, so a plain truth test of success would accept a wrong code.
test.each([
  ['with nothing in it', {body: {success: false}}, WRONG_CODE],
  ['with a “no” as a digit', {body: {success: '0'}}, WRONG_CODE],
  ['with a “no” as a word', {body: {success: 'false'}}, WRONG_CODE],
  ['with an account to bring back', {body: known}, known],
  ['with somebody else of that number', {body: taken}, taken],
  ['with a page of text', {page: '<h1>Oh</h1>'}, INVALID],
  ['with an outage', {status: 503}, INVALID],
  ['with an error', {error: 'error_too_many_request'}, {errors: [{message: 'error_too_many_request'}]}],
])('a code that is checked before there is an account is answered %s', async (_, fault, result) => {
  given.service.failNext('POST /api/v4/verify/check', fault)
  expect(await given.client.checkSmsCodeVerify('1234', 'r', '+336', false, {firstname: 'Lina'})).toEqual(result)
  // Before there is an account, update is false and uuid is sent empty. The nested details are
  // flattened to details[firstname], with the brackets encoded.
  expect(sent()?.body).toBe('code=1234&request_id=r&phone=%2B336&update=false&uuid=&details%5Bfirstname%5D=Lina')
})

// The request_id alone doesn't count as a success: if the field success is absent or '0', no new
// code was sent.
test.each([undefined, '0'])('a code that could not be sent again is a failure (success: %j)', async success => {
  given.service.failNext('POST /api/v4/verify/next', {body: {request_id: 'r', success}})
  expect(await given.client.resendSmsCodeVerify('r')).toEqual(WRONG_CODE)
})

test('an account counts as deleted only if the service confirms it', async () => {
  const amina = await given.signIn('amina')
  // Faults are set by the service's name of an endpoint, which begins with /api/v4, while the
  // recorded addresses begin with /core.
  const endpoint = 'DELETE /api/v4/account/unregister'
  // This refusal comes with a success status, so only the result in the body tells that the
  // account still exists.
  given.service.failNext(endpoint, {body: {META: {params: {result: false, error: 'error_pass_is_running'}}}})
  // The fields of the reply are kept, and its error is repeated in errors, where the other
  // failures have theirs.
  expect(await given.client.deleteMyAccount()).toEqual({
    result: false,
    error: 'error_pass_is_running',
    errors: [{message: 'error_pass_is_running'}],
  })
  // An empty reply confirms nothing, so it has to count as a failure even though the request went
  // through.
  given.service.failNext(endpoint, {body: {}})
  expect(await given.client.deleteMyAccount()).toEqual(INVALID)
  // Without an argument, device_os is left out of the address rather than sent empty.
  expect(sent()?.address).toBe('/core/account/unregister?appversion=2.1.0')

  expect(await given.client.deleteMyAccount('ios')).toMatchObject({META: {params: {result: true}}})
  expect(sent()?.address).toBe('/core/account/unregister?appversion=2.1.0&device_os=ios')
  // The two faults came first and replaced the service's own reply; this third call is the one
  // that closes the account.
  expect(amina.closed).toBe('deleted')
})

test('a member ends the paid pass by e-mail, or keeps it', async () => {
  const {client, service} = given
  const {id, puk} = await given.signIn('amina')
  // It is a function because the pass changes during the test; each call reads the present state.
  const pass = () => subscriptionOf(service.member('amina'))!

  expect(await client.unsubscribe('')).toHaveProperty('success')
  // An empty password is still sent, together with nonpwd=true, which marks a member who has none.
  expect(sent()).toMatchObject({address: '/core/account/unsub?appversion=2.1.0', body: 'passwd=&nonpwd=true'})
  await client.cancelUnsubscribe('velunora')
  expect(sent()?.body).toBe('passwd=velunora')
  // Taking back the request removes leaving from the pass, so the steps below start afresh.
  expect(pass().leaving).toBeUndefined()

  await client.unsubscribe('velunora', 3)
  // With a password the flag turns to false, and the chosen reason follows as feedback_id.
  expect(sent()?.body).toBe('passwd=velunora&nonpwd=false&feedback_id=3')
  // The code has to be read after the second request to leave, since the first one was cancelled.
  const {plan, leaving} = pass()
  // A wrong checksum must not end the pass. The same link with the right code works on the next
  // line.
  expect(await client.confirmUnsubscribe(id, puk, plan, 'forged')).toEqual({errors: [{message: 'invalid_token'}]})
  expect(await client.confirmUnsubscribe(id, puk, plan, leaving!.code)).toHaveProperty('success')
  expect(sent()?.address).toBe(`/main/email/unsubscribe/${id}/${puk}/${plan}/${leaving!.code}?appversion=2.1.0`)
  expect(pass().leaving?.confirmed).toBeDefined()
  // Once the end is confirmed, a second request is refused. This failure keeps the service's code
  // beside the message.
  expect(await client.unsubscribe('velunora')).toEqual({errors: [{message: 'user_already_unsubscribe', code: 400}]})

  await client.sendUnsubscribeFeedback('too dear', 'the people', 'yes')
  expect(sent()?.body).toBe('why_unsub=too%20dear&what_like=the%20people&confirm=yes')
  expect(await client.postUnsubPromotion()).toHaveProperty('success')
  // The body is an empty JSON record and not an empty form, so the content type matters here.
  expect(sent()).toMatchObject({headers: {'content-type': 'application/json'}, body: '{}'})
  // Accepting the promotion keeps the member: even the confirmed end of the pass is gone.
  expect(pass().leaving).toBeUndefined()
})

/** An open payment intent of the member, with a fixed id so that requests can be compared. */
const intentFor = (item: string, state = 'open') =>
  Object.assign(given.service.world.money.open(given.service.member('youssef'), item, 'pi'), {id: 'pi_1', state}).id

/**
 * Builds a receipt as the test service reads it, as JSON in base64. The transaction id is t1
 * unless another one is given, so two receipts for the same product are identical.
 */
const receiptOf = (productId: string, transactionId = 't1') =>
  Buffer.from(JSON.stringify({productId, transactionId})).toString('base64')

/**
 * The purchase of a pass, shared by two rows of the table and by the test that sends it twice.
 */
const androidPass = {packageName: 'com.velunora', subscriptionID: '213', purchaseToken: 'token'}

const boosts = {packageName: 'com.velunora', token: 'token', orderId: 'GPA.1', productId: 'boost_profile_5'}

/**
 * productType isn't part of the expected form, so it must not reach the service. The constant type
 * keeps 'boost' from widening to a string.
 */
const priced = {productAmount: 9.99, productCurrency: 'EUR', productType: 'boost' as const}

// Rows hold the expected request, the way a failure comes back and the call. Empty values differ
// by operation: getOffers drops an empty variant, while checkPromoCode sends store_country= as it
// is. A restored Android purchase adds restore=1, and the slash in the code 12/3 is encoded to
// stay within its path segment. Payment intents use other addresses for products than for passes.
// Rows that update or confirm one first open it in the service's world with intentFor.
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
 * getOffers and getPromo share this endpoint, so a fault that is set on it hits whichever is
 * called next.
 */
const list = 'GET /api/v4/offers/list'

describe('the offers', () => {
  const keysOf = (benefits: {key: string}[]) => benefits.map(({key}) => key)
  // The order for men without its last entry, incognito, which the tests add where the service
  // sends it.
  const inOrder = ['invitation', 'advance_search', 'back_profile', 'super_invitation', 'boost_profile', 'badge_vip']

  test('a man compares two plans, with the benefits in a fixed order', async () => {
    await given.signIn('youssef')
    const offers = await given.client.getOffers({deviceOS: 'android'})
    expect(keysOf(offers.benefits)).toEqual([...inOrder, 'incognito'])
    // The values of this row include 2 and 5, so they are amounts, and the 1 of plus_week stays a
    // number instead of becoming true.
    expect(offers.benefits[4]).toMatchObject({key: 'boost_profile', plus: 2, ridez: 5, plus_week: 1})
    expect(offers.offers).toContainEqual(
      expect.objectContaining({id: 214, total: '39,99€', month: 3, discountPercent: expect.stringContaining('30%')}),
    )
    // The offers of the second plan come in a list of their own, apart from offers.
    expect(offers.ridezOffers).toHaveLength(3)
    expect(offers).toMatchObject({canCreditCard: true, supportAlternativeBilling: true})
  })

  test('a benefit that isn’t meant for men is left out, and a missing one adds no row', async () => {
    await given.signIn('youssef')
    // The service's order is reversed, and gift is put before it. The result must have the fixed
    // order, without gift and without a row for incognito, which isn't sent here.
    const benefits = Object.fromEntries(['gift', ...inOrder.toReversed()].map(key => [key, {title: key, plus: '0'}]))
    given.service.failNext(list, {body: {CONTENT: {offers: {offer: []}, benefits}}})
    // A plus of '0' becomes false. The rows have no subtitle, which toEqual accepts because it
    // ignores undefined fields.
    expect((await given.client.getOffers()).benefits).toEqual(inOrder.map(key => ({key, title: key, plus: false})))
  })

  // The first two values are what the service sends, the last two what the app shows. '0' and '1'
  // are a no and a yes, but '1' beside '5' is an amount and stays as it was sent.
  test.each([
    ['0', '1', false, true],
    [1, 1, true, true],
    ['1', '5', '1', '5'],
    [false, 5, false, 5],
  ])('the benefits %j and %j of the two plans are shown as %j and %j', async (plus, ridez, ...shown) => {
    // The member has to be a man here, although the conversion of the values is the same for
    // women.
    await given.signIn('youssef')
    given.service.failNext(list, {body: {CONTENT: {offers: {offer: []}, benefits: {invitation: {plus, ridez}}}}})
    expect((await given.client.getOffers()).benefits).toEqual([{key: 'invitation', plus: shown[0], ridez: shown[1]}])
  })

  test('a woman sees the benefits in the service’s order, and one plan', async () => {
    await given.signIn('sarah')
    const offers = await given.client.getOffers({deviceOS: 'ios'})
    // message isn't in the list for men, so this also shows that rows for women aren't filtered.
    expect(keysOf(offers.benefits)).toEqual(['message', 'advance_search', 'boost_profile', 'incognito'])
    // Without a second plan the list is empty and not undefined, so callers can loop over it.
    expect(offers).toMatchObject({ridezOffers: [], canCreditCard: false, supportAlternativeBilling: false})
  })

  // The first reply lacks CONTENT, the second has offers without the list in it. Neither may pass
  // for a service that has nothing to sell.
  test.each([{}, {CONTENT: {offers: {}}}])('a list without offers is a failure: %j', async body => {
    await given.signIn('sarah')
    given.service.failNext(list, {body})
    await expect(given.client.getOffers()).rejects.toThrow()
  })
})

describe('a promotion', () => {
  // Offers and promotions are read for a signed-in member, so each test starts with a man.
  beforeEach(() => given.signIn('youssef'))

  test('belongs to its code', async () => {
    const promo = await given.client.getPromo({code: 'MzMz'})
    expect(promo.offer).toMatchObject({id: 333, regularTotal: '19,99€', freeTrial: '3D'})
    expect(promo.canCreditCard).toBe(true)
    // The rejection is the plain text and not an Error, which is why toBe can compare it.
    await expect(given.client.getPromo({code: 'MQ=='})).rejects.toBe('No offer found!')
  })

  // Each row gives a fault and the value of the rejection. Only the first reply has a message of
  // its own; the others end in the general refusal. The message stays at the top level too,
  // because the body of the reply is kept.
  test.each([
    ['a refusal in other words', {message: 'too late'}, {message: 'too late', errors: [{message: 'too late'}]}],
    ['a lost line', {drop: 'request' as const}, refusal()],
    ['a reply without offers', {body: {}}, refusal()],
    ['a closed service', {status: 503}, refusal()],
  ])('fails with %s', async (_, fault, rejected) => {
    given.service.failNext(list, fault)
    await expect(given.client.getPromo({code: 'MzMy'})).rejects.toEqual(rejected)
  })

  test('may be for a pack', async () => {
    // The placeholder stays in the name of the endpoint, so the fault applies whatever product is
    // asked for.
    const product = 'GET /api/v4/appstore/product/{{product_id}}'
    const promo = await given.client.getPromoProduction('boost_profile_5')
    expect(promo).toMatchObject({product: {id: 'boost_profile_5', number: 5}, canCreditCard: true})
    given.service.failNext(product, {body: {}})
    // A reply that arrived but names no product resolves with null, so callers have to check
    // product.
    expect(await given.client.getPromoProduction('x')).toEqual({product: null, canCreditCard: false})
    given.service.failNext(product, {status: 204})
    // Status 204 has no body at all, and that does reject, unlike the empty record above.
    await expect(given.client.getPromoProduction('x')).rejects.toBe('No product found!')
  })
})

describe('the pass of a member', () => {
  test('is bought, paid and ended', async () => {
    const {client, service} = given
    const youssef = await given.signIn('youssef')
    // A member without a pass gets an empty record, so this isn't a failure.
    expect(await client.getMySubscription()).toEqual({})
    expect(await client.checkPayment('android')).toEqual({is_firsttime_payment: true})

    await client.validatePurchaseAndroid(androidPass)
    // The store delivers a purchase until the app has finished it, but it may only be credited once.
    await client.validatePurchaseAndroid(androidPass)
    expect(youssef).toMatchObject({membership: 'premium', boosts: 2})
    // The same question was answered with true before the purchase.
    expect(await client.checkPayment('android')).toEqual({is_firsttime_payment: false})
    // The roles come with the token, so the new one is visible only after a renewal.
    expect((await client.renewToken('youssef')).USER.roles).toContain('premium')
    expect(await client.getMySubscription()).toMatchObject({id: 213, kind: 'google', stateDesabo: false})

    await client.unsubscribe('')
    const {leaving} = service.member('youssef').subscription!
    // The member would find this code in the e-mail; the test takes it from the service's world.
    await client.confirmUnsubscribe(youssef.id, youssef.puk, 213, leaving!.code)
    // The date isn't fixed, so only the start of its year is compared.
    expect(await client.getMySubscription()).toMatchObject({unsubscribeDateConfirm: expect.stringMatching(/^20/)})
    await client.cancelUnsubscribe('')
    expect(await client.getMySubscription()).toHaveProperty('stateDesabo', false)
  })

  test('is not reported as missing if the reply lacks it', async () => {
    await given.signIn('youssef')
    // The result is there but has no field for the pass. Returning {} would tell a paying member
    // that there is no pass.
    given.service.failNext('GET /api/v4/account/all', {body: {META: {params: {result: {}}}}})
    await expect(given.client.getMySubscription()).rejects.toThrow('nothing about a subscription')
  })

  test('may be the elite one, from the other store, and can be restored from there', async () => {
    const youssef = await given.signIn('youssef')
    await given.client.validatePurchaseIOS(receiptOf('224'))
    // The pass and the super invitations are taken away by hand, so that only the restoration can
    // bring back the membership.
    youssef.membership = 'none'
    youssef.superInvitations = 0
    expect(await given.client.restorePaymentIos(receiptOf('224'))).toHaveProperty('success')
    expect(youssef.membership).toBe('premium')

    // The receipt is known by now, and validating it again still has to succeed.
    const reply = await given.client.validatePurchaseIOS(receiptOf('224'))
    expect(reply).toMatchObject({CONTENT: {result: true}, success: {message: 'payment_success'}})
    // The profile shows the elite pass as isRidez, and the super invitations, set to 0 above, are
    // at 10 again.
    expect(await given.client.getMyProfile(given.service.member('youssef').id)).toMatchObject({
      premium: true,
      isRidez: true,
      superInvitationRemain: 10,
    })
  })
})

test('a promo code opens an offer, or credits its benefits at once', async () => {
  const {client} = given
  await given.signIn('youssef')
  // Without confirm, the first check describes the code and credits nothing.
  const {details} = await successOf(client.checkPromoCode({code: 'CADEAU', store_country: ''}))
  expect(details).toMatchObject({promo_code: 'CADEAU', offer_id: '213', confirm: true})
  // Sending the received confirm back is what credits the benefits.
  await client.checkPromoCode({code: 'CADEAU', store_country: '', confirm: details!.confirm})
  expect(lastRequest(given.service)).toMatch(/ code=CADEAU&store_country=&confirm=true$/)
  expect(given.service.member('youssef').membership).toBe('premium')
  // The code has been used, so a third check rejects. The rejection carries the whole response,
  // where callers find the service's message.
  await expect(client.checkPromoCode({code: 'CADEAU', store_country: ''})).rejects.toMatchObject({
    response: {data: {message: 'Ce code n’est pas valable.'}},
  })
  // Values of unexpected types: the numeric code becomes a text, benefits that aren't a list are
  // dropped, and a confirm of '0' means no, so it is left out.
  const bare = {promo_code: 1234, benefits: false, confirm: '0'}
  given.service.failNext('POST /api/v4/subscribe/check-code', {body: {details: bare}})
  expect(await client.checkPromoCode({code: '1234', store_country: ''})).toEqual({details: {promo_code: '1234'}})
})
