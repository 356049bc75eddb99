import {useEffect, useState} from 'react'
import {StatusBar, StyleSheet, View} from 'react-native'
import type {Host, WayOn} from '#/app/features/auth/welcome/greeting'
import {WelcomeScreen} from '#/app/features/auth/welcome/WelcomeScreen'
import {useDebounce} from '#/app/hooks/useDebounce'
import {LoadingOverlay} from '#/app/ui/kit/layouts/LoadingOverlay'
import {appControl} from '#/platform/appControl'

const PATIENCE_MS = 400

/** The welcome while the rest of the app still loads. A press opens its screen as soon as the navigator is ready. */
export function Greeting({host}: {host?: Host}) {
  const [wanted, setWanted] = useState<{route: WayOn}>()
  const isLong = useDebounce(Boolean(wanted), PATIENCE_MS)

  useEffect(() => appControl.hideSplash(), [])
  useEffect(() => {
    if (wanted) host?.open(wanted.route)
  }, [host, wanted])

  return (
    <View style={StyleSheet.absoluteFill}>
      <StatusBar barStyle="light-content" />
      <WelcomeScreen navigation={{navigate: route => setWanted({route})}} languages={host?.languages} />
      <LoadingOverlay visible={isLong} />
    </View>
  )
}
