// The shapes of the night picture, as paths.

/** The height is measured from the shoreline. */
type House = readonly [x: number, width: number, height: number, roof?: 'dome' | 'tower' | 'steps']

/**
 * Ordered from left to right, and each house starts before the previous one ends: the first covers
 * 18 to 35 and the second starts at 33, so the row has no gaps.
 */
export const WEST_SHORE: readonly House[] = [
  [18, 17, 9],
  [33, 12, 14],
  [43, 20, 12, 'dome'],
  [61, 15, 8],
  [72, 8, 23, 'tower'],
  [78, 22, 13],
  [98, 13, 9, 'steps'],
  [110, 18, 6],
  [126, 15, 3.5],
]
export const EAST_SHORE: readonly House[] = [
  [242, 14, 3],
  [254, 18, 6],
  [270, 14, 11],
  [282, 22, 8, 'dome'],
  [302, 16, 14, 'steps'],
  [316, 18, 9],
  [332, 7, 18, 'tower'],
  [338, 24, 11],
  [358, 20, 7],
]

/**
 * Up is negative, and the walls start 1 below the shoreline. `[18, 17, 9]` becomes `M18
 * 1V-9h17V1Z`, and a roof is added as further closed shapes in the same path.
 */
function houseOf([x, width, height, roof]: House) {
  const walls = `M${x} 1V${-height}h${width}V1Z`
  const middle = x + width / 2
  // `foot` is the height of the tip above the walls, and the spire is 4 long. On a tower it ends 4
  // above the walls, inside the cap of 4.5.
  const spire = (foot: number) => `M${middle - 0.4} ${-height - foot}h.8v4h-.8Z`
  if (roof === 'tower') return `${walls}M${x + width / 4} ${-height}v-4.5h${width / 2}v4.5Z${spire(8)}`
  if (roof === 'dome') {
    const radius = width * 0.3
    return `${walls}M${middle - radius} ${-height}v-1.5a${radius} ${radius} 0 0 1 ${radius * 2} 0v1.5Z${spire(radius + 4)}`
  }
  if (roof !== 'steps') return walls
  // Three battlements of width 2.4, the outer ones 2 from the edges. For `[98, 13, 9]` they start
  // at 100, 103.3 and 106.6.
  return walls + [x + 2, middle - 1.2, x + width - 4.4].map(left => `M${left} ${-height}v-1.6h2.4v1.6Z`).join('')
}

export const housesOf = (shore: readonly House[]) => shore.map(houseOf).join('')

/** One lit window for each house that is high enough. */
export const windowsOf = (shore: readonly House[]) =>
  shore
    .filter(([, , height]) => height > 6)
    .map(([x, width, height], index) => {
      // `index` counts only the houses that passed the filter, and moves the window through 0.3,
      // 0.4, 0.5 and 0.6 of the width. The first western house gets it at 18 + 17 * 0.3 = 23.1.
      const left = x + width * (0.3 + 0.1 * (index % 4))
      return `M${left} ${5.4 - height}v-2a.8 .8 0 0 1 1.6 0v2Z`
    })
    .join('')

export const BOAT_SAIL = 'M-1 -4C1 -12 6 -19 12 -23C12 -15 11 -9 9 -4ZM-2.2 -4C-3 -9 -4 -13 -7 -16C-8 -11 -8 -7 -7 -4Z'
export const BOAT_HULL = 'M-12 -2.6H13C11 1 8 2 5 2H-6C-9 2 -11 0 -12 -2.6Z'

/** Pseudo-random numbers that are the same each time. */
function dice(seed: number) {
  let last = seed
  return () => {
    // The seed must not be 0, which would stay 0 forever. The product stays far below 2 ** 53, so
    // it is exact.
    last = (last * 16807) % 2147483647
    return last / 2147483647
  }
}

/**
 * A circle of two half arcs, because an arc that ends where it starts isn't drawn.
 */
const dot = (x: number, y: number, radius: number) =>
  `M${(x - radius).toFixed(1)} ${y.toFixed(1)}a${radius.toFixed(2)} ${radius.toFixed(2)} 0 1 0 ${(radius * 2).toFixed(2)} 0a${radius.toFixed(2)} ${radius.toFixed(2)} 0 1 0 ${(-radius * 2).toFixed(2)} 0Z`

/** Stars from the top down to `lowest`, in three groups. */
export function starsOf(lowest: number): [string, string, string] {
  const roll = dice(7)
  const flocks: [string, string, string] = ['', '', '']
  for (let star = 0; star < 42; star++) {
    // Each star takes three rolls in this order, so another roll in between would move the stars
    // after it. The cube keeps most stars small: a roll of 0.5 gives a size of 0.525.
    const [x, y, size] = [26 + roll() * 338, 60 + roll() * (lowest - 60), 0.4 + roll() ** 3]
    flocks[(star % 3) as 0 | 1 | 2] += dot(x, y, size)
  }
  return flocks
}

/** An eight-pointed star around a point. */
function starOf(centre: number, radius: number) {
  // Outer and inner corners alternate every 22.5 degrees. With the factor 0.765 the edges line up
  // as two crossed squares.
  const corners = Array.from({length: 16}, (_, corner) => {
    const reach = corner % 2 ? radius * 0.765 : radius
    const angle = (corner * Math.PI) / 8
    return `${(centre + reach * Math.cos(angle)).toFixed(2)} ${(centre + reach * Math.sin(angle)).toFixed(2)}`
  })
  return `M${corners.join('L')}Z`
}

/** A tile of the wall. Its lines continue in the next one. */
export function tileOf(side: number) {
  const middle = side / 2
  // For a side of 40 this is 6.5, so the large star has a radius of 13.5. Its diagonal points lie
  // at about 10.5, where the lines from the tile's corners end.
  const near = side * 0.1625
  const far = side - near
  const corner = side * 0.2625
  const opposite = side - corner
  return [
    starOf(middle, middle - near),
    starOf(middle, side / 8),
    `M${middle} ${near}V0M${middle} ${far}V${side}M${near} ${middle}H0M${far} ${middle}H${side}`,
    `M0 0L${corner} ${corner}M${side} 0L${opposite} ${corner}`,
    `M0 ${side}L${corner} ${opposite}M${side} ${side}L${opposite} ${opposite}`,
  ].join('')
}
