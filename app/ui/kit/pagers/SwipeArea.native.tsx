import {StyleSheet, View} from 'react-native'
import {Gesture, GestureDetector, GestureHandlerRootView} from 'react-native-gesture-handler'
import {useSharedValue} from 'react-native-reanimated'
import {scheduleOnRN} from 'react-native-worklets'
import {drawnTo, restingPlace} from './paging'
import type {SwipeAreaProps} from './SwipeArea'

const SLACK: [number, number] = [-10, 10]

/** Turns the pages by swiping. Swipes in the other direction go to the page around it. */
export function SwipeArea({pager, pageSize, vertical, style, children}: SwipeAreaProps) {
  const {position, pages, setHeld} = pager
  const origin = useSharedValue(0)
  const letGo = (at: number, speed: number) => pager.settleAt(restingPlace(at, speed))

  const pan = Gesture.Pan()
    .enabled(pages.count > 1)
    .onBegin(() => scheduleOnRN(setHeld, true))
    .onStart(() => origin.set(position.get()))
    .onUpdate(({translationX, translationY}) =>
      position.set(drawnTo(origin.get() - (vertical ? translationY : translationX) / pageSize, pages)),
    )
    .onEnd(({velocityX, velocityY}) => scheduleOnRN(letGo, position.get(), vertical ? velocityY : velocityX))
    .onFinalize(() => scheduleOnRN(setHeld, false))
  if (vertical) pan.activeOffsetY(SLACK).failOffsetX(SLACK)
  else pan.activeOffsetX(SLACK).failOffsetY(SLACK)

  // On Android a modal is a window of its own, outside the app's root view for gestures.
  return (
    <GestureHandlerRootView style={styles.root}>
      <GestureDetector gesture={pan}>
        <View collapsable={false} style={style}>
          {children}
        </View>
      </GestureDetector>
    </GestureHandlerRootView>
  )
}

const styles = StyleSheet.create({root: {flexGrow: 1, flexShrink: 1}})
