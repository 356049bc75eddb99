/*
 * Builds icons that are mostly line art on an optional rounded square of 64 by 64. Library
 * pictures go through pictureTile, which hands them to tile, while art drawn by hand goes to tile
 * directly. Icons with another frame or a fixed background call drawing themselves. In tile the
 * square is painted before the art, so it stays behind it, and is centred in the width: at x = 0
 * for a width of 64, at 0.5 for 65.
 */
import {Circle, Rect} from 'react-native-svg'
import {STYLES} from '#/app/config/theme'
import {at, type Drawing, drawing, glyph, type IconProps, line, pictured, solid} from './drawing'
import {
  ban,
  briefcase,
  cake,
  graduationCap,
  lock,
  logIn,
  map,
  mapPin,
  type Picture,
  personArmsSpread,
  userRound,
} from './library'

/** A large icon, on a rounded square if the caller sets a colour for it. */
const tile = (width: number, art: Drawing['art']) =>
  drawing(({backgroundColor}) => ({
    width,
    height: 64,
    color: STYLES.GRAY_COLOR_3,
    art: (
      <>
        {backgroundColor && <Rect x={(width - 64) / 2} width={64} height={64} rx={16} fill={backgroundColor} />}
        {art}
      </>
    ),
  }))

/**
 * Centres a box of 30 by 24: x is 17 for a width of 64 and 17.5 for 65, and 20 units stay free
 * above and below.
 */
const pictureTile = (width: number, picture: Picture) =>
  tile(width, glyph(picture, [(width - 30) / 2, 20, 30, 24], {weight: 2}))

const crescentAndStar =
  'M24.5 36A17.5 17.5 0 1 1 24.5 4a16 16 0 1 0 0 32zM28.4 12.2l2.4 5.3 5.8.6-4.3 3.9 1.2 5.7-5.1-2.9-5 2.9 1.2-5.7-4.4-3.9 5.8-.6z'

export const IconBirthday = pictureTile(65, cake)
export const IconChild = tile(
  64,
  <>
    <Circle cx={32} cy={24.5} r={3.5} stroke="currentColor" strokeWidth={2} />
    {line('M26 31.5h12M32 31.5v6M32 37.5l-3.2 5.5M32 37.5l3.2 5.5', 2)}
  </>,
)
export const IconGraduate = pictureTile(64, graduationCap)
export const IconHeight = tile(
  64,
  <>
    <Circle cx={32} cy={25} r={3} stroke="currentColor" strokeWidth={2} />
    {line('M24 21.5l5 9h6l5-9M32 30.5v6.5M28.5 43.5L32 37l3.5 6.5', 2)}
  </>,
)
export const IconMap = pictureTile(65, map)
/**
 * Mirrored about x = 32: the upper circles at 23.5 and 40.5 are both 8.5 away from it. Moving a
 * point on one side means moving its counterpart too.
 */
export const IconMarital = tile(
  64,
  <>
    <Circle cx={23.5} cy={24.5} r={3.5} stroke="currentColor" strokeWidth={2} />
    <Circle cx={40.5} cy={24.5} r={3.5} stroke="currentColor" strokeWidth={2} />
    <Circle cx={32} cy={33} r={2.5} stroke="currentColor" strokeWidth={2} />
    {line('M18 43v-5.5a5.5 5.5 0 0 1 8-4.9M46 43v-5.5a5.5 5.5 0 0 0-8-4.9M28 43v-1a4 4 0 0 1 8 0v1', 2)}
  </>,
)
export const IconPin = pictureTile(65, mapPin)
/**
 * At 0.6 the 38 by 40 outline measures 22.8 by 24, so the offsets 20.5 and 20 put it nearly in the
 * middle of the tile.
 */
export const IconReligion = tile(64, at(20.5, 20, 0.6, solid(crescentAndStar)))
export const IconPersonSquare = pictureTile(64, userRound)
/**
 * Not made with tile, because this square starts at y = 0.87 and ends at 64.87, which would not
 * fit into a height of 64.
 */
export const IconBanSquare = drawing(({backgroundColor}) => ({
  width: 65,
  height: 65,
  color: STYLES.GRAY_COLOR_3,
  art: (
    <>
      {backgroundColor && <Rect x={0.101562} y={0.872559} width={64} height={64} rx={16} fill={backgroundColor} />}
      {glyph(ban, [20, 21, 24, 24], {weight: 2})}
    </>
  ),
}))
export const IconLogoutSquare = tile(
  64,
  <>
    {line('M29 43h-5a3 3 0 0 1-3-3V24a3 3 0 0 1 3-3h5', 2)}
    {line('M36.5 39l7-7-7-7M43.5 32H29.5', 2, STYLES.ORANGE_COLOR_4)}
  </>,
)
export const IconLockSquare = pictureTile(65, lock)
export const IconProfessionSquare = pictureTile(65, briefcase)
/**
 * The square is part of the art here and is drawn whatever backgroundColor says. The box at 17, 20
 * is the one that pictureTile works out for a width of 64.
 */
export const IconSignupSpecial = drawing({
  width: 64,
  height: 64,
  color: STYLES.GRAY_COLOR_3,
  art: (
    <>
      <Rect width={64} height={64} rx={16} fill="#F8F4EA" />
      {glyph(logIn, [17, 20, 30, 24], {weight: 2})}
    </>
  ),
})

const BodyTile = pictureTile(65, personArmsSpread)
const BodyMark = drawing(
  pictured(personArmsSpread, {
    width: 12,
    height: 16,
    fixedColor: STYLES.PASTEL_GREEN_2,
    pen: {weight: 1.5},
  }),
)
export const IconBody = (props: IconProps) => (props.isIconEdit ? <BodyMark {...props} /> : <BodyTile {...props} />)

export const Muslim = drawing({
  unscaled: true,
  width: 38,
  height: 40,
  color: '#FFCC3B',
  takes: ['width', 'height'],
  art: solid(crescentAndStar),
})
