import {useEffect, useRef} from 'react'
import {StyleSheet, View} from 'react-native'
import {STYLES} from '#/app/config/theme'
import {useSyncedRef} from '#/app/hooks/useSyncedRef'
import {useUnmountEffect} from '#/app/hooks/useUnmountEffect'
import {Touchable} from '../../kit/primitives/Touchable'
import {BodyText} from '../../kit/primitives/textStyles'
import {ScrollView, type ScrollViewHandle} from '../../kit/widgets/ScrollView'

export const ROW = 44
/** How many rows are visible above the chosen one, and below it. */
export const AROUND = 2
/** A wheel that hasn't moved for this long has come to rest. */
const REST_MS = 120

interface WheelProps {
  label: string
  rows: readonly string[]
  chosen: number
  onPick: (place: number) => void
  /** Its share of the width. */
  flex: number
}

/** A column that turns under the finger. The row that comes to rest in the middle, or is tapped, is chosen. */
export function Wheel({label, rows, chosen, onPick, flex}: WheelProps) {
  const scroll = useRef<ScrollViewHandle>(null)
  const motion = useRef({
    offset: 0,
    isHeld: false,
    timer: undefined as ReturnType<typeof setTimeout> | undefined,
  }).current
  const turnTo = (place: number, animated = false) => scroll.current?.scrollTo({y: place * ROW, animated})

  const settle = useSyncedRef(() => {
    if (motion.isHeld) return
    const place = Math.max(0, Math.min(rows.length - 1, Math.round(motion.offset / ROW)))
    if (place !== chosen) onPick(place)
    else if (Math.abs(motion.offset - place * ROW) > 1) turnTo(place, true)
  })

  function awaitRest(change: Partial<typeof motion>) {
    clearTimeout(motion.timer)
    Object.assign(motion, change, {timer: setTimeout(() => settle.current(), REST_MS)})
  }
  useUnmountEffect(() => clearTimeout(motion.timer))

  useEffect(() => {
    motion.offset = chosen * ROW
    scroll.current?.scrollTo({y: motion.offset, animated: false})
  }, [chosen, motion])

  return (
    <View role="radiogroup" aria-label={label} style={{flex}}>
      <ScrollView
        ref={scroll}
        nestedScrollEnabled
        showsVerticalScrollIndicator={false}
        snapToInterval={ROW}
        scrollEventThrottle={16}
        onContentSizeChange={() => turnTo(chosen)}
        onScroll={({nativeEvent: {contentOffset, layoutMeasurement}}) => {
          // In a browser, a wheel that another screen covers has no height and reports that it is at its top.
          if (layoutMeasurement.height) awaitRest({offset: contentOffset.y})
        }}
        onScrollBeginDrag={() => awaitRest({isHeld: true})}
        onScrollEndDrag={() => awaitRest({isHeld: false})}
        contentContainerStyle={styles.rows}
      >
        {rows.map((text, place) => (
          <Touchable
            key={text}
            role="radio"
            aria-checked={place === chosen}
            series={label}
            focusable={Math.abs(place - chosen) <= 1}
            onPress={() => onPick(place)}
            style={styles.row}
          >
            <BodyText size={20} numberOfLines={1} style={place === chosen && styles.chosen}>
              {text}
            </BodyText>
          </Touchable>
        ))}
      </ScrollView>
    </View>
  )
}

const styles = StyleSheet.create({
  rows: {paddingVertical: AROUND * ROW},
  row: {height: ROW, alignItems: 'center', justifyContent: 'center'},
  chosen: {fontFamily: STYLES.FONT_WORKSANS_SB},
})
