/**
 * Draws small looping pictures as SVG, turns them into GIFs and lets callers search them. Each
 * drawing is a function from a moment in the loop to markup; frame wraps that markup in a square
 * with its ground colour, and animate has sharp rasterise and join the frames. gifBytes serves the
 * bytes and keeps them per id, width and form, while findGifs only builds records whose URLs carry
 * the same id and width. Both read the one list of gifs, so an id that was found can also be
 * drawn.
 */
const SIZE = 200
const STEPS = 8

interface Gif {
  id: string
  /**
   * Search words in one string, which also serves as the title of the record.
   */
  words: string
  ground: string
  /** One frame; `turn` runs from 0 to 1 through the loop. */
  draw: (turn: number) => string
}

/**
 * Swings from low to high and back along a cosine, so the end of the loop meets its start without
 * a jump. With 1.4 and 2 it gives 1.4 at turn 0, 1.7 at 0.25, 2 at 0.5 and 1.4 again at 1.
 */
const wave = (turn: number, low: number, high: number) => low + ((high - low) * (1 - Math.cos(2 * Math.PI * turn))) / 2

const heart = (scale: number, colour = '#e4739f') =>
  `<path transform="translate(100 104) scale(${scale})" fill="${colour}" d="M0 26C-52-6-30-42 0-18 30-42 52-6 0 26z"/>`

const face = (inside: string, tilt = 0) =>
  `<g transform="rotate(${tilt} 100 100)"><circle cx="100" cy="100" r="62" fill="#ffd35c"/>${inside}</g>`

const eye = (x: number, height: number) => `<ellipse cx="${x}" cy="86" rx="8" ry="${height}" fill="#4a3410"/>`
const line = (d: string, colour = '#4a3410') =>
  `<path d="${d}" stroke="${colour}" stroke-width="7" stroke-linecap="round" fill="none"/>`
const smile = line('M70 116Q100 146 130 116')

const drawings: Gif[] = [
  {id: 'heart', words: 'love heart amour coeur', ground: '#fdeef4', draw: t => heart(wave(t, 1.4, 2))},
  {
    id: 'hearts',
    words: 'love hearts kiss bisou amour',
    ground: '#313840',
    // The three hearts are a third of the loop apart; the remainder keeps each phase below 1. At
    // turn 0 their scales are 0.3, 1.725 and 1.725, and later hearts are painted over earlier
    // ones.
    draw: t =>
      [0, 1, 2].map(i => heart(wave((t + i / 3) % 1, 0.3, 2.2), ['#e4739f', '#f7b7ce', '#b83f6d'][i])).join(''),
  },
  {
    id: 'smile',
    words: 'smile happy hello sourire bonjour',
    ground: '#e8f5f2',
    draw: t => face(eye(80, 11) + eye(120, 11) + smile, wave(t, -9, 9)),
  },
  {
    id: 'wink',
    words: 'wink hello clin',
    ground: '#fff6dd',
    // Only the right eye changes. Turn 0 gives it a height of 1.5, so the still picture shows it
    // shut.
    draw: t => face(eye(80, 11) + eye(120, wave(t, 1.5, 11)) + smile),
  },
  {
    id: 'laugh',
    words: 'laugh lol funny rire mdr',
    ground: '#ffe9d6',
    draw: t =>
      face(
        `${line('M70 86l12-8M70 86l12 8')}${line('M130 86l-12-8M130 86l-12 8')}<ellipse cx="100" cy="122" rx="26" ry="${wave(t, 8, 22)}" fill="#7a2b1a"/>`,
        wave(t, -5, 5),
      ),
  },
  {
    id: 'sad',
    words: 'sad cry triste pleure',
    ground: '#dfe9f5',
    draw: t =>
      `${face(eye(80, 10) + eye(120, 10) + line('M76 130Q100 108 124 130'))}<circle cx="120" cy="${wave(t, 100, 150)}" r="6" fill="#5aa7e0"/>`,
  },
  {
    id: 'wave',
    words: 'hello hi salam bonjour coucou bye',
    ground: '#f0f8f5',
    draw: t =>
      `<g transform="rotate(${wave(t, -22, 22)} 100 160)"><rect x="74" y="84" width="52" height="60" rx="20" fill="#f0b98a"/>${[78, 92, 106, 120].map(x => line(`M${x} 92V56`, '#f0b98a')).join('')}${line('M124 116l22-18', '#f0b98a')}</g>`,
  },
  {
    id: 'tea',
    words: 'tea coffee the cafe menthe break',
    ground: '#f4ead9',
    draw: t =>
      `${[80, 100, 120].map(x => line(`M${x} ${76 - wave(t, 0, 12)}q8-10 0-20t0-20`, '#c9b79a')).join('')}<path d="M62 90h76l-8 62H70z" fill="#2f8f6b"/><path d="M138 104q24 4 0 30" stroke="#2f8f6b" stroke-width="8" fill="none"/>`,
  },
  {
    id: 'photos',
    words: 'photo picture selfie image',
    ground: '#f0f8f5',
    draw: t =>
      [-16, 14, -2]
        .map((tilt, i) => {
          const [sky, hill] = [
            ['#79bfe2', '#2f8f6b'],
            ['#f7b7ce', '#b83f6d'],
            ['#ffd35c', '#6bb5a4'],
          ][i]!
          const sun = wave((t + i / 3) % 1, 7, 10)
          return `<g transform="translate(${[-34, 34, 0][i]} ${[-6, -6, 10][i]}) rotate(${tilt} 100 100)"><rect x="62" y="54" width="76" height="92" rx="8" fill="#fff" stroke="#d5ddd8"/><rect x="70" y="62" width="60" height="62" rx="4" fill="${sky}"/><circle cx="114" cy="80" r="${sun}" fill="#fff"/><path d="M70 124V108l18-16 16 14 12-8 14 12v14z" fill="${hill}"/></g>`
        })
        .join(''),
  },
  {
    id: 'party',
    words: 'party bravo congratulations fete mabrouk yes',
    ground: '#2d2a4a',
    draw: t =>
      Array.from({length: 24}, (_, i) => {
        // Over a full loop each piece falls exactly SIZE, so it ends where it began. Piece 5 has x
        // = 305 % 200 = 105 and starts at y = 185; a quarter of the loop later 235 wraps to 35.
        const [x, y] = [(i * 61) % SIZE, (i * 37 + SIZE * t) % SIZE]
        const colour = ['#ffd35c', '#e4739f', '#6bb5a4', '#79bfe2'][i % 4]
        return `<rect x="${x}" y="${y}" width="9" height="14" transform="rotate(${i * 40} ${x} ${y})" fill="${colour}"/>`
      }).join(''),
  },
  {
    id: 'moon',
    words: 'good night moon nuit ramadan',
    ground: '#1e2a47',
    draw: t =>
      `<circle cx="104" cy="96" r="50" fill="#ffe9a8"/><circle cx="126" cy="84" r="44" fill="#1e2a47"/>${[40, 150, 170].map((x, i) => `<circle cx="${x}" cy="${50 + i * 44}" r="${wave((t + i / 3) % 1, 1, 5)}" fill="#fff"/>`).join('')}`,
  },
]

/** Each drawing on several grounds, so that there is more than one page of them. */
const gifs = drawings.flatMap(gif => [
  gif,
  ...['#cfe8e0', '#f6d9c9'].map((ground, index) => ({...gif, id: `${gif.id}-${index + 2}`, ground})),
])

const frame = ({ground, draw}: Gif, turn: number) =>
  Buffer.from(
    `<svg xmlns="http://www.w3.org/2000/svg" width="${SIZE}" height="${SIZE}"><rect width="100%" height="100%" fill="${ground}"/>${draw(turn)}</svg>`,
  )

/**
 * Holds promises rather than finished bytes, so a second request for the same picture joins a
 * rendering that is still under way.
 */
const made = new Map<string, Promise<Buffer>>()

/** The moving picture, or its first frame; undefined for an unknown id. */
export function gifBytes(id: string, form: {width: number; still: boolean}) {
  const gif = gifs.find(gif => gif.id === id)
  if (!gif) return undefined
  const key = `${id} ${form.width} ${form.still}`
  // Eight steps give 0, 0.125 and so on up to 0.875. Turn 1 is left out because it would repeat
  // the first frame and make the loop pause.
  const turns = form.still ? [0] : Array.from({length: STEPS}, (_, i) => i / STEPS)
  const bytes =
    made.get(key) ??
    animate(
      turns.map(turn => frame(gif, turn)),
      form.width,
    )
  made.set(key, bytes)
  return bytes
}

async function animate(frames: Buffer[], width: number) {
  const {default: sharp} = await import('sharp')
  const sized = await Promise.all(frames.map(frame => sharp(frame).resize(width).png().toBuffer()))
  // A still picture has one frame only.
  if (sized.length === 1) return sharp(sized[0]).gif().toBuffer()
  // Joining as animated makes each buffer a frame instead of a tile. Loop 0 repeats forever, and 8
  // frames of 90 ms make a loop of 720 ms.
  return sharp(sized, {join: {animated: true}})
    .gif({loop: 0, delay: sized.map(() => 90)})
    .toBuffer()
}

function record({id, words}: Gif, at: (path: string) => string) {
  // The pictures are square, so one number serves as width and height. A width of 100 with the
  // ending "_s" gives "/gifs/100/heart_s.gif" for the heart.
  const rendition = (width: number, ending = '') => ({
    url: at(`/gifs/${width}/${id}${ending}.gif`),
    width: String(width),
    height: String(width),
  })
  return {
    id,
    title: words,
    images: {
      fixed_width: rendition(200),
      fixed_height: rendition(200),
      fixed_height_small: rendition(100),
      fixed_width_small: rendition(100),
      fixed_width_small_still: rendition(100, '_s'),
    },
  }
}

/**
 * When ids are given the text is ignored, and an empty list of ids finds nothing. A word of the
 * text also matches inside a longer one: "bon" finds "bonjour".
 */
type Lookup = {text?: string; ids?: string[]}

/** Found by a word of the text, by their ids, or all of them. */
export const findGifs = ({text = '', ids}: Lookup, at: (path: string) => string) =>
  gifs
    .filter(({id, words}) =>
      ids
        ? ids.includes(id)
        : text
            .toLowerCase()
            .split(/\s+/)
            .some(word => words.includes(word)),
    )
    .map(gif => record(gif, at))
