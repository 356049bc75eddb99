import {createHash} from 'node:crypto'
import {utc} from '../wire/view'
import {type Intent, itemWith} from '../world/money'
import type {LiveMember} from '../world/state'
import {type Call, content, done, type Fields, get, misuse, post, Refusal} from './kit'

/** The secret contains the address at which the simulated card provider reports the payment to this service. */
const shown = ({id, item}: Intent, at: Call['at']) => ({
  id,
  client_secret: `${id}_secret_${btoa(at(`/card-provider/intents/${id}`))}`,
  pass_id: Number(item) || item,
})

const intentNamed = ({world, slots}: Call<'id'>) => world.money.intents.find(({id}) => id === slots.id)

/** The app asks whether its payment succeeded. Only the provider's report counts. */
function checkPaid({world, me}: Call, id: string) {
  if (world.money.ownIntent(me, id).state !== 'paid') throw new Refusal('error_try_again')
  return done('payment_success')
}

/** The check digit that every card number ends with. */
function isCardNumber(text: string) {
  const digits = [...text.replace(/\s/g, '')].reverse().map(Number)
  const sum = digits.reduce((sum, digit, index) => sum + (index % 2 ? (digit * 2) % 9 || digit : digit), 0)
  return digits.length > 11 && sum % 10 === 0
}

/** This card is in order, but its bank always refuses. */
const REFUSED_CARD = '4000000000000002'

function checkCard(body: Fields) {
  const [year, month] = [2000 + Number(body.text('annee')), Number(body.text('mois'))]
  if (!isCardNumber(body.text('cb'))) throw new Refusal('invalid_card_number')
  if (!(month >= 1 && month <= 12) || Date.now() >= Date.UTC(year, month)) throw new Refusal('invalid_card_date')
  if (!/^\d{3,4}$/.test(body.text('cvv'))) throw new Refusal('at_least_card_cvv')
  if (body.text('cb') === REFUSED_CARD) throw new Refusal('error_payment_bank_refusal')
}

/** The card form identifies the payer by a digest of the member's data that the app has stored. */
function checkPayer({id, login, email}: LiveMember, body: Fields) {
  const digest = createHash('md5').update(`${id}${login}${email}`).digest('hex')
  if (body.number('p1') !== id || body.text('p2') !== digest) {
    throw new Refusal('error_payment_untrust_call', 403, 'p1 and p2 are not those of the signed-in member')
  }
}

const cardInfo = ({id, savedCard}: LiveMember) => ({
  date_update: savedCard ? utc(savedCard.at) : '',
  id_utilisateur: id,
  value: savedCard?.isKept ? 1 : 0,
})

/** The same three steps pay for a pass and for a pack, under addresses and field names of their own. */
function intentSteps(area: 'payment' | 'product-payment', update: string, item: 'pass' | 'product_id') {
  const change = ({world, me, body, at}: Call) => {
    const intent = world.money.intentOf(me, body.text('payment_intent_id'), body.flag('cancel'))
    if (!itemWith(body.text(item))) throw new Refusal('need_to_select_offer')
    intent.item = body.text(item)
    if (body.flag('cancel')) intent.state = 'failed'
    else if (body.flag('to_confirm')) intent.state = 'confirming'
    return {paymentIntent: shown(intent, at)}
  }
  return [
    post(
      `/api/v4/${area}/create-intent`,
      {form: ['pass', 'referer', 'isProduction?', 'store_country?', 'externalTransactionToken?']},
      ({world, me, body, at}) => {
        if (body.flag('isProduction') !== (area === 'product-payment')) {
          throw misuse('a pass and a pack have different addresses')
        }
        return {paymentIntent: shown(world.money.open(me, body.text('pass'), 'pi'), at)}
      },
    ),
    post(
      `/api/v4/${area}/${update}`,
      {form: [item, 'payment_intent_id', 'store_country', 'to_confirm?', 'error?', 'cancel?']},
      change,
    ),
    post(`/api/v4/${area}/confirm`, {form: ['referer', 'payment_intent_id']}, call =>
      checkPaid(call, call.body.text('payment_intent_id')),
    ),
  ]
}

/** Payments past the app stores: the card provider's, the service's own card form, and by text message. */
export const cards = [
  ...intentSteps('payment', 'update', 'pass'),
  ...intentSteps('product-payment', 'update-intent', 'product_id'),

  // The provider has taken the money, or the card. It does so once, and not for an intent that was cancelled.
  post('/card-provider/intents/{{id}}', {outside: true}, call => {
    const intent = intentNamed(call)
    if (!intent) throw misuse(`no intent "${call.slots.id}"`, 404)
    call.world.money.paid(call.world.money.intentOf(intent.member, intent.id))
    return {state: intent.state}
  }),

  // A phone may remember an intent from before this service was started.
  get('/card-provider/intents/{{id}}', {outside: true}, call => ({state: intentNamed(call)?.state ?? 'failed'})),

  // Records a card for a pass that costs nothing at first.
  post('/api/v4/subscribe/setup-intent', {form: ['offerid', 'referer', 'store_country', 'promo_code?']}, call => {
    const {id, client_secret} = shown(call.world.money.open(call.me, call.body.text('offerid'), 'seti'), call.at)
    return {setupIntent: {id, client_secret}}
  }),

  get('/api/v4/subscribe/setup-intent', {query: ['setup_intent']}, call =>
    checkPaid(call, call.query.text('setup_intent')),
  ),

  post(
    '/mobile-payment/index.php',
    {parts: ['p1', 'p2', 'pass', 'cb', 'mois', 'annee', 'cvv', 'referer', 'ID3D?', 'IDTrans?']},
    ({world, me, body}) => {
      checkPayer(me, body)
      checkCard(body)
      world.money.grant(me, body.text('pass'), 'stripe')
      me.savedCard = {isKept: true, at: Date.now()}
      return content({success: 'payment_ok'})
    },
  ),

  post('/mobile-payment/index_express2.php', {parts: ['uuid?', 'pass', 'referer']}, ({world, me, body}) => {
    if (!me.savedCard?.isKept) throw new Refusal('error_payment_bank_refusal')
    world.money.grant(me, body.text('pass'), 'stripe')
    return content({success: 'payment_ok'})
  }),

  get('/api/v3/payment-info', {}, ({me}) => ({data: cardInfo(me)})),

  post('/api/v3/payment-info/{{value}}', {}, ({me, slots}) => {
    me.savedCard = {isKept: slots.value === '1', at: Date.now()}
    return {
      ...done(me.savedCard.isKept ? 'enable_save_card_successful' : 'disable_save_card_successful'),
      data: cardInfo(me),
    }
  }),

  // The code that a paid text message is answered with.
  get('/api/allopass-text', {}, ({world, me}) => {
    world.sendCode(me.phone, `allopass ${me.id}`)
    return done('enter_code_received')
  }),

  get('/api/allopass/{{code}}', {}, ({world, me, slots}) => {
    const request = `allopass ${me.id}`
    if (world.codes.get(request)?.code !== slots.code) return done('please_enter_valid_code')
    world.codes.delete(request)
    world.money.grant(me, '213', 'allopass')
    return done('payment_success', {allopass: 'ok'})
  }),
]
