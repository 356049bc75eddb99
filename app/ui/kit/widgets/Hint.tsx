/*
 * Lays out an icon and a text in a row, with the caller's style applied last so that it can
 * override the row's own spacing.
 */
import type {ReactNode} from 'react'
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native'
import {SPACING} from '#/app/config/theme'
import {Icon} from '#/app/ui/icons/Icon'
import {SmallText} from '../primitives/textStyles'

/** A note for the member before an answer, beside a warning icon. */
export const Hint = ({children, color, style}: {children: ReactNode; color?: string; style?: StyleProp<ViewStyle>}) => (
  <View style={[styles.row, style]}>
    <Icon name="IconAlert" />
    <SmallText color={color} style={styles.text}>
      {children}
    </SmallText>
  </View>
)

/**
 * `flex: 1` keeps the text to the width left by the icon, so long notes wrap.
 */
const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: SPACING.SPACE_12, marginTop: SPACING.SPACE_24},
  text: {flex: 1},
})
