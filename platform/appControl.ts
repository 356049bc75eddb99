import {ownRestart} from './ownRestart'
import {simulate} from './simulation'
import {keptValue, PAGE_LANGUAGE} from './storage/pageStorage'

export interface AppControl {
  /** The number on the app's icon. */
  setBadge(count: number): Promise<void>
  getBadge(): Promise<number>
  hideSplash(): void
  /** Tells screen readers in which language to read the page. Phones have no such setting. */
  declareLanguage(code: string): void
  /** Reloads the whole app. It doesn't follow again the link or push that had opened it. */
  restart(): void
  /** Reloads the whole app, as if it had just been opened. */
  startAnew(): void
  /** A duration, or a pattern of alternating pauses and vibrations that begins with a pause. In milliseconds. */
  vibrate(pattern: number | number[], repeat?: boolean): void
  cancelVibration(): void
}

const badge = keptValue('localStorage', 'badge', 0)
const language = keptValue('localStorage', PAGE_LANGUAGE, '')
let vibration: ReturnType<typeof setInterval> | undefined

export const appControl: AppControl = {
  async setBadge(count) {
    badge.set(count)
  },
  getBadge: async () => badge.get(),
  hideSplash() {},
  declareLanguage(code) {
    globalThis.document?.documentElement.setAttribute('lang', code)
    if (language.get() !== code) language.set(code)
  },
  restart() {
    ownRestart.note().then(appControl.startAnew)
  },
  startAnew() {
    globalThis.location?.reload()
  },
  vibrate(pattern, repeat) {
    appControl.cancelVibration()
    // A browser's pattern begins with a vibration, not with a pause.
    const steps = typeof pattern === 'number' ? [pattern] : [0, ...pattern]
    const shake = () => globalThis.navigator?.vibrate?.(steps)
    shake()
    if (repeat)
      vibration = setInterval(
        shake,
        steps.reduce((sum, step) => sum + step, 0),
      )
  },
  cancelVibration() {
    clearInterval(vibration)
    globalThis.navigator?.vibrate?.(0)
  },
}

export const controls = simulate('appControl', {badge: badge.get})
