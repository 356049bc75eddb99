import {randomBytes} from 'node:crypto'
import {misuse, Refusal} from '../http/reply'
import {allowances, type Pack, type Plan, packWith, planWith} from './catalogue'
import type {LiveMember, Subscription} from './state'
import {DAY} from './time'

const MONTH = 30 * DAY

/** A card payment under way, or (for a pass that is free at first) the recording of a card. */
export interface Intent {
  id: string
  member: LiveMember
  /** The pass or the pack that it pays for. */
  item: string
  state: 'open' | 'confirming' | 'paid' | 'failed'
}

export const itemWith = (id: string) => planWith(id) ?? packWith(id)

/** What the member pays for; those who had a pass when the service started got it ten days ago. */
export function subscriptionOf(member: LiveMember): Subscription | undefined {
  if (member.membership === 'none') return undefined
  const started = Date.now() - 10 * DAY
  member.subscription ??= {plan: 213, kind: 'stripe', started, renews: started + MONTH}
  return member.subscription
}

function subscribe(member: LiveMember, {id, tier, months}: Plan, kind: Subscription['kind']) {
  const started = Date.now()
  const {boosts, superInvitations, backs} = allowances[tier][months < 1 ? 'week' : 'month']
  Object.assign(member, {
    membership: 'premium',
    subscription: {plan: id, kind, started, renews: started + (months < 1 ? 7 * DAY : months * MONTH)},
    boosts: member.boosts + boosts,
    superInvitations: member.superInvitations + superInvitations,
    backs: member.backs + backs,
  })
}

function add(member: LiveMember, {kind, number}: Pack) {
  if (kind === 'boost_profile') member.boosts += number
  else if (kind === 'back_profile') member.backs += number
  else if (kind === 'super_invitation') member.superInvitations += number
  else member.incognito = {...member.incognito, use: number, until: Date.now() + number * MONTH}
}

/** Everything that is paid for. */
export class Money {
  readonly intents: Intent[] = []
  /** Purchases that were redeemed already, with the members who made them. */
  private readonly proofs = new Map<string, LiveMember>()

  /** Gives the member a pass or a pack. */
  grant(member: LiveMember, item: string, kind: Subscription['kind']) {
    const plan = planWith(item)
    const pack = packWith(item)
    if (plan) subscribe(member, plan, kind)
    else if (pack) add(member, pack)
    else throw misuse(`nothing is sold as "${item}"`, 404)
  }

  /**
   * The same, once: a store delivers a purchase again until the app has finished it there. A pass that the member no
   * longer has comes back, also to whoever has deleted their account and opened a new one.
   */
  redeem(proof: string, member: LiveMember, item: string, kind: Subscription['kind']) {
    const owner = this.proofs.get(proof)
    if (owner && owner !== member && owner.closed !== 'deleted') throw new Refusal('error_payment_untrust_call', 403)
    const isLost = planWith(item) && !subscriptionOf(member)
    if (!owner || isLost) this.grant(member, item, kind)
    this.proofs.set(proof, member)
  }

  /** Whether a purchase, a code or a won offer was used already. */
  isRedeemed(proof: string) {
    return this.proofs.has(proof)
  }

  open(member: LiveMember, item: string, kind: 'pi' | 'seti') {
    if (!itemWith(item)) throw new Refusal('need_to_select_offer', 400, `nothing is sold as "${item}"`)
    const id = `${kind}_${randomBytes(8).toString('hex')}`
    const intent: Intent = {id, member, item, state: 'open'}
    this.intents.push(intent)
    return intent
  }

  ownIntent(member: LiveMember, id: string) {
    const intent = this.intents.find(intent => intent.id === id && intent.member === member)
    if (!intent) throw misuse(`no intent "${id}" of this member`, 404)
    return intent
  }

  /** An intent that can still be paid; with `orCancelled`, any that has not been. */
  intentOf(member: LiveMember, id: string, orCancelled = false) {
    const intent = this.ownIntent(member, id)
    if (intent.state === 'paid' || (intent.state === 'failed' && !orCancelled)) throw new Refusal('error_try_again')
    return intent
  }

  /** The card provider reports that it has the money, or the card. */
  paid(intent: Intent) {
    intent.state = 'paid'
    this.grant(intent.member, intent.item, 'stripe')
  }
}
