import type {PictureUploadFile, PictureUploadMap} from '#/core/store/actions/myProfile'

/** The photos of the grid without gaps, the main one first. */
export type Photos = readonly PictureUploadFile[]

export const ROWS_OF_SLOTS = [
  [0, 1, 2],
  [3, 4, 5],
]

const MAIN_PHOTO = -1

/** In a filled slot the photo replaces the old one. For any empty slot it is added to the first free one. */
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
