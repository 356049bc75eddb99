/*
 * Draws a round mark at the top of a scroll view, placed and faded by how far the view is pulled.
 * A refresh overrides the pull and holds the mark at a fixed place.
 */
import {StyleSheet, View, type ViewStyle} from 'react-native'
import {getBoxShadow, STYLES} from '#/app/config/theme'
import {LoadingMaterialIndicator} from '../buttons/LoadingMaterialIndicator'

const SIZE = 40
const WAITING = 56

/** The spinner that follows a pull down and stays while the view refreshes. */
export function RefreshMark({distance, refreshing}: {distance: number; refreshing: boolean}) {
  // A distance of 28 gives an opacity of 0.5 and a shift of -12. A refresh gives 1 and 16. During
  // a pull the duration is zero so that the mark keeps up with the finger; once the distance is 0
  // it glides.
  const down = refreshing ? WAITING : distance
  const place = {
    opacity: Math.min(1, down / WAITING),
    transform: [{translateY: down - SIZE}],
    transitionProperty: 'transform, opacity',
    transitionDuration: distance ? '0s' : '0.2s',
  }
  return (
    <View pointerEvents="none" aria-hidden={!refreshing} style={[styles.mark, place as ViewStyle]}>
      {down > 0 && <LoadingMaterialIndicator size={24} color={STYLES.PASTEL_GREEN_1} />}
    </View>
  )
}

const styles = StyleSheet.create({
  mark: {
    position: 'absolute',
    top: 0,
    alignSelf: 'center',
    width: SIZE,
    height: SIZE,
    borderRadius: SIZE / 2,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: STYLES.WHITE,
    ...getBoxShadow(STYLES.SHADOW_COLOR_1, 0, 2),
  },
})
