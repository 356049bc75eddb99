import {useQuery, useQueryClient} from '@tanstack/react-query'
import {VelunoraClient} from '#/core/api/VelunoraClient'
import type {Utilisateur} from '#/core/model/member'

/** Loads a member's profile and photos. Neither outlives its screen: the member may since have left, or hidden them. */
export function useMemberProfile(uuid: number) {
  const cache = useQueryClient()
  const whileShown = {enabled: Boolean(uuid), gcTime: 0, refetchOnReconnect: false}
  const profile = useQuery({
    ...whileShown,
    queryKey: ['profile', uuid],
    queryFn: () => VelunoraClient.getInstance().getProfil({uuid}),
  })
  const photos = useQuery({
    ...whileShown,
    queryKey: ['profilePhoto', uuid],
    queryFn: async () => (await VelunoraClient.getInstance().getProfilMedias(uuid)) ?? [],
  })

  return {
    profile: profile.data,
    photos: photos.data,
    isFetching: profile.isFetching,
    hasLoaded: profile.data !== undefined,
    /** A reload that fails leaves the profile as it was. */
    isGone: profile.isLoadingError,
    reloadProfile: () => void profile.refetch(),
    reloadAll() {
      profile.refetch()
      photos.refetch()
    },
    replace: (changed: Utilisateur) => cache.setQueryData(['profile', uuid], changed),
  }
}
