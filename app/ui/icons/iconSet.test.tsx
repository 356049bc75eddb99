/*
 * Checks the whole icon set through `Icon`, as a caller would use it, and reads the results from
 * the attributes of the SVG element. The tables pin down which source of a size or colour wins:
 * the caller, a variant or the drawing itself. The last test loads the modules a second time,
 * because the brand's wordmark is chosen while they load.
 */
import {render, waitFor} from '@testing-library/react'
import type {IconProps} from './drawing'
import {Icon} from './Icon'
import {type IconName, iconNames, iconSet} from './iconSet'

/**
 * The search stays inside the container of this render, so icons drawn earlier in the same test
 * are not found by mistake.
 */
const surface = (name: IconName, props: IconProps = {}) => {
  const {container} = render(<Icon name={name} {...props} />)
  return container.querySelector('svg')!
}
const sizeOf = (svg: Element) => `${svg.getAttribute('width')} x ${svg.getAttribute('height')}`

// The name stands in the compared array so that a failure tells which icon is empty. `waitFor`
// tries again, which allows for a picture that appears after the first render.
test('every name has a picture', async () => {
  const complaints = jest.spyOn(console, 'error')
  for (const name of iconNames) {
    const svg = surface(name)
    await waitFor(() => expect([name, svg.querySelector('path, circle, rect, ellipse, line')]).not.toContain(null))
  }
  // This must come after the loop, since the spy gathers the errors of all icons.
  expect(complaints).not.toHaveBeenCalled()
})

// A side of its own beats `size`, which beats the drawing's measure: `size` 16 with `width` 30
// gives 30 x 16. A 0 counts as not given.
test.each<[string, IconName, IconProps, string]>([
  ['in its own size', 'IconHome', {}, '21 x 20'],
  ['in the size given', 'IconHome', {width: 42, height: 40}, '42 x 40'],
  ['with one size for both sides', 'IconSearch', {size: 16}, '16 x 16'],
  ['with one side of its own', 'IconSearch', {size: 16, width: 30}, '30 x 16'],
  ['in its own size if the given one is 0', 'IconBan', {width: 0, right: true}, '16 x 17'],
  ['with room above and below a man', 'IconMan', {size: 16}, '16 x 24'],
  ['with one side given', 'IconStarSuperInvitation', {width: 10}, '10 x 40'],
  ['in a fixed size', 'IconRocket', {width: 76, height: 77}, '40 x 40'],
  ['as the first of two variants', 'IconSmileBox', {isIconEdit: true, isOutline: true}, '18 x 18'],
  ['as large as the camera picture under it', 'IconMask', {widthBox: 300, heightBox: 400}, '300 x 400'],
])('an icon is drawn %s', (_, name, props, size) => expect(sizeOf(surface(name, props))).toBe(size))

test('some pictures grow with their icon, others keep their size unless the caller sets a `viewBox`', () => {
  expect(surface('IconDemandes', {width: 40, height: 40}).getAttribute('viewBox')).toBe('0 0 20 20')
  expect(surface('IconGem', {width: 40, height: 40}).getAttribute('viewBox')).toBeNull()
  expect(surface('IconGem', {width: 14, height: 14, viewBox: '0 0 24 25'}).getAttribute('viewBox')).toBe('0 0 24 25')
})

// An empty string counts as no colour, so the icon falls back to its default.
test.each<[string, IconName, IconProps, string]>([
  ['in its own colour', 'IconMic', {color: ''}, '#2A4B55'],
  ['in the colour given', 'IconMic', {color: 'red'}, 'red'],
  ['in a fixed colour', 'IconTrashFill', {color: 'red'}, '#EF4444'],
  [
    'in the fixed colour of a variant',
    'IconEmailMyAccount',
    {isSettingPage: true, isLogout: true, color: 'red'},
    '#2A4B55',
  ],
  ['in a colour that has another name', 'IconHelp', {fill: 'red', color: 'blue'}, 'red'],
])('an icon is painted %s', (_, name, props, colour) => expect(surface(name, props).getAttribute('color')).toBe(colour))

test('a tile has a background only if the caller sets its colour', () => {
  expect(surface('IconLockSquare').querySelector('[rx="16"]')).toBeNull()
  expect(surface('IconLockSquare', {backgroundColor: 'pink'}).querySelector('[rx="16"]')?.getAttribute('fill')).toBe(
    'pink',
  )
})

test('a screen reader reads the name of an icon, and skips an icon without one', () => {
  expect(surface('IconUser', {accessibilityLabel: 'tab-my-account'}).getAttribute('aria-label')).toBe('tab-my-account')
  expect(surface('IconUser').getAttribute('aria-hidden')).toBe('true')
})

// `poseAs` must run before the set is required, in the same isolated registry. Components made
// there are new objects, so they are compared only with each other.
test('the wordmark is that of the current brand', () => {
  expect(iconSet.Logo).toBe(iconSet.IconTextVelunora)
  jest.isolateModules(() => {
    const {poseAs} = require('#/platform/device') as typeof import('#/platform/device')
    poseAs({brand: 'quorisant'})
    const sibling = (require('./iconSet') as typeof import('./iconSet')).iconSet
    expect(sibling.Logo).toBe(sibling.IconTextQuorisant)
  })
})
