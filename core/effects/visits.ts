import {VelunoraClient} from '#/core/api/VelunoraClient'
import {updateVisit} from '#/core/config/visitLimiter'
import type {Utilisateur} from '#/core/model/member'
import {hasShutOut} from '#/core/store/reducers/blocking'
import type {RootState} from '#/core/store/rootReducer'

/**
 * Call it when the member has seen a profile that was loaded with `preload`. It counts towards the day's limit, and the
 * member whose profile it is learns of the visit, unless the visitor has shut them out.
 *
 * Opening a link is no visit: anyone could send a link to their own profile, and learn who has opened it.
 */
export async function reportVisit(profile: Utilisateur, state: RootState, source?: string) {
  const uuid = Number(profile.uuid)
  updateVisit(uuid)
  if (profile.isBlocked || hasShutOut(state, uuid)) return
  // The profile is shown even if this fails.
  await VelunoraClient.getInstance()
    .updateVisit(uuid, source)
    .catch(() => {})
}
