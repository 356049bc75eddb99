import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {SPACING} from '#/app/config/theme'
import {display} from '#/platform/display'
import {type Input, useFirstValue} from '../binding'
import {RangeSlider, type SliderLooks} from './RangeSlider'
import {numbersOf, type RangeFieldValue, type StoredRange} from './ranges'

interface RangeSliderFieldProps extends SliderLooks {
  input: Input<StoredRange, RangeFieldValue>
  min: number
  max: number
  isSingle?: boolean
  /** Written into the form if the field has no value yet. */
  defaultValue?: RangeFieldValue
}

/** Space around the bar for the thumbs at its ends. */
const SPARE = {height: 32, width: 70}

/** The large slider as a form field. It fills the space that it is given. */
export function RangeSliderField({input, isSingle, defaultValue, ...slider}: RangeSliderFieldProps) {
  const side = slider.isVertical ? 'height' : 'width'
  const [room, setRoom] = useState(() => display.window()[side] * (slider.isVertical ? 0.35 : 0.65))
  useFirstValue(input, defaultValue)

  return (
    <View
      onLayout={({nativeEvent: {layout}}) => layout[side] && setRoom(layout[side])}
      style={[styles.room, slider.isVertical && styles.upright]}
    >
      {/* The slider is positioned absolutely, so that its length doesn't change the space that is measured. */}
      <View style={styles.centred}>
        <RangeSlider
          {...slider}
          size={room - SPARE[side]}
          isDouble={!isSingle}
          value={numbersOf(input.value, isSingle) ?? defaultValue}
          onValueChange={values => input.onChange(values)}
        />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  room: {flexGrow: 1, alignSelf: 'stretch', minHeight: 150, paddingHorizontal: SPACING.SPACE_32},
  upright: {minHeight: 200},
  centred: {...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center'},
})
