/** Flags are drawn on 60 × 40 units; coats of arms are left out or hinted at. */
const [width, height] = [60, 40]

const box = (x: number, y: number, w: number, h: number, colour: string) =>
  `<rect x="${x}" y="${y}" width="${w}" height="${h}" fill="${colour}"/>`
/**
 * Stripes are 0.1 thicker than their share so that no hairline shows between them; the next stripe
 * covers the excess, and the view cuts off the last.
 */
const rows = (...colours: string[]) =>
  colours.map((c, i) => box(0, (i * height) / colours.length, width, height / colours.length + 0.1, c)).join('')
/**
 * Repeating a colour widens its stripe: red, white, white, red gives 15, 30 and 15 units.
 */
const columns = (...colours: string[]) =>
  colours.map((c, i) => box((i * width) / colours.length, 0, width / colours.length + 0.1, height, c)).join('')
const disc = (x: number, y: number, r: number, colour: string) =>
  `<circle cx="${x}" cy="${y}" r="${r}" fill="${colour}"/>`
const shape = (points: string, colour: string) => `<polygon points="${points}" fill="${colour}"/>`
/**
 * A triangle on the left edge, over the full height, with its tip at x = 24.
 */
const wedge = (colour: string) => shape('0,0 24,20 0,40', colour)

function star(x: number, y: number, r: number, colour: string) {
  // Ten corners alternate between the tips at r and the notches at 0.38 r, beginning with the tip
  // at the top. For a star at 30,20 with r = 10 the first two are 30.00,10.00 and 32.23,16.93.
  const corners = Array.from({length: 10}, (_, i) => {
    const [angle, radius] = [(i * Math.PI) / 5 - Math.PI / 2, i % 2 ? r * 0.38 : r]
    return `${(x + radius * Math.cos(angle)).toFixed(2)},${(y + radius * Math.sin(angle)).toFixed(2)}`
  })
  return shape(corners.join(' '), colour)
}

/**
 * A smaller disc in the ground colour cuts the sickle out of the first disc, so ground has to
 * match what lies behind. With r = 10 the cut runs from 5 left of x to 11 right of it, and the
 * star goes on top, 7.5 to the right.
 */
const crescent = (x: number, y: number, r: number, colour: string, ground: string) =>
  disc(x, y, r, colour) + disc(x + r * 0.3, y, r * 0.8, ground) + star(x + r * 0.75, y, r * 0.45, colour)
/**
 * Both bars of the outer cross come before the inner ones, or the outer colour would cut through
 * the inner cross. The bars share their middle at 21,20, left of the flag's centre. Without an
 * inner colour the cross is plain.
 */
const cross = (ground: string, outer: string, inner = outer) =>
  rows(ground) +
  box(16, 0, 10, 40, outer) +
  box(0, 15, 60, 10, outer) +
  box(18.5, 0, 5, 40, inner) +
  box(0, 17.5, 60, 5, inner)
/**
 * Runs from corner to corner, and the ends are cut off by the view. GB lays a thin red pair over a
 * thick white one.
 */
const diagonals = (colour: string, thick: number) =>
  `<path d="M0 0 60 40M60 0 0 40" stroke="${colour}" stroke-width="${thick}"/>`

/**
 * Shared by many flags, so a change here recolours them all; a flag that needs its own tone gives
 * the hex value in its entry.
 */
const [red, blue, green, gold, white, black] = ['#ce1126', '#12408c', '#00732f', '#fcd116', '#ffffff', '#000000']

/**
 * Inner markup only, built once when the module loads; flagPng adds the svg element. Within an
 * entry the ground comes first and emblems after it, since later shapes cover earlier ones. A new
 * entry has to fill 60 × 40 and, for the round form, keep what matters between x = 10 and 50.
 */
const drawings: Record<string, string> = {
  AE: rows(green, white, black) + box(0, 0, 15, 40, red),
  AF: columns(black, red, green) + disc(30, 20, 6, white),
  AL: rows(red) + shape('30,8 36,12 46,10 42,20 36,22 34,32 30,28 26,32 24,22 18,20 14,10 24,12', black),
  AT: rows(red, white, red),
  BA: rows(blue) + shape('18,0 52,0 52,40', gold) + [2, 13, 24, 35].map(i => star(i + 11, i + 2, 3, white)).join(''),
  BD: rows(green) + disc(27, 20, 11, red),
  BE: columns(black, gold, red),
  BG: rows(white, green, red),
  CA:
    columns(red, white, white, red) +
    shape('30,8 33,14 37,12 36,20 41,18 39,24 31,28 31,33 29,33 29,28 21,24 19,18 24,20 23,12 27,14', red),
  CH: rows(red) + box(26, 8, 8, 24, white) + box(18, 16, 24, 8, white),
  CI: columns('#ff8200', white, green),
  CM: columns(green, red, gold) + star(30, 20, 6, gold),
  DE: rows(black, red, gold),
  DK: cross(red, white),
  DZ: columns(green, white) + crescent(29, 20, 9, red, white),
  EG: rows(red, white, black) + star(30, 20, 5, '#c09300'),
  ES: rows(red, gold, gold, red),
  FI: cross(white, blue),
  FR: columns(blue, white, red),
  GB:
    rows(blue) +
    diagonals(white, 8) +
    diagonals(red, 3) +
    box(24, 0, 12, 40, white) +
    box(0, 14, 60, 12, white) +
    box(26.5, 0, 7, 40, red) +
    box(0, 16.5, 60, 7, red),
  GN: columns(red, gold, green),
  GR:
    rows(...Array.from({length: 9}, (_, i) => (i % 2 ? white : blue))) +
    box(0, 0, 22, 22.2, blue) +
    box(9, 0, 4.4, 22.2, white) +
    box(0, 8.9, 22, 4.4, white),
  ID: rows(red, white),
  IE: columns('#169b62', white, '#ff883e'),
  IN: rows('#ff9933', white, green) + disc(30, 20, 5, blue) + disc(30, 20, 4, white) + disc(30, 20, 1, blue),
  IQ: rows(red, white, black) + box(16, 18, 7, 4, green) + box(26, 18, 8, 4, green) + box(37, 18, 7, 4, green),
  IR: rows(green, white, red) + disc(30, 20, 4, red) + disc(30, 19, 2.5, white),
  IT: columns('#009246', white, red),
  JO: rows(black, white, green) + wedge(red) + star(8, 20, 3, white),
  KM: rows(gold, white, red, blue) + wedge(green) + crescent(8, 20, 6, white, green),
  KW: rows(green, white, red) + shape('0,0 15,13.3 15,26.7 0,40', black),
  LB: rows(red, white, white, red) + shape('30,11 37,21 33,21 39,28 21,28 27,21 23,21', green),
  LU: rows('#ed2939', white, '#00a1de'),
  LY: rows(red, black, black, green) + crescent(28, 20, 6, white, black),
  MA: rows('#c1272d') + star(30, 20, 10, '#006233') + star(30, 20, 5.5, '#c1272d'),
  ML: columns(green, gold, red),
  MR: rows(red, green, green, green, green, red) + crescent(28, 20, 8, gold, green),
  MY:
    rows(...Array.from({length: 14}, (_, i) => (i % 2 ? white : red))) +
    box(0, 0, 30, 22.9, blue) +
    crescent(12, 11, 8, gold, blue),
  NL: rows('#ae1c28', white, '#21468b'),
  NO: cross(red, white, blue),
  PK: columns(white, green, green, green) + crescent(36, 20, 9, white, green),
  PL: rows(white, red),
  PS: rows(black, white, green) + wedge(red),
  PT: columns(green, green, red, red, red) + disc(24, 20, 7, gold) + disc(24, 20, 4, red),
  QA: rows('#8a1538') + shape('0,0 18,0 24,4 18,8 24,12 18,16 24,20 18,24 24,28 18,32 24,36 18,40 0,40', white),
  RO: columns(blue, gold, red),
  SA: rows('#165d31') + box(15, 13, 30, 7, white) + box(17, 26, 26, 2, white),
  SE: cross('#006aa7', '#fecc00'),
  SN: columns(green, gold, red) + star(30, 20, 6, green),
  SO: rows('#4189dd') + star(30, 20, 10, white),
  SY: rows(green, white, black) + [18, 30, 42].map(x => star(x, 20, 4.5, red)).join(''),
  TN: rows(red) + disc(30, 20, 11, white) + crescent(29, 20, 8, red, white),
  TR: rows('#e30a17') + crescent(24, 20, 10, white, '#e30a17'),
  US:
    rows(...Array.from({length: 13}, (_, i) => (i % 2 ? white : red))) +
    box(0, 0, 26, 21.5, blue) +
    [4, 10, 16, 22].flatMap(x => [4, 10.5, 17].map(y => star(x, y, 2, white))).join(''),
  YE: rows(red, white, black),
  NO_MATTER:
    rows('#dfe6e9') +
    disc(30, 20, 14, '#6bb5a4') +
    `<path d="M16 20h28M30 6v28M20 10q10 8 20 0M20 30q10-8 20 0" stroke="${white}" fill="none"/>`,
}

/**
 * Holds promises rather than finished buffers, so requests that come while a flag is being painted
 * share that work. Entries stay for the life of the process, at most three per drawing.
 */
const made = new Map<string, Promise<Buffer>>()

async function paint(svg: string) {
  // Loaded when the first flag is painted, not when the module is.
  const {default: sharp} = await import('sharp')
  return sharp(Buffer.from(svg)).png().toBuffer()
}

/** A flag as PNG, by country code; undefined for a country without a drawing. */
export function flagPng(code: string, form: 'flat' | 'large' | 'circle') {
  const drawing = drawings[code]
  // Returns before the map is touched, so unknown codes leave no entries.
  if (!drawing) return undefined
  const key = `${form} ${code}`
  // The round form looks at the middle square, x from 10 to 50, and loses 10 units on either side.
  const view = form === 'circle' ? '10 0 40 40' : `0 0 ${width} ${height}`
  // Pixel sizes: flat is one pixel per unit, large two, and circle 96 / 40 = 2.4.
  const [w, h] = {flat: [60, 40], large: [120, 80], circle: [96, 96]}[form]!
  // The circle touches all four sides of that square; the corners outside it stay transparent in
  // the PNG.
  const clip = form === 'circle' ? '<clipPath id="c"><circle cx="30" cy="20" r="20"/></clipPath>' : ''
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${w}" height="${h}" viewBox="${view}">${clip}<g clip-path="${clip && 'url(#c)'}">${drawing}</g></svg>`
  // Painting starts only when the key is new. The promise is stored in the same turn, with no
  // await between, so a second call cannot slip in and paint again.
  const png = made.get(key) ?? paint(svg)
  made.set(key, png)
  return png
}
