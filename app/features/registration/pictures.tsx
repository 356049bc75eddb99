/*
 * Draws the small illustrations of the registration as vector graphics in the colours of the
 * theme. In each drawing the later shapes cover the earlier ones, so the order of the elements is
 * part of the picture. In `Rings`, for example, a short arc repeats a piece of the first ring on
 * top of the second, which makes the two look linked. All are hidden from screen readers.
 */
import Svg, {Circle, G, Path} from 'react-native-svg'
import {STYLES} from '#/app/config/theme'

const SKIN = '#E2B184'
/**
 * For lines only. Without `fill: 'none'` the open curves would be filled with black.
 */
const INK = {stroke: STYLES.PASTEL_GREEN_2, strokeWidth: 1.6, strokeLinecap: 'round', fill: 'none'} as const

export const Cradle = () => (
  <Svg width={48} height={48} viewBox="0 0 48 48" aria-hidden>
    <Path d="M9 17a15 15 0 0 1 30 0v14a15 15 0 0 1-30 0" fill={STYLES.PASTEL_GREEN_4} />
    <Circle cx={24} cy={17} r={10.5} fill={SKIN} />
    <Path d="M9 25l27 15A15 15 0 0 1 9 31" fill={STYLES.PASTEL_GREEN_15} />
    <Path d="M39 25L12 40a15 15 0 0 0 27-9" fill={STYLES.PASTEL_GREEN_1} />
    <Path d="M18 16q2 2 4 0M26 16q2 2 4 0M22 21.5q2 1.6 4 0M24 7q-3 3 1 4" {...INK} />
  </Svg>
)

/** Hands raised in prayer, below the crescent. */
export const OpenHands = () => (
  <Svg width={48} height={48} viewBox="0 0 48 48" aria-hidden>
    <Path d="M25 2a9 9 0 1 0 8 12 7.5 7.5 0 0 1-8-12" fill={STYLES.ORANGE_COLOR_6} />
    {['', 'translate(48 0) scale(-1 1)'].map(mirrored => (
      <G key={mirrored} transform={mirrored || undefined}>
        <Path d="M3 17a2.8 2.8 0 0 1 5.6 0l1 10 4 4-1-4q1-3 4-1l5 6q1 1 1 4v6H12v-2l-7-8q-1-1-1-3z" fill={SKIN} />
        <Path d="M10.5 41h13v6h-13z" fill={STYLES.PASTEL_GREEN_1} />
      </G>
    ))}
  </Svg>
)

/**
 * A star with four points and sides that curve inwards, since every curve has the centre as its
 * control point. `star(66, 94, 5)` starts at 66,89, passes 71,94, then 66,99 and 61,94, and
 * returns to its start. Each result begins with an absolute `M`, so several can be joined into one
 * path.
 */
const star = (x: number, y: number, r: number) =>
  `M${x} ${y - r}q0 ${r} ${r} ${r}q${-r} 0 ${-r} ${r}q0 ${-r} ${-r} ${-r}q${r} 0 ${r} ${-r}`

/** Two rings below a pointed arch. */
export const Rings = ({side}: {side: number}) => (
  <Svg width={side} height={side} viewBox="0 0 200 200" aria-hidden>
    <Path d="M28 196V98C28 52 76 40 100 4c24 36 72 48 72 94v98z" fill={STYLES.PASTEL_GREEN_5} />
    <Path d="M40 196v-96c0-38 38-48 60-77 22 29 60 39 60 77v96z" fill={STYLES.PASTEL_GREEN_2} />
    <Path d="M103 52a14 14 0 1 0 11 19 11.5 11.5 0 0 1-11-19" fill={STYLES.YELLOW_8} />
    <Circle cx={83} cy={142} r={26} fill="none" stroke={STYLES.YELLOW_9} strokeWidth={7} />
    <Circle cx={117} cy={142} r={26} fill="none" stroke={STYLES.YELLOW_5} strokeWidth={7} />
    <Path d="M93 118a26 26 0 0 1 14 14" fill="none" stroke={STYLES.YELLOW_9} strokeWidth={7} />
    <Path d="M117 114l-10-11 5-6h10l5 6z" fill={STYLES.PASTEL_GREEN_6} />
    <Path d={star(66, 94, 5) + star(140, 90, 4) + star(16, 62, 11) + star(184, 44, 8)} fill={STYLES.ORANGE_COLOR_6} />
  </Svg>
)
