import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {CaptionText, Icon, SPACING} from '#/app/ui/kit/uiKit'

/** A note at the bottom of a step. Its children are shown after the text. */
export const SmallPrint = ({text, children}: {text: string; children?: ReactNode}) => (
  <View style={styles.row}>
    <Icon name="IconCircleLegalProduction" height={24} />
    <CaptionText style={styles.text}>{text}</CaptionText>
    {children}
  </View>
)

const styles = StyleSheet.create({
  row: {
    marginTop: 'auto',
    paddingTop: SPACING.SPACE_24,
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACING.SPACE_12,
  },
  text: {flex: 1},
})
