import {createElement, type ReactNode, useId} from 'react'
import {
  Circle,
  Defs,
  Ellipse,
  G,
  Line,
  LinearGradient,
  Path,
  Polygon,
  Polyline,
  Rect,
  Stop,
  Svg,
  type SvgProps,
} from 'react-native-svg'
import {STYLES} from '#/app/config/theme'
import type {Picture} from './library'

/** Props that choose between several drawings of one icon. */
export const FLAGS = [
  'endCall',
  'hasInvite',
  'iconFullBg',
  'iconOutline',
  'iconRidezPlus',
  'iconYou',
  'isFullBackground',
  'isGreenStar',
  'isIconEdit',
  'isIconEditFullFace',
  'isIconEditOutlineFace',
  'isLogout',
  'isMale',
  'isOutline',
  'isRightIconPromo',
  'isSettingPage',
  'isWhite',
  'received',
  'right',
] as const

const COLOURS = ['backgroundColor', 'bgcolor', 'borderColor', 'color', 'fill', 'fillColor', 'secondaryColor'] as const
const MEASURES = ['duration', 'height', 'heightBox', 'size', 'width', 'widthBox'] as const

type Own = Partial<
  Record<(typeof FLAGS)[number], boolean> &
    Record<(typeof COLOURS)[number], string> &
    Record<(typeof MEASURES)[number], number>
>

/**
 * `size` sets both sides. Every prop that is not listed in `Own` goes to the SVG element: `style`, `viewBox`, `opacity`
 * …
 */
export interface IconProps extends Omit<SvgProps, keyof Own>, Own {}

export interface Drawing {
  width: number
  height: number
  /** By default "0 0 width height", and none with `unscaled`. */
  viewBox?: string
  /** The picture keeps its size when the caller gives the SVG element another one. */
  unscaled?: boolean
  /** The colour of everything that is drawn in "currentColor", unless the caller passes a `color`. */
  color?: string
  /** The colour in its place, whatever the caller passes. */
  fixedColor?: string
  /** The only props of the caller that reach the SVG element. By default all of them do. */
  takes?: readonly (keyof IconProps)[]
  art: ReactNode
}

const own: ReadonlySet<string> = new Set([...FLAGS, ...COLOURS, ...MEASURES])

function draw(drawn: Drawing, props: IconProps) {
  const {takes, unscaled, viewBox = unscaled ? undefined : `0 0 ${drawn.width} ${drawn.height}`} = drawn
  const takesIt = (name: string) => !takes || takes.some(taken => taken === name)
  const side = (name: 'width' | 'height') =>
    (takesIt(name) && props[name]) || (takesIt('size') && props.size) || drawn[name]
  const given = Object.entries(props).filter(([name, value]) => value !== undefined && !own.has(name) && takesIt(name))
  return (
    <Svg
      // A screen reader skips a picture without a name.
      aria-hidden={props.accessibilityLabel ? undefined : true}
      viewBox={viewBox}
      fill="none"
      {...Object.fromEntries(given)}
      width={side('width')}
      height={side('height')}
      color={drawn.fixedColor || props.color || drawn.color || STYLES.PASTEL_GREEN_2}
    >
      {drawn.art}
    </Svg>
  )
}

/** Makes an icon component: an SVG element with a picture. The caller sets its size, style and name. */
export const drawing = (definition: Drawing | ((props: IconProps) => Drawing)) => (props: IconProps) =>
  draw(typeof definition === 'function' ? definition(props) : definition, props)

/** A filled shape in the icon's colour. A path inside another one cuts a hole. */
export const solid = (d: string, fill = 'currentColor') => <Path d={d} fill={fill} fillRule="evenodd" />

/** A line in the icon's colour. */
export const line = (d: string, weight = 1.75, stroke = 'currentColor') => (
  <Path d={d} stroke={stroke} strokeWidth={weight} strokeLinecap="round" strokeLinejoin="round" />
)

/** A part of a drawing, moved to a point and then scaled. */
export const at = (x: number, y: number, scale: number, art: ReactNode) => (
  <G transform={`translate(${x} ${y}) scale(${scale})`}>{art}</G>
)

/** The path of a four-pointed sparkle. */
export const sparkle = (x: number, y: number, reach: number) => {
  const waist = reach * 0.14
  const to = (dx: number, dy: number, endX: number, endY: number) =>
    `Q${x + dx * waist} ${y + dy * waist} ${x + endX * reach} ${y + endY * reach}`
  return `M${x} ${y - reach}${to(1, -1, 1, 0)}${to(1, 1, 0, 1)}${to(-1, 1, -1, 0)}${to(-1, -1, 0, -1)}Z`
}

interface ShadedProps {
  from: string
  to: string
  children: (fill: string) => ReactNode
}

/** Shapes that are filled from one colour at their top to another at their foot. */
export function Shaded({from, to, children}: ShadedProps) {
  // Browsers look up a gradient in the whole page, so each needs an id of its own.
  const id = `shade${useId().replace(/\W/g, '')}`
  return (
    <>
      <Defs>
        <LinearGradient id={id} x1="0" y1="0" x2="0" y2="1">
          <Stop offset="0" stopColor={from} />
          <Stop offset="1" stopColor={to} />
        </LinearGradient>
      </Defs>
      {children(`url(#${id})`)}
    </>
  )
}

/** Left, top, width, height. */
export type Box = readonly [number, number, number, number]

interface Pen {
  weight?: number
  stroke?: string
  fill?: string
}

const shapes = {
  circle: Circle,
  ellipse: Ellipse,
  line: Line,
  path: Path,
  polygon: Polygon,
  polyline: Polyline,
  rect: Rect,
}
const isShape = (tag: string): tag is keyof typeof shapes => Object.hasOwn(shapes, tag)

/**
 * A picture of the icon library, fitted into a box of a drawing. Its lines keep their thickness whatever the box's
 * size.
 */
export function glyph({node, span}: Picture, place: Box, pen: Pen = {}) {
  const {weight = 1.75, stroke = 'currentColor', fill = 'none'} = pen
  const [left, top, width, height] = span
  const [x, y, room, rise] = place
  const scale = Math.min((room - weight) / (width || 1), (rise - weight) / (height || 1))
  const dx = x + room / 2 - (left + width / 2) * scale
  const dy = y + rise / 2 - (top + height / 2) * scale
  return (
    <G
      transform={`translate(${dx} ${dy}) scale(${scale})`}
      stroke={stroke}
      strokeWidth={weight / scale}
      strokeLinecap="round"
      strokeLinejoin="round"
      fill={fill}
    >
      {node.map(([tag, attributes]) => isShape(tag) && createElement<object>(shapes[tag], attributes))}
    </G>
  )
}

interface Pictured extends Omit<Drawing, 'art'> {
  pen?: Pen
}

/** An icon that consists of one picture of the icon library. */
export const pictured = (picture: Picture, {pen, ...surface}: Pictured): Drawing => ({
  ...surface,
  art: glyph(picture, [0, 0, surface.width, surface.height], pen),
})
