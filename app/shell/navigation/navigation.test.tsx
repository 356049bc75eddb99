/*
 * Tests the whole navigation with its real routes: opening, going back, changing the area, the
 * messages tab and the page statistics. `open` renders an area and fills the store with the given
 * actions. The tests then move through the service, the navigator itself, the tabs or the back
 * button. `openRoutes` turns the nested state into one line of text, so that a single comparison
 * covers every level.
 */
import {CommonActions, type NavigationState} from '@react-navigation/native'
import {act, fireEvent, screen} from '@testing-library/react'
import type {Action} from 'redux'
import {NavigationService} from '#/app/navigation/NavigationService'
import {resetNavigation} from '#/app/navigation/resetNavigation'
import type {Destination, RouteName} from '#/app/navigation/routeTypes'
import {renderWithStore} from '#/app/testing/renderWithStore'
import {Utilisateur} from '#/core/model/member'
import {getCanExpressPaySuccess} from '#/core/store/actions/cardPayments'
import {getMessagesSuccess} from '#/core/store/actions/messages'
import {getMyProfileSuccess} from '#/core/store/actions/myProfile'
import {getStatisticSuccess} from '#/core/store/actions/notifications'
import {controls as backButton} from '#/platform/backButton'
import {controls as analytics} from '#/platform/vendors/analytics'
import {appScreens} from './allRoutes'
import {type Area, MainRoutes} from './MainRoutes'
import {Navigation} from './Navigation'

// The browser moves through its history asynchronously, which would disturb the next test.
afterEach(() => new Promise(resolve => setTimeout(resolve, 50)))

/**
 * The empty `act` lets pending promises and effects finish, so that the navigator can be used as
 * soon as this returns.
 */
async function open(area: Area, ...actions: Action[]) {
  const app = renderWithStore(
    <Navigation>
      <MainRoutes defaultScreen={area} />
    </Navigation>,
    ...actions,
  )
  await act(async () => {})
  return app
}

/**
 * Looked up at each call, because every test renders its own navigator. It can be used only after
 * `open`.
 */
const navigator = () => NavigationService.getCurrentNavigator()!

/** The open routes from the bottom to the top. Of the tabs only the active one is listed. */
function openRoutes(state: NavigationState = navigator().getRootState()!): string {
  // The state of a tab navigator lists its tabs even when they aren't shown, while a stack lists
  // only what is open. With a chat over the feed the result is `Main(MainTab(SearchTab(Search))
  // Chat)`.
  const shown = state.type === 'tab' ? [state.routes[state.index]!] : state.routes
  return shown
    .map(({name, state: inner}) => (inner ? `${name}(${openRoutes(inner as NavigationState)})` : name))
    .join(' ')
}

/**
 * Where the signed-in area starts: the tab of the feed, with nothing over it.
 */
const feed = 'Main(MainTab(SearchTab(Search)))'

test('a route is reached by its name from anywhere, and navigating to an open one goes back to it', async () => {
  await open('Main')
  // Each step starts where the one before ended, so their order matters. The second `Chat` closes
  // `Profile` above it instead of opening another chat. `Messages` lies in a tab, so reaching it
  // closes `Chat`. `Maintenance` opens beside `Main` and not inside it, and `Discovery` then
  // closes both it and `CGU`.
  const steps: [RouteName, object | undefined, string][] = [
    ['Chat', {uuid: 7}, 'Main(MainTab(SearchTab(Search)) Chat)'],
    ['Profile', {uuid: 7}, 'Main(MainTab(SearchTab(Search)) Chat Profile)'],
    ['Chat', undefined, 'Main(MainTab(SearchTab(Search)) Chat)'],
    ['Messages', undefined, 'Main(MainTab(MessageTab(Messages)))'],
    ['Search', {uuid: 8}, feed],
    ['CGU', undefined, 'Main(MainTab(SearchTab(Search)) CGU)'],
    ['Maintenance', undefined, 'Main(MainTab(SearchTab(Search)) CGU) Maintenance'],
    ['Discovery', undefined, 'Main(MainTab(DiscoveryTab(Discovery)))'],
  ]
  for (const [name, params, routes] of steps) {
    await act(async () => NavigationService.navigate(...([name, params] as Destination)))
    // The name is compared as well, so that a failure shows which step went wrong.
    expect([name, openRoutes()]).toEqual([name, routes])
  }
})

test('every route finds its screen', () => {
  // `load` runs the `require` of the route. A wrong export name gives `undefined` and puts the
  // route on the list, while a wrong path throws.
  const lost = Object.entries(appScreens).filter(([, {load}]) => !load())
  expect(lost.map(([name]) => name)).toEqual([])
})

test('a wrong name or parameter does not pass the type check', () => {
  const wrong: Destination[] = [
    // @ts-expect-error: no such route.
    ['Nowhere'],
    // @ts-expect-error: no such parameter.
    ['Main', {fromRegister: true, x: 1}],
    // @ts-expect-error: a parameter of another type.
    ['Search', {uuid: true}],
  ]
  // At run time only the names count. `Main` and `Search` exist, so their wrong parameters don't
  // matter and one entry is left.
  expect(wrong.filter(([name]) => !(name in appScreens))).toEqual([['Nowhere']])
})

test('a screen can navigate to a route in another part of the app', async () => {
  await open('Main')
  await act(async () => NavigationService.navigate('Settings'))
  // Dispatches the plain action of the library, without the service. `MyAccount` lies two
  // navigators below `Main`, in a tab that hasn't been opened yet, and `Settings` has to close on
  // the way.
  await act(async () => navigator().dispatch(CommonActions.navigate('MyAccount')))
  expect(openRoutes()).toBe('Main(MainTab(MyAccountTab(MyAccount)))')
})

test('changing the area closes all screens of the previous one', async () => {
  await open('Home')
  await act(async () => NavigationService.navigate('Login'))
  expect(openRoutes()).toBe('AuthStack(Home Login)')
  await act(async () => resetNavigation(navigator(), 'Main', {comebackFrom: ''}))
  // The service is asked too, since `resetNavigation` has to leave its current screen in step with
  // the navigator.
  expect([openRoutes(), NavigationService.getCurrentScreen()]).toEqual([feed, 'Search'])
  await act(async () => NavigationService.navigate('Settings'))
  await act(async () => resetNavigation(navigator(), 'Home'))
  expect(openRoutes()).toBe('AuthStack(Home)')
})

test('the back button closes the open screens, then goes back through the tabs', async () => {
  await open('Main')
  // The tabs are visited in the order feed, discovery, invitations, and `Settings` then opens over
  // the last one.
  for (const tab of ['tab-discovery', 'tab-invitation']) {
    await act(async () => fireEvent.click(screen.getByLabelText(tab)))
  }
  await act(async () => NavigationService.navigate('Settings'))
  const seen = []
  // The first press closes `Settings`, and the next two go back through the tabs. The fourth finds
  // nothing to go back to and stays on the feed.
  for (let press = 0; press < 4; press++) {
    await act(async () => backButton.press())
    seen.push(NavigationService.getCurrentScreen())
  }
  expect(seen).toEqual(['Demandes', 'Discovery', 'Search', 'Search'])
})

test.each([
  ['a member who pays', 'Messages', {uuid: 7, premium: true}],
  ['a member without a membership or a conversation', 'Subscription', {uuid: 7, premium: false}],
  ['a member whose profile has not loaded yet', 'Search', {}],
])('the messages tab leads %s to %s', async (_, target, member) => {
  // These answers are empty but present, so the guard of the tab has nothing left to wait for
  // except the profile. What it decides then depends on the member alone.
  const loaded = [getMessagesSuccess({messages: []}), getStatisticSuccess({}), getCanExpressPaySuccess({})]
  await open('Main', ...loaded, getMyProfileSuccess(new Utilisateur(member)))
  await act(async () => fireEvent.click(screen.getByLabelText('tab-messages')))
  expect(NavigationService.getCurrentScreen()).toBe(target)
})

test('the statistics receive page changes under their own page names', async () => {
  await open('Main')
  // Opening the app may already have reported pages, which would come before the two expected
  // ones.
  analytics.events.length = 0
  await act(async () => navigator().dispatch(CommonActions.navigate('Settings')))
  await act(async () => navigator().dispatch(CommonActions.navigate('ChangeEmail')))
  // Each value joins the page that was left and the one that was opened. `ChangeEmail` appears
  // under its page name, while the screen class below keeps the name of the route.
  expect(analytics.events.map(({parameters}) => parameters)).toEqual([
    {param: 'newPage', value: 'Search - Settings'},
    {param: 'newPage', value: 'Settings - AccountEmail'},
  ])
  expect(analytics.screens.at(-1)).toEqual({screen_name: 'AccountEmail', screen_class: 'ChangeEmail'})
})
