/*
 * Turns the art of the pictures module, and a few shapes written out here, into illustration
 * components. Each export comes from drawing, either directly or through scene, which adds a width
 * and a height to ready-made art. The art is built while the module loads, so the constants it
 * uses must stand above the exports that read them. Only the mask hands drawing a function, which
 * takes the size from the props and keeps the viewBox fixed.
 */
import type {ReactNode} from 'react'
import {Ellipse, G, Path, Rect} from 'react-native-svg'
import {STYLES} from '#/app/config/theme'
import {type Drawing, drawing, solid, sparkle} from './drawing'
import {BRAND_MARK} from './mark'
import * as pictures from './pictures'

/**
 * The surface is spread after width and height, so it can replace them. The art comes last, so a
 * surface cannot replace it.
 */
const scene = (art: ReactNode, width: number, height: number, surface: Partial<Drawing> = {}) =>
  drawing({width, height, ...surface, art})

const unscaled = {unscaled: true} as const
const fixed = {takes: []} as const

export const NoMessage = scene(pictures.NoMessage, 257, 256)
export const IconShield = scene(pictures.Shield, 77, 76, unscaled)
export const IconVerifyPhoneSuccess = scene(pictures.PhoneVerified, 142, 134, unscaled)
export const IconGlobal = scene(pictures.Meeting, 142, 134, unscaled)
export const IconBalloon = scene(pictures.Balloons, 80, 80, unscaled)
export const IconLimitProfiles = scene(pictures.ProfileLimit, 144, 130, fixed)
export const IconReportAbuse = scene(pictures.Report, 142, 130, fixed)
export const IconFilterModal = scene(pictures.Filter, 142, 130, fixed)
export const TrackingImg = scene(pictures.Leisure, 315, 206)
export const SuccessBlockPhone = scene(pictures.PhoneBlocked, 82, 80)
export const IconVPN = scene(pictures.Vpn, 300, 190)
export const IconCongratulationPayment = scene(pictures.Congratulation, 200, 200)
export const NonPremiumRestrictIcon = scene(pictures.Pass, 160, 130)
export const IconUnsubFail = scene(pictures.NotCancelled, 142, 130)
export const LocationEarth = scene(pictures.Location, 205, 200)
export const IconTakePhoto = scene(pictures.CameraAccess, 142, 130)

/** The picture behind the ring that opens the registration. */
export const BgIconWelcomeScreen = drawing({
  width: 200,
  height: 200,
  art: (
    <>
      {[0, 45, 90, 135, 180, 225, 270, 315].map(turn => (
        <Ellipse
          key={turn}
          cx={100}
          cy={46}
          rx={27}
          ry={45}
          fill={turn % 90 ? STYLES.PASTEL_GREEN_3 : STYLES.PASTEL_GREEN_1}
          opacity={0.45}
          transform={`rotate(${turn} 100 100)`}
        />
      ))}
    </>
  ),
})

export const IconMoonStar = drawing({
  width: 64,
  height: 64,
  unscaled: true,
  art: (
    <>
      {solid('M40 55A25 25 0 1 1 35 9a21 21 0 1 0 19 34 25 25 0 0 1-14 12z', STYLES.PINK_COLOR_1)}
      {solid(sparkle(48, 21, 12), STYLES.ORANGE_COLOR_4)}
    </>
  ),
})

export const IconBird = drawing({
  width: 97,
  height: 96,
  unscaled: true,
  fixedColor: STYLES.PASTEL_GREEN_4,
  art: solid(
    'M5 30c14-4 30 1 41 13C46 28 52 14 66 5c3 12 3 22 0 32 5-4 11-6 17-4l10 6-10 3c-2 17-13 29-31 31-9 1-17 6-24 18-2-8-1-15 3-21C17 62 8 48 5 30z',
  ),
})

const petals = BRAND_MARK.left + BRAND_MARK.right
/**
 * Each row holds x, y, scale and turn in degrees. The y is also the React key below, so no two
 * rows may share it.
 */
const MOTIFS = [
  [-40, 20, 3.2, -20],
  [230, 130, 2.6, 24],
  [20, 330, 2.4, 12],
  [210, 450, 3.4, -16],
  [-30, 620, 3, 18],
] as const

/**
 * SVG applies the transforms from right to left: scale, then turn, then move. So x and y are not
 * multiplied by the scale, and the first motif has its origin 40 units left of the edge. The Rect
 * comes first because later shapes paint over it.
 */
export const BgMessageThread = drawing({
  width: 375,
  height: 812,
  unscaled: true,
  art: (
    <>
      <Rect width="100%" height="100%" fill={STYLES.PASTEL_GREEN_6} />
      {MOTIFS.map(([x, y, scale, turn]) => (
        <G key={y} transform={`translate(${x} ${y}) rotate(${turn}) scale(${scale})`}>
          {solid(petals, STYLES.PASTEL_GREEN_8)}
        </G>
      ))}
    </>
  ),
})

/**
 * Two half arcs from the leftmost point to the rightmost and back, around the centre 270, 241.
 * With rx 170 the path starts at x = 100, runs 340 to the right to 440, and returns. The ellipse
 * of 164 by 220 inside it leaves a rim 6 units wide at the sides and 7 at the top and bottom.
 */
const ellipse = (rx: number, ry: number) =>
  `M${270 - rx} 241a${rx} ${ry} 0 1 0 ${2 * rx} 0a${rx} ${ry} 0 1 0 ${-2 * rx} 0z`

/** The frame with a hole for the face. */
export const IconMask = drawing(({widthBox = 540, heightBox = 721}) => ({
  width: widthBox,
  height: heightBox,
  viewBox: '0 0 540 721',
  color: '#32F28B',
  art: (
    <>
      <Path d={`M0 0h540v721H0z${ellipse(170, 227)}`} fill="white" fillRule="evenodd" />
      {solid(ellipse(170, 227) + ellipse(164, 220))}
    </>
  ),
}))
