/*
 * Shows how long the running boost lasts, on a card with the member's picture and the number of
 * boosts left. The store holds whole minutes from the service, and a hook turns them into a local
 * count of seconds. Each answer resets that count, so drift or a pause while the screen was away
 * is corrected. The card itself appears only while the boost is on and the count is above 0.
 */
import {useIsFocused} from '@react-navigation/native'
import {useEffect, useEffectEvent, useState} from 'react'
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native'
import {SPACING, STYLES} from '#/app/config/theme'
import {useAppSelector, useAppStore} from '#/app/hooks/store'
import {hasEnded, useSliceChange} from '#/app/hooks/useSliceChange'
import {useTimeout} from '#/app/hooks/useTimeout'
import {useDictionary} from '#/app/i18n/useDictionary'
import {BodyText, SmallText} from '#/app/ui/kit/primitives/textStyles'
import {getMyProfile} from '#/core/store/actions/myProfile'
import {BoostsLeft, OwnAvatar} from './BoostsLeft'
import {timeLeft} from './boostRules'

/** Counts down from the service's last figure, and asks for a new one at the end and whenever the screen comes back. */
function useSecondsLeft() {
  const store = useAppStore()
  const isFocused = useIsFocused()
  const minutes = useAppSelector(state => Number(state.monprofil.monprofil.boostRemain) || 0)
  // Stays 0 until a change of the profile slice sets it, even if the store already holds minutes.
  const [seconds, setSeconds] = useState(0)

  // 30 minutes become 1800 seconds; a missing, unreadable or negative figure becomes 0.
  useSliceChange(
    'monprofil',
    ({monprofil}) => setSeconds(Math.max(0, Number(monprofil.boostRemain) || 0) * 60),
    hasEnded,
  )

  // An effect event, so that the effect below can call it without depending on the store, and runs
  // again only when the focus changes.
  const reload = useEffectEvent(() => {
    const {sharedInfo, monprofil} = store.getState()
    // Asking again would cancel a request that is under way, and that other screens wait for.
    if (sharedInfo.uuid && !monprofil.isFetching) store.dispatch(getMyProfile(Number(sharedInfo.uuid)))
  })
  useEffect(() => {
    if (isFocused) reload()
  }, [isFocused])

  // Passing `seconds` ties each wait to the current value, so every tick sets up the next. At 0
  // the tick asks the service again instead of going below. Without minutes in the store, or with
  // the screen out of focus, the delay is null.
  useTimeout(() => (seconds ? setSeconds(seconds - 1) : reload()), minutes && isFocused ? 1000 : null, seconds)

  return seconds
}

/** How long the running boost still lasts. Draws nothing without one. */
export function BoostCountdownCard({containerStyle}: {containerStyle?: StyleProp<ViewStyle>}) {
  const {getDico} = useDictionary()
  const isStarted = useAppSelector(state => Number(state.monprofil.monprofil.boost) === 1)
  // Called before the early return, because hooks must run in the same order on each render. A
  // count of 1800 reads "00:30", and so does 1741; at 1740 it becomes "00:29".
  const seconds = useSecondsLeft()
  if (!isStarted || !seconds) return null
  return (
    <View style={[styles.card, containerStyle]}>
      <OwnAvatar />
      <View style={styles.texts}>
        <BodyText fontFamily={STYLES.FONT_WORKSANS_SB} lineHeight={22}>
          {getDico('your_profile_boosted')}
        </BodyText>
        <BoostsLeft />
        <View style={styles.pill}>
          <SmallText role="timer" color={STYLES.WHITE} fontFamily={STYLES.FONT_WORKSANS_SB}>
            {`🚀${timeLeft(seconds)}`}
          </SmallText>
        </View>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACING.SPACE_16,
    paddingHorizontal: SPACING.SPACE_32,
    paddingVertical: SPACING.SPACE_16,
    borderBottomLeftRadius: 32,
    borderBottomRightRadius: 32,
    backgroundColor: STYLES.WHITE,
    boxShadow: '0 4px 12px rgba(59, 105, 119, 0.08)',
  },
  texts: {flex: 1, alignItems: 'flex-start'},
  pill: {
    marginTop: SPACING.SPACE_8,
    paddingHorizontal: SPACING.SPACE_12,
    paddingVertical: SPACING.SPACE_4,
    borderRadius: 1000,
    backgroundColor: STYLES.YELLOW_3,
  },
})
