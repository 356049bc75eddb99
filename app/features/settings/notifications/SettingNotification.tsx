/*
 * Shows the member's notification switches in one group per channel and saves a switch as soon as
 * it is moved. The values, the load state and the saving come from `usePreferences`, the system's
 * permission from `usePushPermission`. Without that permission the offline push group shows its
 * switches as off, and a press opens the system's settings instead of changing the stored
 * preference.
 */
import {useFocusEffect} from '@react-navigation/native'
import {useCallback, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {selectIsMan} from '#/app/helpers/appUtils'
import {useAppSelector, useDictionary, useOnForegroundBackground} from '#/app/hooks/appHooks'
import {DefaultHeader, FailedState, Name, ScrollView, SPACING, STYLES, Switcher} from '#/app/ui/kit/uiKit'
import {permissions} from '#/platform/permissions'
import {push} from '#/platform/vendors/push'
import {Card, Waiting} from '../SettingsPage'
import {type Preference, usePreferences} from './usePreferences'

const SECTIONS = [
  ['email', 'email_notifications'],
  ['pushOffline', 'push_notifications'],
  ['pushOnline', 'local_notifications'],
] as const

type Channel = (typeof SECTIONS)[number][0]

/**
 * A man gets one more row in each channel, and e-mail has one of its own: a man's e-mail group has
 * 3 + 1 + 1 = 5 rows, another member's push group has 3. The field names are built from the
 * channel, so the compiler refuses a channel whose fields `Preference` lacks.
 */
function rowsOf(channel: Channel, isMan: boolean) {
  const rows: [field: keyof Preference, label: string][] = [
    [`${channel}Smile`, 'someone_react_my_content'],
    [`${channel}Message`, 'notifications_send_message'],
    [`${channel}ContactRequestReceived`, 'notifications_request_received'],
  ]
  if (isMan) rows.push([`${channel}ContactRequestAccepted`, 'notifications_request_accepted'])
  if (channel === 'email') rows.push(['emailProfiles', 'notifications_profiles_by_email'])
  return rows
}

/**
 * Checked at each return to the screen, because the member may have changed the permission in the system's settings.
 */
function usePushPermission() {
  // Starts as true, so that the offline push switches don't show as off while the first check is
  // under way.
  const [isAllowed, setAllowed] = useState(true)
  // Must keep its identity: `useFocusEffect` runs a new callback at once, so an unstable one would
  // ask again after each render.
  const check = useCallback(() => {
    push.authorizationStatus().then(
      grant => setAllowed(grant === 'granted'),
      () => setAllowed(false),
    )
  }, [])
  useFocusEffect(check)
  useOnForegroundBackground(check)
  return isAllowed
}

// Errors are ignored: if the settings don't open, the member can press again.
const openSystemSettings = () => permissions.openSettings().catch(() => {})

export function SettingNotification() {
  const {getDico} = useDictionary()
  const isMan = useAppSelector(selectIsMan)
  const isPushAllowed = usePushPermission()
  const {values, isLoading, hasFailed, load, change} = usePreferences()

  // Called as a plain function. As a component defined in here it would be a new type at each
  // render, and its switches would be mounted anew.
  function section([channel, heading]: (typeof SECTIONS)[number]) {
    const isBarred = channel === 'pushOffline' && !isPushAllowed
    return (
      <View key={channel} role="group" aria-label={getDico(heading)} style={styles.section}>
        <Name role="heading">{getDico(heading)}</Name>
        <Card style={styles.rows}>
          {rowsOf(channel, isMan).map(([field, label], place) => (
            <Switcher
              key={field}
              content={getDico(label)}
              contentStyle={styles.label}
              border={place ? 'top' : undefined}
              value={!isBarred && Boolean(values[field])}
              onChange={isOn => (isBarred ? openSystemSettings() : change(field, isOn))}
            />
          ))}
        </Card>
      </View>
    )
  }

  function content() {
    // Comes before the failure, so that a retry shows the wait and not the old error.
    if (isLoading) return <Waiting size={64} />
    if (hasFailed) return <FailedState onRetry={load} />
    return <ScrollView contentContainerStyle={styles.content}>{SECTIONS.map(section)}</ScrollView>
  }

  return (
    <View style={styles.screen}>
      <DefaultHeader title={getDico('settings')} leftTitle right={null} />
      {content()}
    </View>
  )
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: STYLES.PASTEL_GREEN_6},
  content: {gap: SPACING.SPACE_24, padding: SPACING.SPACE_16, paddingTop: SPACING.SPACE_24, paddingBottom: 48},
  section: {gap: SPACING.SPACE_8},
  rows: {padding: 0, gap: 0},
  label: {color: STYLES.PASTEL_GREEN_2},
})
