/*
 * Lays out a handful of options as square tiles, two to a row, and reports the tapped id through
 * `onChange`. Which tile is lit follows from `value` alone, so the parent must pass the new id
 * back before the light can move. A single shared value drives the light; each tap restarts it,
 * and the pause at its start gives the new choice time to render.
 */
import {StyleSheet, View} from 'react-native'
import Animated, {interpolate, useAnimatedStyle, useSharedValue} from 'react-native-reanimated'
import {SPACING, STYLES} from '#/app/config/theme'
import {useDictionary} from '#/app/i18n/useDictionary'
import {moveTo, steady} from '../../kit/primitives/motion'
import {Touchable} from '../../kit/primitives/Touchable'
import {PrimaryText} from '../../kit/primitives/textStyles'
import {ScrollView} from '../../kit/widgets/ScrollView'
import {type Choice, NO_OPTIONS, type OptionId, type PickerOption, sameAsText} from './options'

interface SelectBoxProps {
  data?: readonly PickerOption[]
  value?: Choice
  onChange?(id: OptionId): void
}

/** A tapped tile stays faint for `PAUSE` milliseconds, then lights up within `FLASH`. */
const PAUSE = 100
const FLASH = 800

/** A few answers as large tiles. The chosen one lights up. */
export function SelectBox({data = NO_OPTIONS, value, onChange}: SelectBoxProps) {
  const {getDico} = useDictionary()
  const flash = useSharedValue(0)
  // The clamp keeps the opacity at 0.1 for the whole pause, when `flash` is below 0. Without it,
  // the starting value of -0.125 would be extrapolated to an opacity of 0, and the light would
  // already rise during the pause.
  const light = useAnimatedStyle(() => ({opacity: interpolate(flash.get(), [0, 0.5, 1], [0.1, 0.5, 1], 'clamp')}))

  function choose(id: OptionId) {
    onChange?.(id)
    // The pause is a stretch below zero: -100 / 800 = -0.125. At an even pace, the way from there
    // to 1 takes 900 ms and passes 0 after the first 100.
    flash.set(-PAUSE / FLASH)
    moveTo(flash, 1, {duration: PAUSE + FLASH, easing: steady, always: true})
  }

  return (
    <ScrollView showsVerticalScrollIndicator={false} style={styles.grid} contentContainerStyle={styles.tiles}>
      {data.map(({id, name, icon}) => {
        // Compared as text, so 3 lights the tile "3". A list with one id also matches, as [3]
        // reads "3", but [3, 5] reads "3,5" and lights neither tile.
        const isChosen = sameAsText(id, value)
        return (
          <View key={id} style={styles.cell}>
            <Touchable
              role="radio"
              aria-checked={isChosen}
              onPress={() => choose(id)}
              style={[styles.tile, isChosen && styles.chosen]}
            >
              {isChosen && <Animated.View style={[styles.light, light]} />}
              <View aria-hidden>{typeof icon === 'string' ? <PrimaryText size={46}>{icon}</PrimaryText> : icon}</View>
              <PrimaryText fontFamily={STYLES.FONT_WORKSANS_M} size={18} textAlign="center">
                {getDico(name)}
              </PrimaryText>
            </Touchable>
          </View>
        )
      })}
    </ScrollView>
  )
}

/**
 * The light lies inside the tile's border of 1, so it uses this radius less one, 23, to follow the
 * inner edge.
 */
const ROUND = 24

/**
 * The negative margin of the grid cancels the outer padding of the cells, so that the tiles line
 * up with the content around them.
 */
const styles = StyleSheet.create({
  grid: {marginHorizontal: -SPACING.SPACE_8},
  tiles: {flexDirection: 'row', flexWrap: 'wrap'},
  cell: {width: '50%', padding: SPACING.SPACE_8},
  tile: {
    aspectRatio: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: SPACING.SPACE_8,
    padding: SPACING.SPACE_8,
    borderWidth: 1,
    borderColor: STYLES.PASTEL_GREEN_8,
    borderRadius: ROUND,
    backgroundColor: STYLES.WHITE,
    boxShadow: '0 2px 6px rgba(42, 75, 85, 0.12)',
  },
  // The light is faint until a tile is tapped. The border also marks an earlier answer.
  chosen: {borderColor: STYLES.PASTEL_GREEN_1},
  light: {...StyleSheet.absoluteFill, borderRadius: ROUND - 1, backgroundColor: STYLES.PASTEL_GREEN_7},
})
