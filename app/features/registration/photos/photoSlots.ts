import type {PictureUploadFile, PictureUploadMap} from '#/core/store/actions/myProfile'

/** The photos of the grid, the main one first. They leave no gap. */
export type Photos = readonly PictureUploadFile[]

export const ROWS_OF_SLOTS = [
  [0, 1, 2],
  [3, 4, 5],
]

const MAIN_PHOTO = -1

/** A photo replaces that of a filled slot. Picked for any empty one, it takes the first. */
export const withPhoto = (photos: Photos, slot: number, photo: PictureUploadFile): Photos =>
  slot < photos.length ? photos.map((held, place) => (place === slot ? photo : held)) : [...photos, photo]

export const withoutPhoto = (photos: Photos, slot: number): Photos => photos.filter((_, place) => place !== slot)

export const withMainPhoto = (photos: Photos, slot: number): Photos => [
  ...photos.slice(slot, slot + 1),
  ...withoutPhoto(photos, slot),
]

export const holdsPhoto = (photos: Photos, {hash}: PictureUploadFile) =>
  Boolean(hash) && photos.some(held => held.hash === hash)

export const uploadMapOf = (photos: Photos): PictureUploadMap =>
  Object.fromEntries(photos.map((photo, slot) => [slot || MAIN_PHOTO, photo]))
