/*
 * Runs the boost countdown on fake timers, with a hand-made navigation object whose focus the test
 * switches. The profile has one minute left, so the text starts at 59s. It must stand still while
 * the screen is hidden, survive a reload of the profile, and end in one request for the profile.
 */
import {NavigationContext} from '@react-navigation/native'
import {act, screen} from '@testing-library/react'
import {renderWithStore} from '#/app/testing/renderWithStore'
import {Utilisateur} from '#/core/model/member'
import {getMyProfile, getMyProfileSuccess} from '#/core/store/actions/myProfile'
import {ProfileBoost} from './ProfileBoost'

afterEach(() => jest.useRealTimers())

const lastMinute = () => getMyProfileSuccess(new Utilisateur({uuid: 3001, boost: 1, boostRemain: 1}))

/**
 * One act for each second lets React render between ticks. The countdown subtracts from the
 * rendered value, so several ticks within one act would count as one.
 */
function pass(seconds: number) {
  for (let second = 0; second < seconds; second++) act(() => jest.advanceTimersByTime(1000))
}

test('the last minute is counted down while the screen is shown, and then the profile is reloaded', async () => {
  jest.useFakeTimers({doNotFake: ['queueMicrotask']})
  let isFocused = true
  const hearers = new Set<() => void>()
  const navigation = {
    isFocused: () => isFocused,
    addListener(_event: string, hear: () => void) {
      hearers.add(hear)
      return () => hearers.delete(hear)
    },
  }
  const focus = (is: boolean) =>
    act(() => {
      // The flag changes before the listeners are called, because they read it through isFocused.
      isFocused = is
      for (const hear of hearers) hear()
    })
  const {store, sent} = renderWithStore(
    <NavigationContext value={navigation as never}>
      <ProfileBoost />
    </NavigationContext>,
    lastMinute(),
  )
  const time = () => screen.queryByRole('timer')?.textContent
  expect(time()).toBe('59s')
  // 59 less 9 is 50. The 5 seconds out of focus and the newly loaded profile leave it there, and
  // 49 more bring it to 1s.
  pass(9)
  focus(false)
  pass(5)
  focus(true)
  await act(async () => store.dispatch(lastMinute()))
  expect(time()).toBe('50s')
  pass(49)
  expect(time()).toBe('1s')
  // The first of these seconds reaches 0 and asks for the profile; the other two must not ask
  // again.
  pass(3)
  expect(time()).toBeUndefined()
  expect(sent.filter(({type}) => type === getMyProfile(3001).type)).toEqual([getMyProfile(3001)])
})
