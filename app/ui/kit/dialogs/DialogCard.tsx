import type {ReactNode} from 'react'
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {STYLES} from '#/app/config/theme'
import {ScrollView} from '../widgets/ScrollView'

interface DialogCardProps {
  /** Doesn't scroll with the content. */
  closeButton?: ReactNode
  style?: StyleProp<ViewStyle>
  children?: ReactNode
}

/** The white card of a dialog. On a small phone it scrolls, so that its buttons can always be reached. */
export function DialogCard({closeButton, style, children}: DialogCardProps) {
  const {top, bottom} = useSafeAreaInsets()
  return (
    <View pointerEvents="box-none" style={[styles.room, {paddingTop: top, paddingBottom: bottom}]}>
      <View style={[styles.card, style]}>
        {closeButton && <View style={styles.close}>{closeButton}</View>}
        <ScrollView alwaysBounceVertical={false} keyboardShouldPersistTaps="handled" style={styles.body}>
          {children}
        </ScrollView>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  room: {flexShrink: 1},
  card: {flexShrink: 1, borderRadius: 32, backgroundColor: STYLES.WHITE},
  close: {alignSelf: 'flex-end', zIndex: 1},
  body: {flexGrow: 0},
})
