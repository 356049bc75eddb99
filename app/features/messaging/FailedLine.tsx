import {StyleSheet, View} from 'react-native'
import {useDictionary} from '#/app/config/appHooks'
import {CaptionText, SmallText, STYLES, Touchable} from '#/app/ui/kit/uiKit'

/** Says that something could not be loaded, where there is no room for a whole page about it. */
export function FailedLine({onRetry}: {onRetry: () => void}) {
  const {getDico} = useDictionary()
  return (
    <View style={styles.line}>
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
