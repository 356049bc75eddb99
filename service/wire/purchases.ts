/*
 * Describes passes for the client: the plans on offer, a promotion with its later price, the pass
 * that a member holds and its short form in the profile. `described` gives offers and promotions
 * their common fields, and `period` names the length of a plan for them and for a held pass. Texts
 * follow the language, while prices in their own fields don't.
 */
import {type Plan, planWith} from '../world/catalogue'
import {subscriptionOf} from '../world/money'
import {planTexts} from '../world/planTexts'
import type {LiveMember} from '../world/state'
import {say} from '../world/texts'
import {utc} from './view'

/** The format of prices in fields of their own, the same in every language: "39,99€". */
const price = (euros: number) => `${euros.toFixed(2).replace('.', ',')}€`

/**
 * A plan of less than a month is a week. French "mois" has no separate plural, English needs one:
 * 1 gives "1 month", 6 gives "6 months".
 */
function period({months}: Plan, language: string) {
  if (months < 1) return say({fr: '1 semaine', en: '1 week'}, language)
  return say({fr: `${months} mois`, en: `${months} ${months === 1 ? 'month' : 'months'}`}, language)
}

/**
 * `amount` counts in units of `periodicity`. A plan below one month is raised to 1 and reads as 1
 * week; 6 stays 6 months and is marked popular.
 */
const described = (plan: Plan, language: string) => ({
  id: plan.id,
  title: period(plan, language),
  amount: Math.max(1, plan.months),
  total: price(plan.price),
  periodicity: plan.months < 1 ? 'week' : 'month',
  headline: say({fr: 'Tous les avantages', en: 'Every benefit'}, language),
  catcher: '',
  popular: plan.months === 6,
})

export const offer = (plan: Plan, language: string) => ({
  ...described(plan, language),
  discount_percent: plan.discount ? `${say(planTexts.save, language)} ${plan.discount}%` : '',
  month: plan.months,
})

export function promotion(plan: Plan, {regularPrice, freeTrial}: Plan['promotion'] & object, language: string) {
  // `toFixed(2)` guarantees both parts: 40 becomes "40.00", so `cents` is "00" and not undefined.
  const [euros, cents] = regularPrice.toFixed(2).split('.')
  // At 99.90 for 6 months the English line is "Then €99.90 / 6 months"; for 1 month the number is
  // dropped and it ends in "/ month".
  const span = plan.months > 1 ? period(plan, language) : say({fr: 'mois', en: 'month'}, language)
  const later = say({fr: `Puis ${euros},${cents}\u00a0€ / ${span}`, en: `Then €${euros}.${cents} / ${span}`}, language)
  return {
    ...described(plan, language),
    regular_total: price(regularPrice),
    free_trial: freeTrial ?? '',
    creditcard: {
      title: say({fr: 'Votre offre', en: 'Your offer'}, language),
      subtitle: later,
      benefits: [say({fr: 'Sans engagement', en: 'Cancel at any time'}, language)],
    },
  }
}

const date = (time: number) => utc(time).slice(0, 10)

/** The member's pass; false without one. */
export function subscription(member: LiveMember, language: string) {
  const held = subscriptionOf(member)
  const plan = held && planWith(held.plan)
  if (!plan) return false
  // A cancellation has two steps. Until it is asked for, `stateDesabo` is false, and the
  // confirmation date is added only to a request that has its own date.
  const {asked, confirmed} = held.leaving ?? {}
  return {
    abo_name: plan.tier,
    abonnement: plan.id,
    date_rebill: date(held.renews),
    type: held.kind,
    stateDesabo: asked ? {dateDemande: utc(asked), ...(confirmed && {dateConfirmation: utc(confirmed)})} : false,
    subscription_title: period(plan, language),
    date_start: utc(held.started),
  }
}

/** The pass in a member's own profile. `isRidez` is the better of a man's two passes, and a woman's only one. */
export function passMarks(member: LiveMember) {
  // Without a pass the result is just `isRidez: false`. `Boolean(held)` ends the test before the
  // plan is looked up, so the 0 is never used for a lookup.
  const held = subscriptionOf(member)
  return {
    isRidez: Boolean(held) && (member.sex === 'woman' || planWith(held?.plan ?? 0)?.tier === 'ridez'),
    ...(held && {
      ab_id: held.plan,
      typeab_id: held.kind,
      // Unlike the other dates, members read this one as it is sent.
      next_rebill_date: date(held.renews).split('-').reverse().join('/'),
      last_subscription_date: utc(held.started),
    }),
  }
}
