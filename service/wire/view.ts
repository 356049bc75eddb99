import type {LiveMember} from '../world/state'
import {DAY} from '../world/time'
import type {World} from '../world/world'

/** The member who gets a reply, and the reply's language. The records in it depend on both. */
export interface View {
  world: World
  viewer?: LiveMember
  language: string
  /** The whole address of a file of this service. */
  at: (path: string) => string
}

/** "YYYY-MM-DD HH:mm:ss" in UTC, as nearly every time is sent. */
export const utc = (time: number) => new Date(time).toISOString().slice(0, 19).replace('T', ' ')

/** The same in the device's time zone, for the few times that the client shows without converting them. */
export const localTime = (time: number, timeZone: string) => new Date(time).toLocaleString('sv', {timeZone})

/** When somebody was last there, as the dictionary key that the client shows. */
export function lastConnection(time: number) {
  const days = Math.floor(Date.now() / DAY) - Math.floor(time / DAY)
  if (days <= 0) return 'last_connection_today'
  if (days === 1) return 'last_connection_yesterday'
  return days <= 7 ? `last_connection_+${days}_day_ago` : 'last_connection_more_than_week_ago'
}
