import {useEffect, useState} from 'react'
import {useTimeout} from '#/app/hooks/appHooks'
import type {ProfileDetailProps} from './profileDetailProps'

/** The limit for a reload that never reports its end. */
const LONGEST_MS = 30_000

/** The props with which a scroll view reloads the profile on a pull. */
export function usePullToRefresh({refetchProfile, isFetchingProfile}: ProfileDetailProps) {
  const [refreshing, setRefreshing] = useState(false)
  useEffect(() => {
    if (!isFetchingProfile) setRefreshing(false)
  }, [isFetchingProfile])
  useTimeout(() => setRefreshing(false), refreshing ? LONGEST_MS : null)

  function onRefresh() {
    setRefreshing(true)
    refetchProfile?.()
  }
  return {refreshing, onRefresh: refetchProfile && onRefresh}
}
