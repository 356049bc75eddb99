import {call, delay, race} from 'typed-redux-saga'
import {isFailure} from '#/core/api/outcome'
import {VelunoraClient} from '#/core/api/VelunoraClient'
import {elapsed} from '#/core/config/elapsed'
import {EStatusCall} from '#/core/model/call'
import {onePerFacade} from '../line/onePerFacade'
import type {Said} from './chatContent'
import {type Item, inbox} from './inbox'
import {threadWith} from './partners'

/** In milliseconds: after this, a call is too late to ring. */
const LIMIT = 5000

/** When the service last said that a member may not call. Their app may keep trying. */
const refusals = onePerFacade(() => new Map<number, number>())

/** Whether the call may ring. Has no entry until that is known. */
const verdicts = new WeakMap<Item, boolean>()

export const begins = (said: Said) => said.type === 'call' && said.call?.action === 'new'

export const mayRing = (item: Item) => verdicts.get(item)

/** Undefined if the service doesn't answer. */
async function areCallsAgreed(member: number) {
  const reply = await VelunoraClient.getInstance().getCanSendMessage(member)
  const access = isFailure(reply) ? undefined : reply.audio_call
  const agreed: unknown[] = [EStatusCall.accepted, EStatusCall.reactivated]
  return access && agreed.includes(access.status) && !access.blocked_partner
}

/** Asks the service whether that member may call. If it doesn't answer, only a partner in the member's list may. */
export function* askAboutCall(item: Item, member: number) {
  const box = inbox()
  box.setAside(member)
  try {
    // It took too long to find out who is calling, and the caller has given up.
    const isOver = Date.now() - item.place > LIMIT
    const isRefused = elapsed(refusals().get(member) ?? 0) < LIMIT
    if (isOver || isRefused) {
      verdicts.set(item, false)
      return
    }
    const ask = () => areCallsAgreed(member).catch(() => undefined)
    const {isAgreed} = yield* race({isAgreed: call(ask), late: delay(LIMIT)})
    if (isAgreed === false) refusals().set(member, Date.now())
    verdicts.set(item, isAgreed ?? Boolean(yield* threadWith(member)))
  } finally {
    box.bringBack(member)
  }
}
