import {mkdirSync} from 'node:fs'
import {join} from 'node:path'
import sharp from 'sharp'
import {STYLES} from '#/app/config/theme'
import {QUORISANT_MARK, VELUNORA_MARK} from '#/app/ui/icons/brandPaths'

// Draws the app's icons for phones and browsers. Run it again when a brand's logo changes.

const FOLDER = join(__dirname, '../assets/images')

interface Colours {
  left: string
  right: string
  light: string
}

const ON_DARK = {left: STYLES.PASTEL_GREEN_1, right: STYLES.GRAY_COLOR_7, light: STYLES.YELLOW_3}

const brands = {
  velunora: {mark: VELUNORA_MARK, ground: STYLES.PASTEL_GREEN_2, colours: ON_DARK},
  quorisant: {
    mark: QUORISANT_MARK,
    ground: STYLES.PASTEL_GREEN_1,
    colours: {left: STYLES.GRAY_COLOR_7, right: STYLES.PASTEL_GREEN_2, light: STYLES.YELLOW_3},
  },
}

type Mark = (typeof brands)[keyof typeof brands]['mark']

const coloured = ({left, right, light}: Mark, colours: Colours) => `
  <path d="${left}" fill="${colours.left}"/>
  <path d="${right}" fill="${colours.right}"/>
  <path d="${light}" fill="${colours.light}" stroke="${colours.light}" stroke-width=".4"/>`

const silhouette = ({left, right}: Mark) => `<path d="${left}${right}" fill="#fff" fill-rule="evenodd"/>`

/** `share` is the part of the picture's width that the logo's field of 64 by 64 takes. */
const picture = (share: number, sign: string, ground = '') => {
  const side = 64 / share
  const edge = (64 - side) / 2
  const box = `viewBox="${edge} ${edge} ${side} ${side}"`
  return `<svg xmlns="http://www.w3.org/2000/svg" width="1024" height="1024" ${box}>${ground}${sign}</svg>`
}

const square = (colour: string) => `<rect x="-64" y="-64" width="192" height="192" fill="${colour}"/>`

async function draw(file: string, side: number, svg: string, flat = false) {
  const image = sharp(Buffer.from(svg)).resize(side, side)
  // Apple refuses icons with transparency.
  await (flat ? image.removeAlpha() : image).png({palette: true, compressionLevel: 9}).toFile(file)
}

async function drawBrand(name: keyof typeof brands) {
  const {mark, ground, colours} = brands[name]
  const folder = join(FOLDER, name)
  const sign = coloured(mark, colours)
  mkdirSync(folder, {recursive: true})
  await draw(join(folder, 'icon.png'), 1024, picture(0.68, sign, square(ground)), true)
  // Each phone maker cuts Android's icon to a shape of its own. Only the middle two thirds are always visible.
  await draw(join(folder, 'adaptive-icon.png'), 1024, picture(0.5, sign))
  await draw(join(folder, 'themed-icon.png'), 1024, picture(0.5, silhouette(mark)))
  await draw(join(folder, 'splash.png'), 1024, picture(0.94, coloured(mark, ON_DARK)))
  await draw(join(folder, 'notification.png'), 96, picture(1, silhouette(mark)))
  const tab = `<rect width="64" height="64" rx="14" fill="${ground}"/><g transform="translate(8 8) scale(.75)">${sign}</g>`
  await draw(join(folder, 'favicon.png'), 96, picture(1, tab))
}

for (const brand of ['velunora', 'quorisant'] as const) drawBrand(brand)
