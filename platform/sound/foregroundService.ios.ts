import type {ForegroundService} from './foregroundService'

/** An iPhone keeps an app alive for as long as its call has sound. */
export const foregroundService: ForegroundService = {
  register() {},
  async start() {},
  async stopAll() {},
  onDestroyApp: () => () => {},
}
