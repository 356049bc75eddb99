/*
 * Draws the pictures of the offer screens as SVG, in the colours of the theme. Each picture is
 * drawn in units of a 120 by 120 square and scaled to the wanted size, over a shared round ground;
 * later shapes cover earlier ones.
 */
import type {ReactNode} from 'react'
import Svg, {Circle, G, Path, Rect} from 'react-native-svg'
import {solid, sparkle} from '#/app/ui/icons/drawing'
import {STYLES} from '#/app/ui/kit/uiKit'

interface PictureProps {
  size: number
}

/** Centred on the origin. */
const HEART = 'M0 9C-7 4-10 1-10-3a5.4 5.4 0 0 1 10-2.6A5.4 5.4 0 0 1 10-3C10 1 7 4 0 9z'

/**
 * The sparkles come last and so lie over the children.
 */
const Stage = ({size, children}: PictureProps & {children: ReactNode}) => (
  <Svg width={size} height={size} viewBox="0 0 120 120" aria-hidden>
    <Circle cx={60} cy={62} r={52} fill={STYLES.YELLOW_10} />
    {children}
    {solid(sparkle(104, 20, 8) + sparkle(12, 40, 6) + sparkle(108, 98, 5), STYLES.YELLOW_9)}
  </Svg>
)

const box = (
  <>
    <Rect x={33} y={60} width={54} height={38} rx={5} fill={STYLES.PASTEL_GREEN_1} />
    <Rect x={55} y={60} width={10} height={38} fill={STYLES.YELLOW_3} />
  </>
)

/**
 * Reaches from 48 down to 63 and so overlaps the top of the box, at 60, by three units; no gap
 * shows between them.
 */
const lid = (
  <>
    <Path
      d="M60 48c-4-13-11-19-17-15s-1 14 17 15c18-1 23-11 17-15s-13 2-17 15z"
      fill="none"
      stroke={STYLES.YELLOW_9}
      strokeWidth={4.5}
      strokeLinejoin="round"
    />
    <Rect x={28} y={48} width={64} height={15} rx={4} fill={STYLES.PASTEL_GREEN_19} />
    <Rect x={54} y={48} width={12} height={15} fill={STYLES.YELLOW_9} />
  </>
)

export const GiftPicture = ({size}: PictureProps) => (
  <Stage size={size}>
    {box}
    {lid}
  </Stage>
)

/**
 * The transform works from right to left: the lid is first turned about a point near its lower
 * left corner, then moved up and to the left.
 */
export const OpenedGiftPicture = ({size}: PictureProps) => (
  <Stage size={size}>
    <Path d={HEART} fill={STYLES.PINK_COLOR_1} transform="translate(76 43) rotate(14) scale(1.3)" />
    <Path d={HEART} fill={STYLES.PINK_COLOR_3} transform="translate(80 20) rotate(-10) scale(.6)" />
    {box}
    <G transform="translate(-5 -3) rotate(-36 30 62)">{lid}</G>
  </Stage>
)

/**
 * Spans 20 to 100 across and 40 to 84 down, so its middle is (60, 62), the point about which both
 * tickets are turned.
 */
const TICKET =
  'M26 40h68a6 6 0 0 1 6 6v9a7 7 0 0 0 0 14v9a6 6 0 0 1-6 6H26a6 6 0 0 1-6-6v-9a7 7 0 0 0 0-14v-9a6 6 0 0 1 6-6z'

export const TicketPicture = ({size}: PictureProps) => (
  <Stage size={size}>
    <Path d={TICKET} fill={STYLES.YELLOW_3} transform="rotate(8 60 62)" />
    <G transform="rotate(-12 60 62)">
      <Path d={TICKET} fill={STYLES.PASTEL_GREEN_19} />
      <Path
        d="M78 45v35"
        stroke={STYLES.PASTEL_GREEN_4}
        strokeWidth={1.6}
        strokeDasharray="3 4"
        strokeLinecap="round"
      />
      <Path d={HEART} fill={STYLES.PINK_COLOR_1} transform="translate(52 62) scale(1.3)" />
    </G>
  </Stage>
)
