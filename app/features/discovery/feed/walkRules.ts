import type {ListPosition} from '#/app/config/ListUserService'
import {type Id, sameId} from '#/core/store/collections'

/**
 * Where the member after the shown one stands. The cursor's index alone doesn't say it: members who hide leave the
 * list while it is walked, and those behind them move up.
 */
export function nextIndex(entries: readonly {uuid?: Id}[], {index = -1, uuid = 0}: ListPosition) {
  const shownAt = entries.findIndex(entry => sameId(entry.uuid, uuid))
  // A list that starts afresh doesn't start with the member who is on the screen already.
  if (index < 0) return shownAt === 0 && entries.length > 1 ? 1 : 0
  return shownAt < 0 ? Math.min(index, entries.length) : shownAt + 1
}

/** A link may hold anything in place of a member's number, and the number goes into a signed path. */
export const memberNumber = (uuid?: number | string) => (/^\d+$/.test(String(uuid)) ? Number(uuid) : 0)
