import {useEffect, useEffectEvent, useState} from 'react'
import {useDispatch, useTimeout} from '#/app/hooks/appHooks'
import {displayTryAgain} from '#/core/store/actions/notices'
import type {ProfileDetailProps} from './profileDetailProps'

/** The limit for a reload that never reports its end. */
const LONGEST_MS = 30_000

/**
 * The props with which a scroll view reloads the profile on a pull. Only a pull that fails is told: the profile also
 * reloads after actions, and an error would then seem to be theirs.
 */
export function usePullToRefresh({refetchProfile, isFetchingProfile, hasReloadFailed}: ProfileDetailProps) {
  const dispatch = useDispatch()
  const [refreshing, setRefreshing] = useState(false)
  const onEnd = useEffectEvent(() => {
    if (refreshing && hasReloadFailed) dispatch(displayTryAgain())
    setRefreshing(false)
  })
  useEffect(() => {
    if (!isFetchingProfile) onEnd()
  }, [isFetchingProfile])
  useTimeout(() => setRefreshing(false), refreshing ? LONGEST_MS : null)

  function onRefresh() {
    setRefreshing(true)
    refetchProfile?.()
  }
  return {refreshing, onRefresh: refetchProfile && onRefresh}
}
