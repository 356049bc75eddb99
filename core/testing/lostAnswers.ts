import type {Action} from 'redux'
import {getMyProfile} from '#/core/store/actions/myProfile'
import {displayError} from '#/core/store/actions/notices'
import {type Phone, signedIn} from '#/core/testing/phone'
import type {EndpointName, LiveMember} from '#/service'
import type {Fault} from '#/service/http/faults'

export type Someone = Phone & {member: LiveMember}

interface Write {
  name: string
  /** Does no harm if it is carried out twice. The others must not be. */
  isRepeatable?: true
  as: string
  prepare?(phone: Someone): unknown
  /** What the screen loads, also after a restart. */
  loads(phone: Someone): Action[]
  press(phone: Someone): Action
  endpoint: EndpointName
  /** The request by which the app finds out whether the write was carried out. */
  lookedUpAt: EndpointName
  /** What the service holds, and what the screen shows, after it was carried out once. */
  held(phone: Someone): unknown
  shown(phone: Someone): unknown
  once: {held: unknown; shown: unknown}
}

export const OWN_PROFILE = 'GET /api/v4/profile/{{uuid}}'
export const CHANGE = 'PUT /api/v4/profile/{{uuid}}'
export const [KARIM, THREAD] = [3001, 500_001]

export const idOf = ({service}: Phone, handle: string) => service.member(handle).id
export const loadsProfile = ({member}: Someone) => [getMyProfile(member.id)]
export const ownProfile = ({state}: Phone) => state.monprofil.monprofil

/** A server on the way gives up on a request that the service then carries out. */
export const TIMED_OUT: Fault = {drop: 'answer', status: 504, message: 'Endpoint request timed out'}

export const tellsFailure = ({type}: Action) => type === displayError('').type

export function testLostAnswers(writes: Write[]) {
  describe.each(writes)(
    '$name',
    ({isRepeatable, as, prepare, press, endpoint, lookedUpAt, held, shown, loads, once}) => {
      async function open() {
        const phone = await signedIn(as)
        await prepare?.(phone)
        for (const action of loads(phone)) await phone.answersTo(action)
        const asked = press(phone)
        return {
          phone,
          sent: () => phone.service.requestsTo(endpoint).length,
          /** Whether the member sees an error. */
          pressed: async () => (await phone.answersTo(asked)).some(tellsFailure),
          outcome: () => ({held: held(phone), shown: shown(phone)}),
        }
      }

      test('is done once if its answer is lost, and shown as done, before and after a restart', async () => {
        const {phone, sent, pressed, outcome} = await open()
        phone.service.failNext(endpoint, {drop: 'answer'})
        expect(await pressed()).toBe(false)
        expect(outcome()).toEqual(once)
        expect(sent()).toBe(1)

        const reopened = Object.assign(await phone.restart(), {member: phone.member})
        for (const action of loads(reopened)) await reopened.answersTo(action)
        expect({held: held(reopened), shown: shown(reopened)}).toEqual(once)
      })

      const whileUnknown = isRepeatable
        ? 'is sent at every press while the app can’t find out whether it was carried out'
        : 'is not sent again before the app knows whether it was carried out'
      test(whileUnknown, async () => {
        const {phone, sent, pressed, outcome} = await open()
        phone.service.failNext(endpoint, isRepeatable ? {drop: 'request'} : TIMED_OUT)
        phone.service.failAlways(lookedUpAt, {status: 403})
        expect([await pressed(), await pressed()]).toEqual([true, !isRepeatable])
        phone.service.recover()
        if (isRepeatable) for (const action of loads(phone)) await phone.answersTo(action)
        else expect(await pressed()).toBe(false)
        expect(outcome()).toEqual(once)
        expect(sent()).toBe(isRepeatable ? 2 : 1)
      })

      test('is sent again if it never arrived', async () => {
        const {phone, pressed, outcome} = await open()
        phone.service.failNext(endpoint, {drop: 'request'})
        expect([await pressed(), await pressed()]).toEqual([true, false])
        expect(outcome()).toEqual(once)
      })
    },
  )
}

/** Presses once while the answer is lost and nothing can be looked up. */
export async function pressInVain(phone: Phone, asked: Action, endpoint: EndpointName, lookedUpAt: EndpointName) {
  phone.service.failNext(endpoint, {drop: 'answer'})
  phone.service.failAlways(lookedUpAt, {status: 500})
  expect((await phone.answersTo(asked)).some(tellsFailure)).toBe(true)
  phone.service.recover()
}
