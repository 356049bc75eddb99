/*
 * Shows a short translated error text with a pressable retry label below it, and leaves the
 * retrying itself to the caller.
 */
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native'
import {STYLES} from '#/app/config/theme'
import {useDictionary} from '#/app/i18n/useDictionary'
import {Touchable} from '../primitives/Touchable'
import {CaptionText, SmallText} from '../primitives/textStyles'

/** Reports that something could not be loaded, where there is no space for a `FailedState`. */
export function FailedLine({onRetry, style}: {onRetry: () => void; style?: StyleProp<ViewStyle>}) {
  const {getDico} = useDictionary()
  // The text has the role of an alert, so screen readers can announce it when it appears.
  // `onRetry` is wrapped so that it does not receive the press event as an argument, and `hitSlop`
  // widens the small label's press area by 12.
  return (
    <View style={[styles.line, style]}>
      <CaptionText role="alert" textAlign="center" color={STYLES.GRAY_COLOR_2}>
        {getDico('error_try_again')}
      </CaptionText>
      <Touchable onPress={() => onRetry()} hitSlop={12}>
        <SmallText fontFamily={STYLES.FONT_WORKSANS_SB} color={STYLES.PASTEL_GREEN_23}>
          {getDico('re_check')}
        </SmallText>
      </Touchable>
    </View>
  )
}

const styles = StyleSheet.create({line: {alignItems: 'center', gap: 4, paddingHorizontal: 24}})
