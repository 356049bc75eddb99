/*
 * Runs the payment operations against the test service, and checks both the request that went out
 * and what it did to the membership of the signed-in member. Requests are compared as one line of
 * text with the method, path, kind of body and fields in their order, so moving a field in a body
 * breaks these tests. The card form, payment intents and codes from text messages are covered in
 * turn, each with at least one case that must not count as paid.
 */
import {createHash} from 'node:crypto'
import {refusal} from '#/core/api/outcome'
import {lastRequest, successOf} from '#/core/api/testing/testOperations'
import {testService} from '#/core/api/testing/testService'

const given = testService()

/** An open payment intent of the member, with a fixed id so that requests can be compared. */
const intentFor = (item: string, state = 'open') =>
  Object.assign(given.service.world.money.open(given.service.member('youssef'), item, 'pi'), {id: 'pi_1', state}).id

describe('a card', () => {
  const card = {offerSelected: 213, creditCardNumber: '4242424242424242', creditCardDate: '0437', creditCardCVV: '123'}
  // The date '0437' is expected in two parts, as `mois=04` and `annee=37`.
  const sent = 'pass=213&cb=4242424242424242&mois=04&annee=37&cvv=123&referer=android'
  const form = 'POST /mobile-payment/index.php'

  test('pays for the signed-in member', async () => {
    const {id, login, email} = await given.signIn('youssef')
    // The payer is only named if `uuid`, `login` and `email` are all stored. The next test leaves
    // out this line and gets neither `p1` nor `p2`.
    await given.storage.setItem('email', email)
    expect(await given.client.submitCreditCardPayment(card, 'android')).toEqual({CONTENT: {success: 'payment_ok'}})
    // Calculated with Node's own hash function, so that the digest in the request is compared with
    // a second implementation.
    const digest = createHash('md5').update(`${id}${login}${email}`).digest('hex')
    expect(lastRequest(given.service)).toBe(
      `POST /cards/index.php?appversion=2.1.0 parts no-store p1=${id}&p2=${digest}&${sent}`,
    )
    expect(given.service.member('youssef').membership).toBe('premium')

    // The card was stored, so the next payment needs no number.
    expect(await given.client.getPaymentInfo()).toMatchObject({uuid: id, value: true})
    // The 1 is ignored: the request below carries the stored `uuid`.
    expect(await given.client.submitExpressPayment(1, 214, 'ios')).toEqual({CONTENT: {success: 'payment_ok'}})
    expect(lastRequest(given.service)).toBe(
      `POST /cards/index_express2.php?appversion=2.1.0 parts no-store uuid=${id}&pass=214&referer=ios`,
    )
    expect(await given.client.setPaymentInfo(0)).toMatchObject({data: {uuid: id, value: false}})
  })

  test('is sent without the payer’s data if the device doesn’t have all of it', async () => {
    await given.signIn('youssef')
    given.service.failNext(form, {body: {}})
    await given.client.submitCreditCardPayment({...card, ID3D: '7', IDTrans: '8'}, 'android')
    // Here `pass` comes directly after `no-store`, which shows that `p1` and `p2` were left out
    // and not sent as empty fields.
    expect(lastRequest(given.service)).toMatch(` no-store ${sent}&ID3D=7&IDTrans=8`)

    // Without a stored id the payment is still sent, but it names no member.
    await given.storage.removeItem('uuid')
    given.service.failNext('POST /mobile-payment/index_express2.php', {body: {}})
    await given.client.submitExpressPayment(1, 214, 'ios')
    expect(lastRequest(given.service)).toMatch(/no-store pass=214&referer=ios$/)
  })

  test('that is refused reports the reason', async () => {
    const {email} = await given.signIn('youssef')
    await given.storage.setItem('email', email)
    const refused = {...card, creditCardNumber: '4000000000000002'}
    // A refusal by the bank resolves to a result with `errors`; the promise isn't rejected.
    expect(await given.client.submitCreditCardPayment(refused, 'ios')).toMatchObject({
      errors: [{message: 'error_payment_bank_refusal'}],
    })
  })
})

describe('a payment with the card provider', () => {
  beforeEach(() => given.signIn('youssef'))

  test('credits the plan that it was last changed to, once the provider has charged the card', async () => {
    const {client} = given
    const {paymentIntent} = await successOf(client.createPaymentIntent({pass: '213', referer: 'android'}))
    expect(paymentIntent).toMatchObject({client_secret: expect.any(String), pass_id: 213})
    // The intent keeps its id and moves from plan 213 to 223, so the charge below must credit 223.
    // The `true` only reports that the payment is about to be confirmed, and the next check shows
    // that this credits nothing.
    const moved = await successOf(client.updatePaymentIntent(223, paymentIntent!.id!, true))
    expect(moved.paymentIntent).toMatchObject({id: paymentIntent!.id, pass_id: 223})
    expect((await client.renewToken('youssef')).USER.roles).not.toContain('premium')
    // Stands in for the provider's charge. The role appears only after this request, and without
    // any further report from the app.
    await fetch(`${given.service.url}/card-provider/intents/${paymentIntent!.id}`, {method: 'POST'})
    expect((await client.renewToken('youssef')).USER.roles).toContain('premium')
    expect(await client.getMySubscription()).toMatchObject({id: 223, kind: 'stripe'})
  })

  test('credits nothing if only the app says that it was paid', async () => {
    const {client} = given
    const id = intentFor('213')
    // The two claims fail in different ways: this one resolves to a refusal, while the next one
    // rejects with status 400.
    expect(await client.confirmPayment('android', id)).toMatchObject(refusal('error_try_again'))
    await expect(client.checkSetupIntent({setup_intent: id})).rejects.toMatchObject({response: {status: 400}})
    expect(given.service.member('youssef').membership).toBe('none')
  })

  test('credits nothing if the card was refused', async () => {
    const {client} = given
    const id = intentFor('213')
    await client.updatePaymentIntent(213, id, true)
    // The fourth argument is the provider's error, which makes the request cancel the intent. The
    // last check of this test therefore expects a further update to be refused.
    await client.updatePaymentIntent(213, id, false, 'card_declined')
    expect((await client.renewToken('youssef')).USER.roles).not.toContain('premium')
    expect(await client.updatePaymentIntent(213, id)).toMatchObject({errors: [{message: 'error_try_again'}]})
  })
})

test('a code from a text message pays for a month', async () => {
  const {client, service} = given
  const {phone} = await given.signIn('youssef')
  await client.getAlloPass()
  // A wrong code is also answered inside of `success`, so only `allopass` tells the two outcomes
  // apart.
  expect(await client.checkSmsCode('wrong')).toEqual({success: {message: 'please_enter_valid_code'}})
  expect(await client.checkSmsCode(service.codeFor(phone)!)).toMatchObject({success: {allopass: 'ok'}})
  expect(await client.getMySubscription()).toMatchObject({kind: 'allopass'})
})
