import {fireEvent, screen} from '@testing-library/react'
import {getDico} from '#/app/helpers/appUtils'
import {until} from '#/core/testing/until'

export const SAVE = 'PUT /api/v4/profile/{{uuid}}'

/** Presses the last element with this text, which is on the topmost page. */
export async function press(key: string) {
  const text = getDico(key).replace(/\s+/g, ' ').trim().toLowerCase()
  fireEvent.click((await screen.findAllByText(shown => shown.toLowerCase() === text)).at(-1)!)
}

export const pickerClosed = () => until(() => !screen.queryByLabelText('icon-back'))

/** Opens a row, presses the given options, and stores them. */
export async function answer(label: string, ...options: string[]) {
  await press(label)
  await screen.findByLabelText('icon-back')
  for (const option of options) await press(option)
  await press('to_register')
  await pickerClosed()
}
