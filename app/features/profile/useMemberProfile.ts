import {useQuery, useQueryClient} from '@tanstack/react-query'
import {type Failure, isGone} from '#/core/api/outcome'
import {VelunoraClient} from '#/core/api/VelunoraClient'
import type {Utilisateur} from '#/core/model/member'

/** The service has looked, and has no such member to show. Any other failure says nothing about the member. */
const GONE = [400, 403, 404, 409, 410]

async function loadProfile(uuid: number) {
  const profile = await VelunoraClient.getInstance().getProfil({uuid})
  if (!profile?.uuid) throw new Error('The reply holds no profile')
  return profile
}

/** Loads a member's profile and photos. Neither outlives its screen: the member may since have left, or hidden them. */
export function useMemberProfile(uuid: number) {
  const cache = useQueryClient()
  const whileShown = {enabled: Boolean(uuid), gcTime: 0, refetchOnReconnect: false}
  const profile = useQuery({
    ...whileShown,
    queryKey: ['profile', uuid],
    queryFn: () => loadProfile(uuid),
  })
  const photos = useQuery({
    ...whileShown,
    queryKey: ['profilePhoto', uuid],
    queryFn: async () => (await VelunoraClient.getInstance().getProfilMedias(uuid)) ?? [],
  })
  const isUnknown = GONE.includes((profile.error as Failure | null)?.response?.status ?? 0)

  return {
    profile: profile.data,
    photos: photos.data,
    isFetching: profile.isFetching,
    hasLoaded: profile.data !== undefined,
    isGone: profile.isLoadingError && isUnknown,
    /** For everybody, as far as the service tells. */
    isClosed: isGone(profile.error),
    hasFailed: profile.isLoadingError && !isUnknown,
    /** The profile stays as it was. */
    hasReloadFailed: profile.isRefetchError && !isUnknown && !profile.isFetching,
    reloadProfile: () => void profile.refetch(),
    reloadAll() {
      profile.refetch()
      photos.refetch()
    },
    replace: (changed: Utilisateur) => cache.setQueryData(['profile', uuid], changed),
  }
}
