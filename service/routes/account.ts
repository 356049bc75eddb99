/*
 * Builds the routes for a member's credentials and settings: forgotten passwords, changes of
 * password, e-mail and phone, closing the account, and preferences. Handlers read or change the
 * member held in `world` and mostly refuse by throwing a `Refusal`. Two kinds of proof link
 * separate requests: a code, which `world.sendCode` files under a request id and `world.checkCode`
 * turns back into the address it went to, and a reset token, which `world.offerReset` issues and
 * `world.resets` maps to a member. Recovery by code therefore runs in order: request, check, then
 * `/api/v4/reset-password` with the token that the check returned.
 */
import {utc} from '../wire/view'
import {preferenceNames} from '../world/seed'
import type {LiveMember} from '../world/state'
import {type Call, content, done, get, post, put, Refusal, remove} from './kit'

/** Where a code went, by e-mail or by text message. */
const sent = (request: string, target: string, toPhone = 'message_sent') => ({
  ...done(target.includes('@') ? 'email_sent' : toPhone),
  request_id: request,
  request_date: utc(Date.now()),
})

/**
 * The comparison takes place only for a member who has a password stored. The account routes below
 * call this before they touch the member, so a refusal leaves everything as it was.
 */
export const checkPassword = (member: LiveMember, password: string) => {
  if (member.password && member.password !== password) throw new Refusal('error_wrong_password_or_missing_password')
}

/**
 * Returns the password so that the check can stand inside an assignment: if it throws, nothing is
 * assigned and the old password stays. "abcde" is refused, "abcdef" is accepted.
 */
function checkNewPassword(password: string) {
  if (password.length < 6) throw new Refusal('error_new_password_is_too_short')
  return password
}

const unknown = {email: 'error_email_try_again', phone: 'phone_number_invalid'}

/** The three steps of a forgotten password, by e-mail or by text message. */
const recovery = (kind: 'email' | 'phone') => [
  post(`/api/v4/verify/${kind}/request`, {open: true, form: [kind]}, ({world, body}) => {
    // The form field is named after the kind, so the same handler reads `email` on one path and
    // `phone` on the other.
    const target = body.text(kind)
    if (!world.memberByLogin(target)) throw new Refusal(unknown[kind])
    return sent(world.sendCode(target), target)
  }),
  post(
    `/api/v4/verify/${kind}/check`,
    {open: true, form: ['code', 'request_id', 'email?', 'phone?']},
    ({world, body}) => {
      // The member is found by the target that the code was sent to. The optional `email` and
      // `phone` fields are accepted but not read.
      const target = world.checkCode(body.text('request_id'), body.text('code'))
      const member = world.memberByLogin(target)
      if (!member) throw new Refusal(unknown[kind])
      return {resetToken: world.offerReset(member)}
    },
  ),
  post(`/api/v4/verify/${kind}/next`, {open: true, form: ['request_id', 'email?']}, again),
]

/**
 * Sends a fresh code to the target of an earlier request. The old id goes to `sendCode` as the key
 * to file the code under, so the client can carry on with the id it already holds. An id with no
 * entry in `world.codes` is refused.
 */
function again({world, body}: Call) {
  const request = body.text('request_id')
  const earlier = world.codes.get(request)
  if (!earlier) throw new Refusal('please_enter_valid_code')
  return sent(world.sendCode(earlier.target, request), earlier.target)
}

export const account = [
  ...recovery('email'),
  ...recovery('phone'),

  get('/api/v4/reset-password', {open: true, query: ['token']}, ({world, query}) => {
    // Only looks the token up. It has to survive this request, because the POST on the same path
    // needs it again.
    if (!world.resets.has(query.text('token'))) throw new Refusal('invalid_token')
    return {success: true}
  }),

  post('/api/v4/reset-password', {open: true, form: ['token', 'password', 'confirm_password']}, ({world, body}) => {
    const member = world.resets.get(body.text('token'))
    if (!member) throw new Refusal('invalid_token')
    if (body.text('password') !== body.text('confirm_password')) throw new Refusal('error_password_not_the_same')
    // The token is deleted only after the new password has passed its check and been stored, so a
    // password that is too short can be corrected and sent again with the same token.
    member.password = checkNewPassword(body.text('password'))
    world.resets.delete(body.text('token'))
    world.endSessions(member)
    return done('success_password_modified')
  }),

  post('/api/password/.json', {open: true, form: ['email']}, ({world, body}) => {
    const member = world.memberByLogin(body.text('email'))
    if (!member) throw new Refusal(unknown.email)
    world.post.letter(member.email, `a new password with the token ${world.offerReset(member)}`)
    return done('email_sent_password_reset')
  }),

  get('/api/v3/email-validator', {open: true, query: ['email']}, ({query}) => ({
    data: {email: query.text('email'), valid: /^\S+@\S+\.\S+$/.test(query.text('email'))},
  })),

  post('/api/v4/verify/username', {open: true, form: ['username']}, ({body}) => {
    const name = body.text('username')
    // A letter of any script comes first, then letters, apostrophes, spaces and hyphens.
    // "Anne-Marie" passes; "-Anne" and "Anne2" are refused.
    if (!/^[\p{L}][\p{L}' -]*$/u.test(name)) throw new Refusal('error_pseudo_alphanumeric')
    return {success: true}
  }),

  post('/api/v4/verify/request', {open: true, form: ['phone']}, ({world, body}) => {
    // An optional plus sign and 8 to 15 digits, without separators: "+12345678" passes, "12 34 56
    // 78" does not.
    if (!/^\+?\d{8,15}$/.test(body.text('phone'))) throw new Refusal('phone_number_invalid')
    return sent(world.sendCode(body.text('phone')), '', 'code_sent_to_new_phone_number')
  }),

  post(
    '/api/v4/verify/check',
    {open: 'either', form: ['code', 'request_id', 'phone', 'update', 'uuid?', 'details?']},
    ({world, me, body}) => {
      const phone = world.checkCode(body.text('request_id'), body.text('code'))
      const holder = world.memberByLogin(phone)
      // The route also works without a session, so `me` may be missing. With `update` and a
      // signed-in member the number becomes theirs, unless somebody else holds it; holding it
      // already is no conflict. In every other case nothing is stored, and the answer only tells
      // whether the number belongs to an existing member.
      if (body.flag('update') && me) {
        if (holder && holder !== me) return content({USER_EXIST: {email: holder.email}})
        me.phone = phone
        // Lifts the demand for verification only if the phone was what had to be verified. Any
        // other outstanding demand stays.
        if (me.mustVerify === 'phone') me.mustVerify = ''
        return done('your_number_change_successfully')
      }
      return holder
        ? {reactivate_user: {id: holder.id, puk: holder.puk, reason: 'existed'}}
        : done('account_verified_success')
    },
  ),

  post('/api/v4/verify/next', {open: true, form: ['request_id']}, again),

  post('/api/v4/account/password', {form: ['passwd', 'new_data']}, ({me, body}) => {
    checkPassword(me, body.text('passwd'))
    me.password = checkNewPassword(body.text('new_data'))
    return done('success_password_modified')
  }),

  post('/api/v4/account/email', {query: ['requirepwd', 'v'], form: ['new_data', 'passwd']}, ({world, me, body}) => {
    checkPassword(me, body.text('passwd'))
    const holder = world.memberByLogin(body.text('new_data'))
    // A taken address is answered as a normal reply with a reason, not thrown. Sending one's own
    // current address gets past this test.
    if (holder && holder !== me) return {...done('email_is_already_in_use'), ...content({reason: 'existed'})}
    me.email = body.text('new_data')
    // Confirmation belongs to the old address, so it's withdrawn with the change. The
    // `/api/email/update` link sets it again.
    me.emailConfirmed = false
    return done('your_address_mail_has_been_modified')
  }),

  post('/api/v4/account/validate-email', {}, ({world, me}) => {
    world.post.letter(me.email, 'please confirm your address')
    return done('validate_email_is_sent')
  }),

  get('/api/email/update/{{userid}}/{{puk}}/{{email}}', {open: true}, ({world, slots}) => {
    const member = world.member(slots.userid)
    if (member.puk !== slots.puk) throw new Refusal('invalid_token')
    Object.assign(member, {email: slots.email, emailConfirmed: true})
    return done('your_address_mail_has_been_modified')
  }),

  // The session lasts until the client signs out, which it does next.
  post('/api/v4/account/suspend', {}, ({me}) => {
    me.closed = 'suspended'
    return done('suspension_success')
  }),

  remove('/api/v4/account/unregister', {query: ['device_os?']}, ({world, me}) => {
    me.closed = 'deleted'
    return {META: {params: {result: true, security: world.offerReset(me)}}}
  }),

  get('/api/email/unregister/{{uuid}}/{{secret}}', {open: true}, ({world, slots}) => {
    const member = world.resets.get(slots.secret)
    // One test covers two cases: for an unknown secret `member?.id` is undefined, which equals no
    // number, and for a known one the id in the path must be that of its member.
    if (member?.id !== Number(slots.uuid)) throw new Refusal('invalid_token')
    // A suspended member can still be deleted here, but a second use of the link is refused.
    if (member.closed === 'deleted') throw new Refusal('already unsubscribe')
    member.closed = 'deleted'
    return done('delete_account_success')
  }),

  get('/unregister/{{uuid}}/{{security}}', {outside: true, query: ['deviceOs?']}, () => {
    const page = '<!doctype html><title>Feedback</title><h1>Thank you</h1><p>Tell us why you are leaving.</p>'
    return new Response(page, {headers: {'Content-Type': 'text/html'}})
  }),

  // Links in the service's e-mails lead through a host of their own, which says where they really go.
  get('/mail/{{link}}', {outside: true}, ({slots, at}) => ({url: at(`/${slots.link}`)})),

  get('/api/v4/preferences', {}, ({me}) => content({params: {...me.preferences, language_code: me.language}})),

  put('/api/v4/preferences', {form: ['language_code?', ...preferenceNames.map(name => `${name}?`)]}, ({me, body}) => {
    // Goes through the names in the body instead of `preferenceNames`, so that a client can change
    // one setting without sending the rest.
    for (const name of body.names()) {
      // The language is text and lives on the member itself, while the preferences are flags. The
      // answers merge it back in as `language_code`.
      if (name === 'language_code') me.language = body.text(name)
      else me.preferences[name] = body.flag(name)
    }
    return {...done('settings_updated'), ...content({params: {...me.preferences, language_code: me.language}})}
  }),
]
