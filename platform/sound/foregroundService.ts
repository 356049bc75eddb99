import {listeners, type Unsubscribe} from '../listeners'
import {deviceState, simulate} from '../simulation'

/** The notice that the member sees while the service runs, under the brand's icon. */
export interface ServiceNotice {
  id: number
  title: string
  message: string
  importance: 'high' | 'default' | 'low'
  serviceType: 'microphone'
}

/** Android ends an app in the background unless it runs such a service: a call needs one. iOS has none. */
export interface ForegroundService {
  register(options: {alert: boolean; onError(): void}): void
  /** Does nothing while the service runs. */
  start(notice: ServiceNotice): Promise<void>
  stopAll(): Promise<void>
  onPauseApp(hear: () => void): Unsubscribe
  onDestroyApp(hear: () => void): Unsubscribe
}

const pauses = listeners()
const ends = listeners()
const failing = deviceState('foregroundService.failing', false)
let onError = () => {}
let running: ServiceNotice | null = null

export const foregroundService: ForegroundService = {
  register(options) {
    onError = options.onError
  },
  async start(notice) {
    if (failing.get()) onError()
    else running ??= notice
  },
  async stopAll() {
    running = null
  },
  onPauseApp: pauses.add,
  onDestroyApp: ends.add,
}

export const controls = simulate('foregroundService', {
  running: () => running,
  pausesApp: pauses.tell,
  destroysApp: ends.tell,
  fails: failing.set,
})
