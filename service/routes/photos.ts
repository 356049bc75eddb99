/*
 * Shows, uploads, reorders and removes a member's photos. The order of `me.photos` has meaning,
 * with the main photo at the front. Each uploaded file passes through `develop`, which measures
 * it, and then `hang`, which puts it in its place; after the last one, moderation is asked to look
 * at the member.
 */
import {photo, shownPhotos} from '../wire/member'
import type {LiveMember, LivePhoto} from '../world/state'
import type {World} from '../world/world'
import {content, done, get, misuse, post, put, Refusal, remove, type Upload} from './kit'
import {visible} from './members'

const MOST_PHOTOS = 6

/**
 * A file that `sharp` can't read gives undefined and no error, so one bad picture doesn't stop the
 * others in the same upload.
 */
async function develop(world: World, {bytes}: Upload): Promise<LivePhoto | undefined> {
  // Loaded when a picture first needs it, not at the start of the service.
  const {default: sharp} = await import('sharp')
  const size = await sharp(bytes)
    .metadata()
    .catch(() => undefined)
  if (!size?.width || !size.height) return undefined
  const {width, height} = size
  // A picture of 1000 by 1500 gets a square with a side of 450, at x 275 and y 270.
  const side = Math.round(Math.min(width, height) * 0.45)
  // The service doesn't detect faces. Most portraits have the face in the middle of the upper half.
  const face = {x: Math.round((width - side) / 2), y: Math.round(height * 0.18), w: side, h: side}
  return {id: world.nextId(), file: '', width, height, face, state: 'DEFAULT', bytes}
}

/**
 * Where an uploaded photo goes, by the name it came under: 0 to 5 a place, -1 the first place; with a photo's number in
 * it, that photo is replaced, in its own place (number + 5) or by a new first photo (minus the number).
 */
function hang(photos: LivePhoto[], key: number, shot: LivePhoto) {
  // With photo 42 in the list, key -42 replaces it by a new first photo, key 47 replaces it where
  // it hangs, and key 3 replaces nothing.
  const replaced = key < -1 ? -key : key > 5 ? key - 5 : undefined
  const index = photos.findIndex(({id}) => id === replaced)
  // Thrown before the list is touched, so a wrong number loses no photo.
  if (replaced !== undefined && index < 0) {
    throw misuse(`pictures[${key}] replaces photo ${replaced}, which is not there`)
  }
  if (index >= 0) photos.splice(index, 1)
  // The old photo is already out, so `index` now points at the gap it left. A place beyond the end
  // appends: key 4 with two photos makes a third.
  photos.splice(key < 0 ? 0 : index >= 0 ? index : key, 0, shot)
}

/**
 * Throws and never returns -1, which callers would pass to `splice` and so take the last photo.
 */
function own(me: LiveMember, id: string) {
  const index = me.photos.findIndex(photo => photo.id === Number(id))
  if (index < 0) throw misuse(`no own photo ${id}`, 404)
  return index
}

export const photos = [
  get('/api/v4/photos/{{uuid}}', {query: ['show_refused?']}, call => {
    const member = visible(call, call.slots.uuid)
    // Members get all of their own photos; for others, `shownPhotos` decides.
    const shown = member === call.me ? member.photos : shownPhotos(call, member)
    return content({PICTURES: shown.map(shot => photo(call, member, shot))})
  }),

  post('/api/medias/{{uuid}}.json', {parts: ['pictures?', 'photo_blurred?']}, async ({world, me, slots, body}) => {
    if (Number(slots.uuid) !== me.id) throw new Refusal('invalid_profile', 403, 'that is another member')
    const failed: string[] = []
    const pictures = body.within('pictures')
    const keys = pictures.names()
    // One file after another, since each test of the limit needs the count that the previous one
    // left.
    for (const key of keys) {
      const upload = pictures.file(key)
      const shot = upload && (await develop(world, upload))
      // The limit holds only for keys that add a photo, from -1 to 5. A replacement takes one away
      // first, so it is allowed with a full set.
      if (!shot) failed.push('invalid_file_type')
      else if (me.photos.length >= MOST_PHOTOS && Math.abs(Number(key)) <= 5) failed.push('error_try_again')
      else hang(me.photos, Number(key), shot)
    }
    const [fault] = failed
    // Refuses only if every picture failed. If some succeeded, the reply is a success that lists
    // the faults.
    if (fault && failed.length === keys.length) throw new Refusal(fault)
    if (body.has('photo_blurred')) me.photosPrivate = body.flag('photo_blurred')
    // A request that changes only the blurring needs no moderation.
    if (keys.length === 0) return done('settings_updated')
    world.moderation.ask(me)
    return done('success_picture_added', {failed})
  }),

  put('/api/v4/photos/main/{{pictureId}}', {}, ({me, slots}) => {
    // The others keep their order: choosing C from A, B, C gives C, A, B.
    const [shot] = me.photos.splice(own(me, slots.pictureId), 1)
    if (shot) me.photos.unshift(shot)
    return done('settings_updated')
  }),

  remove('/api/v4/photos/single/{{pictureId}}', {}, ({me, slots}) => {
    me.photos.splice(own(me, slots.pictureId), 1)
    return done('success_pictures_removed')
  }),

  post('/api/v3/face-verify', {parts: ['files?', 'is_blink']}, async ({world, me, body}) => {
    const picture = body.file('files')
    if (!picture || !(await develop(world, picture))) throw new Refusal('face_not_detected')
    me.faceVerified = true
    return done('your_profile_is_verified')
  }),
]
