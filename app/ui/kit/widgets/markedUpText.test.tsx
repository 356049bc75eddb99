/*
 * Checks the small markup of texts at two levels: first the runs that `boldRunsOf` and
 * `linkRunsOf` cut from a string, then the components that draw such runs and react to presses.
 */
import {fireEvent, screen} from '@testing-library/react'
import {LEGAL_LINKS} from '#/app/config/appConstants'
import {getDico} from '#/app/i18n/getDico'
import {renderWithStore} from '#/app/testing/renderWithStore'
import {until} from '#/core/testing/until'
import {inAppBrowser} from '#/platform/web/inAppBrowser'

import {LinksInText} from './LinksInText'
import {boldRunsOf, linkRunsOf} from './markup'
import {OpenBrowerPrivacy} from './OpenBrowerPrivacy'
import {TextRenderer} from './TextRenderer'

// In the third case "two" is regular although it stands before `</b>`, because the token before it
// is `<br>` and not `<b>`. Tags are matched in lower case only, so `<B>` stays visible text.
test.each([
  ['<b>Amina</b> calls', ['bold:Amina', 'regular: calls']],
  ['one<br>two<br/>', ['regular:one', 'break:\n', 'regular:two', 'break:\n']],
  ['<b>one<br>two</b>', ['bold:one', 'break:\n', 'regular:two']],
  ['<b></b>', []],
  ['<B>loud</B>', ['regular:<B>loud</B>']],
])('bold parts: %j', (text, runs) => expect(boldRunsOf(text).map(run => `${run.kind}:${run.text}`)).toEqual(runs))

// An empty address is kept as '' and still marks a link, unlike plain text, which has no `address`
// at all. `data-href` doesn't count, since `href` must follow a space.
test.each([
  [
    "a <a href='/cgu'>b</a> c <a class='x' href='https://d' target='_blank'>d</a>.",
    [{text: 'a '}, {text: 'b', address: '/cgu'}, {text: ' c '}, {text: 'd', address: 'https://d'}, {text: '.'}],
  ],
  ["<a href=''>a</a>", [{text: 'a', address: ''}]],
  ['<a href="/cgu">a</a>', [{text: '<a href="/cgu">a</a>'}]],
  ["<a data-href='/cgu'>a</a>", [{text: "<a data-href='/cgu'>a</a>"}]],
])('the link parts of %j', (text, runs) => expect(linkRunsOf(text)).toEqual(runs))

// The press on the regular part comes first, so that the count of one at the end can only come
// from the bold part.
test('only the bold part can be pressed', () => {
  const press = jest.fn()
  const text = '<b>Amina</b> calls'
  renderWithStore(<TextRenderer onClickBold={press}>{text}</TextRenderer>)
  fireEvent.click(screen.getByText('calls'))
  expect(press).not.toHaveBeenCalled()
  fireEvent.click(screen.getByText('Amina'))
  expect(press).toHaveBeenCalledTimes(1)
})

// Enter on the second link must reach the second action alone, which the counts [0, 1] show.
test('links without an address call the given actions in their order, also by keyboard', () => {
  const presses = [jest.fn(), jest.fn()]
  renderWithStore(<LinksInText text="<a>help</a> or <a>contact</a>" onPressLinks={presses} />)
  fireEvent.keyDown(screen.getByText('contact'), {key: 'Enter'})
  expect(presses.map(press => press.mock.calls.length)).toEqual([0, 1])
})

// Without a product the terms link has its general name; with one it has the wording for products.
test.each([
  [undefined, 'title_bold_cgu'],
  ['BOOST_PROFILE', 'legal_text_2_for_the_production'],
] as const)('the legal sentence for %s names and opens both pages', async (product, terms) => {
  // The spy outlives a case, so it is reset to keep the calls of the first case out of the second.
  const open = jest
    .spyOn(inAppBrowser, 'open')
    .mockReset()
    .mockResolvedValue(undefined as never)
  const {container} = renderWithStore(<OpenBrowerPrivacy nameProduction={product} />)
  const links = screen.getAllByRole('link')
  expect(links.map(link => link.textContent)).toEqual([getDico(terms), getDico('privacy_policy')])
  // No tag, unfilled placeholder or raw address may be left in the visible text.
  expect(container.textContent).not.toMatch(/[<{]|http/)
  for (const link of links) fireEvent.click(link)
  // The pages may open some time after the click, so the test waits for both calls before it
  // compares addresses.
  await until(() => open.mock.calls.length === 2)
  expect(open.mock.calls.map(([url]) => url)).toEqual([LEGAL_LINKS.terms, LEGAL_LINKS.privacy])
})
