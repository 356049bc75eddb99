/*
 * Lists passes and packs for sale and records what members buy, restore or win. Buying routes turn
 * the request into an item and a proof, a string that starts with its source (`itunes`, `google`,
 * `code` or `won`), and hand both to `world.money.redeem`. The checks run before that call, so a
 * refused request redeems nothing. Promo codes and the winner offer also ask `isRedeemed` first,
 * with a proof built from the member's id.
 */
import {offer, promotion} from '../wire/purchases'
import {
  benefits,
  type Pack,
  packKinds,
  packName,
  packs,
  packWith,
  plans,
  planWith,
  promoCodes,
} from '../world/catalogue'
import {subscriptionOf} from '../world/money'
import {say} from '../world/texts'
import {type Call, content, done, get, misuse, objectIn, post, Refusal} from './kit'

/** The offer that a code names: its number in Base64. */
function promoted({query, language}: Call) {
  // "MTI=" decodes to plan "12". Node skips characters that aren't Base64 instead of throwing, so
  // a garbled code finds no plan and gives an empty list, as does a plan without a promotion.
  const plan = planWith(Buffer.from(query.text('code'), 'base64').toString())
  return plan?.promotion ? [promotion(plan, plan.promotion, language)] : []
}

/** The second variant of the experiment sells by the week too. */
function plansFor({query}: Call, tier: 'plus' | 'ridez') {
  // `months` is compared with this floor: a plan with 0 months passes for variant 2 and is dropped
  // otherwise, while a plan of 1 month passes in both cases.
  const shortest = query.text('variant') === '2' ? 0 : 1
  return plans.filter(plan => plan.tier === tier && !plan.promotion && plan.months >= shortest)
}

/**
 * Picks the table for the member's sex and keeps its keys. An empty subtitle leaves its key out
 * altogether, and the entries of `values` land beside `title`, not under a key of their own.
 */
function comparison({me, language}: Call) {
  const rows = Object.entries(benefits[me.sex]).map(([key, {title, subtitle, values}]) => [
    key,
    {title: say(title, language), ...(subtitle && {subtitle: say(subtitle, language)}), ...values},
  ])
  return Object.fromEntries(rows)
}

/**
 * A promo request returns early with just its one offer or none, without the benefits table. META
 * stands beside the result of `content`, not inside it, in both branches.
 */
function offers(call: Call) {
  const {me, query, language} = call
  const type = query.text('type')
  const META = {can_credit_card: type !== 'ios'}
  if (type === 'promo') return {...content({offers: {offer: promoted(call)}}), META}
  const list = (tier: 'plus' | 'ridez') => plansFor(call, tier).map(plan => offer(plan, language))
  return {
    ...content({
      offers: {offer: list('plus')},
      benefits: comparison(call),
      ...(me.sex === 'man' && {ridez_offers: list('ridez')}),
      support_alternative_billing: type === 'android',
    }),
    META,
  }
}

const product = (pack: Pack, {me, language}: Call) => ({
  id: pack.id,
  name: packName(pack, me.sex, language),
  number: pack.number,
})

const stores: Record<string, 'itunes' | 'google' | undefined> = {ios: 'itunes', android: 'google'}

/** An App Store receipt is the Base64 of a record that names the purchase. */
function readReceipt(text: string) {
  // Both fields must be truthy, so a 0 or an empty string counts as missing. A record with
  // productId 12 and transactionId 900 gives item "12" and proof "itunes 900".
  const {productId, transactionId} = objectIn(Buffer.from(text, 'base64').toString())
  if (!productId || !transactionId) {
    throw new Refusal('cannot_retrieve_receipt', 400, 'the receipt lacks productId or transactionId')
  }
  return {item: String(productId), proof: `itunes ${transactionId}`}
}

function checkPlan(item: string) {
  if (!planWith(item)) throw misuse(`no pass is sold as "${item}"`)
}

/**
 * " gift1 " finds the code GIFT1. Codes in the catalogue must be in upper case, or nothing typed
 * can match them.
 */
const promoCode = (text: string) => promoCodes.find(({code}) => code === text.trim().toUpperCase())

/**
 * An empty text passes, because the promo code is optional in the routes that call this.
 */
function checkPromoCode(text: string) {
  if (text && !promoCode(text)) throw new Refusal('promo_not_available')
}

const promoPolicy = {
  fr: 'En profitant de l’offre, vous acceptez : <cgu_link> et <policy_link>.',
  en: 'By taking the offer you accept: <cgu_link> and <policy_link>.',
}

/** Refused codes are explained in the member's language, in a bare message. */
const refuseCode = (language: string) => {
  const message = say({fr: 'Ce code n’est pas valable.', en: 'This code is not valid.'}, language)
  return Response.json({message}, {status: 400})
}

export const purchases = [
  get('/api/v4/payment/can', {query: ['os']}, ({me}) => content({is_firsttime_payment: !subscriptionOf(me)})),

  get('/api/v4/offers/list', {query: ['type?', 'v?', 'code?', 'variant?', 'experiment_id?', 'store_country?']}, call =>
    offers(call),
  ),

  get('/api/v4/appstore/products', {query: ['config_id?', 'variant?']}, call => ({
    products: Object.fromEntries(
      packKinds.map(kind => [kind, packs.filter(pack => pack.kind === kind).map(pack => product(pack, call))]),
    ),
  })),

  get('/api/v4/appstore/product/{{product_id}}', {}, call => {
    const pack = packWith(call.slots.product_id)
    if (!pack) throw new Refusal('promo_not_available', 404)
    return {product: product(pack, call), can_credit_card: true}
  }),

  post(
    '/api/v4/appstore/product-verify/{{type}}',
    {form: ['packageName', 'token', 'orderId?', 'productId', 'productAmount', 'productCurrency']},
    ({world, me, slots, body}) => {
      const item = body.text('productId')
      const store = stores[slots.type]
      // An App Store purchase needs just its token, a Google one its order number too. The value
      // may be a string or a boolean, so use it only as a condition.
      const isProven = body.text('token') && (store === 'itunes' || body.text('orderId'))
      // The amount is compared with undefined, so a price of 0 is accepted and only a missing one
      // is refused. A `type` that `stores` doesn't list leaves `store` undefined and ends here
      // too.
      if (!store || !isProven || body.number('productAmount') === undefined) {
        throw misuse('the purchase lacks its store, proof or price')
      }
      if (!packWith(item)) throw misuse(`no pack is sold as "${item}"`)
      // The store's name keeps the proofs of the two stores apart even if their tokens are equal:
      // token "abc" becomes "itunes abc" or "google abc".
      world.money.redeem(`${store} ${body.text('token')}`, me, item, store)
      return done('payment_success')
    },
  ),

  post('/api/bill.json', {parts: ['receipt', 'promo_code?']}, ({world, me, body}) => {
    // The receipt is read first because it alone names the item. Each check throws on failure, so
    // `redeem` must stay last.
    const {item, proof} = readReceipt(body.text('receipt'))
    checkPlan(item)
    checkPromoCode(body.text('promo_code'))
    world.money.redeem(proof, me, item, 'itunes')
    return {...content({result: true}), ...done('payment_success')}
  }),

  post(
    '/api/v3/googlePayCheck',
    {parts: ['packageName', 'subscriptionID', 'purchaseToken', 'restore?', 'promo_code?']},
    ({world, me, body}) => {
      checkPlan(body.text('subscriptionID'))
      checkPromoCode(body.text('promo_code'))
      // A restore is redeemed just like a purchase; the `restore` flag changes only the message
      // sent back.
      world.money.redeem(`google ${body.text('purchaseToken')}`, me, body.text('subscriptionID'), 'google')
      return done(body.flag('restore') ? 'your_subscription_always_active' : 'payment_success')
    },
  ),

  post('/api/restore.json', {parts: ['receipt']}, ({world, me, body}) => {
    const {item, proof} = readReceipt(body.text('receipt'))
    checkPlan(item)
    // A receipt gives the same proof here as in the billing route, so `redeem` meets a restored
    // purchase under the key it was bought with.
    world.money.redeem(proof, me, item, 'itunes')
    return done('your_subscription_always_active')
  }),

  post('/api/v4/subscribe/check-code', {form: ['code', 'store_country', 'confirm?']}, call => {
    const {world, me, body, language} = call
    const found = promoCode(body.text('code'))
    // The id makes the proof personal: code GIFT1 used by member 7 is "code GIFT1 7", which
    // doesn't stop member 8. Without a match the string contains "undefined", but the next line
    // tests `found` before it looks the proof up.
    const proof = `code ${found?.code} ${me.id}`
    if (!found || world.money.isRedeemed(proof)) return refuseCode(language)
    // The client calls twice for a gift. The first call, without `confirm`, only describes the
    // offer and answers `confirm: true`; the second redeems it. A code that is no gift can be
    // described but not confirmed.
    if (body.has('confirm')) {
      if (!found.isGift) return refuseCode(language)
      world.money.redeem(proof, me, String(found.plan), 'stripe')
      return done('payment_success')
    }
    return {
      details: {
        promo_code: found.code,
        offer_id: String(found.plan),
        heading: say(found.heading, language),
        sub_heading: say(found.subHeading, language),
        benefits: found.benefits.map(texts => say(texts, language)),
        policy: say(promoPolicy, language),
        ...(found.isGift && {confirm: true}),
      },
    }
  }),

  // What a member has won: two boosts, once.
  post('/api/v4/product-payment/apply-winner-offer', {json: []}, ({world, me}) => {
    // The proof holds nothing but the member's id, which is what limits the prize to one per
    // member. It must be the same string in the check and in `redeem`.
    const proof = `won ${me.id}`
    if (world.money.isRedeemed(proof)) throw new Refusal('promo_not_available')
    world.money.redeem(proof, me, 'boost_profile_2', 'stripe')
    return done('payment_success')
  }),
]
