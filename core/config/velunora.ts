import {ClientConfiguration} from './clientConfiguration'

/** The app calls this to configure the core. */
export const Velunora = {
  load(...surroundings: Parameters<ClientConfiguration['load']>) {
    ClientConfiguration.getInstance().load(...surroundings)
  },
}
