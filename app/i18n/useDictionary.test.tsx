/*
 * Changes the language while a screen is mounted whose memoised child gets `getDico` from
 * `useDictionary`.
 */
import {act, render, screen} from '@testing-library/react'
import {memo} from 'react'
import {Text} from 'react-native'
import {poseAs} from '#/platform/device'
import type {getDico} from './getDico'
import {setLanguage} from './language'
import {useDictionary} from './useDictionary'

/**
 * `memo` skips a render when the props are identical, so the text changes only if the hook returns
 * a different function.
 */
const Part = memo(({translate}: {translate: typeof getDico}) => <Text>{translate('saturday')}</Text>)

function Screen() {
  const {getDico} = useDictionary()
  return <Part translate={getDico} />
}

test('a screen changes its language at once, including its memoised parts', async () => {
  poseAs({brand: 'quorisant'})
  await setLanguage('fr')
  render(<Screen />)
  expect(screen.getByText('Samedi')).toBeTruthy()
  await act(() => setLanguage('nl'))
  expect(screen.getByText('Zaterdag')).toBeTruthy()
})
