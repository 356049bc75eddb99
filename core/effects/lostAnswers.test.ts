import type {Action} from 'redux'
import {getMyProfile, updateMyProfil} from '#/core/store/actions/myProfile'
import {DisplayMessageTypes} from '#/core/store/actions/notices'
import {submitChangePassword, submitResetPassword} from '#/core/store/actions/passwords'
import {deleteMyAccount, suspendMyAccount, updateProfileAsPerField} from '#/core/store/actions/settings'
import {checkSmsCodeVerify} from '#/core/store/actions/verification'
import {type Phone, signedIn} from '#/core/testing/phone'
import type {EndpointName, LiveMember} from '#/service'

type Someone = Phone & {member: LiveMember}

interface Write {
  name: string
  as: string
  press(phone: Someone): Action
  endpoint: EndpointName
  /** Where the app finds out what has become of it. */
  lookedUpAt: EndpointName
  /** What the service holds when it was done once. */
  held(phone: Someone): unknown
  /** What the screens show, and what they load first after a restart. */
  shown(phone: Someone): unknown
  loads(phone: Someone): Action[]
  once: {held: unknown; shown: unknown}
}

const OWN_PROFILE = 'GET /api/v4/profile/{{uuid}}'
const loadsProfile = ({member}: Someone) => [getMyProfile(member.id)]

/** The same at each press, made anew for each service. */
function remembered(make: (phone: Someone) => Action) {
  const made = new WeakMap<object, Action>()
  return function press(phone: Someone) {
    const action = made.get(phone.service) ?? make(phone)
    made.set(phone.service, action)
    return action
  }
}

const GATE = 'POST /api/gate/{{login}}.json'
const NUMBER = '+33612345678'
const ADDRESS = 'jasmin@velunora.test'
const PASSWORD = 'jasmin12'

const writes: Write[] = [
  {
    name: 'a boost',
    as: 'amina',
    press: ({member}) => updateMyProfil(member.id, {account: {mise_avant: 1}}),
    endpoint: 'PUT /api/v4/profile/{{uuid}}',
    lookedUpAt: OWN_PROFILE,
    held: ({member}) => member.boosts,
    shown: ({state}) => [state.monprofil.monprofil.boost, state.monprofil.monprofil.boostNumberRemain],
    loads: loadsProfile,
    once: {held: 1, shown: [1, 1]},
  },
  {
    name: 'a new number',
    as: 'amina',
    press: remembered(({service}) => {
      const request = service.world.sendCode(NUMBER)
      return checkSmsCodeVerify(service.codeFor(NUMBER)!, request, NUMBER, true, true)
    }),
    endpoint: 'POST /api/v4/verify/check',
    lookedUpAt: OWN_PROFILE,
    held: ({member}) => member.phone,
    shown: ({state}) => state.monprofil.monprofil.phoneNumber,
    loads: loadsProfile,
    once: {held: NUMBER, shown: NUMBER},
  },
  {
    name: 'a new address',
    as: 'amina',
    press: () => updateProfileAsPerField({email: ADDRESS, password: 'velunora'}),
    endpoint: 'POST /api/v4/account/email',
    lookedUpAt: OWN_PROFILE,
    held: ({member}) => member.email,
    shown: ({state}) => state.monprofil.monprofil.email,
    loads: loadsProfile,
    once: {held: ADDRESS, shown: ADDRESS},
  },
  {
    name: 'a new password',
    as: 'amina',
    press: () => submitChangePassword({passwd: 'velunora', new_data: PASSWORD}),
    endpoint: 'POST /api/v4/account/password',
    lookedUpAt: GATE,
    held: ({member}) => member.password,
    shown: ({state}) => state.signin.error,
    loads: () => [],
    once: {held: PASSWORD, shown: ''},
  },
  {
    name: 'a password that replaces a forgotten one',
    as: 'amina',
    press: remembered(({service}) => {
      const karim = service.member('karim')
      return submitResetPassword(service.world.offerReset(karim), PASSWORD, PASSWORD, karim.email)
    }),
    endpoint: 'POST /api/v4/reset-password',
    lookedUpAt: GATE,
    held: ({service}) => service.member('karim').password,
    shown: ({state}) => state.signin.error,
    loads: () => [],
    once: {held: PASSWORD, shown: ''},
  },
  {
    name: 'a suspension',
    as: 'amina',
    press: () => suspendMyAccount(),
    endpoint: 'POST /api/v4/account/suspend',
    lookedUpAt: OWN_PROFILE,
    held: ({member}) => member.closed,
    shown: ({state}) => state.suspendAccount.error,
    loads: () => [],
    once: {held: 'suspended', shown: ''},
  },
  {
    name: 'the end of an account',
    as: 'amina',
    press: () => deleteMyAccount(),
    endpoint: 'DELETE /api/v4/account/unregister',
    lookedUpAt: OWN_PROFILE,
    held: ({member}) => member.closed,
    shown: ({state}) => state.deletedAccount.error,
    loads: () => [],
    once: {held: 'deleted', shown: ''},
  },
]

const tellsFailure = ({type}: Action) => type === DisplayMessageTypes.SHOW_ERROR_MESSAGE

describe.each(writes)('$name', ({as, press, endpoint, lookedUpAt, held, shown, loads, once}) => {
  async function open() {
    const phone = await signedIn(as)
    for (const action of loads(phone)) await phone.answersTo(action)
    const sent = () => phone.service.requestsTo(endpoint).length
    return {phone, sent, pressed: async () => (await phone.answersTo(press(phone))).some(tellsFailure)}
  }

  test('whose answer is lost is done, shown as done, and still so after a restart', async () => {
    const {phone, sent, pressed} = await open()
    phone.service.failNext(endpoint, {drop: 'answer'})
    expect(await pressed()).toBe(false)
    expect({held: held(phone), shown: shown(phone)}).toEqual(once)
    expect(sent()).toBe(1)
    const reopened = Object.assign(await phone.restart(), {member: phone.member})
    for (const action of loads(reopened)) await reopened.answersTo(action)
    expect({held: held(reopened), shown: shown(reopened)}).toEqual(once)
  })

  test('that can’t be looked up is not sent again before it can', async () => {
    const {phone, sent, pressed} = await open()
    phone.service.failNext(endpoint, {drop: 'answer'})
    phone.service.failAlways(lookedUpAt, {status: 500})
    expect([await pressed(), await pressed()]).toEqual([true, true])
    phone.service.recover()
    expect(await pressed()).toBe(false)
    expect({held: held(phone), shown: shown(phone)}).toEqual(once)
    expect(sent()).toBe(1)
  })

  test('that never arrived is sent again', async () => {
    const {phone, pressed} = await open()
    phone.service.failNext(endpoint, {drop: 'request'})
    expect([await pressed(), await pressed()]).toEqual([true, false])
    expect({held: held(phone), shown: shown(phone)}).toEqual(once)
  })
})
