/*
 * Lays out a dialog's content in one of two ways, chosen by `fullScreen`, without any state. The
 * same props go down whole to the header and to the head beneath it, and each picks what it needs.
 * A title and the children follow. Both the header's back button and the optional one in the head
 * call `onDismiss`, so the owner of the dialog has to hide it.
 */
import type {ReactNode} from 'react'
import {type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle} from 'react-native'
import {SPACING, STYLES} from '#/app/config/theme'
import {widthPercentageToDP} from '#/app/helpers/look/screenSize'
import {Icon} from '#/app/ui/icons/Icon'
import {DefaultHeader} from '../headers/DefaultHeader'
import {Back} from '../primitives/Back'
import type {GlyphName} from '../primitives/Glyph'
import {IconInBox, IconInCircleBox} from '../primitives/styledPrimitives'
import {BodyText, HeadingText, SmallText} from '../primitives/textStyles'

export interface DialogPanelProps {
  onDismiss?: () => void
  /**
   * Besides the layout, this decides whether `customStyleWrapContain` and `styleWrapChildren` have
   * an effect: a card ignores both.
   */
  fullScreen?: boolean
  /** Hides the whole header. */
  hideCloseBtn?: boolean
  /** Replaces the app's logo and the question mark; null hides them. */
  middleComponentHeader?: ReactNode
  iconRightHeader?: ReactNode
  /** False: shows a close button beside the head icon. */
  hideBackBtn?: boolean
  /** By default a cross. An empty name means an arrow in full screen, and a cross otherwise. */
  closeIcon?: GlyphName | ''
  /**
   * Wins over `closeIcon`: `Back` then gets no icon name and uses its own default.
   */
  isNewBackButton?: boolean
  headIcon?: ReactNode
  /** The head icon is above the panel, where it doesn't scroll. */
  isFixedTopHeader?: boolean
  /** Shows a box with `iconInBox`, or with a padlock. */
  displayIconInbox?: boolean
  /**
   * Has no effect without `displayIconInbox`. Null gives the padlock too, just like undefined.
   */
  iconInBox?: ReactNode
  heading?: string
  subHeading?: string
  /**
   * Must differ from `subHeading`, because each text serves as its own React key.
   */
  subHeading2?: string
  /**
   * A second title, below the head and its `heading`. Without a `title` the `style` is unused.
   */
  contentDes?: {title?: string; style?: StyleProp<TextStyle>}
  children?: ReactNode
  containerStyle?: StyleProp<ViewStyle>
  customStyleWrapContain?: StyleProp<ViewStyle>
  styleWrapChildren?: StyleProp<ViewStyle>
  closeStyle?: StyleProp<ViewStyle>
  headIconStyle?: StyleProp<ViewStyle>
  headingStyle?: StyleProp<TextStyle>
}

/** The content of a `NewDesignModal`, from the header down. */
export function DialogPanel(props: DialogPanelProps) {
  // A card's panel may shrink below the height of its content when the room is short. A full
  // screen's panel keeps its height, since the page around it can scroll.
  const {fullScreen, contentDes, children} = props
  return (
    <View style={[!fullScreen && styles.shrinks, props.containerStyle]}>
      {!props.hideCloseBtn && <Header {...props} />}
      <Head {...props} />
      {Boolean(contentDes?.title) && (
        <HeadingText role="heading" textAlign="center" style={[styles.description, contentDes?.style]}>
          {contentDes?.title}
        </HeadingText>
      )}
      {fullScreen ? <View style={[styles.inset, props.styleWrapChildren]}>{children}</View> : children}
    </View>
  )
}

/**
 * Passing `left` keeps `DefaultHeader` from drawing its own back button, which would leave the
 * screen instead of closing the dialog.
 */
function Header(props: DialogPanelProps) {
  // Defaults stand in for undefined only. A null therefore reaches `DefaultHeader`, which then
  // leaves the middle empty or puts a spacer on the right, so that the other parts keep their
  // places.
  const {
    middleComponentHeader = <Icon name="IconAppMyProfile" size={33.3} color={STYLES.PASTEL_GREEN_2} />,
    iconRightHeader = (
      <IconInCircleBox>
        <Icon name="IconCircleQuestionProfile" />
      </IconInCircleBox>
    ),
  } = props
  // `headerInCard` comes last and overrides the padding for the status bar and the minimum height
  // that `BaseHeader` sets. A card doesn't touch the top of the screen, so only a full screen
  // keeps them.
  return (
    <DefaultHeader
      containerStyle={[styles.header, !props.fullScreen && styles.headerInCard]}
      left={
        <IconInCircleBox>
          <Back onPress={props.onDismiss} />
        </IconInCircleBox>
      }
      middle={middleComponentHeader}
      right={iconRightHeader}
    />
  )
}

/**
 * The parts stand in a row in a full screen and below each other in a card. There the close button
 * is taken out of the flow and pinned to the top right corner, so it doesn't push the icon down.
 */
function Head(props: DialogPanelProps) {
  const {fullScreen, headIcon, heading, hideBackBtn = true, closeIcon = 'close'} = props
  // With no `closeIcon` the default "close" applies in both layouts. With an empty one, a full
  // screen gets "arrowleft" and a card "close".
  const glyph = closeIcon || (fullScreen ? 'arrowleft' : 'close')
  // Without a head icon of its own, the head puts a 20 high spacer under a visible header. With
  // the header hidden there is no spacer either.
  return (
    <View style={[styles.head, fullScreen && [styles.headRow, props.customStyleWrapContain]]}>
      {!hideBackBtn && (
        <View style={[!fullScreen && styles.corner, props.closeStyle]}>
          <Back
            iconName={props.isNewBackButton ? undefined : glyph}
            size={widthPercentageToDP(7)}
            color={STYLES.PRIMARY_COLOR}
            onPress={props.onDismiss}
          />
        </View>
      )}
      {headIcon && !props.isFixedTopHeader ? (
        <View style={[fullScreen ? styles.iconInRow : styles.iconOnTop, props.headIconStyle]}>{headIcon}</View>
      ) : (
        !props.hideCloseBtn && <View style={styles.spacer} />
      )}
      {props.displayIconInbox && (
        <IconInBox style={styles.centred}>
          {props.iconInBox ?? <Icon name="IconLockMyProfile" width={18} height={20} color={STYLES.ORANGE_COLOR_4} />}
        </IconInBox>
      )}
      {Boolean(heading) && (
        <BodyText role="heading" style={[styles.heading, props.headingStyle]}>
          {heading}
        </BodyText>
      )}
      {[props.subHeading, props.subHeading2].filter(Boolean).map(text => (
        <SmallText key={text} color={STYLES.GRAY_TEXT} textAlign="center" style={[styles.centred, styles.subHeading]}>
          {text}
        </SmallText>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  shrinks: {flexShrink: 1},
  inset: {paddingHorizontal: SPACING.SPACE_16},
  centred: {alignSelf: 'center'},
  header: {
    marginBottom: SPACING.SPACE_32,
    paddingLeft: SPACING.SPACE_16,
    paddingRight: SPACING.SPACE_16,
    backgroundColor: STYLES.TRANSPARENT,
    elevation: 0,
    shadowOpacity: 0,
  },
  headerInCard: {paddingTop: SPACING.SPACE_16, minHeight: 0},
  head: {zIndex: 1},
  headRow: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center', paddingHorizontal: SPACING.SPACE_16},
  corner: {position: 'absolute', top: 15, right: 15, zIndex: 1},
  iconInRow: {flex: 1, alignItems: 'center'},
  iconOnTop: {minHeight: 110, marginTop: 10, alignItems: 'center', justifyContent: 'center'},
  spacer: {height: 20},
  heading: {
    flexShrink: 1,
    paddingHorizontal: SPACING.SPACE_16,
    fontSize: 24,
    lineHeight: 32,
    textAlign: 'center',
    color: STYLES.PRIMARY_COLOR,
  },
  subHeading: {maxWidth: '85%'},
  description: {marginTop: SPACING.SPACE_16, marginBottom: SPACING.SPACE_32, paddingHorizontal: SPACING.SPACE_16},
})
