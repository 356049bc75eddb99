/*
 * Draws both kinds of step and the help button with a store, and checks them through labels, roles
 * and the actions sent. The first tests cover when a progress bar appears, which buttons are drawn
 * and which ones react. The help tests run on fake timers and go through the menu by option
 * number, with the browser or the contact route replaced.
 */
import {act, fireEvent, screen} from '@testing-library/react'
import {getDico} from '#/app/i18n/getDico'
import {HELP_CENTRE} from '#/app/navigation/openLinkInappbrowser'
import {registerRoutes, route} from '#/app/navigation/routeTypes'
import {renderWithStore} from '#/app/testing/renderWithStore'
import {openContactServicePopup} from '#/core/store/actions/myProfile'
import {updateSharedInfo} from '#/core/store/actions/session'
import {inAppBrowser} from '#/platform/web/inAppBrowser'
import {IconHelpModal} from '../headers/IconHelpModal'
import {Link} from '../primitives/Link'

import {Step} from './Step'
import {StepForm} from './StepForm'

const press = (label: string) => fireEvent.click(screen.getByLabelText(label))
/**
 * Gives `undefined` when there is no bar, which sets a missing bar apart from one at '0'.
 */
const progress = () => screen.queryByRole('progressbar')?.getAttribute('aria-valuenow')

test.each([
  ['a step at its start', <Step key="" progress={0} />, '0'],
  ['a step without progress', <Step key="" />, undefined],
  ['a form at 45 percent', <StepForm key="" stepNumber={45} />, '45'],
  ['a form at 0', <StepForm key="" stepNumber={0} />, undefined],
])('the progress bar of %s', (_, element, value) => {
  renderWithStore(element)
  expect(progress()).toBe(value)
})

test('a step draws the buttons that have a type, with their titles translated', () => {
  const next = jest.fn()
  renderWithStore(
    <Step buttons={[{type: 'primary', title: 'continue', onPress: next}, undefined, {title: 'cancel'}]} />,
  )
  fireEvent.click(screen.getByRole('button', {name: new RegExp(getDico('continue'), 'i')}))
  // The `undefined` entry is skipped and 'cancel' has no type, which leaves one button, pressed
  // once.
  expect([screen.getAllByRole('button').length, next.mock.calls.length]).toEqual([1, 1])
})

test.each([
  [{}, ['back', 'next', 'skip']],
  [{disable: true}, ['back', 'skip']],
  [{loading: true}, ['skip']],
])('a form with %j reacts to presses on %j', (state, expected) => {
  const heard: string[] = []
  const hear = (name: string) => () => heard.push(name)
  renderWithStore(<StepForm {...state} goBack={hear('back')} nextAction={hear('next')} skipAction={hear('skip')} />)
  // Each control is pressed once whatever the state, so a name missing from `heard` means that its
  // press had no effect.
  for (const label of ['back-button', 'continue-button', 'skip-step']) press(label)
  expect(heard).toEqual(expected)
})

const Contact = ({goBack}: {goBack: () => void}) => <Link text="leave the form" onPress={goBack} />

describe('the help button', () => {
  beforeEach(() => void jest.useFakeTimers())
  afterEach(() => void jest.useRealTimers())
  const letTimePass = () => act(() => jest.advanceTimersByTimeAsync(2000))

  // Time has to pass after each press: first for the menu to offer its options, then for what the
  // choice sets off.
  async function choose(option: number) {
    press('help-button')
    await letTimePass()
    press(`option-${option}`)
    await letTimePass()
  }

  test('opens the help centre, and reports it', async () => {
    const open = jest.spyOn(inAppBrowser, 'open').mockResolvedValue(undefined as never)
    const opened = jest.fn()
    renderWithStore(<IconHelpModal onOpenHelpLink={opened} />)
    await choose(0)
    expect(opened).toHaveBeenCalled()
    expect(open.mock.calls[0]?.[0]).toBe(HELP_CENTRE)
  })

  test("opens the customer service's popup for a member, although its own screen closes first", async () => {
    // The arrow function is needed: `unmount` gets its value only after `renderWithStore` returns,
    // so passing it directly would throw. The `uuid` is what makes the user a member here.
    const {sent, unmount} = renderWithStore(<IconHelpModal onPress={() => unmount()} />, updateSharedInfo({uuid: 7}))
    await choose(1)
    expect(sent).toEqual([openContactServicePopup()])
  })

  test('shows a visitor the contact form, which closes itself', async () => {
    // Puts the small `Contact` above in place of the form, so that its link can call the `goBack`
    // it is given.
    registerRoutes({Contact: route('Root', () => Contact)} as never)
    renderWithStore(<IconHelpModal />)
    await choose(1)
    fireEvent.click(screen.getByText('leave the form'))
    await letTimePass()
    expect(screen.queryByText('leave the form')).toBeNull()
  })
})
