/*
 * Shows a member's pass and handles giving it up in two steps, with the state in `pass.leaving`.
 * The request stores a fresh code with its time and mails a link; following the link sets
 * `confirmed`. Cancelling or taking the promotion deletes `leaving`, after which a link already
 * mailed no longer matches.
 */
import {randomBytes} from 'node:crypto'
import {subscription} from '../wire/purchases'
import {subscriptionOf} from '../world/money'
import type {LiveMember} from '../world/state'
import {DAY} from '../world/time'
import {checkPassword} from './account'
import {done, get, post, Refusal} from './kit'

/**
 * Turns a missing pass into a refusal, so that callers can use the result without checking it.
 */
function passOf(member: LiveMember) {
  const pass = subscriptionOf(member)
  if (!pass) throw new Refusal('bill_issue_no_subscription')
  return pass
}

/** The member's pass, and how to cancel it. The password is checked only where the client asked for it. */
export const membership = [
  get('/api/v4/account/all', {}, ({me, language}) => ({
    META: {params: {result: {abonnement: subscription(me, language)}}},
  })),

  // The pass ends when the member has followed the link in the e-mail.
  post('/api/v4/account/unsub', {form: ['passwd?', 'nonpwd', 'feedback_id?']}, ({world, me, body}) => {
    const pass = passOf(me)
    if (!body.flag('nonpwd') && !body.text('passwd')) throw new Refusal('error_wrong_password_or_missing_password')
    if (body.text('passwd')) checkPassword(me, body.text('passwd'))
    if (pass.leaving?.confirmed) throw new Refusal('user_already_unsubscribe')
    // Asking again before confirming replaces the code, so only the link in the latest letter
    // works.
    pass.leaving = {code: randomBytes(8).toString('hex'), asked: Date.now()}
    // The four parts of the link must keep the order of the slots in the unsubscribe route:
    // member, `puk`, plan, code.
    world.post.letter(me.email, `end your pass with /unsubscribe/${me.id}/${me.puk}/${pass.plan}/${pass.leaving.code}`)
    return done('unsubscription_1_message')
  }),

  get('/api/email/unsubscribe/{{userid}}/{{puk}}/{{aboid}}/{{cs}}', {open: 'either'}, ({world, slots}) => {
    const member = world.member(slots.userid)
    const pass = passOf(member)
    // Slots are texts, so the plan is turned into one before comparing.
    const isTheirs = member.puk === slots.puk && String(pass.plan) === slots.aboid && pass.leaving?.code === slots.cs
    if (!isTheirs || !pass.leaving) throw new Refusal('invalid_token')
    // The day runs from the request, not from the opening of the letter.
    if (Date.now() - pass.leaving.asked > DAY) throw new Refusal('your_unsubscribe_request_more_than_24h')
    pass.leaving.confirmed = Date.now()
    return done('unsubscription_sentence_one')
  }),

  post('/api/v4/account/cancel-unsub', {form: ['passwd?']}, ({me, body}) => {
    if (body.text('passwd')) checkPassword(me, body.text('passwd'))
    // Deleting an absent `leaving` does nothing, so repeating this does no harm.
    delete passOf(me).leaving
    return done('cancel_unsubscript_successful')
  }),

  // A lower price for members who keep their pass.
  post('/api/v4/payment/unsub-promotion', {json: []}, ({me}) => {
    delete passOf(me).leaving
    return done('your_subscription_always_active')
  }),

  post('/api/v4/unsubscribe/feedback', {form: ['why_unsub', 'what_like', 'confirm']}, () =>
    done('thank_for_your_time'),
  ),
]
