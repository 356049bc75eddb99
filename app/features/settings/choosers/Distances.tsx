/*
 * Lets the member choose between kilometres and miles in a radio group. A press marks the option
 * at once and sends it with a profile update. While that request runs, both options are disabled
 * and the chosen one shows an indicator in place of its disc. A failure removes the local choice,
 * and the mark returns to the saved unit.
 */
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {capitalize, selectDistanceUnit} from '#/app/helpers/appUtils'
import {useAppSelector, useDictionary, useRequestOutcome} from '#/app/hooks/appHooks'
import {LoadingMaterialIndicator, SmallText, SPACING, STYLES, Touchable} from '#/app/ui/kit/uiKit'
import {DistanceUnit} from '#/core/config/constants'
import {updateMyProfil} from '#/core/store/actions/myProfile'

/**
 * `unit` is compared with the saved setting and shown in brackets, while `system` is the number
 * that the request carries. The two must stay paired.
 */
const OPTIONS = [
  {unit: DistanceUnit.Kilometer, name: 'kilometer', system: 0},
  {unit: DistanceUnit.Miles, name: 'miles', system: 1},
] as const

export function Distances() {
  const {getDico} = useDictionary()
  const uuid = useAppSelector(state => Number(state.sharedInfo.uuid))
  const saved = useAppSelector(selectDistanceUnit)
  const isSaving = useAppSelector(state => state.updatedProfil.isFetching)
  // Takes precedence over the saved unit. With kilometres saved, a press on miles marks miles
  // immediately, and a failure marks kilometres again. After a success it stays set, so the mark
  // doesn't depend on when the store changes.
  const [pressed, setPressed] = useState<DistanceUnit>()
  const send = useRequestOutcome('updatedProfil', {onFailure: () => setPressed(undefined)})
  const chosen = pressed ?? saved

  function choose({unit, system}: (typeof OPTIONS)[number]) {
    setPressed(unit)
    send(updateMyProfil(uuid, {me: {measurement_system: system}}))
  }

  // Built once for both options, but placed only in the circle of the chosen one.
  const mark = isSaving ? (
    <LoadingMaterialIndicator size={16} color={STYLES.PASTEL_GREEN_1} />
  ) : (
    <View style={styles.disc} />
  )
  return (
    <View role="radiogroup" aria-label={getDico('show_distance_in')} style={styles.options}>
      {OPTIONS.map(option => (
        <Touchable
          key={option.unit}
          role="radio"
          aria-checked={option.unit === chosen}
          disabled={isSaving}
          hitSlop={12}
          onPress={() => choose(option)}
          style={styles.option}
        >
          <View style={styles.circle}>{option.unit === chosen && mark}</View>
          <SmallText>{`${capitalize(getDico(option.name))} (${capitalize(option.unit)})`}</SmallText>
        </Touchable>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  options: {flexDirection: 'row', flexWrap: 'wrap', gap: SPACING.SPACE_16},
  option: {flexDirection: 'row', alignItems: 'center', gap: SPACING.SPACE_8},
  circle: {
    width: 24,
    height: 24,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 12,
    borderColor: STYLES.PASTEL_GREEN_1,
    backgroundColor: STYLES.WHITE,
  },
  disc: {width: 16, height: 16, borderRadius: 8, backgroundColor: STYLES.PASTEL_GREEN_1},
})
