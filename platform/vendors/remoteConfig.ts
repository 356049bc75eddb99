import {deviceState, simulate} from '../simulation'

/** Texts that the makers change from afar, for experiments. Never fails: without an answer the defaults hold. */
export interface RemoteConfig {
  setDefaults(defaults: Record<string, string>): Promise<void>
  setMinimumFetchInterval(milliseconds: number): Promise<void>
  /** Whether there was anything new. */
  fetchAndActivate(): Promise<boolean>
  /** Empty for an unknown key. */
  getString(key: string): string
  /** In the order in which the service lists them. */
  getAll(): [key: string, text: string][]
}

const remote = deviceState<Record<string, string>>('remoteConfig', {})
let defaults: Record<string, string> = {}
let active: Record<string, string> = {}

export const remoteConfig: RemoteConfig = {
  async setDefaults(next) {
    defaults = next
  },
  // The simulated service can be asked at any time.
  async setMinimumFetchInterval() {},
  async fetchAndActivate() {
    const isNew = JSON.stringify(remote.get()) !== JSON.stringify(active)
    active = remote.get()
    return isNew
  },
  getString: key => active[key] ?? defaults[key] ?? '',
  getAll: () => Object.entries({...defaults, ...active}),
}

export const controls = simulate('remoteConfig', {
  /** Takes effect when the app fetches next, as at its start. */
  offers: remote.set,
})
