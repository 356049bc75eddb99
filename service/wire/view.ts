import type {LiveMember} from '../world/state'
import {DAY} from '../world/time'
import type {World} from '../world/world'

/** Who looks, and how: what is sent depends on both. */
export interface View {
  world: World
  viewer?: LiveMember
  language: string
  /** The whole address of a file of this service. */
  at: (path: string) => string
}

/** "YYYY-MM-DD HH:mm:ss" in UTC, as nearly every time is sent. */
export const utc = (time: number) => new Date(time).toISOString().slice(0, 19).replace('T', ' ')

/** The same by the device's own clock, for the few that the client takes as they are. */
export const localTime = (time: number, timeZone: string) => new Date(time).toLocaleString('sv', {timeZone})

/** When somebody was last there, as the dictionary key that the client shows. */
export function lastConnection(time: number) {
  const days = Math.floor(Date.now() / DAY) - Math.floor(time / DAY)
  if (days <= 0) return 'last_connection_today'
  if (days === 1) return 'last_connection_yesterday'
  return days <= 7 ? `last_connection_+${days}_day_ago` : 'last_connection_more_than_week_ago'
}
