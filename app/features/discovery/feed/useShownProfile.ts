import {useEffectEvent, useLayoutEffect, useState} from 'react'
import {useAppStore, useSliceChange} from '#/app/hooks/appHooks'
import type {Guest} from '#/app/ui/kit/uiKit'
import {reportVisit} from '#/core/effects/visits'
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
  return {profile: new Utilisateur(fields), photos}
}

interface Shown {
  uuid: number
  guest?: Guest
  isBack?: boolean
  /** Called when the profile has loaded or failed to load. */
  onSettled: () => void
  /** Called when the profile failed to load and the member is in no list, as after opening a link. */
  onUnknown: () => void
}

/**
 * Loads one member of the feed. A preloaded member is complete at the first render. The store can't provide that,
 * because it still holds the previous member then.
 */
export function useShownProfile({uuid, guest, isBack, onSettled, onUnknown}: Shown) {
  const store = useAppStore()
  // A step back needs the request for the profile, because the service charges the credit with it.
  const [ahead] = useState(() => (isBack ? undefined : preloadedFor(uuid, store.getState())))
  const [profile, setProfile] = useState(() => ahead?.profile ?? new Utilisateur())
  const [photos, setPhotos] = useState(ahead?.photos ?? NO_PHOTOS)
  const [isFetching, setFetching] = useState(!ahead)
  /**
   * The request for a member of the lists also reports the visit, which the service charges. Only a member opened from a
   * link has no `guest`.
   */
  const asVisit = () => (guest ? {source: currentList()} : {preload: true})

  function fallBack(error: string) {
    // The feed moves on by itself.
    if (error === 'gone') return
    // The reason for a conflict has already been shown.
    if (error !== 'conflict') store.dispatch(displayTryAgain())
    const entry = listIn(store.getState(), currentList()).entries.find(member => member.uuid === uuid)
    if (!guest && !entry && !profile.uuid) return onUnknown()
    const standIn = new Utilisateur({...(guest ?? entry), uuid, tempdata: true})
    setProfile(held => (held.uuid && !held.tempdata ? held : standIn))
  }

  useSliceChange('profil', (now, before) => {
    // While they are reloaded, and if that fails, the page keeps those it has.
    if (now.photos !== before.photos && !now.isFetchingMedias) setPhotos(now.photos)
    if (now.isFetching === before.isFetching) return
    setFetching(now.isFetching)
    if (now.isFetching) return
    if (now.error) fallBack(now.error)
    else if (Number(now.profil.uuid) === uuid) setProfile(now.profil)
    onSettled()
  })

  const load = useEffectEvent(() => {
    const {dispatch} = store
    dispatch(addVisitedUser(uuid))
    if (!ahead) {
      dispatch(getProfil({uuid, isBack, ...asVisit()}))
      return void dispatch(getPictures(uuid))
    }
    dispatch(clearPreloadProfile())
    dispatch(getProfilSuccess(ahead.profile))
    dispatch(ahead.photos ? getPicturesSuccess(ahead.photos) : getPictures(uuid))
    if (guest) reportVisit(ahead.profile, store.getState(), currentList())
    onSettled()
  })
  useLayoutEffect(() => load(), [])

  /** Reloads without `isBack`, which would cost another credit. Counts as a visit only if the first attempt failed. */
  function refetchProfile(withPhotos = !photos.length) {
    store.dispatch(getProfil({uuid, ...(profile.tempdata ? asVisit() : {preload: true})}))
    if (withPhotos) store.dispatch(getPictures(uuid))
  }

  return {profile, setProfile, photos, isFetchingProfile: isFetching, refetchProfile}
}
