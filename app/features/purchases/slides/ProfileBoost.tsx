/*
 * Shows the boost slide from two values: the text of a running boost, and the number of boosts
 * left. A running boost shows its time, and the stock is shown whenever there is one. Only without
 * a running boost is there a button: it starts a boost if one is left, and otherwise offers to buy
 * some. The text comes from useBoostText, which combines the minutes in the store with a local
 * count of seconds.
 */
import {useIsFocused} from '@react-navigation/native'
import {useState} from 'react'
import {StyleSheet} from 'react-native'
import {useAppSelector, useDictionary, useDispatch, useInterval, useSliceChange} from '#/app/hooks/appHooks'
import {boostMinutes, selectBoostsLeft} from '#/app/ui/boost/boostRules'
import {useStartBoost} from '#/app/ui/boost/useStartBoost'
import {Icon, Row, SmallText, SPACING, STYLES} from '#/app/ui/kit/uiKit'
import {showBuyBoostModal} from '#/core/store/actions/membership'
import {getMyProfile} from '#/core/store/actions/myProfile'
import {boostTime} from './productSlides'
import {Offer, SlideButton, SlideCard, Stock} from './SlideCard'

const FIRST_SECOND = 59

/** The remaining time of a running boost. The service sends whole minutes; the last one is counted down here. */
function useBoostText() {
  const {getDico} = useDictionary()
  const dispatch = useDispatch()
  const uuid = useAppSelector(state => state.monprofil.monprofil.uuid)
  const minutes = useAppSelector(state => boostMinutes(state.monprofil.monprofil))
  // Kept while the screen is out of focus. A newly loaded profile puts it back to 59 if the boost
  // doesn't have exactly one minute left, or if the count had already reached 0.
  const [secs, setSecs] = useState(FIRST_SECOND)
  const isCounting = useIsFocused() && minutes === 1 && secs > 0

  // A delay of null stops the interval, so nothing ticks on a hidden screen, above one minute or
  // at 0.
  useInterval(
    () => {
      setSecs(secs - 1)
      // The value of secs is the one before this tick, so 1 means that the count now reaches 0.
      // That also stops the interval, so the profile is asked for once per countdown.
      if (secs === 1 && uuid) dispatch(getMyProfile(uuid))
    },
    isCounting ? 1000 : null,
  )
  // A profile that is loaded during the last minute doesn't reset the countdown.
  useSliceChange(
    'monprofil',
    ({monprofil}) => setSecs(left => (boostMinutes(monprofil) === 1 && left) || FIRST_SECOND),
    (now, before) => now.monprofil !== before.monprofil,
  )

  if (minutes > 1) return boostTime(minutes, getDico('minute_short'))
  // At 0 the text goes away even though the store may still say one minute until the profile
  // arrives.
  return minutes === 1 && secs > 0 ? `${secs}s` : undefined
}

/** The remaining time of a boost, a button that starts one, or the offer to buy some. */
export function ProfileBoost() {
  const {getDico} = useDictionary()
  const dispatch = useDispatch()
  const count = useAppSelector(selectBoostsLeft)
  const boostText = useBoostText()
  const {start, isSending} = useStartBoost()

  return (
    <SlideCard name="profile-boost" icon={<Icon name="IconRocket" isGreenStar />}>
      {boostText && (
        <Row style={styles.running}>
          <SmallText>{getDico('description_edit_71_my_profile')}</SmallText>
          <SmallText role="timer" fontFamily={STYLES.FONT_WORKSANS_SB} style={styles.pill}>
            {boostText}
          </SmallText>
        </Row>
      )}
      {count > 0 && (
        <Stock count={count} unit={getDico(count === 1 ? 'boost' : 'description_27_choose_plan_subcriptions')} />
      )}
      {!boostText && count > 0 && (
        <SlideButton title={getDico('title_2_multi_boost')} onPress={start} isLoading={isSending} />
      )}
      {!boostText && !count && (
        <Offer
          title={getDico('description_edit_68_my_profile')}
          text={getDico('description_edit_69_my_profile')}
          onBuy={() => dispatch(showBuyBoostModal())}
        />
      )}
    </SlideCard>
  )
}

/**
 * Tabular figures are equally wide, so the pill keeps its size from 59s to 58s.
 */
const styles = StyleSheet.create({
  running: {flexWrap: 'wrap', justifyContent: 'center', gap: SPACING.SPACE_8, marginVertical: SPACING.SPACE_4},
  pill: {
    paddingVertical: 2,
    paddingHorizontal: SPACING.SPACE_12,
    borderRadius: 12,
    overflow: 'hidden',
    fontVariant: ['tabular-nums'],
    backgroundColor: STYLES.YELLOW_3,
  },
})
