/*
 * Shows hours, minutes and seconds until the end of a promotion. Each tick works out the time left
 * from the clock instead of counting down, so late or missed ticks add no error. When the end has
 * passed, the tick shows zero, requests the profile and stops the interval; a later end from the
 * store starts it again.
 */
import {Fragment, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {useDispatch} from 'react-redux'
import {SPACING, STYLES} from '#/app/config/theme'
import {promotionEnd} from '#/app/helpers/time/promotion'
import {useAppSelector} from '#/app/hooks/store'
import {useInterval} from '#/app/hooks/useInterval'
import {useDictionary} from '#/app/i18n/useDictionary'
import {getMyProfile} from '#/core/store/actions/myProfile'
import {device} from '#/platform/device'
import {BaseText, CaptionText} from '../primitives/textStyles'

/** In seconds. Shown before the first tick. */
const A_DAY = 24 * 3600

/**
 * The keys are also the dictionary keys of the labels, and their order is the order on screen.
 * 3725 gives 1, 2 and 5; hours aren't wrapped, so a full day shows 24.
 */
const partsOf = (seconds: number) => ({
  hours_promo: Math.floor(seconds / 3600),
  minutes_promo: Math.floor(seconds / 60) % 60,
  seconds_promo: seconds % 60,
})

/** The time left of the member's promotion. At its end the profile is loaded again, which ends the offer. */
export function CountDownTime() {
  const {getDico} = useDictionary()
  const dispatch = useDispatch()
  const {id, androidPromoStarttime: start, androidPromoDisplayDay} = useAppSelector(state => state.monprofil.monprofil)
  const [opened] = useState(Date.now)
  // The profile may arrive after the page has opened.
  const end = start ? promotionEnd(start, androidPromoDisplayDay).valueOf() : opened
  const [seconds, setSeconds] = useState(A_DAY)
  // When a tick last found the promotion over, or 0 before that.
  const [foundOver, setFoundOver] = useState(0)

  function tick() {
    // Rounding down makes even one millisecond past the end give -1, while the last second before
    // it still shows as 0.
    const left = Math.floor((end - Date.now()) / 1000)
    if (left >= 0) return setSeconds(left)
    setFoundOver(Date.now())
    setSeconds(0)
    if (id) dispatch(getMyProfile(id))
  }
  // The end is compared with the moment it was found over, not with a flag. If the reloaded
  // profile keeps the same end, the delay stays null and the profile isn't requested every second.
  useInterval(tick, end < foundOver ? null : 1000)

  return (
    <View role="timer" style={styles.row}>
      {Object.entries(partsOf(seconds)).map(([unit, amount], place) => (
        <Fragment key={unit}>
          {place > 0 && <BaseText style={[styles.number, styles.colon]}>:</BaseText>}
          <View style={styles.block}>
            <BaseText style={styles.number}>{String(amount).padStart(2, '0')}</BaseText>
            <CaptionText style={styles.unit}>{getDico(unit)}</CaptionText>
          </View>
        </Fragment>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', justifyContent: 'center'},
  block: {alignItems: 'center'},
  number: {
    fontFamily: STYLES.FONT_WORKSANS_B,
    fontWeight: device.os === 'ios' ? '700' : '600',
    fontSize: 40,
    lineHeight: 40,
    // All digits are equally wide, so that the row doesn't shift at each tick.
    fontVariant: ['tabular-nums'],
    color: STYLES.ORANGE_COLOR_15,
  },
  colon: {marginHorizontal: SPACING.SPACE_16},
  unit: {marginTop: -3, fontSize: 10, lineHeight: 12, textTransform: 'uppercase', color: STYLES.GRAY_COLOR_12},
})
