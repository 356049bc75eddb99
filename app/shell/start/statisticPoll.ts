/*
 * A timer reads the stored sign-in every half minute and dispatches what is due. `start` may be
 * called again while it runs, for example on a return to the app: the time and member of the last
 * request outlive a stop, so quick restarts don't repeat requests.
 */
import type {Dispatch} from 'redux'
import {deviceType} from '#/app/config/appConstants'
import {deviceStorage} from '#/core/config/deviceStorage'
import {elapsed} from '#/core/config/elapsed'
import {getStatistic} from '#/core/store/actions/notifications'
import {renewToken} from '#/core/store/actions/session'

const INTERVAL_MS = 30_000
const PAUSE = 30
const SESSION_AGE = 1800

const seconds = (milliseconds: number) => Math.round(milliseconds / 1000)

/** Requests the counters and renews the session regularly while a member is signed in. */
export function statisticPoll(dispatch: Dispatch) {
  let lastCalled = 0
  let lastMember: string | null | undefined
  let timer: ReturnType<typeof setInterval> | undefined

  function stop() {
    clearInterval(timer)
    timer = undefined
  }

  async function tick() {
    const [token, uuid, renewed] = await deviceStorage.multiGet(['token', 'uuid', 'LAST_RENEW_TOKEN'])
    if (!token || !uuid) return stop()
    const now = seconds(Date.now())
    // With ticks 30 seconds apart, one that comes exactly 30 after the last request still returns
    // here, so requests go out about once a minute. Another member is served at once.
    if (uuid === lastMember && elapsed(lastCalled, now) <= PAUSE) return
    dispatch(getStatistic(true, deviceType))
    lastCalled = now
    lastMember = uuid
    if (elapsed(seconds(Number(renewed)), seconds(Date.now())) > SESSION_AGE) dispatch(renewToken())
  }

  // The next tick tries again.
  const ask = () => tick().catch(() => {})

  return {
    /** Requests at once, then every half minute. */
    start() {
      stop()
      timer = setInterval(ask, INTERVAL_MS)
      ask()
    },
    stop,
  }
}
