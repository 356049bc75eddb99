/*
 * Checks how addresses in legal texts are found, worded and opened. The first tests render
 * `OpenBrowerSomeLinks`, click the link and watch which opener receives which URL, with the
 * platform's openers replaced by spies. The last one calls `isHaslink` directly.
 */
import {fireEvent, screen, waitFor} from '@testing-library/react'
import type {ReactElement} from 'react'
import {renderWithStore} from '#/app/testing/renderWithStore'
import {inAppBrowser} from '#/platform/web/inAppBrowser'
import {links} from '#/platform/web/links'
import {isHaslink} from './addresses'
import {OpenBrowerSomeLinks} from './OpenBrowerSomeLinks'
import {contentOf} from './richContent'

// Restores the real openers, so that no spy or its calls reach the next test.
afterEach(() => jest.restoreAllMocks())

// Velunora's site is shortened to its domain, or to "ici" if the address leads to the legal
// notices. The last row has the same path on another host, and keeps its full address.
test.each([
  ['www.velunora.invalid', 'velunora.invalid', 'https://www.velunora.invalid'],
  ['https://www.velunora.invalid/legal-notices', 'ici', 'https://www.velunora.invalid/legal-notices'],
  ['Velunora.invalid', 'Velunora.invalid', 'https://Velunora.invalid'],
  ['www.quorisant.invalid', 'www.quorisant.invalid', 'https://www.quorisant.invalid'],
  ['https://example.org/legal-notices', 'https://example.org/legal-notices', 'https://example.org/legal-notices'],
])('%s is shown as "%s" and opens %s', async (address, words, url) => {
  const open = jest.spyOn(inAppBrowser, 'open').mockResolvedValue()
  // "221-18" and "5.1" must stay text, since an address has to end in letters after a dot. The
  // full stop after the address must stay outside the link.
  const {container} = renderWithStore(<OpenBrowerSomeLinks valueText={`Article L. 221-18, 5.1 : voir ${address}.`} />)
  expect(container.textContent).toBe(`Article L. 221-18, 5.1 : voir ${words}.`)
  fireEvent.click(screen.getByRole('link', {name: words}))
  await waitFor(() => expect(open).toHaveBeenCalledWith(url, expect.anything()))
})

test('an e-mail address in a bold part is a link, and opens the mail app even from a modal', () => {
  const open = jest.spyOn(links, 'open').mockResolvedValue()
  // The address is at index 1 and therefore bold, one element deeper than the text around it.
  const line = contentOf({content: {runs: ['• ', 'contact@quorisant.invalid', ' répond.']}}) as ReactElement
  renderWithStore(<OpenBrowerSomeLinks valueText={line} openFromModal />)
  fireEvent.click(screen.getByRole('link', {name: 'contact@quorisant.invalid'}))
  expect(open).toHaveBeenCalledWith('mailto:contact@quorisant.invalid')
  // Mail is tested for before `openFromModal`, so the modal gets no address.
  expect(screen.queryByLabelText('reload')).toBeNull()
})

test('from a modal, a web page opens inside the app until it is closed', async () => {
  // The brackets and the full stop must not become part of the URL.
  renderWithStore(<OpenBrowerSomeLinks valueText="Voir (https://example.org)." openFromModal />)
  fireEvent.click(screen.getByRole('link'))
  await screen.findByTitle('https://example.org')
  fireEvent.click(screen.getByLabelText('icon-back'))
  await waitFor(() => expect(screen.queryByTitle('https://example.org')).toBeNull())
})

test.each([
  [undefined, false],
  ['Sur Velunora.invalid', true],
  ['legal-notices', true],
  ['velunora.invalid', false],
  ['Sur Quorisant.invalid', false],
])('the title %s contains a link: %s', (title, holds) => {
  expect(isHaslink(title)).toBe(holds)
})
