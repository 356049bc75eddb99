import type {ListPosition} from '#/app/config/ListUserService'
import {type Id, sameId} from '#/core/store/collections'

/**
 * The index of the member after the shown one. The cursor's index isn't enough: when members hide, they leave the list
 * and those after them move up.
 */
export function nextIndex(entries: readonly {uuid?: Id}[], {index = -1, uuid = 0}: ListPosition) {
  const shownAt = entries.findIndex(entry => sameId(entry.uuid, uuid))
  // A reloaded list doesn't start with the member who is already on screen.
  if (index < 0) return shownAt === 0 && entries.length > 1 ? 1 : 0
  return shownAt < 0 ? Math.min(index, entries.length) : shownAt + 1
}

/**
 * The member's number, or 0 if it isn't one. Checked because a link may contain anything, and the number becomes part
 * of a signed path.
 */
export const memberNumber = (uuid?: number | string) => (/^\d+$/.test(String(uuid)) ? Number(uuid) : 0)
