/*
 * Form fields built around a switch: a plain yes or no, and a search radius with a slider inside
 * its row. The form's value is the source of truth for both. For the distance, null means off and
 * an array holds the radius, while local state keeps the last radius for the next time it is
 * switched on.
 */
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {DISTANCE_KM_MAX, selectBrandDistanceUnit, widthPercentageToDP} from '#/app/helpers/appUtils'
import {useAppSelector} from '#/app/hooks/appHooks'
import {type FieldBinding, GeolocationModal, RangeSliderNew, SPACING, STYLES, Switcher} from '#/app/ui/kit/uiKit'
import {permissions} from '#/platform/permissions'

interface SwitchFieldProps extends FieldBinding<boolean> {
  label: string
  content: string
  margin?: 'top' | 'bottom'
}

/**
 * `meta` is taken out so that the spread doesn't pass it to `Switcher`. An unset value shows as
 * off.
 */
export const SwitchField = ({input, meta: _meta, ...row}: SwitchFieldProps) => (
  <Switcher {...row} value={Boolean(input.value)} onChange={input.onChange} containerStyle={styles.row} />
)

/**
 * The lower end of the slider, and the starting radius when the form holds none.
 */
const NEAREST = 5

/** A radius around the member. It can be switched on only with the location permission. */
export function DistanceField({input, label}: FieldBinding<number[] | null> & {label: string}) {
  const unit = useAppSelector(selectBrandDistanceUnit)
  // Outlives switching off: after sliding to [40], off sends null and on sends [40] again. The
  // form's value is read only at the first render.
  const [remembered, setRemembered] = useState(input.value || [NEAREST])
  const [isExplained, setExplained] = useState(false)
  const isOn = Boolean(input.value)

  // Switching off needs no permission. If the check itself fails, `grant` is undefined and nothing
  // happens; the switch stays off because it follows the form's value. A status other than granted
  // or limited opens the explanation.
  async function toggle(isWanted: boolean) {
    if (!isWanted) return input.onChange(null)
    const grant = await permissions.check('location').catch(() => undefined)
    if (grant === 'granted' || grant === 'limited') input.onChange(remembered)
    else if (grant) setExplained(true)
  }

  // Without the `isOn` test, a change reported while the field is off would write a radius and
  // thereby switch it on.
  function slideTo(radius: number[]) {
    setRemembered(radius)
    if (isOn) input.onChange(radius)
  }

  function openSettings() {
    setExplained(false)
    permissions.openSettings()
  }

  const slider = (
    <View style={[styles.slider, !isOn && styles.off]}>
      <RangeSliderNew
        accessibilityLabel={label}
        size={widthPercentageToDP(100) - 170}
        min={NEAREST}
        max={DISTANCE_KM_MAX}
        unit={unit}
        defaultValue={remembered}
        disabled={!isOn}
        onValueChange={slideTo}
        availableColor={STYLES.PASTEL_GREEN_1}
        iconStyle={styles.knob}
        valueStyle={styles.value}
      />
    </View>
  )
  return (
    <>
      <Switcher label={label} content={slider} value={isOn} onChange={toggle} containerStyle={styles.row} />
      <GeolocationModal visible={isExplained} onDismiss={() => setExplained(false)} acceptCallback={openSettings} />
    </>
  )
}

const styles = StyleSheet.create({
  row: {borderRadius: SPACING.SPACE_4, backgroundColor: STYLES.WHITE},
  slider: {marginTop: SPACING.SPACE_16, marginBottom: -SPACING.SPACE_8, marginLeft: SPACING.SPACE_12},
  off: {opacity: 0.5},
  knob: {backgroundColor: STYLES.PASTEL_GREEN_1},
  value: {fontFamily: STYLES.FONT_WORKSANS_SB, color: STYLES.PASTEL_GREEN_2},
})
