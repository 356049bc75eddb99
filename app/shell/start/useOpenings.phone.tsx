import * as Messaging from '@react-native-firebase/messaging'
import * as Navigation from '@react-navigation/native'
import {createNativeStackNavigator} from '@react-navigation/native-stack'
import {render, screen} from '@testing-library/react-native'
import * as SecureStore from 'expo-secure-store'
import * as Sqlite from 'expo-sqlite'
import * as React from 'react'
import {Linking} from 'react-native'
import {until} from '#/core/testing/until'

const URL = 'https://web.example.org/main/subscriptions'
const Stack = createNativeStackNavigator()

/** The phone's disk, and what draws for the test. */
const KEPT = {
  react: React,
  '@react-navigation/native': Navigation,
  'expo-secure-store': SecureStore,
  'expo-sqlite': Sqlite,
}

/** Runs the app's modules anew on the same phone. */
const inNewScript = (run: () => Promise<void>) =>
  jest.isolateModulesAsync(async () => {
    for (const [name, kept] of Object.entries(KEPT)) jest.doMock(name, () => kept)
    await run()
  })

const loadScript = async () => ({
  ...(await import('./useOpenings')),
  ...(await import('#/platform/web/links')),
  ...(await import('#/platform/vendors/push')),
  ...(await import('#/platform/appControl')),
  ...(await import('#/platform/ownRestart')),
})
type Script = Awaited<ReturnType<typeof loadScript>>

function Openings({script, hear}: {script: Script; hear: (what: unknown) => void}) {
  const {links, push} = script
  script.useOpenings({first: links.getInitialUrl, onNext: links.onUrl}, hear)
  script.useOpenings({first: push.getInitialMessage, onNext: push.onOpened}, hear)
  return (
    <Stack.Navigator>
      <Stack.Screen name="Home">{() => null}</Stack.Screen>
    </Stack.Navigator>
  )
}

/** Starts the app's script. Returns it, with what this start has followed. */
async function start() {
  const script = await loadScript()
  const followed: unknown[] = []
  render(
    <Navigation.NavigationContainer>
      <Openings script={script} hear={what => followed.push(what)} />
    </Navigation.NavigationContainer>,
  )
  await script.ownRestart.happened()
  // All that follows from the answer has happened at the next timer.
  await new Promise(resolve => setTimeout(resolve))
  screen.unmount()
  return {...script, followed}
}

test('the link and the push that opened the app are followed once, though the system still names them after a restart', async () => {
  const data = {tag: 'message'}
  jest.spyOn(Linking, 'getInitialURL').mockResolvedValue(URL)
  jest.mocked(Messaging.getInitialNotification).mockResolvedValue({messageId: '7', data})
  const reload = jest.fn(async () => {})
  globalThis.expo.reloadAppAsync = reload

  await inNewScript(async () => {
    const {followed, appControl} = await start()
    expect(followed).toEqual([URL, {data}])
    appControl.restart()
    await until(() => reload.mock.calls.length)
  })
  await inNewScript(async () => expect((await start()).followed).toEqual([]))
  // Meanwhile the member has closed the app, and opens it by a link again.
  await inNewScript(async () => expect((await start()).followed).toEqual([URL, {data}]))
})
