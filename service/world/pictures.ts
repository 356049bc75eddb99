import {createHash} from 'node:crypto'
import {mkdir, readFile, rename, writeFile} from 'node:fs/promises'
import path from 'node:path'
import {chanceFrom} from './chance'
import {DRAWING, drawPerson} from './drawing/portrait'
import {scenes} from './drawing/scenes'
import {people} from './people'
import type {Person} from './people/person'
import type {Photo} from './types'

/** Pictures outlive the service here, so that only the first run on a machine has to draw them. */
const STORE = path.join(__dirname, '../../node_modules/.cache/velunora-photos')

const PORTRAIT = {width: 1080, height: 1350}
const FORMATS = [
  PORTRAIT,
  PORTRAIT,
  {width: 1080, height: 1440},
  {width: 1080, height: 1080},
  {width: 1350, height: 1080},
]

/** How somebody stands in a photo: pixels per unit of the drawing, its upper left corner, and degrees. */
interface Stance {
  scale: number
  left: number
  top: number
  lean: number
}

function compose(person: Person, index: number): Photo & {stance: Stance} {
  const file = `${person.handle}-${index + 1}.jpg`
  const chance = chanceFrom(file)
  const isMain = index === 0
  const {width, height} = isMain ? PORTRAIT : chance.pick(FORMATS)
  const nearness = isMain ? chance.between(1, 1.2) : chance.between(0.72, width < height ? 1.2 : 0.95)
  const scale = (Math.min(width, height) * nearness) / DRAWING.width
  const aside = width > height ? chance.pick([-0.2, 0.2]) : isMain ? 0 : chance.between(-0.09, 0.09)
  const left = width * (0.5 + aside) - DRAWING.axis * scale
  // The eyes stay in the upper half, and the lower end of the drawing stays out of sight.
  const eyes = height * chance.between(0.36, 0.46)
  const top = Math.max(eyes - DRAWING.eyes * scale, height - DRAWING.height * scale)
  const lean = isMain ? 0 : chance.between(-3, 3)
  const {x, y, w, h} = DRAWING.face
  const shift = Math.sin((lean * Math.PI) / 180) * (DRAWING.waist - DRAWING.eyes)
  const face = {
    x: Math.round(left + (x + shift) * scale),
    y: Math.round(top + y * scale),
    w: Math.round(w * scale),
    h: Math.round(h * scale),
  }
  return {file, width, height, face, stance: {scale, left, top, lean}}
}

/** What is known of somebody's photos without drawing them. */
export const photosOf = (person: Person): Photo[] =>
  person.photos.map((_, index) => {
    const {stance, ...photo} = compose(person, index)
    return photo
  })

const svg = (width: number, height: number, box: string, content: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="${box}" preserveAspectRatio="none">${content}</svg>`

async function layers(person: Person, index: number, width: number) {
  const photo = compose(person, index)
  const {scale, left, top, lean} = photo.stance
  const height = Math.round((photo.height * width) / photo.width)
  const chance = chanceFrom(`${photo.file} day`)
  const scene = scenes[person.photos[index]!]
  const breadth = Math.round((1000 * photo.width) / photo.height)
  const somebody = await drawPerson(person.look, person.sex, chance, index === 0)
  const light = `<radialGradient id="light" cx="0.5" cy="0.35" r="0.8">
    <stop offset="0.3" stop-color="${scene.light}" stop-opacity="0.08"/>
    <stop offset="1" stop-color="#20242c" stop-opacity="0.17"/></radialGradient>`
  const place = `translate(${left} ${top}) scale(${scale}) rotate(${lean} ${DRAWING.axis} ${DRAWING.waist})`
  return {
    width,
    height,
    // A quarter of the size, so that enlarging it puts it out of focus.
    ground: svg(Math.ceil(width / 4), Math.ceil(height / 4), `0 0 ${breadth} 1000`, scene.draw(breadth, chance)),
    front: svg(
      width,
      height,
      `0 0 ${photo.width} ${photo.height}`,
      `${light}<g transform="${place}">${somebody}</g><rect width="100%" height="100%" fill="url(#light)"/>`,
    ),
  }
}

async function draw({width, height, ground, front}: Awaited<ReturnType<typeof layers>>, blurred: boolean) {
  const {default: sharp} = await import('sharp')
  const scene = await sharp(Buffer.from(ground)).blur(1.6).resize(width, height, {fit: 'fill'}).toBuffer()
  const photo = sharp(scene)
    .composite([{input: Buffer.from(front)}])
    .removeAlpha()
  if (!blurred) return photo.jpeg({quality: 82}).toBuffer()
  return sharp(await photo.png().toBuffer())
    .blur(width / 22)
    .jpeg({quality: 70})
    .toBuffer()
}

/** Another process may read the same picture at this moment, and must never find an incomplete file. */
async function keep(place: string, bytes: Buffer) {
  const draft = `${place}.${process.pid}`
  await mkdir(STORE, {recursive: true})
  await writeFile(draft, bytes)
  await rename(draft, place)
}

async function findOrDraw(file: string, width: number | undefined, blurred: boolean) {
  const [, handle, number] = /^(\w+)-(\d+)\.jpg$/.exec(file) ?? []
  const person = people.find(one => one.handle === handle)
  const index = Number(number) - 1
  if (!person?.photos[index]) throw new Error(`Nobody has a photo ${file}`)
  const full = compose(person, index).width
  const picture = await layers(person, index, Math.min(width ?? full, full))
  // Named after what is drawn, so that a changed drawing is never answered with an old picture.
  const name = createHash('sha1')
    .update(JSON.stringify([picture, blurred]))
    .digest('hex')
  const place = path.join(STORE, `${name}.jpg`)
  const kept = await readFile(place).catch(() => undefined)
  if (kept) return kept
  const bytes = await draw(picture, blurred)
  // If the file can't be written, the next process draws the picture again.
  await keep(place, bytes).catch(() => undefined)
  return bytes
}

const asked = new Map<string, Promise<Buffer>>()

/**
 * The JPEG bytes of a member's photo, `file` as in `Photo.file`; narrower or blurred when asked. Drawn at the first
 * request, then kept. Rejects for a photo that nobody has.
 */
export function photoJpeg(file: string, {width, blurred = false}: {width?: number; blurred?: boolean} = {}) {
  const key = `${file} ${width} ${blurred}`
  const known = asked.get(key)
  if (known) return known
  const bytes = findOrDraw(file, width, blurred)
  asked.set(key, bytes)
  bytes.catch(() => asked.delete(key))
  return bytes
}
