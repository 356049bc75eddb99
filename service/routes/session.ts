/*
 * Signs members in and out, renews sessions and registers newcomers. Password and deep link both
 * end in `signIn`, which reopens a closed account; a renewal goes straight to `credentials`. For
 * Google, Apple and Facebook, the authentication route turns a token into an address and an
 * authid, and returns either the id and puk that the deep link route takes or the data for a
 * registration. An authid is a hash, so the other routes find its provider by hashing the address
 * again for each one, and `world.identities` holds the ties that members added while signed in.
 */
import {createHash} from 'node:crypto'
import {entityOf} from '../wire/member'
import {utc} from '../wire/view'
import type {LiveMember, Session} from '../world/state'
import {DAY} from '../world/time'
import {type Call, content, done, get, misuse, post, Refusal} from './kit'

/** What opens or renews a session; the client keeps it and signs every later request with it. */
const credentials = (member: LiveMember, {token}: Session, language: string, more: Record<string, unknown> = {}) =>
  content({
    USER: {
      uuid: member.id,
      login: member.login,
      email: member.email,
      entity: entityOf(member),
      roles: member.membership === 'premium' ? ['member', 'premium'] : ['member'],
      phone_number: member.phone,
      last_login: utc(member.lastSeen),
      push_online_message: member.preferences.push_online_message ? '1' : '0',
    },
    I18N: {activeLanguage: language || member.language},
    puk: member.puk,
    token,
    validityDatetime: utc(Date.now() + 90 * DAY),
    ...(member.demand === 'update' && {showUpdateApp: true}),
    ...(member.demand === 'rating' && !member.appRating && {showRating: true}),
    ...more,
  })

function signIn({world}: Call, member: LiveMember, language: string) {
  // Read before it is cleared, because the answer tells the client why the account had been
  // closed.
  const comeback = member.closed
  member.closed = ''
  // An empty language keeps the member's own, which `credentials` then reports as the active one.
  if (language) member.language = language
  return credentials(member, world.signIn(member), language, comeback ? {comeback_from: comeback} : {})
}

/** The e-mail address behind an identity token: a JWT's own, the token itself, or one made up from it. */
function emailIn(token: string) {
  if (token.includes('@')) return token
  try {
    // The middle part of a JWT holds its claims. A token without dots leaves an empty string,
    // `JSON.parse` throws, and the address made from the hash below is used; so it is when the
    // claims have no email.
    const {email} = JSON.parse(Buffer.from(token.split('.')[1] ?? '', 'base64url').toString())
    if (email) return String(email)
  } catch {}
  // The same token gives the same address each time, so whoever registered with it is found again
  // at the next sign-in.
  return `${createHash('sha1').update(token).digest('hex').slice(0, 10)}@example.org`
}

/**
 * The provider is hashed along with the address, so one address has a different authid at Google
 * than at Apple. Changing this format would orphan the authids that clients and `world.identities`
 * hold.
 */
const identity = (kind: string, email: string) => createHash('sha1').update(`${kind} ${email}`).digest('hex')

export const session = [
  get('/api/v4/check-maintenance', {open: 'either'}, () => content({MAINTENANCE: false})),

  get('/api/v4/checkvpn', {open: 'either'}, () => content({})),

  post(
    '/api/gate/{{login}}.json',
    {open: true, form: ['login', 'password', 'validitySeconds', 'appversion?', 'deviceOS?', 'language']},
    call => {
      const {world, slots, body} = call
      if (slots.login !== body.text('login'))
        throw new Refusal('wrong_login', 400, 'the login in the path is another one')
      const member = world.memberByLogin(slots.login)
      // A member without a password can't enter this way, whatever is sent. Of the closed accounts
      // just the deleted ones are kept out; others go on to `signIn`, which reopens them.
      const isKnown = member?.password && member.closed !== 'deleted'
      // An unknown login, a deleted account and a wrong password all get the same answer.
      if (!isKnown || member.password !== body.text('password')) {
        throw new Refusal('access_denied', 401)
      }
      return signIn(call, member, body.text('language'))
    },
  ),

  get('/api/gate/{{login}}.json', {query: ['deviceOS?', 'language?']}, ({world, me, token, slots, query}) => {
    // The path may hold the login, the name or the address, as long as it's that of the member
    // whose session this is.
    if (![me.login, me.name, me.email].includes(slots.login)) {
      throw new Refusal('invalid_token', 401, `the session is not that of "${slots.login}"`)
    }
    return credentials(me, world.renew(token), query.text('language'))
  }),

  get(
    '/api/deeplink/{{userid}}/{{puk}}.json',
    {open: true, query: ['authid?', 't?', 'deviceOS?', 'language?']},
    call => {
      const {world, slots, query} = call
      const member = world.members.find(({id}) => id === Number(slots.userid))
      // An unknown id leaves `member` undefined, whose puk can't equal the text in the path, so
      // the lines below can count on a member.
      if (member?.puk !== slots.puk) throw new Refusal('invalid_token', 401, 'wrong member or puk in the link')
      const authid = query.text('authid')
      const tied = world.identities.get(authid)
      // The tie is tried first, since a member may have tied an account with another address,
      // whose hash doesn't match `member.email`. Without a tie to this member, each provider is
      // hashed with that address until one gives the authid.
      const kind =
        tied?.member === member
          ? tied.kind
          : ['google', 'apple', 'facebook'].find(kind => identity(kind, member.email) === authid)
      // A link without an authid is accepted on its puk alone, and `connectBy` then becomes empty.
      if (authid && !kind) throw new Refusal('invalid_token', 401, 'the authid belongs to somebody else')
      member.connectBy = kind ?? ''
      return signIn(call, member, query.text('language'))
    },
  ),

  get('/api/v4/gate/logout', {}, ({world, token}) => {
    world.signOut(token)
    return {success: true}
  }),

  post(
    '/api/v4/authentication/{{type}}',
    {open: 'either', form: ['token', 'register?', 'android?', 'ios?', 'isIos?', 'details?']},
    ({world, me, slots, body}) => {
      if (!['google', 'apple', 'facebook'].includes(slots.type)) {
        throw misuse(`no identity provider "${slots.type}"`, 404)
      }
      const email = emailIn(body.text('token'))
      const authid = identity(slots.type, email)
      // With a session, the route ties the provider's account to the member and stops, without
      // looking for a member by address. Only a pending demand to verify the e-mail is lifted; any
      // other value of `mustVerify` stays.
      if (me) {
        world.identities.set(authid, {member: me, kind: slots.type})
        me.emailConfirmed = true
        if (me.mustVerify === 'email') me.mustVerify = ''
        return done('account_verified_success')
      }
      const member = world.memberByLogin(email) ?? world.identities.get(authid)?.member
      // Nobody is registered here. The client gets the address and authid, which the sign-up form
      // takes as `email` and `auth_id`.
      if (!member) return {success: true, new_user: {email, authid}}
      const user = {id: member.id, puk: member.puk}
      // A closed account gives its own reason. One that is open but was asked to register gives
      // "existed".
      if (body.flag('register') || member.closed)
        return {reactivate_user: {...user, reason: member.closed || 'existed'}}
      return {user, authid}
    },
  ),

  post(
    '/api/pool/.json',
    {
      open: true,
      query: ['new_key_signup'],
      form: [
        ...['firstname', 'email', 'birthday', 'gender', 'affiliate', 'mailing', 'language'],
        ...['password?', 'auth_id?', 'checkonly?', 'phone_number?', 'origin?', 'checklogin?', 'geoname_id?'],
        ...['deviceOS?', 'adwords?'],
      ],
    },
    ({world, body}) => {
      const email = body.text('email')
      const known = world.memberByLogin(email)
      // Comes before the field checks and answers with a normal result, so a known address is
      // reported even when other fields are wrong.
      if (known) return content({duplicate_user: {id: known.id, email}})
      if (!email.includes('@')) throw new Refusal('error_email_is_not_valid')
      if (!body.text('firstname').trim()) throw new Refusal('error_firstname_can_not_be_empty')
      if (!/^\d{4}-\d\d-\d\d$/.test(body.text('birthday'))) throw new Refusal('invalid_date')
      // A trial run ends here: every check has passed, and nothing has been registered yet.
      if (body.flag('checkonly')) return content({success: true})
      // Finds which provider the `auth_id` came from by hashing this address for each. If none
      // fits, `signupBy` is left empty.
      const kind = ['google', 'apple', 'facebook'].find(kind => identity(kind, email) === body.text('auth_id'))
      const member = world.register({
        name: body.text('firstname').trim(),
        email,
        password: body.text('password'),
        phone: body.text('phone_number'),
        birthday: body.text('birthday'),
        sex: body.number('gender') === 2 ? 'woman' : 'man',
        origin: body.numbers('origin'),
        place: body.number('geoname_id') ?? 0,
        language: body.text('language'),
        signupBy: kind ?? '',
      })
      return content({AUTH: {uuid: member.id, puk: member.puk, token: world.signIn(member).token}})
    },
  ),
]
