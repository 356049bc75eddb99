/*
 * Turns a person's fixed Look into SVG markup for one photo, with mouth, mood and clothes left to
 * chance. drawPerson has avataaars draw the head and shoulders, cuts the inner group out of that
 * SVG and splices hand-drawn parts in front of the eyebrows. These parts use the coordinates of
 * the group, which is shifted 8 to the right, so their middle is x = 132 where DRAWING.axis says
 * 140. The result is a fragment without an svg element, which the caller has to wrap.
 */
import type * as Avataaars from '@dicebear/avataaars'
import type {Chance} from '../chance'

type Drawing = Avataaars.Options
/**
 * The library takes lists of options to choose from; this unwraps such a list to one of its items,
 * so that a Look names a single style.
 */
type One<Key extends keyof Drawing> = NonNullable<Drawing[Key]> extends (infer Item)[] ? Item : never

/** What somebody looks like in all their photos. */
export interface Look {
  skin: keyof typeof skins
  /** A hair cut; for women who cover their hair the cloth. */
  hair: One<'top'>
  /**
   * Colours the beard as well. Without it drawPerson takes darkBrown.
   */
  hairColour?: keyof typeof hairColours
  beard?: One<'facialHair'>
  glasses?: 'prescription01' | 'prescription02' | 'round'
}

/**
 * Hex without the leading #, as the library wants it. The parts drawn by hand add the #
 * themselves.
 */
const skins = {
  fair: 'f7d5b8',
  light: 'efc4a0',
  golden: 'e2b184',
  olive: 'd09d70',
  tan: 'b98055',
  brown: '96623f',
  dark: '6f4630',
}

const hairColours = {
  black: '211b19',
  darkBrown: '35251e',
  brown: '523627',
  chestnut: '6d4330',
  auburn: '8a4a30',
  blond: 'c39a5f',
  fair: 'dcbd84',
  grey: '8b8782',
  silver: 'b9b6b1',
}

const scarfColours = [
  'c98f8f',
  '2f4a63',
  '8fa58c',
  'c46f5c',
  '7b3f4c',
  '8d96a3',
  '6d8fb5',
  '3f7d7b',
  'b07d9c',
  'b9506a',
]
const womensColours = [
  'd9796a',
  '3f7d7b',
  'e6b8a2',
  '5a5f8c',
  'f2e9dc',
  '8a4a5c',
  '6f9a7d',
  'e0a83f',
  '3c4654',
  'b58fb8',
]
const mensColours = ['3c4f66', '6b8a7a', 'e9e4d8', '7d3f3a', '4a5a4c', '8fa6bd', '2f3338', 'b98a4f', '5f7fa0', 'a9a49c']

const womensClothes: One<'clothing'>[] = [
  'shirtScoopNeck',
  'shirtVNeck',
  'collarAndSweater',
  'blazerAndShirt',
  'shirtCrewNeck',
]
/**
 * Takes precedence over the lists by sex whenever the hair is covered; the colour is still picked
 * by sex.
 */
const coveredClothes: One<'clothing'>[] = ['shirtCrewNeck', 'collarAndSweater', 'blazerAndSweater']
const mensClothes: One<'clothing'>[] = [
  'shirtCrewNeck',
  'hoodie',
  'collarAndSweater',
  'blazerAndSweater',
  'shirtVNeck',
  'blazerAndShirt',
]

/** The drawing's size, and what lies where in it: the face, the height of eyes and waist, the middle of the body. */
export const DRAWING = {width: 280, height: 380, face: {x: 80, y: 62, w: 120, h: 124}, eyes: 112, waist: 300, axis: 140}

/**
 * Decides on clothes and earrings. The hanging cloth in waist() is for a hijab alone, so a turban
 * gets none.
 */
const isCovered = (look: Look) => look.hair === 'hijab' || look.hair === 'turban'

/** The drawing set ends at the shoulders. This continues to the waist, so that the person can stand further away. */
function waist(look: Look, clothing: One<'clothing'>, clothes: string, scarf: string) {
  // Both blazer styles match the prefix. The panel continues the shirt front down the middle, from
  // 106 to 158.
  const shirt = clothing.startsWith('blazer') ? '<path d="M106 278h52v110h-52z" fill="#e6e6e6"/>' : ''
  const cord = clothing === 'hoodie' ? '<rect x="95" y="270" width="7" height="30" rx="3.5" fill="#f4f4f4"/>' : ''
  const end =
    look.hair === 'hijab' ? `<path d="M58 278h48c1 22 0 38-4 48-12 5-28 5-40 0-3-10-4-26-4-48z" fill="#${scarf}"/>` : ''
  // The trunk runs from y = 278 to 388, past the drawing's height of 380, so no lower edge shows.
  // Later pieces lie on top, hence the plain trunk comes first.
  return `<path d="M32 278h200c3 40 3 75 1 110H31c-2-35-2-70 1-110z" fill="#${clothes}"/>${shirt}${cord}${end}`
}

const SLEEVES =
  '<path d="M66 262c-3 40-2 80 1 126M198 262c3 40 2 80-1 126" fill="none" stroke="#000" stroke-opacity=".13" stroke-width="4" stroke-linecap="round"/>'

const LASHES =
  '<path d="M95 106l4 3.5a7.5 7.5 0 0 1 14 0M169 106l-4 3.5a7.5 7.5 0 0 0-14 0" fill="none" stroke="#000" stroke-opacity=".65" stroke-width="2.6" stroke-linecap="round" stroke-linejoin="round"/>'

const CHEEKS =
  '<circle cx="93" cy="142" r="10" fill="#e8604c" opacity=".14"/><circle cx="171" cy="142" r="10" fill="#e8604c" opacity=".14"/>'

/**
 * Keyed by the mouths that drawPerson picks from; a new mouth there needs its outline here.
 */
const LIPS = {
  smile:
    '<path d="M113.1 149.1a19 19 0 0 0 37.8 0c0-1-.8-2.1-1.9-2.1h-34c-1.1 0-2 1.2-1.9 2.1Z" fill="none" stroke="#b8414f" stroke-width="3" stroke-linejoin="round"/>',
  twinkle:
    '<path d="M119 150c2 6 7 8 13 8s11-2 13-8" fill="none" stroke="#b8414f" stroke-width="4.5" stroke-linecap="round"/>',
}

const rings = (colour: string) =>
  `<circle cx="69" cy="140" r="4.5" fill="${colour}"/><circle cx="195" cy="140" r="4.5" fill="${colour}"/>`

/** Somebody in one of their photos, as SVG for the box `DRAWING`: the same face and hair, other clothes and mood. */
export async function drawPerson(look: Look, sex: 'man' | 'woman', chance: Chance, isMain: boolean) {
  const [{createAvatar}, avataaars] = await Promise.all([import('@dicebear/core'), import('@dicebear/avataaars')])
  const woman = sex === 'woman'
  const hair = hairColours[look.hairColour ?? 'darkBrown']
  const mouth = chance.pick(['smile', 'twinkle'] as const)
  // The main photo keeps open eyes. In others the repeated entries are weights: default 3 in 6,
  // happy 2 in 6, wink 1 in 6.
  const eyes = isMain ? 'default' : chance.pick(['default', 'default', 'default', 'happy', 'happy', 'wink'] as const)
  const clothing = chance.pick(isCovered(look) ? coveredClothes : woman ? womensClothes : mensClothes)
  const clothes = chance.pick(woman ? womensColours : mensColours)
  // The colour 3f7d7b is in both the women's and the scarf list; the filter keeps the cloth
  // distinct from the clothes.
  const scarf = chance.pick(scarfColours.filter(colour => colour !== clothes))
  const drawing = createAvatar(avataaars, {
    top: [look.hair],
    topProbability: 100,
    hairColor: [hair],
    hatColor: [scarf],
    skinColor: [skins[look.skin]],
    facialHair: look.beard ? [look.beard] : [],
    facialHairProbability: look.beard ? 100 : 0,
    facialHairColor: [hair],
    accessories: look.glasses ? [look.glasses] : [],
    accessoriesProbability: look.glasses ? 100 : 0,
    accessoriesColor: ['3a3331'],
    clothing: [clothing],
    clothesColor: [clothes],
    eyes: [eyes],
    eyebrows: ['defaultNatural'],
    mouth: [mouth],
  }).toString()
  // Relies on the exact text of the library's output. If this group is not found, indexOf gives
  // -1, slice counts from the end and the body comes out empty without an error.
  const start = drawing.indexOf('<g transform="translate(8)">')
  const body = drawing.slice(start, drawing.lastIndexOf('</g></svg>'))
  // One pick in four means no earrings. The pick is made for men too, though features uses it for
  // women only.
  const jewel = isCovered(look) ? undefined : chance.pick([undefined, '#e8c15a', '#f4f1ea', '#c9d3dc'])
  // The lashes are shaped for open eyes, so happy and winking eyes go without.
  const features = woman ? CHEEKS + LIPS[mouth] + (eyes === 'default' ? LASHES : '') + (jewel ? rings(jewel) : '') : ''
  // The brows are drawn after face and clothes, and before hair and cloth.
  const BROWS = '<g transform="translate(76 82)">'
  // The marker is put back at the end of the inserted text, or the brows would lose their group.
  // Without a match replace() returns the body unchanged, with no waist.
  return body.replace(BROWS, waist(look, clothing, clothes, scarf) + SLEEVES + features + BROWS)
}
