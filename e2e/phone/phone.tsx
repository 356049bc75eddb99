import {NavigationContainer} from '@react-navigation/native'
import {act, configure, fireEvent, render, screen} from '@testing-library/react-native'
import type {ComponentType, ReactElement} from 'react'
import {AppRegistry, Modal, View} from 'react-native'
import {SafeAreaProvider} from 'react-native-safe-area-context'
import type {Destination} from '#/app/navigation/routeTypes'
import type {AppStore} from '#/app/shell/Providers'
import {failOnTrouble, noteConsoleErrors} from '#/core/testing/trouble'
import {PATIENCE, until} from '#/core/testing/until'
import type {Service} from '#/service'
import {aService, stopServices} from '#/service/testing'

export {allowTrouble} from '#/core/testing/trouble'
export {fireEvent, screen, until}

type Node = string | {type: string; props: Record<string, unknown>; children: Node[] | null}

/** In milliseconds, on a very busy machine. The first start compiles the whole app. */
const LONGEST_START = 900_000

const trouble: string[] = []
let Root: ComponentType
let service: Service

// Required when they are used: the entry decides in which order the app's modules load.
const shell = (): typeof import('#/app/shell/Providers') => require('#/app/shell/Providers')
const navigation = () =>
  (require('#/app/navigation/NavigationService') as typeof import('#/app/navigation/NavigationService'))
    .NavigationService

const store = (): AppStore => screen.UNSAFE_getAllByType(shell().Providers)[0]!.props.store
const drawn = () => [screen.toJSON() ?? []].flat() as Node[]

/** A phone crashes on a text outside `<Text>`; a browser shows it. */
function looseTexts(nodes: Node[], around = 'the root'): string[] {
  return nodes.flatMap(node => {
    if (typeof node === 'string') return node ? `loose text "${node}" in ${around}` : []
    return /Text|TSpan/.test(node.type) ? [] : looseTexts(node.children ?? [], node.type)
  })
}

const inspect = () => trouble.push(...looseTexts(drawn()))

function wordsIn(nodes: Node[]): string[] {
  return nodes.flatMap(node => {
    if (typeof node === 'string') return node
    const label = node.props['aria-label'] ?? node.props.accessibilityLabel
    return [...(label ? [`[${label}]`] : []), ...wordsIn(node.children ?? [])]
  })
}

/** The last element with that label or text, since the topmost one is drawn last. */
const find = (words: string | RegExp) => screen.queryAllByLabelText(words).at(-1) ?? screen.queryAllByText(words).at(-1)

/** Waits for an element with that label or text. */
export async function see(words: string | RegExp) {
  const found = await until(() => find(words)).catch(() => undefined)
  inspect()
  if (!found) throw new Error(`"${words}" is not among: ${wordsIn(drawn()).join(' · ')}`)
  return found
}

/** Presses an element once it is there and can be pressed. */
export async function press(words: string | RegExp) {
  await see(words)
  await until(() => find(words)?.props.accessibilityState?.disabled !== true)
  fireEvent.press(await see(words))
}

export const type = async (words: string | RegExp, text: string) => fireEvent.changeText(await see(words), text)

export async function goTo(...destination: Destination) {
  await act(async () => navigation().navigate(...destination))
  inspect()
}

/** Closes the open dialogs, as a pressed banner does. An iPhone refuses the next one until they have gone. */
export async function closeDialogs() {
  const {interrupt}: typeof import('#/app/navigation/interrupt') = require('#/app/navigation/interrupt')
  interrupt(() => {})
  await until(() => !screen.UNSAFE_queryAllByType(Modal).length)
}

export const phone = {
  get service() {
    return service
  },
  get store() {
    return store()
  },
  route: () => navigation().getCurrentScreen(),
  /** Waits until that member's app receives what the service pushes. */
  online: (handle: string) => until(() => service.realTime.isThere(service.member(handle).id)),
}

/** Signs in from the welcome to the tabs, as a member does. */
export async function signIn(handle: string) {
  const {email, password} = service.member(handle)
  const {promptsAreMuted}: typeof import('#/app/config/promptsAreMuted') = require('#/app/config/promptsAreMuted')
  promptsAreMuted.set(true)
  await press('login-button')
  await press('login-email')
  await type('input-username', email)
  await type('input-password', password)
  await press('login')
  await see('tab-messages')
  await until(() => store().getState().monprofil.monprofil.uuid)
}

const page = (element?: ReactElement) => (
  <View>
    <Root />
    {element}
  </View>
)

/** Draws an element that no route leads to. It lies over the app and uses its store until the end of the test. */
export async function draw(element: ReactElement) {
  const {Providers} = shell()
  const over = (
    <SafeAreaProvider>
      <Providers store={store()}>
        <NavigationContainer>{element}</NavigationContainer>
      </Providers>
    </SafeAreaProvider>
  )
  await screen.rerenderAsync(page(over))
  inspect()
}

async function backToWelcome() {
  await screen.rerenderAsync(page())
  const {logout}: typeof import('#/core/store/actions') = require('#/core/store/actions')
  if (store().getState().sharedInfo.uuid) {
    store().dispatch(logout())
    // `logoutSuccess` alone may still come from an earlier sign-out.
    await until(() => !store().getState().sharedInfo.uuid && store().getState().logoutSuccess)
  }
  await act(async () => navigation().resetNavigate('Home'))
  await closeDialogs()
}

/** Runs the app's real entry. Each test then begins on the welcome, with a new service at the same address. */
export function startPhone() {
  let freeConsole: () => void
  configure({asyncUtilTimeout: PATIENCE})

  beforeAll(async () => {
    freeConsole = noteConsoleErrors(trouble)
    const registered = jest.spyOn(AppRegistry, 'registerComponent')
    require('#/index')
    // Loaded here, because the app would take an error in this module for a lost network and retry forever.
    require('#/app/shell/Shell')
    // The first is Expo's "App entry not found".
    Root = registered.mock.lastCall![1]()
    render(page())
    await until(() => navigation().getCurrentNavigator())
    // Waits for the answers to the requests of the start, before the service is replaced.
    await until(() => store().getState().origins.data.length)
    await until(() => store().getState().countries.data?.length)
  }, LONGEST_START)

  beforeEach(async () => {
    await stopServices()
    service = await aService(Number(new URL(process.env.EXPO_PUBLIC_LOCAL_SERVICE!).port))
  })

  afterEach(async () => {
    inspect()
    const complaints = service.complaints.map(text => `service: ${text}`)
    service.recover()
    await backToWelcome()
    failOnTrouble([...trouble.splice(0), ...complaints])
  })

  afterAll(async () => {
    await screen.unmountAsync()
    freeConsole()
  })
}
