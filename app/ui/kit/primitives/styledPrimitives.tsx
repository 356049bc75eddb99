/*
 * Builds the app's shared boxes and buttons by passing small style fragments to `styled`, and
 * re-exports the other primitives so that screens can import them from one place. Fragments are
 * spread into each fixed style, where a later property replaces an earlier one, so their order
 * matters. Props named in the third argument override single properties, and the caller's `style`
 * overrides everything.
 */
import {View, type ViewStyle} from 'react-native'
import {STYLES} from '#/app/config/theme'
import {hex2rgba} from '#/app/helpers/look/colours'
import {styled} from './styled'
import {Touchable, type TouchableProps} from './Touchable'

export {Back} from './Back'
export {BtnOptions} from './BtnOptions'
export {FieldError as Error} from './FieldError'
export {Link} from './Link'
export * from './textStyles'

const row: ViewStyle = {flexDirection: 'row', alignItems: 'center'}
const centred: ViewStyle = {alignItems: 'center', justifyContent: 'center'}
/**
 * The radius is half the side: a size of 48 gives a radius of 24.
 */
const circle = (size: number): ViewStyle => ({width: size, height: size, borderRadius: size / 2})
const bordered = (borderColor: string): ViewStyle => ({borderWidth: 1, borderColor})
/**
 * The border has the colour of the fill, so it can't be seen, but it takes the same 1 point as in
 * the `bordered` buttons.
 */
const filled = (color: string): ViewStyle => ({backgroundColor: color, ...bordered(color)})

// Boxes.

export const Row = styled(View, row, {alignItems: 'alignItems'})
export const RowSpace = styled(View, {...row, justifyContent: 'space-between'})
export const RowAroundSpace = styled(View, {...row, justifyContent: 'space-around'})
export const Centered = styled(View, centred)
export const HorizontalCentered = styled(View, {alignItems: 'center'})

/**
 * `top={0}` or `bottom={0}` has no effect, because `styled` skips inputs of 0, and the margin
 * stays 10. To remove a margin, pass it in `style`.
 */
export const HR = styled(
  View,
  {width: '100%', height: 1, marginTop: 10, marginBottom: 10, backgroundColor: STYLES.BORDER_GRAY},
  {color: 'backgroundColor', top: 'marginTop', bottom: 'marginBottom'},
)
export const StyledDivider = styled(
  View,
  {width: 40, height: 1, backgroundColor: STYLES.MENU_BORDER},
  {color: 'backgroundColor'},
)

export const WhiteCircle = styled(View, {
  ...circle(70),
  ...centred,
  ...bordered(STYLES.WHITE),
  backgroundColor: hex2rgba(STYLES.WHITE, 0.2),
})
export const IconInBox = styled(
  View,
  {...centred, width: 64, height: 64, borderRadius: 16, backgroundColor: STYLES.ORANGE_COLOR_3},
  {borderRadius: 'borderRadius', color: 'backgroundColor'},
)
export const IconInCircleBox = styled(
  View,
  {...centred, ...circle(48), backgroundColor: STYLES.PASTEL_GREEN_8},
  {color: 'backgroundColor'},
)
export const BoxBorderRadius = styled(View, {
  ...bordered(STYLES.PASTEL_GREEN_5),
  padding: 32,
  borderRadius: 16,
  backgroundColor: STYLES.WHITE,
})
export const AroundMeSlider = styled(View, {
  flexDirection: 'row',
  alignItems: 'flex-start',
  justifyContent: 'space-between',
  minHeight: 70,
})
export const CustomMaker = styled(View, {
  ...centred,
  ...bordered(hex2rgba(STYLES.BLACK, 0.4)),
  width: 26,
  height: 24,
  borderRadius: 5,
  backgroundColor: STYLES.WHITE,
})

// Two triangles over the lower edge of a picture, which leave a tip between them that points down. They are the borders
// of boxes without a size: the caller passes the picture's width as `borderLeftWidth`.
const edgeOfPicture: ViewStyle = {position: 'absolute', left: 0, bottom: 0, zIndex: 1, width: 0, height: 0}

/**
 * The coloured left border fills the triangle below the diagonal: 25 high at the left edge and
 * nothing at the right. The other triangle mirrors it. Over a picture 300 wide the slopes cross at
 * 150, 12.5 above the lower edge, and that is where the tip ends.
 */
export const CoverLeftDecorator = styled(View, {
  ...edgeOfPicture,
  borderTopWidth: 25,
  borderTopColor: STYLES.TRANSPARENT,
  borderLeftColor: hex2rgba(STYLES.WHITE, 0.8),
})
export const CoverRightDecorator = styled(View, {
  ...edgeOfPicture,
  borderBottomWidth: 25,
  borderBottomColor: hex2rgba(STYLES.WHITE, 0.8),
  borderLeftColor: STYLES.TRANSPARENT,
})

// Buttons.

const button: ViewStyle = {...row, justifyContent: 'center'}
/**
 * A radius far above half the height gives fully round ends, also if a caller makes the button
 * higher.
 */
const pill: ViewStyle = {...button, height: 48, borderRadius: 1000, paddingHorizontal: 26}
const block: ViewStyle = {...button, height: 50, borderRadius: 8, paddingHorizontal: 26}

interface PillProps extends TouchableProps {
  /** Has less space beside the label. */
  small?: boolean
}
/**
 * `as const` keeps the values as literal property names, which `styled` requires. As plain strings
 * they wouldn't fit its type.
 */
const pillInputs = {paddingLeft: 'paddingLeft', paddingRight: 'paddingRight', flexDirection: 'flexDirection'} as const

/** The next two buttons also change colour while they are disabled. */
const colouredPill =
  (color: string, inert: string) =>
  ({small, disabled}: PillProps): ViewStyle => ({
    ...filled(disabled ? inert : color),
    paddingHorizontal: small ? 12 : 26,
  })

/**
 * The wrapper gives the component the props of `PillProps`, so that callers may pass `small`. The
 * result of `colouredPill` comes after the fixed style and replaces its padding, and the inputs
 * come after both. A disabled button thus has the second colour for its fill and its border.
 */
export const BtnGreen = styled(
  (props: PillProps) => <Touchable {...props} />,
  pill,
  {...pillInputs, borderRadius: 'borderRadius'},
  colouredPill(STYLES.PASTEL_GREEN_1, STYLES.PASTEL_GREEN_10),
)
export const BtnRed = styled(
  (props: PillProps) => <Touchable {...props} />,
  pill,
  pillInputs,
  colouredPill(STYLES.RED_COLOR_2, STYLES.RED_COLOR_3),
)

export const BtnDefault = styled(Touchable, {
  ...pill,
  ...bordered(STYLES.PASTEL_GREEN_5),
  backgroundColor: STYLES.WHITE,
})
/**
 * Styles a component that is itself styled: these values reach `BtnDefault` as its `style` and so
 * win over the pill's padding. Of the 50 points of width, 28 remain for the content, after 10 of
 * padding and 1 of border on each side.
 */
export const BtnSavedSearch = styled(BtnDefault, {width: 50, minWidth: 50, paddingHorizontal: 10})
export const RoundBtn = styled(
  Touchable,
  {...pill, backgroundColor: STYLES.WHITE},
  {backgroundColor: 'backgroundColor'},
)
export const BtnPink = styled(Touchable, {...pill, backgroundColor: STYLES.PINK_COLOR_1})
export const BtnYellow = styled(Touchable, {...pill, backgroundColor: STYLES.YELLOW_3})

/**
 * `borderRadius={0}` would leave the radius at 8, since an input of 0 is skipped. `BtnForm` has
 * its square corners in the fixed style for that reason.
 */
export const BtnGray = styled(
  Touchable,
  {...block, ...filled(STYLES.BG_CANCEL_DELETE_MY_ACCOUNT)},
  {borderRadius: 'borderRadius'},
)
export const BtnBlue = styled(Touchable, {...block, ...filled(STYLES.BLUE)}, {borderRadius: 'borderRadius'})
export const StyledBtn = styled(
  Touchable,
  {...block, backgroundColor: STYLES.WHITE},
  {borderRadius: 'borderRadius', backgroundColor: 'backgroundColor'},
)
export const BtnForm = styled(Touchable, {...block, borderRadius: 0, backgroundColor: STYLES.GREEN})

export const BtnOverlay = styled(Touchable, {
  ...button,
  height: 58,
  paddingHorizontal: 20,
  backgroundColor: hex2rgba(STYLES.WHITE, 0.2),
  borderTopWidth: 1,
  borderTopColor: hex2rgba(STYLES.WHITE, 0.8),
})
/**
 * `circle` sets both sides to 50, and unlike the pills this button has no padding that would
 * narrow the space for its icon.
 */
export const BtnValidate = styled(Touchable, {
  ...button,
  ...circle(50),
  ...bordered(STYLES.WHITE),
  backgroundColor: hex2rgba(STYLES.WHITE, 0.5),
})
export const BtnToggleOptions = styled(Touchable, {
  ...row,
  justifyContent: 'space-between',
  paddingVertical: 16,
  paddingHorizontal: 20,
})
/**
 * The height is only a minimum, so the button grows with its content.
 */
export const BtnFilter = styled(Touchable, {
  ...row,
  ...bordered('#e0e1e2'),
  justifyContent: 'space-between',
  minHeight: 50,
  padding: 4,
  marginHorizontal: 16,
  marginBottom: 16,
  borderRadius: 8,
  backgroundColor: STYLES.WHITE,
})
