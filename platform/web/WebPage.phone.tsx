/*
 * Renders the page, takes the view's decision function from its properties and asks it about a
 * link of each kind.
 */
import {render, screen} from '@testing-library/react-native'
import {Linking} from 'react-native'
import {WebView} from 'react-native-webview'
import {WebPage} from './WebPage'

test.each([
  ['https://web.example.org/cgu#contact', true],
  ['mailto:contact@example.org', false],
])('a link to %s opens inside the page: %s', (url, isShown) => {
  const open = jest.spyOn(Linking, 'openURL').mockClear()
  render(<WebPage uri="https://web.example.org/cgu" onLoadEnd={() => {}} onError={() => {}} />)
  const {onShouldStartLoadWithRequest: mayLoad} = screen.UNSAFE_getByType(WebView).props
  expect(mayLoad({url})).toBe(isShown)
  // A link is either loaded or handed to the system once, never both.
  expect(open.mock.calls).toEqual(isShown ? [] : [[url]])
})
