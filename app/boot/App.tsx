import {useEffect, useState} from 'react'
import {LogBox} from 'react-native'
import {SafeAreaProvider} from 'react-native-safe-area-context'
import {GreetingContext, type Host} from '#/app/features/auth/welcome/greeting'
import {appControl} from '#/platform/appControl'
import {device} from '#/platform/device'
import {whenActive} from '#/platform/nextActive'
import {facebookLogin} from '#/platform/signIn/facebookLogin'
import {inAppMessages} from '#/platform/vendors/inAppMessages'
import {push} from '#/platform/vendors/push'
import {followDynamicLinks} from './firstLaunch'
import {drawn, firstPicture, loadShell} from './firstPicture'
import {Greeting} from './Greeting'
import {startMeasuring} from './measuring'

push.requestPermission().catch(() => {})
inAppMessages.setFonts('AvertaDemo-Regular', 'AvenirNextCondensed-Bold')
LogBox.ignoreAllLogs()
if (device.os === 'ios') facebookLogin.init()

/** Whether a window of the app has used this script already. */
let isUsed = false

/**
 * The root component. Android can close the window and keep the script, whose modules still hold the first face, the
 * store and the effects of that window. So a new window begins with a new script.
 */
export function App() {
  const [isFirst] = useState(() => !isUsed)

  useEffect(() => {
    isUsed = true
    if (isFirst) return
    // Before, the system knows no window to start the script for.
    whenActive().then(appControl.startAnew)
  }, [isFirst])

  return isFirst ? <Window /> : null
}

/**
 * What a window shows. It stays empty until it is known whether a member is signed in, so that the first screen is the
 * right one. A visitor sees the welcome at once, while the rest of the app loads in the background.
 */
function Window() {
  const [member, setMember] = useState<number | null>()
  const [Shell, setShell] = useState<Awaited<ReturnType<typeof loadShell>>>()
  const [host, setHost] = useState<Host>()
  const [hasLeft, setLeft] = useState(false)
  const isGreeting = member === null && !hasLeft

  useEffect(() => {
    firstPicture.then(setMember)
  }, [])

  const isDrawn = member !== undefined
  useEffect(() => {
    if (!isDrawn) return
    const stops = drawn().then(() => [startMeasuring(), followDynamicLinks()])
    return () => {
      stops.then(all => {
        for (const stop of all) stop()
      })
    }
  }, [isDrawn])

  useEffect(() => {
    if (member === undefined) return
    const isFree = member === null ? drawn() : Promise.resolve()
    isFree.then(loadShell).then(shell => setShell(() => shell))
  }, [member])

  if (member === undefined) return null
  return (
    <SafeAreaProvider>
      <GreetingContext value={isGreeting}>
        {Shell && <Shell member={member} onReady={setHost} onLeaveHome={() => setLeft(true)} />}
      </GreetingContext>
      {isGreeting && <Greeting host={host} />}
    </SafeAreaProvider>
  )
}
