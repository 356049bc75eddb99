/*
 * Checks what a screen reader gets in a browser, by rendering controls and reading their ARIA
 * attributes, and which roles a phone gets, by calling the native `roleProps` directly. The
 * expected words are the French texts of the dictionary.
 */
import {render, screen} from '@testing-library/react'
import {getDico} from '#/app/i18n/getDico'
import {renderWithStore} from '#/app/testing/renderWithStore'
import {PlainInput} from '#/app/ui/fields/text/PlainInput'
import {CenterModal} from '../modals/CenterModal'
import {roleProps} from './screenReader.native'
import {Touchable} from './Touchable'
import {BodyText, TitleText} from './textStyles'

const text = <BodyText>{getDico('i_log_in')}</BodyText>

// The rows follow the order in `spokenWords`: a hint wins over the text, and the icon's meaning is
// used only without a text. In the last row text and label are equal, so there is no description
// at all.
test.each([
  ['the text on it', 'login', undefined, text, 'Je me connecte'],
  ['the hint of its caller', 'login', 'Entrer', text, 'Entrer'],
  ['the meaning of its icon', 'back-button', undefined, null, 'Retour'],
  ['nothing twice', 'Je me connecte', undefined, text, null],
])('after the label of a button, a screen reader says %s', (_what, label, hint, children, said) => {
  render(
    <Touchable accessibilityLabel={label} accessibilityHint={hint}>
      {children}
    </Touchable>,
  )
  expect(screen.getByRole('button', {name: label}).getAttribute('aria-description')).toBe(said)
})

test('the hint of a field comes and goes', () => {
  const {rerender} = render(<PlainInput accessibilityHint="Indiquez votre adresse e-mail" />)
  expect(screen.getByRole('textbox').getAttribute('aria-description')).toBe('Indiquez votre adresse e-mail')
  rerender(<PlainInput />)
  expect(screen.getByRole('textbox').getAttribute('aria-description')).toBeNull()
})

test.each([
  ['Aide', <TitleText key="title">{getDico('help')}</TitleText>],
  ['Je me connecte', null],
])('a dialog is named after its heading, or else its first text: "%s"', async (name, title) => {
  // The heading stands after the text, so "Aide" can only come from the search for a heading, not
  // from the order of the content.
  renderWithStore(
    <CenterModal visible>
      {text}
      {title}
    </CenterModal>,
  )
  expect((await screen.findByLabelText(name)).getAttribute('aria-modal')).toBe('true')
})

test('a phone receives only roles that it knows', () => {
  // "option" isn't in the table of known roles and becomes "button", while a missing role stays
  // missing.
  const roles = (['tab', 'option', undefined] as const).map(role => roleProps(role).accessibilityRole)
  expect(roles).toEqual(['tab', 'button', undefined])
})
