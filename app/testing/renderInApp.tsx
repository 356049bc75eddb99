import {type NavigationAction, NavigationContainer} from '@react-navigation/native'
import {createNativeStackNavigator} from '@react-navigation/native-stack'
import {act, cleanup, render} from '@testing-library/react'
import type {ReactElement, ReactNode} from 'react'
import {SafeAreaProvider} from 'react-native-safe-area-context'
import {runtimeConfiguration} from '#/app/boot/runtimeConfiguration'
import {promptsAreMuted} from '#/app/config/promptsAreMuted'
import {queryClient} from '#/app/config/queryClient'
import {checkLocale} from '#/app/i18n/language'
import {NavigationService, type TopLevelNavigator} from '#/app/navigation/NavigationService'
import type {Destination} from '#/app/navigation/routeTypes'
import {Navigation} from '#/app/shell/navigation/Navigation'
import {Providers} from '#/app/shell/Providers'
import {DisplayMessageModal} from '#/app/ui/kit/modals/DisplayMessageModal'
import {type KeyValues, writeKeys} from '#/core/api/deviceKeys'
import {type RunningClient, startClient} from '#/core/testing/client'
import {sessionOf} from '#/core/testing/device'
import {failOnTrouble, noteConsoleErrors} from '#/core/testing/trouble'
import {until} from '#/core/testing/until'
import {type Pose, poseAs} from '#/platform/device'
import {keyValueStore} from '#/platform/storage/keyValueStore'
import type {Service} from '#/service'
import {aService, stopServices} from '#/service/testing'
import {phoneMetrics} from './renderWithStore'

export {allowTrouble} from '#/core/testing/trouble'
export {until}

declare global {
  var IS_REACT_ACT_ENVIRONMENT: boolean
}

export interface Start extends Pick<Pose, 'os' | 'brand'> {
  /** The handle of the member who is signed in. */
  as?: string
  lang?: string
  /** Allows the prompts that appear by themselves: free and highlighted invitations, missing answers. */
  hasPrompts?: boolean
  /** The contents of the device's storage. */
  stored?: KeyValues
  /** Called before the app starts. */
  prepare?(service: Service): unknown
}

let running: {client: RunningClient; service: Service; trouble: string[]; freeConsole(): void} | undefined

/**
 * A request that is still open when its service stops reports an error, which would appear in the next test. So these
 * are aborted.
 */
const requests = new Set<XMLHttpRequest>()
const {send} = XMLHttpRequest.prototype
XMLHttpRequest.prototype.send = function (body) {
  requests.add(this)
  send.call(this, body)
}

async function closeApp() {
  if (!running) return
  const {client, service, trouble, freeConsole} = running
  running = undefined
  cleanup()
  const seen = [...trouble, ...service.complaints.map(text => `service: ${text}`)]
  queryClient.clear()
  await client.close()
  await stopServices()
  await keyValueStore.multiRemove(await keyValueStore.getAllKeys())
  for (const request of requests) request.abort()
  requests.clear()
  freeConsole()
  globalThis.IS_REACT_ACT_ENVIRONMENT = true
  failOnTrouble(seen)
}

afterEach(closeApp)

async function turnOn({as, os = 'android', brand = 'velunora', lang = 'fr', stored, prepare, hasPrompts}: Start) {
  await closeApp()
  // The service is real, so its answers arrive at any time and not inside an `act`.
  globalThis.IS_REACT_ACT_ENVIRONMENT = false
  promptsAreMuted.set(!hasPrompts)
  poseAs({os, brand, languages: [lang]})
  const service = await aService()
  await prepare?.(service)
  const envSet = JSON.stringify(service.environment())
  await writeKeys(keyValueStore, {envSet, ...(as && sessionOf(service, as)), ...stored})
  await checkLocale()
  const environment = await runtimeConfiguration()
  const trouble: string[] = []
  const freeConsole = noteConsoleErrors(trouble)
  const client = startClient({environment, storage: keyValueStore}, environment.Configs.language)
  running = {client, service, trouble, freeConsole}
  return Object.assign(client, {
    service,
    /** Resolves once the app receives the events that the service sends. */
    online: () => until(() => as && service.realTime.isThere(service.member(as).id)),
  })
}

const Phone = ({client, children}: {client: RunningClient; children: ReactNode}) => (
  <SafeAreaProvider initialMetrics={phoneMetrics}>
    <Providers store={client.store}>{children}</Providers>
  </SafeAreaProvider>
)

const Stack = createNativeStackNavigator()

/**
 * Renders an element as the only screen of an app with the real effects, its own service and the toast. Resolves once
 * the start has loaded its data. Navigation has no effect: `wentTo` lists the requested routes, including "GO_BACK".
 */
export async function renderInApp(element: ReactElement, start: Start = {}) {
  const app = await turnOn(start)
  await app.atRest()
  const wentTo: [name: string, params?: object][] = []
  function note({type, payload}: NavigationAction) {
    const {name = type, params} = (payload ?? {}) as {name?: string; params?: object}
    wentTo.push(params ? [name, params] : [name])
  }
  NavigationService.setTopLevelNavigator({dispatch: note, getRootState() {}} as unknown as TopLevelNavigator)
  const wrapper = ({children}: {children: ReactNode}) => (
    <Phone client={app}>
      <NavigationContainer onUnhandledAction={note}>
        <Stack.Navigator screenOptions={{headerShown: false}}>
          <Stack.Screen name="Tested">{() => children}</Stack.Screen>
        </Stack.Navigator>
        <DisplayMessageModal onlyIOS={false} />
      </NavigationContainer>
    </Phone>
  )
  const {rerender, unmount} = render(element, {wrapper})
  return Object.assign(app, {wentTo, rerender, unmount})
}

const ignore = () => {}

/**
 * Renders the whole app with its navigators, overlays and prompts. With `at` it opens that route, after a signed-in
 * member's profile has loaded.
 */
export async function openApp({at, ...start}: Start & {at?: Destination} = {}) {
  // Imported here because it loads every feature's routes, which a test of one element doesn't need.
  const {StartScreen} = await import('#/app/shell/start/StartScreen')
  const app = await turnOn(start)
  // The tests of a file share one window. Going back to an entry of the previous test would close this test's screen.
  history.replaceState(null, '')
  const member = start.as ? app.service.member(start.as).id : null
  const navigate = (...destination: Destination) => act(async () => NavigationService.navigate(...destination))
  await new Promise<unknown>(onReady =>
    render(
      <Phone client={app}>
        <Navigation>
          <StartScreen member={member} onReady={onReady} onLeaveHome={ignore} />
        </Navigation>
      </Phone>,
    ),
  )
  if (at) {
    if (member) await until(() => app.state.monprofil.monprofil.uuid)
    await navigate(...at)
  }
  return Object.assign(app, {navigate, route: NavigationService.getCurrentScreen})
}

export type App = Awaited<ReturnType<typeof openApp>>
