/*
 * Renders texts and reads their computed style, to fix how font weight, font family and style
 * inputs act together. The weight depends on the `fontFamily` prop alone, so a text without that
 * prop can have another weight than its default font suggests.
 */
import {render, screen} from '@testing-library/react'
import {STYLES} from '#/app/config/theme'
import {poseAs} from '#/platform/device'
import {Label, PrimaryText, Span, StyledText} from './textStyles'

const name = 'Amina'
const {FONT_WORKSANS_R, FONT_WORKSANS_M, FONT_WORKSANS_SB} = STYLES

function weightOf(text: React.JSX.Element) {
  const {unmount} = render(text)
  const {fontWeight} = getComputedStyle(screen.getByText(name))
  // All texts have the same content, so each must be gone before the next is looked up, or
  // `getByText` would find two.
  unmount()
  return fontWeight
}

test('the weight follows from the requested font family, not from the one that is drawn', () => {
  const families = [undefined, FONT_WORKSANS_R, FONT_WORKSANS_M, FONT_WORKSANS_SB]
  const weights = (Text: typeof StyledText | typeof Label | typeof Span) =>
    families.map(family => weightOf(<Text fontFamily={family}>{name}</Text>))
  expect(weights(StyledText)).toEqual(['600', '400', '600', '600'])
  expect(weights(Label)).toEqual(['400', '400', '400', '600'])
  expect(weights(Span)).toEqual(['', '', '', ''])
  expect(weightOf(<StyledText fontWeight="500">{name}</StyledText>)).toBe('500')
})

// "SemiBold" also contains "Bold": it gets 600 and not 700 only because its pattern is tried
// first. "ExtraLight" is matched by "Light".
test.each([
  ['ios', 'WorkSans-SemiBold', '600'],
  ['ios', 'WorkSans-MediumItalic', '500'],
  ['ios', 'Averta-Bold', '700'],
  ['ios', 'WorkSans-ExtraLightItalic', '300'],
  ['ios', 'WorkSans-Italic', 'normal'],
  ['ios', undefined, 'normal'],
  ['android', 'WorkSans-SemiBold', 'normal'],
] as const)('on %s a text in %s has the weight %s', (os, family, weight) => {
  // Must come before the rendering, during which the weight is worked out from `device.os`.
  poseAs({os})
  expect(weightOf(<PrimaryText fontFamily={family}>{name}</PrimaryText>)).toBe(weight)
})

test('a style input of 0 or "" has its default, and `style` overrides everything', () => {
  render(
    <StyledText size={0} color="" fontFamily={FONT_WORKSANS_R} style={{fontFamily: FONT_WORKSANS_M}}>
      {name}
    </StyledText>,
  )
  const {fontSize, fontFamily} = getComputedStyle(screen.getByText(name))
  expect([fontSize, fontFamily]).toEqual(['16px', FONT_WORKSANS_M])
})
