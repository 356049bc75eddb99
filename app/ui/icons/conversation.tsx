/*
 * Builds the icons of chats and calls, the emoji and the hands that show a gesture. Plain icons
 * are one library picture, fitted into its surface by `pictured`; the others stack library
 * pictures and hand-drawn lines, and a later element covers an earlier one. Small helpers fix the
 * size and colour that a group shares. The elements they share are made once, when the module
 * loads, so the helpers and parts must stand above the icons that use them.
 */
import {Circle, G, Rect} from 'react-native-svg'
import {STYLES} from '#/app/config/theme'
import {type Drawing, drawing, glyph, line, pictured, solid} from './drawing'
import {
  hand,
  heart,
  image,
  messageCircleMore,
  messageSquareLock,
  mic,
  phone,
  phoneCall,
  phoneIncoming,
  phoneMissed,
  phoneOff,
  phoneOutgoing,
  pointer,
  thumbsUp,
  volume2,
  zap,
} from './library'

// Writing.

export const IconMic = drawing(pictured(mic, {width: 16, height: 20, unscaled: true}))

/**
 * The height decides the scale: 14.25 / 18 is less than 18.25 / 18, so the square picture is 14.25
 * wide and centred, with free room at both sides.
 */
export const IconPickPhoto = drawing(pictured(image, {width: 20, height: 16, unscaled: true}))

/**
 * The frame is inset by 0.875, half its line, so that the line's outer edge meets the surface's
 * edge: 0.875 + 18.25 + 0.875 = 20. A thicker line needs a larger inset, or it is clipped.
 */
export const IconGif = drawing({
  width: 20,
  height: 16,
  unscaled: true,
  art: (
    <>
      <Rect x={0.875} y={0.875} width={18.25} height={14.25} rx={3} stroke="currentColor" strokeWidth={1.75} />
      {solid(
        'M6.56 11.03c-.6 0-1.13-.13-1.59-.39-.46-.26-.82-.62-1.08-1.07-.26-.45-.39-.98-.39-1.57s.13-1.11.39-1.57c.26-.45.62-.81 1.08-1.07.46-.26.99-.39 1.59-.39.36 0 .69.05.99.16.3.11.57.25.8.44.23.19.43.4.58.64l-.94.59c-.09-.15-.22-.28-.37-.4-.15-.12-.32-.21-.51-.28-.18-.07-.37-.1-.55-.1-.37 0-.69.09-.98.26-.28.17-.51.4-.67.7-.16.3-.24.64-.24 1.03 0 .38.08.73.24 1.03.16.3.38.54.67.71.29.17.62.26 1 .26.28 0 .54-.05.76-.16.22-.11.4-.26.54-.46.13-.2.21-.42.23-.69H6.75v-.9h2.46v.71c-.01.54-.13.99-.36 1.37-.23.38-.54.66-.94.86-.4.2-.85.3-1.36.3zM11.31 10.93h-1.15V5.07h1.15zM13.89 10.93h-1.15V5.07h3.76v1.05h-2.61v1.41h2.18v1.05h-2.18z',
      )}
    </>
  ),
})

export const IconDiscuss = drawing(pictured(messageCircleMore, {width: 20, height: 20}))

export const IconCommentLock = drawing(pictured(messageSquareLock, {width: 24, height: 24}))

export const IconLightning = drawing(pictured(zap, {width: 18, height: 18, color: STYLES.ORANGE_COLOR_7}))

// Reactions.

const SUN = STYLES.YELLOW
const EARTH = STYLES.YELLOW_4
/**
 * Each art below names its own colours instead of "currentColor", so a `color` from the caller
 * changes nothing in an emoji.
 */
const emoji = (art: Drawing['art']) => drawing({width: 32, height: 32, art})
const sun = <Circle cx={16} cy={16} r={15} fill={SUN} />

export const EmojiSmile = emoji(
  <>
    {sun}
    <Circle cx={11} cy={13} r={2} fill={EARTH} />
    <Circle cx={21} cy={13} r={2} fill={EARTH} />
    {line('M9.5 19.5c3.5 4.6 9.5 4.6 13 0', 2.25, EARTH)}
  </>,
)

/**
 * The hearts' boxes lie evenly about the middle at 16: one starts 11.5 to its left, the other ends
 * 11.5 to its right.
 */
export const EmojiHeartEye = emoji(
  <>
    {sun}
    {glyph(heart, [4.5, 7, 10.5, 10], {
      fill: STYLES.RED_COLOR_7,
      stroke: STYLES.RED_COLOR_7,
      weight: 1,
    })}
    {glyph(heart, [17, 7, 10.5, 10], {fill: STYLES.RED_COLOR_7, stroke: STYLES.RED_COLOR_7, weight: 1})}
    {solid('M8.5 19h15c0 4.7-3.2 7.5-7.5 7.5S8.5 23.7 8.5 19z', EARTH)}
  </>,
)

export const EmojiLike = emoji(glyph(thumbsUp, [1, 1, 30, 30], {fill: SUN, stroke: EARTH}))

/**
 * Both hands turn about the same point, 16 18, so they fan out from there. The second covers part
 * of the first.
 */
export const EmojiClap = emoji(
  <>
    <G transform="rotate(-38 16 18)">{glyph(hand, [8, 7, 20, 22], {fill: SUN, stroke: EARTH, weight: 1.5})}</G>
    <G transform="rotate(-14 16 18)">{glyph(hand, [8, 8, 21, 23], {fill: SUN, stroke: EARTH, weight: 1.5})}</G>
    {line('M22.5 1.5l-.8 3M27.3 3.8l-2.3 2.3M30.2 8.5l-3 .7', 1.75, EARTH)}
  </>,
)

// Calls. The handset is drawn in 24 by 24, as in the icon library.

const handset = glyph(phone, [1, 1, 22, 22], {fill: 'currentColor', weight: 2})
const pause = line('M15.5 3v6M20 3v6', 2)
const wave = line('M14.5 6a4.5 4.5 0 0 1 4 4', 2)
const waves = line('M14.5 2.2a8 8 0 0 1 7.5 7.5M14.5 6a4.5 4.5 0 0 1 4 4', 2)

/**
 * The order of the keys matters: `surface` may replace the size and the colour, but never the art.
 */
const call = (art: Drawing['art'], surface: Partial<Drawing> = {}) =>
  drawing({width: 24, height: 24, color: STYLES.WHITE, ...surface, art})

const IOS_GREEN = '#34C759'
/**
 * The art stays in its 24 by 24 coordinates and is enlarged by 50 / 24 = 2.0833. Lines grow with
 * it, from 2 to about 4.2.
 */
const guide = (art: Drawing['art'], color = IOS_GREEN) =>
  drawing({width: 50, height: 50, color, art: <G transform="scale(2.0833)">{art}</G>})

export const IconCall = call(handset, {unscaled: true})
export const IconCallWaiting = call(
  <>
    {handset}
    {pause}
  </>,
  {color: STYLES.CLOSE_BT_COLOR_1},
)
export const IconRecallAudio = call(
  <>
    {handset}
    {waves}
  </>,
  {width: 25},
)
/**
 * Read the transform from right to left: the handset shrinks, moves back to the middle and then
 * turns. The shift is 12 × (1 - 0.8) = 2.4, so another scale needs another shift.
 */
export const IconCallDisconnect = call(<G transform="rotate(135 12 12) translate(2.4 2.4) scale(.8)">{handset}</G>, {
  unscaled: true,
})

export const IconCallGuide = guide(handset)
export const IconCallPendingGuide = guide(
  <>
    {handset}
    {pause}
  </>,
  STYLES.CLOSE_BT_COLOR_1,
)
export const IconRecallOneGuide = guide(
  <>
    {handset}
    {wave}
  </>,
)
export const IconRecallSecondGuide = guide(
  <>
    {handset}
    {waves}
  </>,
)

export const IconSpeaker = drawing(
  pictured(volume2, {width: 24, height: 24, unscaled: true, color: STYLES.GRAY_COLOR_12}),
)

export const IconActiveDeactiveAudioCall = drawing(pictured(phoneCall, {width: 24, height: 24}))
export const IconCallBlock = drawing(pictured(phoneOff, {width: 24, height: 24, color: STYLES.CLOSE_BT_COLOR_1}))

// The outcome of a call.

const small = {width: 16, height: 16, pen: {weight: 1.5}}

export const IconAcceptedCall = drawing(pictured(phoneCall, {...small, color: STYLES.PASTEL_GREEN_20}))
export const IconMissedCall = drawing(pictured(phoneMissed, {...small, color: STYLES.RED_COLOR_7}))
export const IconEndedCall = drawing(pictured(phoneOff, {...small, color: STYLES.CLOSE_BT_COLOR_1}))

/**
 * `endCall` wins over `received`. With an empty `takes` no size or style of the caller reaches the
 * SVG element, so the icon stays 16 by 16.
 */
export const IconEndCall = drawing(({endCall, received}) => {
  if (endCall) return pictured(phoneMissed, {...small, fixedColor: '#282E24', takes: []})
  return received
    ? pictured(phoneIncoming, {...small, fixedColor: '#282E24', takes: []})
    : pictured(phoneOutgoing, {...small, fixedColor: '#5C5C5C', takes: []})
})

// Fingers that show a gesture.

export const OneFinger = drawing(
  pictured(pointer, {width: 43, height: 40, color: STYLES.GRAY_COLOR_12, pen: {weight: 4}}),
)

/**
 * The arrow ends at 46 and the hand's box starts at 62, so the two never touch. Both are white
 * whatever colour the caller gives.
 */
export const SwipeDownGesture = drawing({
  width: 59,
  height: 130,
  unscaled: true,
  art: (
    <>
      {glyph(pointer, [0, 62, 54, 64], {stroke: STYLES.WHITE, weight: 4})}
      {line('M48 6v40M40 38l8 8 8-8', 2, STYLES.WHITE)}
    </>
  ),
})
