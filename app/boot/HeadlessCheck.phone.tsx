/*
 * Renders HeadlessCheck as if a push had started the app, on both phone platforms. On iOS it must
 * stay empty until the app state changes, while elsewhere the app appears without any such change.
 */
import {getIsHeadless} from '@react-native-firebase/messaging'
import {render, screen} from '@testing-library/react-native'
import {Platform} from 'react-native'
import {until} from '#/core/testing/until'
import {appControl} from '#/platform/appControl'
import {appState} from '#/platform/appState'
import {HeadlessCheck} from './HeadlessCheck'

// The real one would go on loading after the test.
jest.mock('./App', () => ({App: () => 'the app'}))

test('when a push starts an iPhone’s app without a screen, the app begins only when the member opens it', async () => {
  jest.mocked(getIsHeadless).mockResolvedValue(true)
  jest.spyOn(appState, 'current').mockReturnValue('background')
  const onChange = jest.spyOn(appState, 'onChange')
  const hideSplash = jest.spyOn(appControl, 'hideSplash')
  render(<HeadlessCheck />)
  // Android starts the app only for a screen.
  if (Platform.OS === 'ios') {
    // With App replaced, only AppFake hides the splash, so this call shows that the headless
    // answer has arrived. Before that the tree is empty too, and the next check would prove
    // nothing.
    await until(() => hideSplash.mock.calls.length)
    expect(screen.toJSON()).toBeNull()
    for (const [hear] of onChange.mock.calls) hear('active')
  }
  await until(() => screen.toJSON())
})
