/*
 * Lays out one page of a flow: a header, a body of titles and children, and a foot of buttons.
 * `Step` builds the foot once and hands it to one of three bodies: a scroll view that holds
 * everything, `ScrollOverFoot`, which normally keeps the foot below what scrolls, or `ListBody`,
 * which adds no scrolling of its own. The whole props object is passed down, and each part picks
 * what it needs. Hooks about the keyboard and the window decide what shrinks or gives way.
 */
import type {ReactNode} from 'react'
import {type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {SPACING, STYLES} from '#/app/config/theme'
import {capitalize} from '#/app/helpers/text/texts'
import {useIsNarrow} from '#/app/hooks/useIsNarrow'
import {useIsShort} from '#/app/hooks/useIsShort'
import {useDictionary} from '#/app/i18n/useDictionary'
import {ButtonLoading} from '../buttons/ButtonLoading'
import {Back} from '../primitives/Back'
import {ProgressBar} from '../primitives/ProgressBar'
import {PrimaryText} from '../primitives/textStyles'
import {ScrollView} from '../widgets/ScrollView'
import {KeyboardRoom} from './KeyboardRoom'
import {ScrollOverFoot} from './ScrollOverFoot'
import {useIsCramped, useIsTyping} from './useKeyboardHeight'

export interface StepButton {
  /** A green pill, or only a text. */
  type?: 'primary' | 'secondary'
  /** A dictionary key, or a translated text. */
  title?: string
  onPress?: () => void
  disabled?: boolean
  loading?: boolean
  /** "none" for a title of several words, since the green pill capitalises each word. */
  textTransform?: 'none'
  style?: StyleProp<ViewStyle>
}

export interface StepProps {
  children?: ReactNode
  onBack?: () => void
  /** Shown untranslated. */
  title?: string
  subTitle?: ReactNode
  /** The dictionary key of the header's title. */
  titleScreen?: string
  /** From 0 to 1. */
  progress?: number
  /**
   * Falsy entries are skipped, so a caller can put a condition in front of a button without
   * filtering the list.
   */
  buttons?: readonly (StepButton | false | null | undefined)[]
  styleTitle?: StyleProp<TextStyle>
  styleSubTitle?: StyleProp<TextStyle>
  styleBody?: StyleProp<ViewStyle>
  /** The body and the buttons scroll together. */
  enableScrollView?: boolean
  /** Only the body scrolls. */
  enableScrollViewBody?: boolean
}

/**
 * A body that is a list. During a search it also takes the space of the title, and that of the buttons if there is
 * little.
 */
function ListBody({foot, ...props}: StepProps & {foot: ReactNode}) {
  // Any typing counts as a search here, whichever field has the focus.
  const isSearching = useIsTyping()
  // When space is short the foot isn't drawn at all. `ScrollOverFoot` can move it to the end of
  // its content instead, but nothing here would scroll it into view.
  const isCramped = useIsCramped()
  return (
    <>
      <View style={[styles.fill, styles.body, props.styleBody, isSearching && styles.searched]}>
        {!isSearching && <Titles {...props} />}
        {props.children}
      </View>
      {!isCramped && foot}
    </>
  )
}

/** One question of a longer flow: back and the progress on top, the question, and the buttons at the foot. */
export function Step(props: StepProps) {
  const {children, buttons = [], styleBody} = props
  const {top, bottom} = useSafeAreaInsets()
  const isShort = useIsShort()
  // Is `false` if the list is empty or has only falsy entries, so that `ScrollOverFoot` doesn't
  // fade towards a foot that isn't there. The key is the place in the full list: in `[false,
  // skip]` the second button has key '1', and keeps it and its state when the first one appears.
  const foot =
    buttons.some(Boolean) && buttons.map((button, place) => button && <FooterButton key={String(place)} {...button} />)
  // Shared by the two scrolling layouts. `ListBody` draws the titles itself, because it must be
  // able to leave them out.
  const body = (
    <>
      <Titles {...props} />
      {children}
    </>
  )
  // `enableScrollView` is tested first, so it wins if both flags are set. With neither, the
  // children have to do their own scrolling.
  return (
    <KeyboardRoom>
      <View style={[styles.screen, {paddingTop: top + SPACING.SPACE_8, paddingBottom: bottom + SPACING.SPACE_8}]}>
        <Header {...props} />
        {props.enableScrollView ? (
          <ScrollView
            showsVerticalScrollIndicator={false}
            keyboardShouldPersistTaps="handled"
            contentContainerStyle={styles.grow}
          >
            <View style={[styles.grow, styles.body, styleBody]}>{body}</View>
            {foot}
          </ScrollView>
        ) : props.enableScrollViewBody ? (
          <ScrollOverFoot
            foot={foot}
            ground={STYLES.GRAY_COLOR_5}
            contentContainerStyle={[styles.scrolled, isShort && styles.compact, styleBody]}
          >
            {body}
          </ScrollOverFoot>
        ) : (
          <ListBody {...props} foot={foot} />
        )}
      </View>
    </KeyboardRoom>
  )
}

/**
 * `progress` is compared with `undefined` because 0 is a valid value, which must still draw a bar.
 * The view after the title is as wide as what stands before it at the left edge, so that the title
 * is centred when there is no bar.
 */
function Header({onBack, progress, titleScreen}: StepProps) {
  const {getDico} = useDictionary()
  return (
    <View style={styles.header}>
      {onBack ? <Back onPress={onBack} style={styles.back} /> : <View style={styles.noBack} />}
      {progress !== undefined && <ProgressBar progress={progress} color={STYLES.PASTEL_GREEN_4} style={styles.bar} />}
      {titleScreen ? (
        <>
          <PrimaryText
            role="heading"
            fontWeight="600"
            fontFamily={STYLES.FONT_WORKSANS_SB}
            textAlign="center"
            style={styles.fill}
          >
            {getDico(titleScreen)}
          </PrimaryText>
          <View style={onBack ? styles.balance : styles.noBack} />
        </>
      ) : null}
    </View>
  )
}

function Titles({title, subTitle, styleTitle, styleSubTitle}: StepProps) {
  const isNarrow = useIsNarrow()
  const isShort = useIsShort()
  // Without this, an empty block would still add its bottom margin above the children.
  if (!title && !subTitle) return null
  // A subtitle that is a string gets the text style; any other node is drawn as it is, and
  // `styleSubTitle` doesn't reach it. An empty string ends as `null`, since React Native accepts
  // no bare string inside a `View`.
  return (
    <View style={[styles.titles, isShort && styles.closer]}>
      {title ? (
        <PrimaryText
          role="heading"
          size={isNarrow ? 28 : 32}
          fontFamily={STYLES.FONT_RECIFEDISPLAY_B}
          style={styleTitle}
        >
          {title}
        </PrimaryText>
      ) : null}
      {subTitle && typeof subTitle === 'string' ? (
        <PrimaryText fontFamily={STYLES.FONT_WORKSANS_M} style={[styles.subTitle, styleSubTitle]}>
          {subTitle}
        </PrimaryText>
      ) : (
        subTitle || null
      )}
    </View>
  )
}

/**
 * Spread after the button's own props, so these values win over a `textTransform` that the caller
 * gave.
 */
const TEXT_ONLY = {
  colorText: STYLES.PASTEL_GREEN_2,
  loadingColor: STYLES.PASTEL_GREEN_1,
  textTransform: 'none',
} as const

function FooterButton({type, title, style, ...button}: StepButton) {
  const {getDico} = useDictionary()
  // A button without a type draws nothing, but still counts as an entry of the foot.
  if (type !== 'primary' && type !== 'secondary') return null
  const isTextOnly = type === 'secondary'
  // The title is translated before it is capitalised, since a key with a changed letter might not
  // be found. The caller's `style` comes last and can override both the margin and the transparent
  // look.
  return (
    <ButtonLoading
      {...button}
      {...(isTextOnly && TEXT_ONLY)}
      textButton={capitalize(getDico(title))}
      style={[styles.button, isTextOnly && styles.textOnly, style]}
    />
  )
}

/**
 * `back` and `balance` must keep the same width, or the header's title moves off centre. `noBack`
 * is narrower but as high as the arrow's circle, so the header is equally high with and without
 * it.
 */
const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: STYLES.GRAY_COLOR_5},
  fill: {flex: 1},
  grow: {flexGrow: 1},
  header: {flexDirection: 'row', alignItems: 'center', paddingHorizontal: SPACING.SPACE_24},
  back: {
    width: 48,
    height: 48,
    padding: SPACING.SPACE_12,
    borderRadius: 24,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: STYLES.PASTEL_GREEN_8,
  },
  noBack: {width: 32, height: 48},
  balance: {width: 48, height: 48},
  bar: {flexShrink: 1, marginLeft: SPACING.SPACE_16},
  scrolled: {flexGrow: 1, marginTop: SPACING.SPACE_8, padding: SPACING.SPACE_32},
  compact: {marginTop: 0, paddingTop: SPACING.SPACE_24},
  body: {marginTop: SPACING.SPACE_8, marginBottom: SPACING.SPACE_16, padding: SPACING.SPACE_32},
  searched: {marginBottom: 0, paddingVertical: SPACING.SPACE_8},
  titles: {marginBottom: SPACING.SPACE_32},
  closer: {marginBottom: SPACING.SPACE_16},
  subTitle: {marginTop: SPACING.SPACE_8},
  button: {marginHorizontal: SPACING.SPACE_32},
  textOnly: {
    paddingHorizontal: SPACING.SPACE_12,
    borderColor: STYLES.TRANSPARENT,
    backgroundColor: STYLES.TRANSPARENT,
  },
})
