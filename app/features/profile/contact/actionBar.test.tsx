/*
 * Checks which buttons a profile offers in each state of a contact, and the countdown of the love
 * button. The expectations are in `TABLE`: `memberIn` builds a profile for a state, and
 * `buttonsOf` reads the labels back from the page as one string to compare. The countdown is
 * tested on the bar alone, with fake timers.
 */
import {act, fireEvent, screen} from '@testing-library/react'
import {renderInApp} from '#/app/testing/renderInApp'
import {renderWithStore} from '#/app/testing/renderWithStore'
import {ContactRequest, Utilisateur} from '#/core/model/member'
import {ProfileDetail} from '../ProfileDetail'
import {ProfileActionBar} from './ProfileActionBar'

/**
 * Both viewers of a sex are held to the same rows of the table, so membership must not change
 * which buttons appear.
 */
const VIEWERS = {
  man: {member: 'karim', free: 'youssef'},
  woman: {member: 'amina', free: 'sarah'},
} as const
/**
 * Anchored at both ends, so that other labels in the profile which merely contain one of these
 * words don't count.
 */
const BUTTONS = /^(skip|invitation-sent|super-invitation|love-btn|discuss)$/
/**
 * Action 3 together with an accepted request. It needs its own row because a woman gets other
 * buttons for a plain 3.
 */
const ACCEPTED = 'accepted'

/** The state of the contact, the buttons from left to right, and the buttons if the member is blocked. */
type Case = [state: number | typeof ACCEPTED | undefined, open: string, blocked: string]

/**
 * An empty text means no bar at all, 'skip' a bar with nothing else. In state 2 a woman has no
 * bar, but if the member is blocked the skip button comes back.
 */
const TABLE: Record<keyof typeof VIEWERS, Case[]> = {
  man: [
    [undefined, 'skip', 'skip'],
    [-1, 'skip', 'skip'],
    [0, 'skip invitation-sent', 'skip'],
    [1, 'skip super-invitation love-btn', 'skip'],
    [2, '', ''],
    [3, 'skip discuss', 'skip'],
    [ACCEPTED, 'skip discuss', 'skip'],
    [7, '', ''],
  ],
  woman: [
    [undefined, 'skip', 'skip'],
    [-1, 'skip', 'skip'],
    [0, '', ''],
    [1, '', ''],
    [2, '', 'skip'],
    [3, 'skip super-invitation love-btn', 'skip'],
    [ACCEPTED, 'skip discuss', 'skip'],
    [7, '', ''],
  ],
}

/**
 * For -1 `tempdata` is set too, and `contactStateOf` then returns the unknown state without
 * reading the action.
 */
const memberIn = (state: Case[0], isBlocked: boolean) =>
  new Utilisateur({
    uuid: 9,
    isBlocked,
    tempdata: state === -1,
    myMessageButton: {action: state === ACCEPTED ? 3 : state},
    contactRequest: new ContactRequest({status: state === ACCEPTED ? 1 : 0}),
  })

/**
 * `querySelectorAll` returns nodes in document order, so the string also checks the order of the
 * buttons.
 */
const buttonsOf = (profile: HTMLElement) =>
  [...profile.querySelectorAll('[data-testid="profile-scroll"] [aria-label]')]
    .map(node => node.getAttribute('aria-label')!)
    .filter(label => BUTTONS.test(label))
    .join(' ')

// Eight states, each open and then blocked, give 16 profiles on one page. The expected strings are
// flattened in the same order.
describe.each(['man', 'woman'] as const)('a %s', sex => {
  test.each(['member', 'free'] as const)('(%s) gets the buttons that fit each state of a contact', async membership => {
    const profiles = TABLE[sex].flatMap(([state]) => [memberIn(state, false), memberIn(state, true)])
    await renderInApp(
      <main>
        {profiles.map((profile, place) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a fixed list.
          <section key={place} data-testid="case">
            <ProfileDetail uuid={9} profile={profile} />
          </section>
        ))}
      </main>,
      {as: VIEWERS[sex][membership], stored: {canShowSuperInvitation: 'true'}},
    )
    // The stored flag is read asynchronously, so the star can appear after the first render.
    await screen.findAllByLabelText('super-invitation')
    expect(screen.getAllByTestId('case').map(buttonsOf)).toEqual(TABLE[sex].flatMap(([, ...buttons]) => buttons))
  })
})

test('a member who never had a super invitation is not offered one, and a profile on its own screen has no skip button', async () => {
  await renderInApp(<ProfileDetail uuid={9} profile={memberIn(1, false)} hideSkip />, {
    as: 'youssef',
    // With none remaining and no stored flag, the star is filtered out and only the invitation is
    // left, whose label is 'love-btn'.
    prepare: service => Object.assign(service.member('youssef'), {superInvitations: 0}),
  })
  expect(buttonsOf(document.body)).toBe('love-btn')
})

describe('the love button', () => {
  beforeEach(() => void jest.useFakeTimers())
  afterEach(() => void jest.useRealTimers())
  const wait = (seconds: number) => act(() => void jest.advanceTimersByTime(seconds * 1000))

  // Four seconds pass, the 20 while disabled don't count, so 6 of the 10 remain. A press then goes
  // to `onClickLoveDisable`, and only after six more seconds to `action`.
  test('acts only after ten seconds, which pause while it is disabled', () => {
    const [action, tooEarly] = [jest.fn(), jest.fn()]
    const bar = (disabled: boolean) => (
      <ProfileActionBar buttons={[null, {type: 'love', action, disabled}]} onClickLoveDisable={tooEarly} />
    )
    const {rerender} = renderWithStore(bar(false))
    wait(4)
    rerender(bar(true))
    wait(20)
    rerender(bar(false))
    fireEvent.click(screen.getByText('6s'))
    expect([action.mock.calls.length, tooEarly.mock.calls.length]).toEqual([0, 1])

    wait(6)
    fireEvent.click(screen.getByLabelText('love'))
    expect([action.mock.calls.length, tooEarly.mock.calls.length]).toEqual([1, 1])
  })
})
