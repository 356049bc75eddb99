/*
 * Covers the screen with a drawing of two portraits and a text that depends on the member's
 * entity. It holds no state: the caller decides when it is visible, and the close button merely
 * calls onDismiss.
 */
import {StyleSheet, useWindowDimensions, View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import Svg, {Circle, Ellipse, G, Path, Rect} from 'react-native-svg'
import {getDicoByEntity} from '#/app/helpers/appUtils'
import {useAppSelector, useDictionary} from '#/app/hooks/appHooks'
import {BodyText, CloseButton, FullScreenModal, STYLES} from '#/app/ui/kit/uiKit'

/**
 * Shoulders in the coordinates of a portrait card, 110 wide and 128 high. They start at x 14 on
 * the lower edge, peak at (55, 90) in the middle of the card and end at x 96, so both cards can
 * use the same path under a head centred at x 55.
 */
const BUST = 'M14 128c2-26 18-38 41-38s39 12 41 38z'

/** Two portraits: an empty one, and one with a face and a tick. */
const Portraits = ({width}: {width: number}) => (
  <Svg width={width} height={width * 0.688} viewBox="0 0 320 220" aria-hidden>
    <Ellipse cx={160} cy={112} rx={148} ry={98} fill={STYLES.PASTEL_GREEN_8} />
    <G transform="translate(40 52) rotate(-8)">
      <Rect
        width={110}
        height={128}
        rx={14}
        fill={STYLES.WHITE}
        stroke={STYLES.PASTEL_GREEN_4}
        strokeWidth={2}
        strokeDasharray="7 6"
      />
      <Circle cx={55} cy={56} r={24} fill={STYLES.PASTEL_GREEN_5} />
      <Path d={BUST} fill={STYLES.PASTEL_GREEN_5} />
    </G>
    <G transform="translate(172 38) rotate(7)">
      <Rect width={110} height={128} rx={14} fill={STYLES.YELLOW_8} />
      <Path d={BUST} fill={STYLES.PASTEL_GREEN_2} />
      <Circle cx={55} cy={58} r={24} fill={STYLES.ORANGE_COLOR_2} />
      <Path d="M30 56c-3-20 9-28 25-28s28 8 25 28c-5-9-12-13-25-13s-20 4-25 13z" fill={STYLES.PASTEL_GREEN_9} />
      <Path
        d="M46 57v3M64 57v3M47 69c5 5 11 5 16 0"
        fill="none"
        stroke={STYLES.PASTEL_GREEN_9}
        strokeWidth={2.5}
        strokeLinecap="round"
      />
      <Circle cx={104} cy={120} r={19} fill={STYLES.PASTEL_GREEN_1} stroke={STYLES.WHITE} strokeWidth={4} />
      <Path
        d="M96 120l6 6 10-12"
        fill="none"
        stroke={STYLES.WHITE}
        strokeWidth={3.5}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </G>
  </Svg>
)

/** Explains why a member without a photo can't begin this conversation. */
export function PhotoRequiredModal({visible, onDismiss}: {visible: boolean; onDismiss: () => void}) {
  const {getDico} = useDictionary()
  const {top} = useSafeAreaInsets()
  const {width} = useWindowDimensions()
  // Falls back to entity 1 as long as the store holds none.
  const entity = useAppSelector(state => state.sharedInfo.entity ?? 1)
  // The button adds the top inset to its margin to stay below a notch or status bar. The drawing's
  // height follows from its width: on a window 390 wide it gets 366 by about 252, which matches
  // the proportions of its 320 by 220 view box.
  return (
    <FullScreenModal visible={visible} onDismiss={onDismiss}>
      <CloseButton
        size={24}
        color={STYLES.PASTEL_GREEN_2}
        onPress={onDismiss}
        style={[styles.close, {marginTop: top + 24}]}
      />
      <View style={styles.page}>
        <Portraits width={width - 24} />
        <BodyText textAlign="center" style={styles.text}>
          {getDicoByEntity('photo_filtre_description', entity, getDico)}
        </BodyText>
      </View>
    </FullScreenModal>
  )
}

/**
 * The bottom padding of 96 moves the centred content up by 48.
 */
const styles = StyleSheet.create({
  close: {alignSelf: 'flex-start', marginLeft: 24},
  page: {flex: 1, alignItems: 'center', justifyContent: 'center', paddingBottom: 96},
  text: {margin: 32},
})
