import {useEffectEvent, useLayoutEffect, useState} from 'react'
import {useAppStore, useSliceChange} from '#/app/config/appHooks'
import type {Guest} from '#/app/ui/kit/uiKit'
import {VelunoraClient} from '#/core/api/VelunoraClient'
import {updateVisit} from '#/core/config/visitLimiter'
import {type Picture, Utilisateur} from '#/core/model/member'
import {addVisitedUser} from '#/core/store/actions/discovery'
import {getPictures, getPicturesSuccess} from '#/core/store/actions/myProfile'
import {displayTryAgain} from '#/core/store/actions/notices'
import {clearPreloadProfile, getProfil, getProfilSuccess} from '#/core/store/actions/profiles'
import type {RootState} from '#/core/store/rootReducer'
import {listIn} from '../memberLists'
import {currentList} from './useWalk'

/** In seconds. */
const PRELOAD_LASTS = 900
const NO_PHOTOS: Picture[] = []

function preloadedFor(uuid: number, {preloadProfile: {data}}: RootState) {
  const isFresh = Number(data?.lastFetchedTime) > Math.floor(Date.now() / 1000) - PRELOAD_LASTS
  if (data?.uuid !== uuid || !isFresh) return undefined
  const {photos, ...fields} = data
  return {profile: new Utilisateur(fields), photos: Array.isArray(photos) ? photos : undefined}
}

interface Shown {
  uuid: number
  guest?: Guest
  isBack?: boolean
  /** The profile is there, or it is known that it won't come. */
  onSettled: () => void
  /** It won't come, and no list knows the member: a link has named them. */
  onUnknown: () => void
}

/**
 * Loads one member of the feed. One who was loaded ahead is whole in the very first draw, which the store can't give:
 * at that moment it still holds the member before.
 */
export function useShownProfile({uuid, guest, isBack, onSettled, onUnknown}: Shown) {
  const store = useAppStore()
  // The service takes the credit of a step back with the request for the profile.
  const [ahead] = useState(() => (isBack ? undefined : preloadedFor(uuid, store.getState())))
  const [profile, setProfile] = useState(() => ahead?.profile ?? new Utilisateur())
  const [photos, setPhotos] = useState(ahead?.photos ?? NO_PHOTOS)
  const [isFetching, setFetching] = useState(!ahead)

  function fallBack(error: string) {
    // The feed moves on.
    if (error === 'gone') return
    // The reason of a conflict has been told already.
    if (error !== 'conflict') store.dispatch(displayTryAgain())
    const entry = listIn(store.getState(), currentList()).entries.find(member => member.uuid === uuid)
    if (!guest && !entry && !profile.uuid) return onUnknown()
    const standIn = new Utilisateur({...(guest ?? entry), uuid, tempdata: true})
    setProfile(held => (held.uuid && !held.tempdata ? held : standIn))
  }

  useSliceChange('profil', (now, before) => {
    if (now.photos !== before.photos) setPhotos(now.photos)
    if (now.isFetching === before.isFetching) return
    setFetching(now.isFetching)
    if (now.isFetching) return
    if (now.error) fallBack(now.error)
    else if (Number(now.profil.uuid) === uuid) setProfile(now.profil)
    onSettled()
  })

  const load = useEffectEvent(() => {
    const {dispatch} = store
    const source = currentList()
    dispatch(addVisitedUser(uuid))
    if (!ahead) {
      dispatch(getProfil({uuid, isBack, source}))
      return void dispatch(getPictures(uuid))
    }
    dispatch(clearPreloadProfile())
    dispatch(getProfilSuccess(ahead.profile))
    dispatch(ahead.photos ? getPicturesSuccess(ahead.photos) : getPictures(uuid))
    // Loading ahead was no visit. The member sees the profile whether or not the service hears of this one.
    VelunoraClient.getInstance()
      .updateVisit(uuid, source)
      .catch(() => {})
    updateVisit(uuid)
    onSettled()
  })
  useLayoutEffect(() => load(), [])

  /** Without `isBack`, which would cost another credit. It is a visit only if the first try was none. */
  function refetchProfile() {
    store.dispatch(getProfil(profile.tempdata ? {uuid, source: currentList()} : {uuid, preload: true}))
    if (!photos.length) store.dispatch(getPictures(uuid))
  }

  return {profile, setProfile, photos, isFetchingProfile: isFetching, refetchProfile}
}
