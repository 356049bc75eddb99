import {useEffect, useState} from 'react'
import {useTimeout} from '#/app/config/appHooks'
import type {ProfileDetailProps} from './profileDetailProps'

/** For a reload that never tells of its end. */
const LONGEST_MS = 30_000

/** What the scroll view needs to reload the profile at a pull. */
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
