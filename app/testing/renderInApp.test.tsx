/*
 * Checks the two ways of starting the app for a test: one element on a screen of its own, and the
 * whole app opened at a route. Both run against a service whose next failure or event the test
 * decides, and the outcome is read from the screen, the recorded navigation or the current route.
 */
import {useNavigation} from '@react-navigation/native'
import {fireEvent, screen} from '@testing-library/react'
import {Text} from 'react-native'
import {useDispatch} from 'react-redux'
import {useAppSelector} from '#/app/hooks/store'
import {updateUserLanguage} from '#/core/store/actions/settings'
import {openApp, renderInApp, until} from './renderInApp'

function Conversations() {
  const dispatch = useDispatch()
  const navigation = useNavigation()
  const count = useAppSelector(state => state.messages.data.length)
  return (
    <>
      <Text onPress={() => dispatch(updateUserLanguage('en'))}>{count} conversations</Text>
      <Text onPress={() => navigation.navigate('CGU')}>Terms</Text>
    </>
  )
}

test('an element shows the service’s data, and the toast shows its errors', async () => {
  const {service, wentTo} = await renderInApp(<Conversations />, {as: 'sarah'})
  // Set before the press, because the request that the press leads to has to meet this failure.
  service.failNext('PUT /api/v4/preferences', {error: 'Not today'})
  fireEvent.click(screen.getByText('3 conversations'))
  await screen.findByText('Not today')
  fireEvent.click(screen.getByText('Terms'))
  // The press passes no params, so the entry holds the name alone.
  expect(wentTo).toEqual([['CGU']])
})

test('the app opens at a route, and receives the service’s events', async () => {
  const app = await openApp({as: 'amina', os: 'ios', brand: 'quorisant', lang: 'en', at: ['CGU']})
  expect(app.route()).toBe('CGU')
  // The event is told once, so the app must be connected before it is sent.
  await app.online()
  app.service.tell('amina', {type: 'force_logout'})
  await until(() => app.route() === 'Home')
})
