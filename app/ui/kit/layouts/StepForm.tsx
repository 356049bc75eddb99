/*
 * Lays out a page of a form under a row with back, the brand and help. `StepForm` hands its whole
 * props object to small parts, which each pick their own. The buttons make up one foot, drawn in
 * one of two places: below the body, or at the end of the body's content when the keyboard leaves
 * little room. No state is held here, so the caller has to set and clear the loading and disabling
 * flags.
 */
import type {ReactNode} from 'react'
import {type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {SPACING, STYLES} from '#/app/config/theme'
import {useDictionary} from '#/app/i18n/useDictionary'
import {Icon} from '#/app/ui/icons/Icon'
import {device} from '#/platform/device'
import {LoadingMaterialIndicator} from '../buttons/LoadingMaterialIndicator'
import {IconHelpModal} from '../headers/IconHelpModal'
import {Image} from '../primitives/Image'
import {ProgressBar} from '../primitives/ProgressBar'
import {BtnGreen} from '../primitives/styledPrimitives'
import {Touchable} from '../primitives/Touchable'
import {BtnTextWhite, PrimaryText} from '../primitives/textStyles'
import {KeyboardAware} from './KeyboardAware'
import {KeyboardRoom} from './KeyboardRoom'
import {useIsCramped} from './useKeyboardHeight'

export interface StepFormProps {
  children?: ReactNode
  /**
   * Without it, an empty block of the same size takes the place of the arrow.
   */
  goBack?: () => void
  /** Shown above the title. */
  icon?: ReactNode
  title?: string
  subtitle?: string
  /** How much of the profile is complete, from 0 to 100. */
  stepNumber?: number
  /**
   * Called without arguments, so the press event doesn't reach it. Without it there is no
   * "continue" button.
   */
  nextAction?: () => void
  actionBtnText?: string
  actionBtnIcon?: ReactNode
  /**
   * Stops presses on "continue" and changes its colours; back, help and skip don't look at it.
   */
  disable?: boolean
  /**
   * Stops back and "continue", and shows a spinner in the latter. The help button is told as well,
   * but the skip link stays active.
   */
  loading?: boolean
  skipAction?: () => void
  textSkip?: string
  /**
   * Puts a spinner in place of the skip link's text, and is passed on to the help button.
   */
  loadingSkip?: boolean
  /** Shown between the body and the buttons. */
  elementButton?: ReactNode
  isKeyboardAware?: boolean
  /**
   * Passed to `KeyboardAware`; it also affects how the children are stretched, unless
   * `isKeyboardAware` is set.
   */
  isNotScrollBody?: boolean
  customStyleTitle?: StyleProp<TextStyle>
  customStyleWrapIcon?: StyleProp<ViewStyle>
  /** The style of the arrow. */
  customStyleBackButton?: StyleProp<ViewStyle>
  styleBody?: StyleProp<ViewStyle>
  styleContainer?: StyleProp<ViewStyle>
}

/** Both brands use this image. */
const BRAND_ICON = require('#/assets/images/velunora/favicon.png')
const SPINNER = 22

/** A step of signing in or up: back, the brand and help on top, then the form, "continue" and "skip". */
export function StepForm(props: StepFormProps) {
  const {children, stepNumber, isKeyboardAware, isNotScrollBody} = props
  const {top, bottom, left, right} = useSafeAreaInsets()
  // Comes before `styleContainer` in the style list, so a caller can replace any of the four
  // paddings.
  const safeArea = {paddingTop: top, paddingBottom: bottom, paddingLeft: left, paddingRight: right}
  const isCramped = useIsCramped()
  // One of the two actions is enough for the footer. With only `skipAction`, an empty block 48
  // high stands where "continue" would be, so that the link doesn't move up. `elementButton` is
  // drawn even if there are no actions.
  const foot = (
    <>
      {props.elementButton}
      {(props.nextAction || props.skipAction) && (
        <View style={styles.footer}>
          {props.nextAction ? <ContinueButton {...props} /> : <View style={styles.room} />}
          {props.skipAction && <SkipLink {...props} />}
        </View>
      )}
    </>
  )
  // The foot has another parent in each of its two places, so React mounts it anew when it moves,
  // and state kept inside `elementButton` is lost. The children get `flex: 1` only in a body that
  // neither scrolls nor is keyboard aware, where they share a bounded height; otherwise `flexGrow`
  // lets them fill the space and still grow beyond it. A `stepNumber` of 0 is falsy and draws no
  // progress.
  return (
    <KeyboardRoom>
      <View style={[styles.screen, safeArea, props.styleContainer]}>
        <Header {...props} />
        <View style={[styles.body, props.styleBody]}>
          {stepNumber ? <Progress percent={stepNumber} /> : null}
          <KeyboardAware
            isKeyboardAware={isKeyboardAware}
            isNotScrollBody={isNotScrollBody}
            propsScrollView={{contentContainerStyle: styles.grow}}
          >
            <Titles {...props} />
            <View style={isNotScrollBody && !isKeyboardAware ? styles.fill : styles.grow}>{children}</View>
            {isCramped && foot}
          </KeyboardAware>
        </View>
        {!isCramped && foot}
      </View>
    </KeyboardRoom>
  )
}

/**
 * Three children are spread over the row, so the outer two need equal widths to keep the brand in
 * the middle. `customStyleBackButton` reaches only the view around the arrow, not the circle.
 */
const Header = ({goBack, loading, loadingSkip, customStyleBackButton}: StepFormProps) => (
  <View style={styles.header}>
    {goBack ? (
      <Touchable onPress={goBack} disabled={loading} accessibilityLabel="back-button" style={styles.circle}>
        <View style={customStyleBackButton}>
          <Icon name="IconBackMyAccount" color={STYLES.PASTEL_GREEN_2} />
        </View>
      </Touchable>
    ) : (
      <View style={styles.room} />
    )}
    <Image source={BRAND_ICON} contentFit="contain" accessibilityLabel="" style={styles.brand} />
    <IconHelpModal loading={loading || loadingSkip} styleButton={styles.circle} />
  </View>
)

/**
 * The bar takes a share, so 45 percent is passed as 0.45. In `Step` the caller gives the share
 * directly.
 */
function Progress({percent}: {percent: number}) {
  const {getDico} = useDictionary()
  return (
    <View style={styles.progress}>
      <PrimaryText lineHeight={24} fontWeight="500" fontFamily={STYLES.FONT_MONTSERRAT_M} textAlign="center">
        {getDico('create_your_profile')}
      </PrimaryText>
      <ProgressBar progress={percent / 100} color={STYLES.PASTEL_GREEN_2} style={styles.bar} />
    </View>
  )
}

/**
 * The outer view is drawn even without an icon or texts, so its bottom padding remains above the
 * children.
 */
const Titles = ({icon, title, subtitle, customStyleTitle, customStyleWrapIcon}: StepFormProps) => (
  <View style={[styles.titles, customStyleWrapIcon]}>
    {icon ? <View style={styles.icon}>{icon}</View> : null}
    {title ? (
      <PrimaryText role="heading" style={[styles.title, customStyleTitle]}>
        {title}
      </PrimaryText>
    ) : null}
    {subtitle ? <PrimaryText style={styles.subtitle}>{subtitle}</PrimaryText> : null}
  </View>
)

/**
 * `loading` blocks the button but keeps its normal colours, while `disable` changes them too. An
 * empty `actionBtnText` falls back to the translated "continue", because of `||`.
 */
function ContinueButton({nextAction, actionBtnText, actionBtnIcon, disable, loading}: StepFormProps) {
  const {getDico} = useDictionary()
  return (
    <BtnGreen
      onPress={() => nextAction?.()}
      disabled={disable || loading}
      aria-busy={Boolean(loading)}
      accessibilityLabel="continue-button"
      style={[styles.continue, disable && styles.disabled]}
    >
      {loading ? (
        <LoadingMaterialIndicator size={SPINNER} />
      ) : (
        <>
          {actionBtnIcon}
          <BtnTextWhite
            size={16}
            lineHeight={24}
            fontFamily={STYLES.FONT_MONTSERRAT_SB}
            fontWeight={device.os === 'ios' ? '600' : '500'}
            textTransform="capitalize"
          >
            {actionBtnText || getDico('continue')}
          </BtnTextWhite>
        </>
      )}
    </BtnGreen>
  )
}

/**
 * Unlike the caption of "continue", an empty `textSkip` is kept, because `??` replaces only null
 * and undefined.
 */
function SkipLink({skipAction, textSkip, loadingSkip}: StepFormProps) {
  const {getDico} = useDictionary()
  return (
    <Touchable onPress={() => skipAction?.()} accessibilityLabel="skip-step" style={styles.skip}>
      {loadingSkip ? (
        <LoadingMaterialIndicator size={SPINNER} color={STYLES.PASTEL_GREEN_1} />
      ) : (
        <PrimaryText size={14} fontWeight="500" fontFamily={STYLES.FONT_MONTSERRAT_M} textDecorationLine="underline">
          {textSkip ?? getDico('skip_this_step')}
        </PrimaryText>
      )}
    </Touchable>
  )
}

/**
 * Without `as const` the values would widen to `string`, and the styles that spread them would no
 * longer fit the style types.
 */
const centred = {alignItems: 'center', justifyContent: 'center'} as const

/**
 * `circle` and `room` must stay equally large, since one stands in for the other in the header.
 * `disabled` sets the same two colours as `continue`, and works because it comes later in the
 * button's style list.
 */
const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: STYLES.GRAY_COLOR_5},
  fill: {flex: 1},
  grow: {flexGrow: 1},
  header: {
    height: 64,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: SPACING.SPACE_16,
  },
  circle: {...centred, width: 48, height: 48, borderRadius: 24, backgroundColor: STYLES.PASTEL_GREEN_8},
  room: {width: 48, height: 48},
  brand: {width: 34, height: 34},
  body: {flex: 1, marginTop: SPACING.SPACE_16},
  progress: {alignItems: 'center', marginBottom: SPACING.SPACE_32},
  bar: {height: 4.65, marginTop: SPACING.SPACE_16},
  titles: {alignItems: 'center', paddingHorizontal: SPACING.SPACE_32, paddingBottom: SPACING.SPACE_32},
  icon: {marginBottom: SPACING.SPACE_32},
  title: {
    fontFamily: STYLES.FONT_RECIFEDISPLAY_B,
    fontWeight: device.os === 'ios' ? '700' : '600',
    fontSize: 24,
    lineHeight: 32,
    textAlign: 'center',
    color: STYLES.PASTEL_GREEN_9,
  },
  subtitle: {
    marginTop: SPACING.SPACE_8,
    fontWeight: '400',
    lineHeight: 24,
    textAlign: 'center',
    color: STYLES.PASTEL_GREEN_9,
  },
  footer: {paddingVertical: SPACING.SPACE_16, paddingHorizontal: 36},
  continue: {gap: SPACING.SPACE_12, borderColor: STYLES.PASTEL_GREEN_1, backgroundColor: STYLES.PASTEL_GREEN_1},
  disabled: {borderColor: STYLES.PASTEL_GREEN_7, backgroundColor: STYLES.PASTEL_GREEN_7},
  skip: {...centred, height: 48, marginTop: 10},
})
