import {StyleSheet, View} from 'react-native'
import {getDico} from '#/app/i18n/getDico'
import {Dots} from './Dots'

/** Dims the whole screen and blocks presses during something that must not be interrupted. */
export function LoadingOverlay({visible}: {visible?: boolean}) {
  if (!visible) return null
  return (
    <View role="progressbar" aria-label={getDico('loading')} aria-busy style={styles.layer}>
      <Dots />
    </View>
  )
}

const styles = StyleSheet.create({
  layer: {
    ...StyleSheet.absoluteFill,
    zIndex: 99999,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.25)',
  },
})
