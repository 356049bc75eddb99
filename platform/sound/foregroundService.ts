import {appState} from '../appState'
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
  /** Does nothing while the service runs, nor while the app is off the screen: Android would refuse the microphone. */
  start(notice: ServiceNotice): Promise<void>
  /** Does nothing unless a service runs. */
  stopAll(): Promise<void>
  onDestroyApp(hear: () => void): Unsubscribe
}

const ends = listeners()
const failing = deviceState('foregroundService.failing', false)
let onError = () => {}
let running: ServiceNotice | null = null

export const foregroundService: ForegroundService = {
  register(options) {
    onError = options.onError
  },
  async start(notice) {
    if (appState.current() !== 'active') return
    if (failing.get()) onError()
    else running ??= notice
  },
  async stopAll() {
    running = null
  },
  onDestroyApp: ends.add,
}

export const controls = simulate('foregroundService', {
  running: () => running,
  destroysApp: ends.tell,
  fails: failing.set,
})
