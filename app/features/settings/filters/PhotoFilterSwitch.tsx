/*
 * A card with one switch shows and changes the photo filter, which is stored among the member's
 * preferences. The preferences hook supplies the value, the loading and failure states, and the
 * function that changes it.
 */
import {StyleSheet} from 'react-native'
import {useDictionary} from '#/app/hooks/appHooks'
import {FailedState, SPACING, Switcher} from '#/app/ui/kit/uiKit'
import {usePreferences} from '../notifications/usePreferences'
import {Card, Waiting} from '../SettingsPage'

/** With the filter on, only men who have a photo may contact her. */
export function PhotoFilterSwitch() {
  const {getDico} = useDictionary()
  const {values, isLoading, hasFailed, load, change} = usePreferences()
  if (isLoading) return <Waiting />
  if (hasFailed) return <FailedState onRetry={load} />
  // A preference that has no value yet is shown as off.
  return (
    <Card style={styles.card}>
      <Switcher
        label={getDico('photo_filtre')}
        value={Boolean(values.onlyPict)}
        onChange={isOn => change('onlyPict', isOn)}
      />
    </Card>
  )
}

const styles = StyleSheet.create({
  card: {alignSelf: 'stretch', marginHorizontal: SPACING.SPACE_24, padding: 0},
})
