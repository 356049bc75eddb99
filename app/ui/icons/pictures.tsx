/*
 * Holds the large illustrations for messages, permissions, limits and celebrations. The exports
 * are finished elements, not components made by `drawing`, so whoever shows one must supply the
 * surrounding `Svg` and a view box that fits its coordinates. The pictures are assembled at import
 * from library glyphs, plain shapes and shared parts such as `bubbles`, `disc` and `sign`.
 * Children are painted in order, which is how cards, badges and symbols come to lie on top of one
 * another.
 */
import {useId} from 'react'
import {Circle, Defs, Ellipse, G, LinearGradient, Path, Rect, Stop} from 'react-native-svg'
import {STYLES} from '#/app/config/theme'
import {at, glyph, line, Shaded, solid, sparkle} from './drawing'
import {
  badge,
  ban,
  bell,
  camera,
  chartColumn,
  check,
  circlePlay,
  creditCard,
  earth,
  flag,
  globe,
  lock,
  lockOpen,
  shield,
  star,
  thumbsUp,
} from './library'
import {BRAND_MARK, mark} from './mark'

// Shared by the large pictures.

const {WHITE, GREEN} = STYLES

/**
 * Position and size are in the units of the picture around it.
 */
interface BackdropProps {
  x: number
  y: number
  radius: number
  from: string
  /**
   * Left out, it equals `from`, and the background fades within a single colour.
   */
  to?: string
  /**
   * Applies to the top edge only; the lower stop is fully transparent whatever is given here.
   */
  opacity?: number
}

/** A round background that fades out downwards. */
function Backdrop({x, y, radius, from, to = from, opacity = 1}: BackdropProps) {
  // Gradients are found by id, so each backdrop needs its own or two pictures could share colours.
  // React's ids may contain characters such as colons, which do not belong in `url(#...)`, so they
  // are removed. The hook is also why this is a component: the pictures are built at import, when
  // no hook may run.
  const id = `fade${useId().replace(/\W/g, '')}`
  // The fade is measured on the circle's own height and ends at 0.714 of it. With a radius of 120
  // around y 128, the circle starts at y 8 and is invisible from about y 179 on.
  return (
    <>
      <Defs>
        <LinearGradient id={id} x1="0" y1="0" x2="0" y2="1">
          <Stop offset="0" stopColor={from} stopOpacity={opacity} />
          <Stop offset="0.714" stopColor={to} stopOpacity="0" />
        </LinearGradient>
      </Defs>
      <Circle cx={x} cy={y} r={radius} fill={`url(#${id})`} />
    </>
  )
}

/**
 * The logo of the current brand with its top left corner at `x`, `y`. It is 64 wide before
 * scaling, so a scale of 1.5 gives 96. The right petal is always given a colour here because there
 * is no icon around it to provide one; the left keeps the default of `mark`.
 */
const sign = (x: number, y: number, scale: number, right: string = STYLES.PASTEL_GREEN_2) =>
  at(x, y, scale, mark(BRAND_MARK, {right}))

/**
 * The group is one tilted envelope, built from back to front: back, letter, side flaps, lower
 * flap, heart. The letter has to come before the flaps or it would no longer seem tucked in. The
 * bell and the paper plane are outside the group and so are not tilted.
 */
export const NoMessage = (
  <>
    <Backdrop x={128.5} y={128} radius={120} from="#B2D5E6" to="#D8EAF3" />
    <G transform="rotate(-7 128 150)">
      {solid('M56 128l66-47a11 11 0 0 1 13 0l66 47v64a10 10 0 0 1-10 10H66a10 10 0 0 1-10-10z', '#3E95C1')}
      <Rect x={74} y={72} width={109} height={110} rx={8} fill={WHITE} />
      {line('M90 92h42', 7, '#B2D5E6')}
      {line('M90 110h77M90 126h77M90 142h50', 6, '#D8EAF3')}
      {solid('M56 130l62 42-62 34zM201 130l-62 42 62 34z', '#8BC0DA')}
      {solid('M60 208l59-42a16 16 0 0 1 19 0l59 42a10 10 0 0 1-6 2H66a10 10 0 0 1-6-2z', '#B2D5E6')}
      {at(112, 150, 1.4, solid('M12 21l-8.5-8A5.5 5.5 0 0 1 12 6a5.5 5.5 0 0 1 8.5 7z', '#F9C067'))}
    </G>
    <Circle cx={199} cy={74} r={21} fill="#64ABCE" />
    {glyph(bell, [188, 62, 22, 24], {stroke: WHITE, weight: 2.5})}
    {solid('M30 62l48-22-18 46-9-17z', '#B2D5E6')}
    {solid('M78 40L51 69l9 17z', '#8BC0DA')}
    {solid('M78 40L44 66l3 14 4-11z', '#D8EAF3')}
    <Path d="M38 84c-12 14-10 32 6 40" stroke="#31779A" strokeWidth={2} strokeLinecap="round" strokeDasharray="1 6" />
    {solid(sparkle(108, 36, 8), '#31779A')}
    <Circle cx={222} cy={122} r={4} fill="#31779A" />
    <Circle cx={160} cy={44} r={3} fill="#31779A" />
  </>
)

/**
 * The backdrop and the shield share the centre 38.5, 38: for the shield, 18 + 41 / 2 and 14 + 48 /
 * 2. The gold paint is used for the outline too, which thickens the shape without a visible
 * border.
 */
export const Shield = (
  <>
    <Backdrop x={38.5} y={38} radius={38} from="#E4BD68" opacity={0.16} />
    <Shaded from="#EBC67B" to="#986D15">
      {gold => glyph(shield, [18, 14, 41, 48], {fill: gold, stroke: gold, weight: 2})}
    </Shaded>
    {glyph(check, [28, 27, 21, 20], {stroke: WHITE, weight: 4})}
  </>
)

/**
 * Rounded except at the lower left, where two straight edges meet in a corner that serves as the
 * bubble's tail. It measures 132 by 124.
 */
const BUBBLE = 'M66 0c36 0 66 27 66 60s-30 64-66 64H0V60C0 27 30 0 66 0z'

/**
 * The faint copy stays at the origin as a shadow, and the solid one is moved by 10, 6. Its middle
 * is therefore 66 + 10 = 76 across and 62 + 6 = 68 down, the point on which the pictures below
 * centre their symbols.
 */
const bubbles = (
  <>
    <G opacity={0.16}>{solid(BUBBLE, GREEN)}</G>
    <G transform="translate(10 6)">{solid(BUBBLE, GREEN)}</G>
  </>
)

/**
 * Badge and tick are both centred on 76, 68, the middle of the front bubble: 44 + 64 / 2 and 61 +
 * 30 / 2 give 76.
 */
export const PhoneVerified = (
  <>
    {bubbles}
    {glyph(badge, [44, 36, 64, 64], {fill: WHITE, stroke: WHITE})}
    {glyph(check, [61, 54, 30, 28], {stroke: GREEN, weight: 6})}
  </>
)

/**
 * Disc and globe use the same centre, 76, 68, as the front bubble.
 */
export const Meeting = (
  <>
    {bubbles}
    <Circle cx={76} cy={68} r={36} fill="#96d1aa" />
    {glyph(earth, [52, 44, 48, 48], {stroke: WHITE, weight: 4})}
  </>
)

/**
 * `opacity` fades only the body; the string and the highlight keep their full strength. The string
 * is drawn first so that the knot covers its upper end.
 */
const balloon = (x: number, y: number, opacity = 1) => (
  <G transform={`translate(${x} ${y})`}>
    <Path d="M9 23c-3 7 3 11-1 20" stroke="#2f2e41" strokeWidth={0.9} />
    <G opacity={opacity}>
      {solid('M9 0c5 0 9 4.3 9 10 0 5.7-4 10.7-7.6 12l1.2 2.4H6.4L7.6 22C4 20.7 0 15.7 0 10 0 4.3 4 0 9 0z', WHITE)}
    </G>
    <Ellipse cx={5.5} cy={7} rx={1.8} ry={3.2} fill="#D9F7E3" transform="rotate(24 5.5 7)" />
  </G>
)

/**
 * The last balloon is the highest and lies in front of the other two. The first is slightly
 * transparent and so seems further away.
 */
export const Balloons = (
  <>
    <Circle cx={40} cy={40} r={40} fill="#37CF5E" />
    {balloon(17, 22, 0.9)}
    {balloon(45, 20)}
    {balloon(31, 11)}
  </>
)

/**
 * The rear card turns by 8 degrees about its own centre, 84, 61, so it stays in place behind the
 * front card. The white ribbon starts at y 10, the front card's top edge, and must move with it.
 */
export const ProfileLimit = (
  <>
    <Rect x={38} y={4} width={92} height={114} rx={14} fill="#1DA54B" transform="rotate(8 84 61)" />
    <Rect x={24} y={10} width={92} height={116} rx={14} fill="#24CF5E" />
    <Rect
      x={38}
      y={24}
      width={52}
      height={52}
      rx={4}
      fill="#FFF"
      stroke="#23CF5D"
      strokeWidth={2}
      strokeLinejoin="bevel"
    />
    <Circle cx={64} cy={43} r={9} fill="#E9E9E9" />
    {solid('M47 70c0-9 7-15 17-15s17 6 17 15z', '#000')}
    {solid('M97 10h11v24l-5.5-5-5.5 5z', '#FFF')}
    {line('M40 90h60M40 102h44', 6, '#FFF')}
  </>
)

/**
 * One element used in two pictures, which React allows because elements are never changed. Symbols
 * placed on it refer to its centre, 71, 65.
 */
const disc = <Circle cx={71} cy={65} r={40} fill="#24CF5E" />

/**
 * The flag's box is centred on 72, 65, one unit to the right of the disc's centre.
 */
export const Report = (
  <>
    {disc}
    {glyph(flag, [52, 43, 40, 44], {stroke: WHITE, fill: WHITE, weight: 4})}
  </>
)

/**
 * The three bars shorten evenly around the disc's centre: 50 to 92, 57 to 85 and 64.5 to 77.5 all
 * have their middle at x = 71. They are 13 apart, with the second at y 65.
 */
export const Filter = (
  <>
    {disc}
    {line('M50 52h42M57 65h28M64.5 78h13', 6, WHITE)}
  </>
)

/** A person resting in a lounge chair while the world floats by. */
export const Leisure = (
  <>
    <Ellipse cx={158} cy={192} rx={150} ry={12} fill="#ECEEF3" />
    <Rect x={236} y={112} width={56} height={78} rx={4} fill="#8E7CC3" />
    <Path d="M236 151h56M260 132h8M260 170h8" stroke="#6F5DA8" strokeWidth={3} strokeLinecap="round" />
    {solid('M250 78h28l7 20h-42z', '#FFB36B')}
    <Path d="M264 98v14M254 112h20" stroke="#6F5DA8" strokeWidth={3} strokeLinecap="round" />
    {solid('M92 94c8-6 16-3 19 6l16 46h46c8 0 8 16 0 16h-56c-6 0-10-3-12-8z', '#E58FB4')}
    <Path
      d="M110 162l-8 28M164 162l8 28M210 172v18M232 172v18"
      stroke="#6F5DA8"
      strokeWidth={4}
      strokeLinecap="round"
    />
    <Rect x={204} y={160} width={34} height={13} rx={6} fill="#E58FB4" />
    <Circle cx={122} cy={72} r={13} fill="#F7D3BF" />
    {solid('M109 72c-2-12 5-19 14-18 8 0 13 6 12 13-8 2-15 0-18-4-1 5-4 8-8 9z', '#4B3F72')}
    {solid('M112 88c12-4 22 2 25 12l9 38-26 8c-10-18-16-38-8-58z', '#57C5D6')}
    {solid('M122 136l46-2c8 0 12 4 16 10l10 12 30-3v9l-34 5c-4 0-6-1-9-4l-14-15-40 3z', '#4B3F72')}
    <Path d="M137 104c8 10 14 12 24 10" stroke="#F7D3BF" strokeWidth={7} strokeLinecap="round" />
    <Rect x={158} y={102} width={12} height={13} rx={2} fill="#FFB36B" />
    {glyph(camera, [24, 46, 40, 34], {stroke: '#8E7CC3', weight: 3})}
    {glyph(chartColumn, [180, 18, 32, 32], {stroke: '#57C5D6', weight: 3})}
    {glyph(circlePlay, [74, 8, 34, 34], {stroke: '#E58FB4', weight: 3})}
    {glyph(thumbsUp, [136, 14, 30, 30], {stroke: '#FFB36B', weight: 3})}
    {glyph(star, [26, 100, 30, 30], {stroke: '#FFB36B', weight: 3})}
  </>
)

/**
 * The transforms act from right to left: the tile is shrunk to 0.6, turned about 20, 20 and only
 * then moved. Shrunk, it is 38.4 wide with its middle at 19.2, so it turns almost on the spot.
 * Reordering the steps would shift it.
 */
export const PhoneBlocked = (
  <>
    <Rect x={0.25} y={15.873} width={64} height={64} rx={16} fill="#F8F4EA" />
    {glyph(ban, [22.25, 37.873, 20, 20], {stroke: STYLES.ORANGE_COLOR_4, weight: 2})}
    <G transform="translate(40 9) rotate(-12.3 20 20) scale(.6)">
      <Rect width={64} height={64} rx={14} fill={STYLES.PASTEL_GREEN_1} />
      {glyph(thumbsUp, [14, 13, 36, 36], {stroke: WHITE, weight: 4})}
    </G>
  </>
)

/** A phone and the world, with a closed tunnel between them. */
export const Vpn = (
  <>
    <Backdrop x={150} y={100} radius={92} from={STYLES.PASTEL_GREEN_4} />
    <Path
      d="M98 104h104"
      stroke={STYLES.PASTEL_GREEN_18}
      strokeWidth={4}
      strokeLinecap="round"
      strokeDasharray="1 10"
    />
    <Rect x={42} y={52} width={58} height={104} rx={12} fill={STYLES.PASTEL_GREEN_2} />
    <Rect x={48} y={60} width={46} height={88} rx={6} fill={WHITE} />
    {sign(51, 82, 0.62)}
    <Circle cx={230} cy={104} r={38} fill={STYLES.PASTEL_GREEN_1} />
    {glyph(globe, [204, 78, 52, 52], {stroke: WHITE, weight: 3.5})}
    {glyph(shield, [122, 66, 56, 68], {fill: STYLES.YELLOW_3, stroke: WHITE, weight: 5})}
    {line('M150 84v18M150 114v.1', 7, STYLES.YELLOW_4)}
    {solid(sparkle(118, 36, 9) + sparkle(196, 42, 6), STYLES.YELLOW_3)}
  </>
)

/**
 * Each entry holds x, y, colour and turn in degrees. The x also serves as the React key below, so
 * no two pieces may share one. `as const` keeps the entries as tuples, so each position has its
 * own type when they are unpacked.
 */
const CONFETTI = [
  [30, 62, STYLES.PINK_COLOR_1, 20],
  [58, 28, STYLES.YELLOW_3, -30],
  [104, 14, STYLES.PASTEL_GREEN_3, 12],
  [150, 30, STYLES.PINK_COLOR_1, 48],
  [176, 70, STYLES.PASTEL_GREEN_1, -16],
  [22, 118, STYLES.PASTEL_GREEN_1, 60],
  [182, 128, STYLES.YELLOW_3, 24],
  [44, 168, STYLES.YELLOW_3, -8],
  [156, 172, STYLES.PINK_COLOR_1, 36],
] as const

/**
 * Each piece is 12 by 6 and is placed half its size up and to the left, so its point is both its
 * middle and its pivot. The first, at 30, 62, starts at 24, 59 and turns by 20 degrees in place.
 * The logo is 96 wide from x 52, which centres it on 100.
 */
export const Congratulation = (
  <>
    <Circle cx={100} cy={100} r={64} fill={STYLES.PASTEL_GREEN_7} />
    {sign(52, 54, 1.5)}
    {CONFETTI.map(([x, y, colour, turn]) => (
      <Rect
        key={x}
        x={x - 6}
        y={y - 3}
        width={12}
        height={6}
        rx={3}
        fill={colour}
        transform={`rotate(${turn} ${x} ${y})`}
      />
    ))}
    {solid(sparkle(36, 90, 8) + sparkle(166, 100, 8) + sparkle(126, 24, 7) + sparkle(100, 184, 9), STYLES.YELLOW_3)}
  </>
)

/** The pass that opens the whole service. */
export const Pass = (
  <>
    <Rect x={26} y={22} width={112} height={74} rx={14} fill={STYLES.PASTEL_GREEN_4} transform="rotate(8 82 59)" />
    <Rect x={20} y={28} width={112} height={74} rx={14} fill={STYLES.PASTEL_GREEN_2} />
    {sign(28, 36, 0.55, STYLES.GRAY_COLOR_7)}
    {line('M76 50h40M76 63h26', 6, STYLES.PASTEL_GREEN_18)}
    {line('M34 88h84', 4, STYLES.PASTEL_GREEN_19)}
    <Circle cx={128} cy={96} r={22} fill={WHITE} />
    <Circle cx={128} cy={96} r={18} fill={STYLES.YELLOW_3} />
    {glyph(lock, [118, 84, 20, 23], {stroke: STYLES.YELLOW_4, weight: 2.5})}
    {solid(sparkle(16, 18, 8) + sparkle(150, 26, 7), STYLES.YELLOW_3)}
  </>
)

/**
 * The card is centred on the large disc (34 + 74 / 2 = 71), while the badge sits on its lower
 * right corner and must be drawn after it. The cross runs from 97 to 111, around the badge's
 * centre at 104.
 */
export const NotCancelled = (
  <>
    <Circle cx={71} cy={65} r={54} fill={STYLES.RED_COLOR_3} />
    {glyph(creditCard, [34, 36, 74, 58], {stroke: STYLES.PASTEL_GREEN_2, fill: WHITE, weight: 4})}
    <Circle cx={104} cy={92} r={18} fill={STYLES.ERROR_COLOR_1} />
    {line('M97 85l14 14M111 85l-14 14', 4, WHITE)}
  </>
)

/**
 * Built like `NotCancelled`, with the badge 4 units further right. The open lock is centred across
 * the badge: 98 + 20 / 2 = 108.
 */
export const CameraAccess = (
  <>
    <Circle cx={71} cy={65} r={54} fill={STYLES.PASTEL_GREEN_7} />
    {glyph(camera, [32, 32, 78, 64], {stroke: STYLES.PASTEL_GREEN_2, fill: WHITE, weight: 4})}
    <Circle cx={108} cy={92} r={18} fill={STYLES.YELLOW_3} />
    {glyph(lockOpen, [98, 81, 20, 21], {stroke: STYLES.YELLOW_4, weight: 2.5})}
  </>
)

/**
 * The tip of the pin is the origin of its path, so `x`, `y` is the spot it marks and `scale` does
 * not move that spot. The head rises 43 units above it before scaling.
 */
const pin = (x: number, y: number, scale: number, fill: string) =>
  at(
    x,
    y,
    scale,
    <>
      {solid('M0 0C-9-10-16-18-16-27a16 16 0 0 1 32 0C16-18 9-10 0 0z', fill)}
      {solid('M0-19l-6.5-6.3a4.2 4.2 0 0 1 6.5-5.4a4.2 4.2 0 0 1 6.5 5.4z', WHITE)}
    </>,
  )

/**
 * The pins come after the globe so that they stand on it. The large one marks 84, 84 and rises 43
 * * 1.7, about 73, so its top is near y 11; a higher spot or a larger scale would soon leave the
 * picture.
 */
export const Location = (
  <>
    <Circle cx={102} cy={106} r={92} fill={STYLES.PASTEL_GREEN_8} />
    {glyph(earth, [36, 44, 132, 132], {stroke: STYLES.PASTEL_GREEN_3, weight: 5})}
    {pin(84, 84, 1.7, STYLES.PINK_COLOR_1)}
    {pin(146, 128, 1.1, STYLES.ORANGE_COLOR_4)}
    {solid(sparkle(172, 40, 10) + sparkle(22, 150, 7), STYLES.YELLOW_3)}
  </>
)
