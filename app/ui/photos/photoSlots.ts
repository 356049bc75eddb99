import type {Picture} from '#/core/model/member'
import type {PictureUploadFile, PictureUploadMap} from '#/core/store/actions/myProfile'

/** A photo that was picked on the phone and isn't uploaded yet. */
export interface PickedFile extends PictureUploadFile {
  /** The slot that was pressed to pick it. */
  indexPhoto: number
  /** The stored photo that it replaces. */
  idOldPhoto?: number
  /** It becomes the main photo. */
  isMain?: boolean
}

/** A filled slot of the grid. If it has both, the picked photo replaces the stored one. */
export type Slot = {stored: Picture; pick?: undefined} | {stored?: Picture; pick: PickedFile}

export const MOST_SLOTS = 6
const PLACES = [0, 1, 2, 3, 4, 5]

/**
 * The grid as the service will store it: a replacement stays in the slot of its photo, new photos come last, and a new
 * main photo comes first.
 */
export function slotsOf(photos: readonly Picture[], picks: readonly PickedFile[]): Slot[] {
  const kept = photos.map((stored): Slot => {
    const pick = picks.find(({idOldPhoto}) => idOldPhoto === stored.id)
    return pick ? {stored, pick} : {stored}
  })
  const added = picks.filter(pick => !kept.some(slot => slot.pick === pick)).map(pick => ({pick}))
  const slots: Slot[] = [...kept, ...added]
  return [...slots.filter(({pick}) => pick?.isMain), ...slots.filter(({pick}) => !pick?.isMain)]
}

/** The picks after a photo was picked for the slot at `index`, which may be empty. */
export function place(picks: readonly PickedFile[], file: PictureUploadFile, index: number, slot?: Slot): PickedFile[] {
  const pick: PickedFile = {...file, indexPhoto: index, idOldPhoto: slot?.stored?.id}
  const before = slot?.pick
  if (!before) return [...picks, pick]
  const isMain = before.isMain || (index === 0 && !slot.stored)
  return picks.map(other => (other === before ? {...pick, isMain} : other))
}

/** Without `main`, no pick is the main photo. */
export const withMain = (picks: readonly PickedFile[], main?: PickedFile) =>
  picks.map(pick => ({...pick, isMain: pick === main}))

/** Whether others can see the stored photo, or soon will. A refused one is never shown. */
const isSeen = ({stored, pick}: Slot) => !pick && Boolean(stored.url) && stored.state !== 'DELETED'

/** The last photo that others can see can't be deleted. */
export const mayDelete = (slot: Slot, slots: readonly Slot[]) => !isSeen(slot) || slots.filter(isSeen).length > 1

/**
 * Whether an upload blurs the photos. Photos that the grid has shown clearly are published only if the member has
 * switched the blur off. Without such a `wish` they stay as they are: it may have been switched on elsewhere.
 */
export function blurFlag(isShownBlurred: boolean, wish?: boolean) {
  if (isShownBlurred) return '1'
  return wish === undefined ? undefined : '0'
}

/**
 * The positions of new photos: the slot that was pressed, or else the lowest free one. They are sorted, so that the
 * photos keep the grid's order.
 */
function placesFor(added: readonly PickedFile[], storedCount: number) {
  const taken: number[] = []
  for (const {indexPhoto} of added) {
    const free = PLACES.filter(key => !taken.includes(key))
    taken.push(free.includes(indexPhoto) ? indexPhoto : (free.find(key => key >= storedCount) ?? free.at(-1)!))
  }
  return taken.sort((a, b) => a - b)
}

/**
 * The picks, under keys that tell the service where to put them. 0 to 5 is a position, and -1 a new main photo. The id
 * of a stored photo plus 5 replaces that photo in place. Its negative id replaces it with a new main photo.
 */
export function uploadMapOf(slots: readonly Slot[]): PictureUploadMap {
  const map: Record<number, PictureUploadFile> = {}
  const added: PickedFile[] = []
  for (const {stored, pick} of slots) {
    if (!pick) continue
    if (stored) map[pick.isMain ? -stored.id : stored.id + 5] = pick
    else if (pick.isMain) map[-1] = pick
    else added.push(pick)
  }
  placesFor(added, slots.filter(({stored}) => stored).length).forEach((key, order) => {
    map[key] = added[order]!
  })
  return map
}
