/*
 * Renders a title button inside a wrapper that is positioned absolutely, with an optional gradient
 * stretched behind it. The gradient comes before the button in the wrapper, so the button's own
 * background lies over it. While loading, the spinner takes the place of both check mark and
 * title, and presses are disabled. The sizes in the style sheet are computed once, when the module
 * loads, and do not follow a later change of the window.
 */
import {LinearGradient} from 'expo-linear-gradient'
import {type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle} from 'react-native'
import {STYLES} from '#/app/config/theme'
import {hex2rgba} from '#/app/helpers/look/colours'
import {heightPercentageToDP, responsiveFontWidth, widthPercentageToDP} from '#/app/helpers/look/screenSize'
import {Glyph} from '../primitives/Glyph'
import {Touchable} from '../primitives/Touchable'
import {BaseText} from '../primitives/textStyles'
import {LoadingMaterialIndicator} from './LoadingMaterialIndicator'

interface ButtonGradientProps {
  /**
   * Also the accessibility label, so the button keeps its name while the spinner hides the text.
   */
  title?: string
  onPress?: () => void
  isLoading?: boolean
  isGradient?: boolean
  /**
   * Used only with isGradient. There must be two, one for each entry in locations.
   */
  colors?: [string, string]
  isShowCheck?: boolean
  checkColor?: string
  /**
   * If left out, the spinner falls back to its own white.
   */
  loadingColor?: string
  /**
   * Applied after the default wrapper style, so a position or width given here wins.
   */
  styleWrap?: StyleProp<ViewStyle>
  customStyleButton?: StyleProp<ViewStyle>
  textStyle?: StyleProp<TextStyle>
}

/** As wide as the window, at the bottom of its wrapper, and translucent: for screens on a picture or gradient. */
export function ButtonGradient(props: ButtonGradientProps) {
  const {title, isLoading, colors = ['#68a5ff', '#62bbff'], checkColor = STYLES.WHITE} = props
  // The first colour stays pure over the left 30 percent of the width, then blends into the
  // second, reaching the halfway mix at 65 percent.
  return (
    <View style={[styles.wrap, props.styleWrap]}>
      {props.isGradient && (
        <LinearGradient
          colors={colors}
          locations={[0.3, 1]}
          start={{x: 0, y: 0}}
          end={{x: 1, y: 0}}
          style={StyleSheet.absoluteFill}
        />
      )}
      <Touchable
        onPress={props.onPress}
        disabled={isLoading}
        aria-busy={Boolean(isLoading)}
        accessibilityLabel={title}
        style={[styles.button, props.customStyleButton]}
      >
        {isLoading ? (
          <LoadingMaterialIndicator color={props.loadingColor} />
        ) : (
          <>
            {props.isShowCheck && (
              <Glyph name="check" size={widthPercentageToDP(6)} color={checkColor} style={styles.check} />
            )}
            <BaseText style={[styles.title, props.textStyle]}>{title}</BaseText>
          </>
        )}
      </Touchable>
    </View>
  )
}

const styles = StyleSheet.create({
  wrap: {position: 'absolute', bottom: 0, width: widthPercentageToDP(100)},
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    paddingTop: heightPercentageToDP(2),
    paddingBottom: heightPercentageToDP(2.1),
    borderTopWidth: 1,
    borderTopColor: hex2rgba(STYLES.WHITE, 0.8),
    backgroundColor: hex2rgba(STYLES.WHITE, 0.2),
  },
  check: {marginRight: widthPercentageToDP(4)},
  title: {
    fontFamily: STYLES.FONT_AVENIR_DB,
    fontSize: responsiveFontWidth(5),
    color: STYLES.WHITE,
    textTransform: 'uppercase',
  },
})
