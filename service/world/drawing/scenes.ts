/*
 * Draws backdrops as SVG fragments, for a box of any width that is 1000 high. A scene's draw
 * function joins strings from the small helpers below, from back to front, because later shapes
 * cover earlier ones. Chance moves and colours the parts, so one scene gives many pictures. The
 * helpers keep no state and return plain markup, and the caller supplies the svg element and
 * applies the light.
 */
import type {Chance} from '../chance'

/** What stands behind somebody in a photo. Drawn small and then enlarged, so that it looks out of focus. */
export type SceneName = keyof typeof scenes

/**
 * The scenes table is checked against this with satisfies, which keeps its literal keys for
 * SceneName.
 */
interface Scene {
  /** The light of the place, laid thinly over the whole photo. */
  light: string
  /** SVG for a box `width` wide and 1000 high. */
  draw: (width: number, chance: Chance) => string
}

/** A rectangle shaded from top to bottom. */
function shade(x: number, y: number, width: number, height: number, ...colours: string[]) {
  // The id is made of the colours, so equal shades share an id. The two window panes in home
  // define the same gradient twice, and it makes no difference which one the url finds.
  const id = `shade-${colours.join('').replaceAll('#', '')}`
  // Spreads the stops evenly: three colours land at 0, 0.5 and 1. At least two colours are needed,
  // since one would divide 0 by 0 and give NaN.
  const stops = colours.map((colour, i) => `<stop offset="${i / (colours.length - 1)}" stop-color="${colour}"/>`)
  const gradient = `<linearGradient id="${id}" x1="0" y1="0" x2="0" y2="1">${stops.join('')}</linearGradient>`
  return gradient + rect(x, y, width, height, `url(#${id})`)
}

/**
 * The last argument is raw attribute text, used for rounded corners.
 */
const rect = (x: number, y: number, width: number, height: number, fill: string, extra = '') =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" fill="${fill}" ${extra}/>`

const circle = (x: number, y: number, radius: number, fill: string, opacity = 1) =>
  `<circle cx="${x}" cy="${y}" r="${radius}" fill="${fill}" opacity="${opacity}"/>`

const repeat = (count: number, draw: (i: number) => string) => Array.from({length: count}, (_, i) => draw(i)).join('')

/** A ridge of hills from edge to edge. */
function ridge(width: number, chance: Chance, y: number, height: number, fill: string) {
  const steps = 4
  // Five points at quarter widths, each lifted by up to height above y. With y = 640 and height =
  // 90 the ridge stays between 550 and 640.
  const points = Array.from({length: steps + 1}, (_, i) => ({x: (i * width) / steps, y: y - chance.between(0, height)}))
  const curve = points
    .slice(1)
    .map((point, i) => {
      // Because of slice(1), points[i] is the point before this one. Both control points sit
      // halfway across at the height of their own end, so the curve is level at each point and has
      // no corners.
      const middle = (points[i]!.x + point.x) / 2
      return `C${middle} ${points[i]!.y} ${middle} ${point.y} ${point.x} ${point.y}`
    })
    .join('')
  // Filled down to the bottom of the box, so a nearer ridge has to be drawn after a farther one.
  return `<path d="M0 ${points[0]!.y}${curve}V1000H0Z" fill="${fill}"/>`
}

function tree(x: number, y: number, size: number, leaves: string, chance: Chance) {
  // Six overlapping discs of half the size, spread up to half the size sideways and 0.7 of it
  // upwards.
  const crown = repeat(6, () =>
    circle(x + chance.between(-size, size) * 0.5, y - chance.between(0, size) * 0.7, size * 0.5, leaves, 0.9),
  )
  // The trunk comes first so that the crown hides its top. A tree of size 200 has a trunk 24 wide
  // and 220 long, whose foot the ground of park and autumn covers later.
  return rect(x - size * 0.06, y, size * 0.12, size * 1.1, '#6b4f3a') + crown
}

const plant = (x: number, y: number, size: number, leaf: string) =>
  repeat(7, i => {
    // Seven leaves fan out from -66 to 66 degrees; the fourth stands upright.
    const turn = -66 + i * 22
    // Rotation is about the foot of the plant, not the middle of the leaf, so the leaves meet
    // there. The pot is drawn afterwards over that spot.
    return `<ellipse cx="${x}" cy="${y - size * 0.55}" rx="${size * 0.11}" ry="${size * 0.5}" fill="${leaf}" transform="rotate(${turn} ${x} ${y})"/>`
  }) + rect(x - size * 0.2, y - size * 0.05, size * 0.4, size * 0.4, '#c9795a', 'rx="8"')

function houses(width: number, chance: Chance, colours: string[], ground: number) {
  const parts: string[] = []
  // Starts left of the edge so that the row looks cut off rather than begun there. The last house
  // may reach past the right edge.
  for (let x = -40; x < width; ) {
    const breadth = chance.between(130, 190)
    // Walls are 420 to 620 high and the roof adds 80. On ground 720 the ridge of a roof thus lies
    // between 20 and 220.
    const top = ground - chance.between(420, 620)
    parts.push(rect(x, top, breadth, ground - top, chance.pick(colours)))
    parts.push(`<path d="M${x} ${top}L${x + breadth / 2} ${top - 80}L${x + breadth} ${top}Z" fill="#7a4b3c"/>`)
    // Stops 80 above the ground, so a window 62 high keeps at least 18 below it. A wall of 420 on
    // ground 860 has rows at 490, 600 and 710.
    for (let y = top + 50; y < ground - 80; y += 110) {
      parts.push(
        rect(x + breadth * 0.18, y, breadth * 0.2, 62, '#f5f1e6'),
        rect(x + breadth * 0.6, y, breadth * 0.2, 62, '#f5f1e6'),
      )
    }
    // The loop ends only through this step. The 4 extra units leave a gap between houses.
    x += breadth + 4
  }
  return parts.join('')
}

/**
 * Here y is the top of the board, and books stand upwards from it.
 */
const shelf = (x: number, y: number, width: number, chance: Chance, colours: string[]) => {
  const books: string[] = []
  // Leaves room for a book of 26; the thickest, 30, may stick out by up to 4.
  for (let at = x + 6; at < x + width - 26; ) {
    const thick = chance.between(14, 30)
    const high = chance.between(80, 128)
    books.push(rect(at, y - high, thick, high, chance.pick(colours)))
    at += thick + 2
  }
  return books.join('') + rect(x, y, width, 14, '#7b5638')
}

export const scenes = {
  sea: {
    light: '#ffe2b8',
    // The sea starts 20 above the end of the sky, so no seam shows. The sand's edge stays above
    // 800, where the sea ends.
    draw: (width, chance) =>
      shade(0, 0, width, 560, '#7cc1e4', '#cfeaf2') +
      circle(chance.between(0.1, 0.9) * width, chance.between(110, 260), 58, '#fff6d8') +
      shade(0, 540, width, 260, '#2f8fb3', '#7fd0d0') +
      `<path d="M0 745Q${width * 0.4} 700 ${width} 770V1000H0Z" fill="#f0d9ae"/>`,
  },
  sunset: {
    light: '#ffb27a',
    draw: (width, chance) =>
      shade(0, 0, width, 620, '#5d5a94', '#e58a7b', '#ffd08a') +
      circle(chance.between(0.15, 0.85) * width, 520, 80, '#fff0c2') +
      ridge(width, chance, 640, 90, '#7c5272') +
      shade(0, 640, width, 360, '#a86a73', '#53415f'),
  },
  hills: {
    light: '#fff3cf',
    // Farthest ridge first; each nearer one starts lower and is darker.
    draw: (width, chance) =>
      shade(0, 0, width, 700, '#a8d8ee', '#f3f6e6') +
      ridge(width, chance, 560, 170, '#a9c7a4') +
      ridge(width, chance, 680, 140, '#7fae7d') +
      ridge(width, chance, 810, 120, '#5b9162'),
  },
  mountains: {
    light: '#dfeeff',
    draw: (width, chance) =>
      shade(0, 0, width, 700, '#86b8dd', '#e5f0f4') +
      repeat(4, i => {
        // One peak per quarter of the width, shifted by up to 60 so that the row is not regular.
        const x = (width * (i + 0.5)) / 4 + chance.between(-60, 60)
        const top = chance.between(180, 380)
        // The cap's zigzag is about as wide as the mountain: with top at 180 the slope is some 69
        // out after 130 down, and the cap reaches 70.
        const snow = `<path d="M${x} ${top}l70 130l-40 -20l-30 26l-34 -24l-38 20Z" fill="#fafdff"/>`
        // The feet at 800 vanish behind the ridge drawn next, whose edge lies between 690 and 780.
        return `<path d="M${x} ${top}L${x + 330} 800H${x - 330}Z" fill="${i % 2 ? '#7d93a8' : '#92a7b8'}"/>${snow}`
      }) +
      ridge(width, chance, 780, 90, '#5f8a70'),
  },
  park: {
    light: '#f4ffd6',
    draw: (width, chance) =>
      shade(0, 0, width, 640, '#c5e6ef', '#eef5da') +
      repeat(6, i =>
        tree((width * (i + 0.3)) / 5.5, 470, chance.between(190, 290), i % 2 ? '#6fa964' : '#88bd72', chance),
      ) +
      shade(0, 640, width, 360, '#98c77a', '#6fa45e'),
  },
  autumn: {
    light: '#ffd9a3',
    draw: (width, chance) =>
      shade(0, 0, width, 660, '#dbe6e4', '#f6e8cd') +
      repeat(6, i =>
        tree(
          (width * (i + 0.3)) / 5.5,
          460,
          chance.between(200, 300),
          ['#d98a3d', '#c8643a', '#e3b04b'][i % 3]!,
          chance,
        ),
      ) +
      shade(0, 650, width, 350, '#cf9d5f', '#a8713f'),
  },
  street: {
    light: '#fff0d6',
    draw: (width, chance) =>
      shade(0, 0, width, 1000, '#a9d3ea', '#e9f3f3', '#b9b2a6') +
      houses(width, chance, ['#d9a38a', '#e8cf9f', '#b9c8b6', '#c98b77', '#dfd8c8'], 860) +
      rect(0, 860, width, 140, '#a9a296'),
  },
  evening: {
    light: '#b9a2e8',
    // The discs are translucent, so overlapping lights blend.
    draw: (width, chance) =>
      shade(0, 0, width, 1000, '#27305a', '#5a4a7d', '#a56a78') +
      repeat(26, () =>
        circle(
          chance.between(0, width),
          chance.between(280, 960),
          chance.between(14, 46),
          chance.pick(['#ffd58a', '#ffb36b', '#fff1c4', '#f48f8f', '#8fc7f4']),
          chance.between(0.35, 0.85),
        ),
      ),
  },
  cafe: {
    light: '#ffdcae',
    // The jars start at 230 and are 70 high, which puts them exactly on the board at 300.
    draw: (width, chance) =>
      shade(0, 0, width, 1000, '#8a5f45', '#6a4634') +
      rect(width * 0.08, 300, width * 0.84, 16, '#4b3024') +
      repeat(9, i =>
        rect(
          width * 0.1 + (i * width) / 11,
          230,
          44,
          70,
          chance.pick(['#e6d5b8', '#b8c9b4', '#d99a6c', '#f1ebdd']),
          'rx="8"',
        ),
      ) +
      repeat(3, i => {
        const x = (width * (i + 0.5)) / 3
        // The cord runs to 110 and the lamp begins at 102, so they join. The wide faint disc is
        // the glow.
        return rect(x - 2, 0, 4, 110, '#2f2119') + circle(x, 140, 90, '#ffcf7d', 0.35) + circle(x, 140, 38, '#fff0c4')
      }) +
      rect(0, 720, width, 280, '#a87950'),
  },
  books: {
    light: '#ffe9cb',
    // Boards lie at 150, 315 and so on to 975. The tallest book, 128, fits the 151 between two of
    // them.
    draw: (width, chance) =>
      shade(0, 0, width, 1000, '#a98460', '#8a6848') +
      repeat(6, i =>
        shelf(0, 150 + i * 165, width, chance, ['#b4493c', '#2f5d73', '#e3c27a', '#5a7d5a', '#efe6d2', '#7a5070']),
      ),
  },
  home: {
    light: '#fff2df',
    draw: (width, chance) => {
      // The plant goes to the side that the window leaves free: left when the window starts beyond
      // 0.3 of the width, else right.
      const window = chance.between(0.05, 0.55) * width
      // Two panes of 138 in a frame of 330 leave bars of 18 at the sides and between them. The low
      // rounded block runs past the box, which hides its lower corners.
      return (
        shade(0, 0, width, 1000, '#efe3d3', '#dccab3') +
        rect(window, 120, 330, 430, '#ffffff', 'rx="6"') +
        shade(window + 18, 138, 138, 394, '#bfe3f2', '#e7f4e6') +
        shade(window + 174, 138, 138, 394, '#bfe3f2', '#e7f4e6') +
        plant(window > width * 0.3 ? width * 0.12 : width * 0.88, 640, 300, '#5f8d63') +
        rect(-20, 820, width + 40, 220, '#8fa9a6', 'rx="40"')
      )
    },
  },
  kitchen: {
    light: '#fff6e4',
    // Tiles of 86 on a pitch of 90 leave joints of 4. Every third diagonal is coloured, and the
    // last row ends at 686, just above the worktop at 690.
    draw: (width, chance) =>
      shade(0, 0, width, 1000, '#dfe9e4', '#c9d8d1') +
      repeat(Math.ceil(width / 90), i =>
        repeat(4, j => rect(i * 90, 330 + j * 90, 86, 86, (i + j) % 3 ? '#f7f7f2' : '#a9cbc6')),
      ) +
      rect(0, 250, width, 18, '#b98d61') +
      repeat(7, i =>
        rect(30 + (i * width) / 7, 180, 58, 70, chance.pick(['#d9795b', '#f2ede0', '#e3b65a', '#6e9c93']), 'rx="10"'),
      ) +
      rect(0, 690, width, 310, '#b98d61'),
  },
  blueTown: {
    light: '#d8ecff',
    draw: (width, chance) => {
      const door = chance.between(0.05, 0.6) * width
      // The inset narrows the arch on both sides: 26 turns a width of 300 into 248, with radius
      // 124. The top drops by twice the inset, from 250 to 302, so the frame is thicker there.
      const arch = (x: number, inset: number, fill: string) =>
        `<path d="M${x + inset} 1000V${420 + inset}a${150 - inset} ${170 - inset} 0 0 1 ${300 - inset * 2} 0V1000Z" fill="${fill}"/>`
      return (
        shade(0, 0, width, 1000, '#8fc0e6', '#5b97cf') +
        arch(door, 0, '#e8f2f8') +
        arch(door, 26, '#2f68a8') +
        repeat(4, i =>
          circle(door > width * 0.3 ? 90 : width - 90, 330 + i * 150, 44, ['#e8637a', '#f2b04d', '#5c9d62'][i % 3]!),
        )
      )
    },
  },
  dunes: {
    light: '#ffd39a',
    draw: (width, chance) =>
      shade(0, 0, width, 600, '#8ac3e0', '#fbe3bd') +
      ridge(width, chance, 580, 110, '#e9b878') +
      ridge(width, chance, 720, 150, '#d99b5a') +
      ridge(width, chance, 880, 130, '#c98446'),
  },
  lavender: {
    light: '#f3e2ff',
    // The rows meet in one point at mid-width. Those that end outside the box fill its lower
    // corners with slanting stripes.
    draw: (width, chance) =>
      shade(0, 0, width, 520, '#a9d4ee', '#fbeedd') +
      ridge(width, chance, 530, 70, '#8fae8a') +
      rect(0, 520, width, 480, '#8d74b8') +
      repeat(9, i => `<path d="M${width / 2} 500L${(i - 3) * width * 0.3} 1000h${width * 0.12}Z" fill="#b79ad6"/>`),
  },
  canal: {
    light: '#eaf4ff',
    draw: (width, chance) =>
      shade(0, 0, width, 1000, '#b5d3e6', '#edf3f3', '#6f98a2') +
      houses(width, chance, ['#8a4b3c', '#5e6b70', '#b3785a', '#d8cdb8', '#41535c'], 720) +
      shade(0, 720, width, 280, '#6f98a2', '#48717d'),
  },
  snow: {
    light: '#e8f3ff',
    draw: (width, chance) =>
      shade(0, 0, width, 700, '#b7cfe2', '#eef4f8') +
      repeat(8, i => {
        const x = (width * i) / 7
        const top = chance.between(260, 420)
        // The white tip keeps the slope of the tree, 40 out on 150 down against 110 on 400.
        return `<path d="M${x} ${top}l110 400h-220Z" fill="${i % 2 ? '#5f8479' : '#7a9b92'}"/><path d="M${x} ${top}l40 150h-80Z" fill="#f6fafc"/>`
      }) +
      shade(0, 690, width, 310, '#f7fbfd', '#d9e6ef'),
  },
  studio: {
    light: '#ffffff',
    draw: (width, chance) => {
      const [dark, bright] = chance.pick([
        ['#4f7f7c', '#a8cfc6'],
        ['#a2634f', '#eebfa2'],
        ['#53608c', '#b3bfe3'],
        ['#8a7350', '#e9d7ac'],
        ['#7a5474', '#dcb6cf'],
      ])
      // The dark colour is passed twice because shade() needs two stops. The translucent discs
      // brighten the wall most where they overlap.
      return (
        shade(0, 0, width, 1000, dark!, dark!) +
        circle(width * chance.between(0.3, 0.7), 420, 520, bright!, 0.45) +
        circle(width * chance.between(0.4, 0.6), 420, 330, bright!, 0.6)
      )
    },
  },
} satisfies Record<string, Scene>
