/*
 * Builds the small line icons for tabs, arrows, search, help and confirmation. Every icon is made
 * once, at import, by handing `drawing` either a finished description or a function that picks one
 * from the props at render. Most descriptions come from `pictured` and a library picture; the
 * others spell out their own `art` from paths in the icon's own coordinates. Because the constants
 * run top to bottom, helpers such as `circled` and the path strings must stand above the icons
 * that use them.
 */
import {Circle} from 'react-native-svg'
import {STYLES} from '#/app/config/theme'
import {drawing, glyph, line, pictured, solid} from './drawing'
import {
  arrowRight,
  check,
  chevronDown,
  chevronRight,
  circleCheck,
  circleQuestionMark,
  hourglass,
  house,
  info,
  messageSquare,
  moveLeft,
  plus,
  refreshCw,
  rotateCw,
  search,
  shieldCheck,
  slidersHorizontal,
  slidersVertical,
  triangleExclamationPoint,
  undo2,
  userRound,
  x,
} from './library'
import {rings} from './rings'

// The five tabs.

export const IconHome = drawing(pictured(house, {width: 21, height: 20, unscaled: true}))

export const IconSearch = drawing(pictured(search, {width: 21, height: 20}))

/**
 * `rings` is ready-made art, so only the size is set here.
 */
export const IconDemandes = drawing({width: 20, height: 20, art: rings})

/**
 * The text lines are drawn after the bubble so that they lie on top of it. The first runs from x 6
 * to 14 at y 6.8, the second only to x 11 at y 10.4.
 */
export const IconMessages = drawing({
  width: 20,
  height: 20,
  art: (
    <>
      {glyph(messageSquare, [0, 0, 20, 20])}
      {line('M6 6.8h8M6 10.4h5')}
    </>
  ),
})

export const IconUser = drawing(pictured(userRound, {width: 20, height: 20}))

// Arrows and directions.

export const IconBackMyAccount = drawing(pictured(moveLeft, {width: 18, height: 12}))

/**
 * Without the prop the chevron is shown. Both pictures share a 16 by 16 box, so switching does not
 * move the row around them.
 */
export const IconRightEditMyProfile = drawing(({isRightIconPromo}) =>
  isRightIconPromo ? pictured(arrowRight, {width: 16, height: 16}) : pictured(chevronRight, {width: 16, height: 16}),
)

export const IconDownSettingPage = drawing(pictured(chevronDown, {width: 16, height: 16}))

/**
 * The default stroke is 1 wide and straddles the radius: 16.5 + 0.5 = 17, half of 34, so the ring
 * just touches the edge. A larger radius would be cut off.
 */
const circled = (chevron: string) =>
  drawing({
    width: 34,
    height: 34,
    unscaled: true,
    color: STYLES.WHITE,
    takes: [],
    art: (
      <>
        <Circle cx={17} cy={17} r={16.5} stroke="currentColor" />
        {solid(chevron)}
      </>
    ),
  })

/**
 * The tip lies at 21.4, 17, level with the centre of the ring.
 */
export const IconNext = circled('M14.2 9.8 12.8 11.2l5.8 5.8-5.8 5.8 1.4 1.4 7.2-7.2z')
/**
 * Mirror image of the path above about x = 17: the tip moves from 21.4 to 34 - 21.4 = 12.6. Change
 * both together.
 */
export const IconPrev = circled('M19.8 9.8l1.4 1.4-5.8 5.8 5.8 5.8-1.4 1.4-7.2-7.2z')

// Searching and sorting.

export const IconSearchWhite = drawing(pictured(search, {width: 20, height: 20, color: STYLES.WHITE}))

export const IconTune = drawing(pictured(slidersHorizontal, {width: 20, height: 18, unscaled: true}))

/**
 * Keeps the proportions of `IconTune`: 14.444 / 13 and 20 / 18 are both about 1.11.
 */
export const IconFilter = drawing(
  pictured(slidersVertical, {
    width: 14.444,
    height: 13,
    unscaled: true,
    color: STYLES.WHITE,
    takes: [],
    pen: {weight: 1.4},
  }),
)

// Help and notes.

const DISC = 'M12 1a11 11 0 1 0 0 22a11 11 0 1 0 0-22z'
/**
 * Runs clockwise while `DISC` runs anticlockwise, so joined in one path the mark becomes a hole in
 * the disc. Traced the other way round, it would fill in under the non-zero rule.
 */
const QUESTION_MARK =
  'M12.66 14.54h-2.17l-.09-3.03 1.27-.09c.6-.03 1.09-.21 1.47-.52.38-.31.58-.76.58-1.36 0-.5-.18-.92-.53-1.26-.36-.33-.82-.5-1.39-.5-.4 0-.75.1-1.04.3-.29.2-.5.45-.61.75l-2.06-.58c.23-.76.67-1.36 1.32-1.82.65-.46 1.45-.69 2.4-.69.8 0 1.51.16 2.13.49.62.33 1.1.77 1.45 1.34.35.57.52 1.22.52 1.97 0 .61-.13 1.15-.4 1.63-.26.48-.64.87-1.13 1.17-.49.3-1.05.49-1.69.57zM11.58 18.25c-.38 0-.7-.13-.97-.4-.27-.27-.4-.6-.4-.99 0-.38.13-.7.4-.97.27-.27.59-.4.97-.4.38 0 .7.13.97.4.27.27.4.59.4.97 0 .39-.13.72-.4.99-.27.27-.59.4-.97.4z'
/**
 * Also clockwise, for the same hole in `DISC`. It reaches from y 6.5 to 17.5, which centres it on
 * the disc at 12.
 */
const LETTER_I =
  'M12.99 17.5h-1.98V10h1.98zM12 8.78c-.3 0-.57-.11-.8-.34-.23-.23-.35-.49-.35-.8 0-.31.12-.58.35-.8.23-.23.5-.34.8-.34.31 0 .58.11.8.34.23.23.34.49.34.8 0 .31-.11.58-.34.8-.23.23-.49.34-.8.34z'

/**
 * `||` makes an empty `fill` fall back to the default as well, and that default differs between
 * the two variants.
 */
export const IconHelp = drawing(({isFullBackground, fill}) =>
  isFullBackground
    ? {width: 24, height: 24, fixedColor: fill || STYLES.BLACK, art: solid(DISC + QUESTION_MARK)}
    : pictured(circleQuestionMark, {width: 20, height: 20, fixedColor: fill || STYLES.PASTEL_GREEN_2}),
)

export const IconCircleQuestionProfile = drawing(pictured(circleQuestionMark, {width: 20, height: 20}))

/**
 * The full variant needs its own `viewBox` because the paths are laid out on a grid of 24 but
 * shown at 20; the disc's radius of 11 comes out at about 9.2.
 */
export const IconInfo = drawing(({iconFullBg}) =>
  iconFullBg
    ? {width: 20, height: 20, viewBox: '0 0 24 24', art: solid(DISC + LETTER_I)}
    : pictured(info, {width: 16, height: 16, pen: {weight: 1.5}}),
)

export const IconAlert = drawing(
  pictured(triangleExclamationPoint, {width: 20, height: 20, color: STYLES.ORANGE_COLOR_7}),
)

export const IconCircleLegalProduction = drawing(pictured(shieldCheck, {width: 20, height: 24}))

export const IconWaiting = drawing(pictured(hourglass, {width: 24, height: 24}))

// Yes, no, more, again.

export const IconCheckMyProfile = drawing(pictured(check, {width: 16, height: 16, pen: {weight: 2.25}}))

/**
 * The disc is centred on 8.5, 8 with radius 8, leaving half a unit free on the left and right of
 * the 17. The tick winds against the disc and so is cut out of it.
 */
export const IconCheckCircle = drawing({
  width: 17,
  height: 16,
  unscaled: true,
  color: STYLES.PASTEL_GREEN_24,
  art: solid('M8.5 0a8 8 0 1 0 0 16a8 8 0 1 0 0-16zM7.4 11.4 4.3 8.3l1.1-1.1 2 2 4.3-4.3 1.1 1.1z'),
})

export const IconCheckSuspend = drawing(pictured(circleCheck, {width: 20, height: 20, color: STYLES.PASTEL_GREEN_20}))

/**
 * The flag changes the size as well as the colour, from 12 to 24, so the layout around it has to
 * allow for both.
 */
export const IconCloseMyProfile = drawing(({iconRidezPlus}) =>
  iconRidezPlus
    ? pictured(x, {width: 24, height: 24, fixedColor: '#C00', takes: [], pen: {weight: 3}})
    : pictured(x, {width: 12, height: 12, fixedColor: STYLES.RED_COLOR_2, takes: [], pen: {weight: 2}}),
)

export const IconPlus = drawing(pictured(plus, {width: 20, height: 20, pen: {weight: 2}}))

export const IconRefresh = drawing(pictured(refreshCw, {width: 20, height: 20}))

export const IconReload = drawing(pictured(rotateCw, {width: 24, height: 24}))

export const IconReset = drawing(
  pictured(undo2, {
    width: 9.229,
    height: 13.474,
    unscaled: true,
    color: STYLES.PRIMARY_COLOR,
    takes: [],
    pen: {weight: 1.4},
  }),
)
