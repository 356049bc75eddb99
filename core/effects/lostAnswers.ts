import {call, delay, race} from 'typed-redux-saga'
import {isFailure, isVerdict, type Refusal} from '#/core/api/outcome'
import {onMemberLeft} from '#/core/store/memberLeft'
import type {RootState} from '#/core/store/rootReducer'
import type {Client} from './request'

/**
 * In milliseconds. The member has already waited for the answer, so the look-up may only take this long. Without a
 * result, the next attempt looks again.
 */
export const lookUp = {patience: 10_000}

/** The largest difference to expect between the clocks of the phone and the service. */
const CLOCK_DIFFERENCE_MS = 2 * 60 * 60 * 1000

/** Whether something that the service holds from that time can be the result of the request. */
export const isSince = (time: number, {at}: Pick<Sent, 'at'>) => time > at - CLOCK_DIFFERENCE_MS

export interface Sent<Asked = unknown> {
  client: Client
  action: Asked
  at: number
  /** When the answer was given up. */
  lostAt?: number
  before: RootState
}

const LONG_WAIT_MS = 5000

/**
 * Whether the service may still be carrying out the request. After a long wait for the answer it has as much time again.
 * Until then, a look-up that finds nothing proves nothing.
 */
export function mayStillHappen({at, lostAt = at}: Sent) {
  const waited = lostAt - at
  return waited > LONG_WAIT_MS && Date.now() < lostAt + waited
}

export type Unclear = Refusal | Error | string | null | undefined

/** For requests whose outcome must be known even if the answer is lost. */
export interface Confirmable<Asked, Accepted> {
  /**
   * Called when the answer doesn't say what happened. Reads the current state from the service, and returns the reply
   * that was lost, or `false` if nothing was done. A failure or an error means that this can't be found out yet. What
   * existed before the request doesn't prove its success: `sent` holds the time of the request and the store's state at
   * that time.
   */
  confirm?(client: Client, action: Asked, sent: Sent<Asked>): Promise<NoInfer<Accepted> | Unclear | false>
  /**
   * Only for a request that must not be carried out twice: what two attempts at the same thing have in common, for
   * example the invited member. The next attempt then calls `confirm` for the earlier one first, and sends nothing until
   * it knows. Without a subject every attempt is sent.
   */
  subject?(action: Asked): unknown
  /**
   * What the new attempt asks for beyond the earlier one, which is now known to be done. A refusal if that can't be done
   * any more. Default: nothing.
   */
  rest?(action: NoInfer<Asked>, done: NoInfer<Asked>): NoInfer<Asked> | Refusal | undefined
}

/**
 * If a look-up is refused, for example since the account is closed, the service will refuse the request itself too.
 * Without a word the refusal may come from a server on the way.
 */
const nothingToRead = (failure: unknown) => (isVerdict(failure) ? false : undefined)

/** Sends requests, and looks up what has become of those whose answer doesn't say. */
export function confirmed<Asked, Accepted>(
  {confirm, subject = () => undefined, rest = () => undefined}: Confirmable<Asked, Accepted>,
  accepts: (reply: Accepted) => unknown,
) {
  /** The last attempt at each subject. It stays here until its success or refusal is certain. */
  const uncertain = new Map<unknown, Sent<Asked>>()
  onMemberLeft(() => uncertain.clear())
  /** The end of the newest attempt at each subject. */
  const ends = new Map<unknown, Promise<void>>()

  /** The reply that was lost, `false` if nothing was done, or undefined if this can't be found out. */
  async function find(sent: Sent<Asked>): Promise<unknown> {
    try {
      const found = await confirm!(sent.client, sent.action, sent)
      return isFailure(found) ? nothingToRead(found) : found
    } catch (failure) {
      return nothingToRead(failure)
    }
  }

  /** Looks up the reply to the newest request. The next attempt looks again, unless it was found. */
  function* lostReply(key: unknown, sent: Sent<Asked>) {
    sent.lostAt = Date.now()
    const {found} = yield* race({found: call(find, sent), late: delay(lookUp.patience)})
    if (found) uncertain.delete(key)
    return found || undefined
  }

  function* attempt(key: unknown, asked: Sent<Asked>, ask: (action: Asked) => Generator<unknown, unknown>) {
    const earlier = uncertain.get(key)
    let sent = asked
    if (earlier?.client === asked.client) {
      const found = yield* call(find, earlier)
      // Without a reply the attempt counts as failed. It must not be sent: the earlier one may have been carried out.
      if (found === undefined) return undefined
      if (found) {
        const left = rest(asked.action, earlier.action)
        if (!left) uncertain.delete(key)
        if (isFailure(left)) return left ?? found
        sent = {...asked, action: left}
      }
    }

    // Stored before sending, since the worker may be cancelled before the answer comes.
    if (key !== undefined) uncertain.set(key, sent)
    try {
      const reply = yield* ask(sent.action)
      const isCertain = isVerdict(reply) || (!isFailure(reply) && accepts(reply as Accepted))
      if (!isCertain) return (yield* lostReply(key, sent)) ?? reply
      uncertain.delete(key)
      return reply
    } catch (failure) {
      if (isVerdict(failure)) uncertain.delete(key)
      else {
        const found = yield* lostReply(key, sent)
        if (found) return found
      }
      throw failure
    }
  }

  return function* send(asked: Sent<Asked>, ask: (action: Asked) => Generator<unknown, unknown>) {
    const key = subject(asked.action)
    if (key === undefined) return yield* attempt(key, asked, ask)
    // The service can't know yet what becomes of an attempt that still runs.
    const earlier = ends.get(key)
    let end = () => {}
    const own = new Promise<void>(resolve => (end = resolve))
    ends.set(key, own)
    try {
      yield* call(() => earlier)
      return yield* attempt(key, asked, ask)
    } finally {
      end()
      // A subject may hold a password, which must not stay in memory.
      if (ends.get(key) === own) ends.delete(key)
    }
  }
}
