/*
 * Shows the welcome and passes on the route that the member chooses. If `visit.open` exists, the
 * route opens at once and the parent is told to remove the greeting. Otherwise the route is left
 * in `visit.wantedRoute`, and an overlay appears if the wait lasts.
 */
import {useEffect, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {useDebounce} from '#/app/config/hooks/useDebounce'
import {WelcomeScreen} from '#/app/features/auth/WelcomeScreen'
import type {Visit} from '#/app/start/visit'
import {LoadingOverlay} from '#/app/ui/kit/layouts/LoadingOverlay'
import {appControl} from '#/platform/appControl'

const PATIENCE_MS = 400

/** The welcome while there is no navigator yet. It opens what the member wants as soon as it can. */
export function Greeting({visit, onLeave}: {visit: Visit; onLeave: () => void}) {
  const [isWaiting, setWaiting] = useState(false)
  // A wait shorter than 400 ms shows no overlay, so a quick start doesn't flicker.
  const isLong = useDebounce(isWaiting, PATIENCE_MS)
  useEffect(() => appControl.hideSplash(), [])

  function navigate(route: string) {
    if (visit.open) {
      visit.open(route)
      return onLeave()
    }
    // A later press replaces the earlier one, so one route at most is kept.
    visit.wantedRoute = route
    setWaiting(true)
  }
  function noteTouch() {
    visit.touchedAt = Date.now()
    // False leaves the touch to the buttons below. This handler only notes the time.
    return false
  }
  return (
    <View onStartShouldSetResponderCapture={noteTouch} style={StyleSheet.absoluteFill}>
      <WelcomeScreen navigation={{navigate}} />
      <LoadingOverlay visible={isLong} />
    </View>
  )
}
