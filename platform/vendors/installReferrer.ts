import {deviceState, simulate} from '../simulation'

/** Android: what the store knows about the source of the installation. Empty or "unknown" when it knows nothing. */
export interface InstallReferrer {
  get(): Promise<string>
}

const referrer = deviceState('installReferrer', '')

export const installReferrer: InstallReferrer = {get: async () => referrer.get()}

export const controls = simulate('installReferrer', {is: referrer.set})
