/*
 * Checks how an unsent text outlives the field it was typed in, by switching a bare input between
 * two partners.
 */
import {fireEvent, screen} from '@testing-library/react'
import {act} from 'react'
import {TextInput} from 'react-native'
import {renderWithStore} from '#/app/testing/renderWithStore'
import {logoutSuccess, updateSharedInfo} from '#/core/store/actions/session'
import {useUnsentText} from './useUnsentText'

const [KARIM, MEHDI] = [3001, 3003]

function Line({partner}: {partner: number}) {
  const [value, onChangeText] = useUnsentText(partner)
  return <TextInput {...{value, onChangeText}} />
}

/**
 * The key makes React unmount one line and mount another when the partner changes. That runs the
 * hook's clean-up and its initial read.
 */
const lineTo = (partner: number) => <Line key={partner} partner={partner} />
const written = () => screen.getByRole<HTMLInputElement>('textbox').value

test('a text that was not sent is there when its conversation opens again, and is gone after a sign-out', () => {
  const {rerender, store} = renderWithStore(lineTo(KARIM), updateSharedInfo({uuid: 2001}))
  fireEvent.change(screen.getByRole('textbox'), {target: {value: 'Je voulais te dire'}})
  rerender(lineTo(MEHDI))
  expect(written()).toBe('')
  rerender(lineTo(KARIM))
  expect(written()).toBe('Je voulais te dire')

  // Karim's line is still mounted with its text here, so the next rerender unmounts it after the
  // sign-out.
  act(() => void store.dispatch(logoutSuccess()))
  rerender(lineTo(MEHDI))
  rerender(lineTo(KARIM))
  expect(written()).toBe('')
})
