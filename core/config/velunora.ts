import {ClientConfiguration} from './clientConfiguration'

/** The entry point by which the app configures the core. */
export const Velunora = {
  load(...surroundings: Parameters<ClientConfiguration['load']>) {
    ClientConfiguration.getInstance().load(...surroundings)
  },
}
