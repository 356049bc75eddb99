/*
 * Sends pairs and triples of taps to the real controls and counts how many reach `onPress`, to pin
 * down which taps `ifMeant` lets through. Each row of the table names the labels to tap, the time
 * and distance between taps, and the expected count. `tap` builds the events with their own
 * timestamps, so no real time has to pass. The last counted tap is kept by `doubleTap.ts` from row
 * to row, which is why the clock here only runs forwards.
 */
import {fireEvent, render, screen} from '@testing-library/react-native'
import {useState} from 'react'
import {View} from 'react-native'
import {State} from 'react-native-gesture-handler'
import {CheckboxField} from '../../fields/toggles/CheckboxField'
import {Back} from './Back'
import {CheckBox} from './CheckBox'
import {Link} from './Link'
import {SwitchComponent} from './SwitchComponent'
import {Touchable} from './Touchable'

/** What React Native gives with the events of each control. */
const views: Record<string, object> = {}

/** The native events of a finger, for React Native's own buttons and for those of the gesture system. */
function tap(label: string, timestamp: number, pageX = 50) {
  // "words" is a visible text and not an accessibility label, so it is found by the second query,
  // which throws if nothing matches.
  const control = screen.queryByLabelText(label) ?? screen.getByText(label)
  const touch = {pageX, pageY: 50, timestamp}
  // One object per label: controls are compared by identity, so a new object each time would make
  // a second tap on the same link look like a tap on another control.
  views[label] ??= {measure() {}}
  const event = {
    currentTarget: views[label],
    dispatchConfig: {},
    persist() {},
    nativeEvent: {...touch, touches: [], changedTouches: [touch]},
  }
  for (const name of ['touchStart', 'responderGrant', 'responderRelease']) fireEvent(control, name, event)
  for (const state of [State.ACTIVE, State.END]) fireEvent(control, 'handlerStateChange', {nativeEvent: {state}})
}

function Controls({onPress}: {onPress: () => void}) {
  const [isOn, setOn] = useState(false)
  // The checkbox field and the section share `isOn`, so pressing either one changes both.
  function toggle() {
    setOn(!isOn)
    onPress()
  }
  return (
    <View>
      <Back onPress={onPress} />
      <Link accessibilityLabel="link" onPress={onPress} />
      <CheckBox accessibilityLabel="choice" onPressCheck={onPress} />
      <CheckboxField accessibilityLabel="box" label="words" input={{value: isOn, onChange: toggle}} />
      <Touchable accessibilityLabel="section" aria-expanded={isOn} onPress={toggle} />
      <SwitchComponent accessibilityLabel="switch" renderInActiveText={false} onValueChange={onPress} />
    </View>
  )
}

let start = 0

test.each([
  ['a link after a tap on "back"', ['icon-back', 'link'], 140, 0, 1],
  ['"back" after a tap on a link', ['link', 'icon-back'], 140, 0, 1],
  ['a link that was tapped a third time', ['icon-back', 'link', 'link'], 140, 0, 1],
  ['a link that is tapped all the time', ['icon-back', 'link', 'link'], 200, 0, 2],
  ['a link that people had time to see', ['icon-back', 'link'], 360, 0, 2],
  ['"back" at another place', ['link', 'icon-back'], 140, 60, 2],
  ['the row below', ['link', 'choice'], 140, 30, 2],
  ['the same link', ['link', 'link'], 140, 0, 2],
  ['a choice that the first one made', ['choice', 'choice'], 140, 0, 1],
  ['a choice that has moved to where the next one was', ['choice', 'choice'], 140, 50, 1],
  ['the words of a choice that the first one made', ['words', 'words'], 140, 0, 1],
  ['a section that the first one opened', ['section', 'section'], 140, 0, 1],
  ['a switch', ['switch', 'switch'], 140, 0, 2],
])('on a phone, a tap soon after another hits %s', (_name, labels, gap, distance, count) => {
  const press = jest.fn()
  render(<Controls onPress={() => press()} />)
  // 2000 ms is well beyond the limit of 350 ms, so the first tap of a row never counts as the
  // second tap of the row before.
  start += 2000
  // With a gap of 200 the third tap comes 400 ms after the first and counts. With 140 it comes
  // after 280 ms and is ignored, since ignored taps don't restart the time.
  for (const [place, label] of labels.entries()) tap(label, start + place * gap, 50 + place * distance)
  expect(press).toHaveBeenCalledTimes(count)
})
