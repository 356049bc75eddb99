import {useEffect, useState} from 'react'
import type {ProfileDetailProps} from './profileDetailProps'

/** For a reload that never tells of its end. */
const LONGEST_MS = 30_000

/** What the scroll view needs to reload the profile at a pull. */
export function usePullToRefresh({refetchProfile, isFetchingProfile}: ProfileDetailProps) {
  const [refreshing, setRefreshing] = useState(false)
  useEffect(() => {
    if (!isFetchingProfile) setRefreshing(false)
  }, [isFetchingProfile])
  useEffect(() => {
    if (!refreshing) return
    const limit = setTimeout(() => setRefreshing(false), LONGEST_MS)
    return () => clearTimeout(limit)
  }, [refreshing])

  function onRefresh() {
    setRefreshing(true)
    refetchProfile?.()
  }
  return {refreshing, onRefresh: refetchProfile && onRefresh}
}
