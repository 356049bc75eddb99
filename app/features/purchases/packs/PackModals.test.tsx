/*
 * Runs the pack sheets inside the whole app against a simulated service and store, and renders the
 * allowance dialog alone. Most tests go through `openSheet`, then read the checked row or press
 * the buy button as a member would. They cover wording by member and language, cancelled and
 * pending payments, the Android notice, a failed list and the plan allowances. What the simulated
 * store will answer must be set before the press that buys.
 */
import {fireEvent, screen, within} from '@testing-library/react'
import {getDico} from '#/app/helpers/appUtils'
import {openApp, renderInApp, type Start, until} from '#/app/testing/renderInApp'
import {showBuyBackModal, showBuyBoostModal, showBuySuperInvitationModal} from '#/core/store/actions/membership'
import {NumberBoostSuperInvitationModal} from './NumberBoostSuperInvitationModal'

const LIST = 'GET /api/v4/appstore/products'

/**
 * The sheet is opened only once the profile has arrived and the app has settled, because its texts
 * and its disabled button depend on that profile.
 */
async function openSheet(start: Start, show: () => {type: string} = showBuyBackModal) {
  const app = await openApp(start)
  await until(() => app.state.monprofil.monprofil.uuid)
  await app.atRest()
  app.dispatch(show())
  return app
}

/**
 * `findByRole` waits for the list and fails on several matches, so this also checks that just one
 * row is selected.
 */
const chosen = async () => (await screen.findByRole('radio', {checked: true})).textContent
const buyButton = () => screen.getByLabelText('buy-pack')

// `device` outlives a single test, so an answer prepared for one purchase must not reach the next
// test.
afterEach(() => device.storeBilling.forgets())

// Each case gives the member, the language, the name that must appear, the name that must not, and
// the verb on the button.
test.each([
  ['sarah', 'fr', /super like/i, /super invitation/i, 'Augmenter'],
  ['youssef', 'en', /super invitation/i, /super like/i, 'Increase'],
])('the sheet shown to %s in "%s" uses one name for what it sells', async (as, lang, name, other, verb) => {
  await openSheet({as, lang, brand: 'quorisant'}, showBuySuperInvitationModal)
  await chosen()
  expect(buyButton().textContent).toContain(verb)
  const words = screen.getByRole('dialog').textContent
  expect(words).toMatch(name)
  expect(words).not.toMatch(other)
})

test('on an iPhone the sheet stays open after a cancelled purchase, and reopens with the top row selected', async () => {
  const app = await openSheet({as: 'youssef', os: 'ios'})
  // `\s` also matches a non-breaking space, which prices often have before the currency sign.
  expect(await chosen()).toMatch(/8,99\s€ \(0,44\s€.*🔥/)
  fireEvent.click(screen.getAllByRole('radio')[2]!)
  device.storeBilling.willAnswer('is cancelled')
  const before = app.actions.length
  fireEvent.click(buyButton())
  // The button is not busy before the purchase starts either, so the extra actions prove that the
  // press had an effect before `aria-busy` is read.
  await until(() => app.actions.length > before + 1 && buyButton().getAttribute('aria-busy') === 'false')
  // The third row is still chosen: a cancelled purchase does not reset the choice, only a new
  // opening does.
  expect(await chosen()).toMatch(/2,99/)
  fireEvent.click(within(buyButton().parentElement!).getByLabelText('close'))
  await until(() => !screen.queryByLabelText('buy-pack'))
  app.dispatch(showBuyBackModal())
  await until(async () => (await chosen())?.includes('8,99'))
})

test('the dialog about a pack whose payment is awaited closes when the pack arrives', async () => {
  const app = await openSheet({as: 'youssef', os: 'ios'})
  // Copies the number before the purchase, to compare it with the member's count afterwards.
  const {backs} = app.service.member('youssef')
  await chosen()
  device.storeBilling.willAnswer('leaves pending')
  fireEvent.click(buyButton())
  await screen.findByText(getDico('payment_awaited_title'))
  // The payment completes only after the app has recorded it as awaited; otherwise the waiting
  // state would not be tested.
  await until(() => app.state.awaitedPurchases.length)
  device.storeBilling.pendingIsPaid()
  await until(() => !screen.queryByText(getDico('payment_awaited_title')))
  await until(() => app.service.member('youssef').backs === backs + 20)
})

test('on Android a first purchase waits for the notice, and two presses buy once', async () => {
  const app = await openSheet({as: 'youssef'})
  const member = app.service.member('youssef')
  const {backs} = member
  await until(() => app.state.offers.supportAlternativeBilling)
  await chosen()
  fireEvent.click(buyButton())
  // The first press has set the lock, so this one must do nothing. A second purchase would show up
  // below as 40 more backs instead of 20.
  fireEvent.click(buyButton())
  const goOn = await screen.findByLabelText('notice-continue')
  // The sheet is already closed and no purchase information is set while the notice waits for an
  // answer.
  expect([app.state.buyBackModal.open, app.state.currentIAPInfo]).toEqual([false, {}])
  fireEvent.click(goOn)
  await until(() => app.state.monprofil.monprofil.backProfileRemain)
  expect(member.backs).toBe(backs + 20)
  expect(await app.storage.getItem('dataAlertPayWithoutGooglePlay')).toBe('{"uuid":3002}')
})

test('a list that failed to load can be requested again; a member who still has boosts can’t buy more', async () => {
  const app = await openSheet(
    {as: 'karim', prepare: service => service.failAlways(LIST, {error: 'no'})},
    showBuyBoostModal,
  )
  // Both requests have to fail and finish before the service recovers, or the list could load
  // without a retry.
  await until(() => app.service.requestsTo(LIST).length === 2 && !app.state.allProductions.isFetching)
  app.service.recover()
  await until(() => {
    // Safe to repeat while polling: with no retry button on screen the loop has nothing to press.
    for (const retry of screen.queryAllByText(getDico('re_check'))) fireEvent.click(retry)
    return screen.queryByRole('radiogroup')
  })
  // The rows are there, so it is the remaining boosts that disable the button.
  expect(buyButton().getAttribute('aria-disabled')).toBe('true')
})

test.each([
  ['boost', 'month', /Plus.*0.*Ridez.*10/],
  ['superInvitation', 'week', /super invitation.*semaine.*Plus.*0.*Ridez.*10/],
] as const)('what the plans include: %s per %s', async (type, typeTime, lines) => {
  const onDismiss = jest.fn()
  // Zero is a real case: the sentence for Plus must print it rather than leave it out.
  const numberRidezAndPlus = {plus: 0, ridez: 10}
  await renderInApp(<NumberBoostSuperInvitationModal visible {...{onDismiss, type, typeTime, numberRidezAndPlus}} />)
  fireEvent.click(await screen.findByLabelText('close'))
  expect(document.body.textContent).toMatch(lines)
  expect(document.body.textContent).not.toContain('<b>')
  expect(onDismiss).toHaveBeenCalledTimes(1)
})
