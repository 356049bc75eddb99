/*
 * Counts how often useSalePromotion opens the sale by itself. Each run renders the hook in an
 * empty host, loads a profile into a fresh store and then takes the app to the background and
 * back. NavigationService.navigate is mocked, so its calls can be counted and no screen really
 * changes. The purchase history comes from the test device and is emptied before each test,
 * because the hook opens nothing for a member who has bought something.
 */
import {act} from '@testing-library/react'
import {NavigationService} from '#/app/navigation/NavigationService'
import {renderWithStore} from '#/app/testing/renderWithStore'
import {Utilisateur} from '#/core/model/member'
import {getMyProfileSuccess} from '#/core/store/actions/myProfile'
import {storeBilling} from '#/platform/payments/storeBilling'
import {useSalePromotion} from './useSalePromotion'

const open = jest.spyOn(NavigationService, 'navigate').mockImplementation()
jest.spyOn(NavigationService, 'canOpen').mockReturnValue(true)

function Host() {
  useSalePromotion()
  return null
}

/**
 * A timeout runs after the pending promise callbacks, so the awaited purchase history has been
 * read before the calls are counted.
 */
const settle = () => act(() => new Promise(resolve => setTimeout(resolve)))

const daysAgo = (days: number) => new Date(Date.now() - days * 86_400_000).toISOString().slice(0, 19).replace('T', ' ')

/** How often the promotion opened by itself: when the profile loaded, and after each return to the app. */
async function openings(profile: object) {
  open.mockClear()
  NavigationService.setCurrentScreen('Search')
  const {store, unmount} = renderWithStore(<Host />)
  const counts = []
  await act(async () => store.dispatch(getMyProfileSuccess(new Utilisateur({uuid: 7, ...profile}))))
  await settle()
  counts.push(open.mock.calls.length)
  NavigationService.setCurrentScreen('Search')
  // The hook starts with wasAway as false, so 'active' alone wouldn't count as a return.
  device.appState.becomes('background')
  device.appState.becomes('active')
  await settle()
  // The mock isn't cleared in between, so this total includes the first opening: [1, 2] means one
  // more at the return, [1, 1] none.
  counts.push(open.mock.calls.length)
  unmount()
  return counts
}

beforeEach(() => {
  device.storeBilling.forgets()
  return storeBilling.connect()
})

test('a promotion opens when it is loaded, and at each return to the app while it runs', async () => {
  const promoted = {hasAndroidPromo: 332, androidPromoDisplayDay: 3}
  expect(await openings({...promoted, androidPromoStarttime: daysAgo(1)})).toEqual([1, 2])
  // The sale began 4 days ago and is displayed for 3, so the return opens nothing. The first
  // opening doesn't check the period.
  expect(await openings({...promoted, androidPromoStarttime: daysAgo(4)})).toEqual([1, 1])
  expect(await openings({hasAndroidPromo: null})).toEqual([0, 0])

  device.storeBilling.hasSold('213')
  expect(await openings({...promoted, androidPromoStarttime: daysAgo(1)})).toEqual([0, 0])
})
