import {ClientConfiguration} from './clientConfiguration'

/** The core, as whoever starts it sees it. */
export const Velunora = {
  load(...surroundings: Parameters<ClientConfiguration['load']>) {
    ClientConfiguration.getInstance().load(...surroundings)
  },
}
