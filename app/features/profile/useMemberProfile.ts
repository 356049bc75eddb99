import {useQuery, useQueryClient} from '@tanstack/react-query'
import {isGone, refuserOf} from '#/core/api/outcome'
import {VelunoraClient} from '#/core/api/VelunoraClient'
import type {Utilisateur} from '#/core/model/member'

/** Not as a visit: the answer first has to say whether the signed-in member has blocked this one. */
async function loadProfile(uuid: number) {
  const profile = await VelunoraClient.getInstance().getProfil({uuid, preload: true})
  if (!profile?.uuid) throw new Error('The reply holds no profile')
  return profile
}

/**
 * Loads a member's profile and photos. They aren't cached after the screen has closed, because the member may have
 * closed the account or hidden them since.
 */
export function useMemberProfile(uuid: number) {
  const cache = useQueryClient()
  const whileShown = {
    enabled: Boolean(uuid),
    gcTime: 0,
    refetchOnReconnect: false,
    retry: (count: number, failure: Error) => count === 0 && !isGone(failure),
  }
  const profile = useQuery({
    ...whileShown,
    queryKey: ['profile', uuid],
    queryFn: () => loadProfile(uuid),
  })
  const photos = useQuery({
    ...whileShown,
    queryKey: ['profilePhoto', uuid],
    queryFn: () => VelunoraClient.getInstance().getProfilMedias(uuid),
  })
  // Any other failure says nothing about the member.
  const isUnknown = Boolean(refuserOf(profile.error))

  return {
    profile: profile.data,
    photos: photos.data,
    isFetching: profile.isFetching,
    hasLoaded: profile.data !== undefined,
    isGone: profile.isError && isUnknown,
    /** The service says that the account is closed for everyone, not only for this viewer. */
    isClosed: isGone(profile.error),
    hasFailed: profile.isLoadingError && !isUnknown,
    /** In this case the old profile stays. */
    hasReloadFailed: profile.isRefetchError && !isUnknown && !profile.isFetching,
    reloadProfile: () => void profile.refetch(),
    reloadAll() {
      profile.refetch()
      photos.refetch()
    },
    replace: (changed: Utilisateur) => cache.setQueryData(['profile', uuid], changed),
  }
}
