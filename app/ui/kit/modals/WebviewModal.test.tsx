/*
 * Checks the web page modal as it is rendered: which host the bar names, and what loading,
 * reloading and going back do.
 */
import {fireEvent, screen} from '@testing-library/react'
import {renderWithStore} from '#/app/testing/renderWithStore'
import {WebviewModal} from './WebviewModal'

// The prefix is dropped in capitals too and with one digit, and so is a port. Two digits make
// `www22` an ordinary part of the name.
test.each([
  ['https://WWW.example.org/cgu', 'example.org'],
  ['https://www2.example.org:8443/cgu', 'example.org'],
  ['https://www22.example.org', 'www22.example.org'],
])('the bar over %s names %s', (uri, host) => {
  renderWithStore(<WebviewModal visible uri={uri} onDismiss={() => {}} />)
  expect(screen.getByText(host)).toBeTruthy()
})

test('the page shows a spinner while it loads, can be loaded again, and can be closed', () => {
  const uri = 'https://example.org/cgu'
  const onDismiss = jest.fn()
  renderWithStore(<WebviewModal visible uri={uri} onDismiss={onDismiss} />)
  const first = screen.getByTitle(uri)
  expect(screen.getByRole('progressbar')).toBeTruthy()
  fireEvent.load(first)
  expect(screen.queryByRole('progressbar')).toBeNull()

  fireEvent.click(screen.getByLabelText('reload'))
  // Another element under the same title means that the page was created anew.
  expect(screen.getByTitle(uri)).not.toBe(first)
  fireEvent.click(screen.getByLabelText('icon-back'))
  expect(onDismiss).toHaveBeenCalledTimes(1)
})
