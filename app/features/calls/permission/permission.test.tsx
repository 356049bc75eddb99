/*
 * Plays both sides of the permission to call against a simulated service, from the open
 * conversation to the notice, the dialogs and the call button. `openChat` sets the permission
 * before the app starts and returns the service's own object, so a test can change it as the
 * service would and check it afterwards. Such a change reaches the screen only after an event or a
 * dispatch makes the app take notice. Checks that something is absent come after a wait, because
 * they would otherwise pass before the app has had time to show it.
 */
import {fireEvent, screen, within} from '@testing-library/react'
import {getDico, type TextKey} from '#/app/helpers/appUtils'
import {NavigationService} from '#/app/navigation/appNavigation'
import {allowCutLine, OUTAGES} from '#/app/testing/outages'
import {type App, openApp, until} from '#/app/testing/renderInApp'
import {blockPerson} from '#/core/store/actions/blocking'
import {getCanSendMessage} from '#/core/store/actions/messages'
import {controls as microphone, permissions} from '#/platform/permissions'
import type {EndpointName} from '#/service'
import type {Fault} from '#/service/http/faults'
import type {CallPermission} from '#/service/world/state'

/**
 * The members' ids, as they appear in `requestBy`, in `blockedBy` and as the keys of `hidden`.
 */
const [AMINA, KARIM] = [2001, 3001]
type Side = 'amina' | 'karim'

const label = (name: string) => screen.findByLabelText(name)
/**
 * Waits for the text to appear. `wordsOf` puts '|' in place of each value and cuts there: a text
 * that comes out as 'Wait | days!' is found by its beginning 'Wait', in upper or lower case. The
 * text of a key must therefore not begin with a placeholder, as the pattern would be empty and
 * match everything.
 */
const press = async (key: TextKey) => fireEvent.click(await screen.findByText(wordsOf(key)))
/** Matches the beginning of a text, up to its first placeholder or punctuation mark. */
const wordsOf = (key: TextKey) =>
  new RegExp(
    `^${
      getDico(key, {name: '|', number: '|'})
        .replace(/\s/g, ' ')
        .split(/ ?[|!?.]/)[0]
    }`,
    'i',
  )
/**
 * Gives null if there is no notice, where a `getBy` query would throw, so it can also prove
 * absence.
 */
const notice = () => screen.queryByTestId('call-notice')
/**
 * Searches inside the notice only, because a second icon with the same label elsewhere on the
 * screen would make `getByLabelText` throw.
 */
const closeNotice = async () =>
  fireEvent.click(within(await screen.findByTestId('call-notice')).getByLabelText('icon-back'))

/**
 * Opens the conversation between Amina and Karim as one of them. Without `hasSeenGuide` the first
 * press of the call button leads to the tour instead of its usual action.
 */
async function openChat(as: Side, calls: Partial<CallPermission>, hasSeenGuide = true) {
  const partner = as === 'amina' ? KARIM : AMINA
  const app = await openApp({
    as,
    at: ['Chat', {uuid: partner, threadId: 500_001}],
    stored: hasSeenGuide ? {callGuideDisplay: 'true'} : {},
    // Assigns over the pair's existing permission, so fields that a test doesn't name keep their
    // defaults.
    prepare: service => Object.assign(service.world.conversations.between(AMINA, KARIM)!.calls, calls),
  })
  await label('chat-input')
  // The notice and the call button depend on the permission, so a test must not look at them
  // before it has been loaded.
  await until(() => app.state.messageDetail.canSend.audioCall?.can)
  await app.online()
  await app.atRest()
  // Extends `app` itself. A spread copy would hold the `state` of this moment, and the tests that
  // poll `app.state` would never see a change.
  return Object.assign(app, {calls: app.service.world.conversations.between(AMINA, KARIM)!.calls})
}

// Accepting a request needs the microphone, so it is granted unless a test says otherwise.
beforeEach(() => microphone.are('microphone', 'granted'))

/**
 * 'allowed' and 'refused' are what the member who asked sees; 'allowing' and 'refusing' are for
 * the one who answered.
 */
const NOTICES = {
  pending: 'your_appeal_request_pending_prepared_notify_it_accepted',
  allowed: 'here_we_go_your_appeal_request_has_been_accepted_get_ready_to_chat',
  allowing: 'great_you_accepted_the_call_request',
  refused: 'the_appeal_request_was_not_accepted',
  refusing: 'you_refused_request_he_cannot_send_days_you_can_send_call_request_whenever_you_want',
  off: 'calls_are_disabled_at_the_moment',
  onAgain: 'calls_are_activated_again',
} as const
/**
 * For each dialog a text by which it is recognised once it is open.
 */
const OPENED = {
  request: 'cancel_its_too_early',
  receive: 'yes_lets_go',
  wait: 'got_it',
  options: 'description_activate_deactivate_7_audio_call',
} as const
/** The notice that is shown, and what the call button does. */
type Sight = [keyof typeof NOTICES | null, keyof typeof OPENED | 'call' | 'nothing' | 'shut']

// In every case Karim has sent the request.
const CASES: [string, Partial<CallPermission>, karim: Sight, amina: Sight][] = [
  ['nobody has asked', {status: 'none', requestBy: 0}, [null, 'request'], [null, 'request']],
  [
    'she has put it off',
    {status: 'pending', hidden: {[AMINA]: ['pending']}},
    ['pending', 'nothing'],
    [null, 'receive'],
  ],
  ['she has allowed it', {status: 'accepted'}, ['allowed', 'call'], ['allowing', 'call']],
  ['she has refused', {status: 'rejected'}, ['refused', 'wait'], ['refusing', 'request']],
  ['she has turned calls off', {status: 'deactivated', blockedBy: [AMINA]}, ['off', 'shut'], [null, 'options']],
  ['both have', {status: 'deactivated', blockedBy: [AMINA, KARIM]}, ['off', 'shut'], ['off', 'shut']],
  [
    'she has turned them on again',
    {status: 'accepted', reactivatedBy: AMINA, hidden: {[AMINA]: ['reactivated']}},
    ['onAgain', 'call'],
    [null, 'call'],
  ],
]

// Each case runs once for each side. Where `hidden` names a notice for Amina, she has already
// closed it or put it off, so she sees none, but the call button still works according to the
// status.
describe.each(CASES)('%s', (_, calls, karim, amina) => {
  test.each([
    ['karim', ...karim],
    ['amina', ...amina],
  ] as const)('%s sees the notice "%s", and the call button leads to: %s', async (side, shown, step) => {
    // The copy keeps the cases apart: closing a notice changes the nested `hidden`, which Amina's
    // run would otherwise take over from Karim's. A `requestBy` in the case, such as 0 in the
    // first one, wins over Karim's id because it is spread later.
    const app = await openChat(side, {requestBy: KARIM, ...structuredClone(calls)})
    if (shown) await screen.findByText(wordsOf(NOTICES[shown]))
    else expect(notice()).toBeNull()
    // The pending notice has no close button. The others are closed first, which shows that the
    // call button doesn't depend on the notice being there.
    if (shown && shown !== 'pending') {
      await closeNotice()
      await until(() => !notice())
    }

    const button = await label('call')
    // A missing attribute and 'false' both count as enabled. This is what tells 'shut' from
    // 'nothing', where the button can be pressed without effect.
    expect(button.getAttribute('aria-disabled') === 'true').toBe(step === 'shut')
    fireEvent.click(button)
    if (step === 'call') await until(() => app.route() === 'Call')
    else if (step !== 'nothing' && step !== 'shut') await screen.findByText(wordsOf(OPENED[step]))
    else {
      // Nothing is expected to happen, so there is no text to wait for. The app has to come to
      // rest before the absence of a dialog means anything.
      await app.atRest()
      expect([screen.queryByRole('dialog'), app.route()]).toEqual([null, 'Chat'])
    }
  })
})

// No test step opens the dialog: `press` finds the answer only because the request has opened by
// itself.
test.each([
  ['yes_lets_go', {status: 'accepted', isForOnce: false}, 'allowing'],
  ['accept_that_this_time', {status: 'accepted', isForOnce: true}, 'allowing'],
  ['not_at_the_moment', {status: 'rejected'}, 'refusing'],
] as const)('a request opens by itself, and is answered with "%s"', async (answer, outcome, shown) => {
  const {calls} = await openChat('amina', {status: 'pending', requestBy: KARIM})
  await press(answer)
  await screen.findByText(wordsOf(NOTICES[shown]))
  expect(calls).toMatchObject(outcome)
})

test('a request can’t be accepted without the microphone permission, and its dialog closes when it is withdrawn', async () => {
  microphone.are('microphone', 'blocked')
  const openSettings = jest.spyOn(permissions, 'openSettings')
  const {calls, service} = await openChat('amina', {status: 'pending', requestBy: KARIM})
  await press('yes_lets_go')
  // The opened settings prove that the press has been handled. Only then does an unchanged
  // 'pending' show that nothing was accepted.
  await until(() => openSettings.mock.calls.length)
  expect(calls.status).toBe('pending')

  // The state changes before the event goes out, so whatever the app loads in response is already
  // the withdrawn request.
  Object.assign(calls, {status: 'none', requestBy: 0})
  service.world.calls.tellPermission(KARIM, AMINA, 'cancel')
  await until(() => !screen.queryByText(wordsOf('yes_lets_go')))
})

test('a second request during the same visit opens only from the call button', async () => {
  const {calls, service, ...app} = await openChat('amina', {status: 'pending', requestBy: KARIM})
  await screen.findByText(wordsOf('yes_lets_go'))
  // The first round withdraws the request, which closes the dialog; the second one sends it again,
  // and the dialog must stay closed. The event for 'none' is called 'cancel'.
  for (const status of ['none', 'pending'] as const) {
    calls.status = status
    service.world.calls.tellPermission(KARIM, AMINA, status === 'none' ? 'cancel' : status)
    // Reads the store directly, since `state` on the destructured `app` doesn't follow later
    // changes. Without this wait the second round would pass before the new request had arrived.
    await until(() => app.store.getState().messageDetail.canSend.audioCall?.status === status)
    await until(() => !screen.queryByText(wordsOf('yes_lets_go')))
  }
  // `fireEvent.click` returns true unless the default action is prevented, so each attempt goes on
  // to look for the dialog, and the press is repeated until it is there.
  await until(() => fireEvent.click(screen.getByLabelText('call')) && screen.queryByText(wordsOf('yes_lets_go')))
  await press('accept_that_this_time')
  await until(() => calls.status === 'accepted')
})

test('nothing is said or asked about calls with a member whom she has blocked', async () => {
  // The request is Amina's own at first, so that there is a notice which can be seen to disappear
  // when she blocks Karim.
  const app = await openChat('amina', {status: 'pending', requestBy: AMINA})
  await screen.findByText(wordsOf(NOTICES.pending))
  app.dispatch(blockPerson(KARIM))
  await until(() => !notice())
  // Now the request is Karim's, which would open a dialog by itself if he weren't blocked.
  app.calls.requestBy = KARIM
  app.dispatch(getCanSendMessage(KARIM))
  await until(() => app.state.messageDetail.canSend.audioCall?.request_by === KARIM)
  await app.atRest()
  expect(screen.queryByRole('dialog')).toBeNull()
})

/**
 * The double braces are part of the endpoints' names and are not filled in here.
 */
const VERIFY = 'POST /api/v4/call/verify/{{toUserId}}'
const PERMISSIONS = 'GET /api/v3/canXmpp/{{uuid}}'
const ACCESS = 'PUT /api/v4/call/access/{{toUserId}}'
const HIDE = 'PUT /api/v4/call/hide-notice/{{toUserId}}'
/**
 * Looks the switch up anew at each call, so a test doesn't hold on to an element that has been
 * replaced.
 */
const callsSwitch = () => label(getDico('description_activate_deactivate_4_audio_call'))

// Besides the outages there is an answer that tells its failure only in the body, and it must be
// reported in the same way.
describe.each([...OUTAGES, ['a bare no', {body: {success: false}}]])(
  '%s is reported, and the member can try again',
  (_, fault) => {
    beforeEach(allowCutLine)

    test('when she allows calls', async () => {
      const {calls, service} = await openChat('amina', {status: 'pending', requestBy: KARIM})
      // A failed answer makes the app reload the permission, so that request is broken as well:
      // the error must be shown, and the dialog must stay, even if neither gets through.
      for (const broken of [VERIFY, PERMISSIONS] as const) service.failAlways(broken, fault)
      await press('yes_lets_go')
      await screen.findByText(getDico('error_try_again'))
      service.recover()
      // Pressed without opening anything again, which shows that the dialog has stayed open after
      // the failure.
      await press('yes_lets_go')
      await until(() => calls.status === 'accepted')
    })

    test('when she turns them off', async () => {
      const {calls, service} = await openChat('amina', {status: 'accepted', requestBy: KARIM})
      // Only the next request fails, so the second attempt below needs no `recover`.
      service.failNext(ACCESS, fault)
      await press('turn_off_calls')
      fireEvent.click(await callsSwitch())
      await screen.findByText(getDico('error_try_again'))
      // After the failure the switch has to be on again and no longer disabled before it can be
      // pressed a second time.
      await until(async () => (await callsSwitch()).matches('[aria-checked=true]:not([aria-disabled=true])'))
      const again = await callsSwitch()
      // The press is repeated only until the switch shows 'off'; one more would turn calls on
      // again.
      await until(() => fireEvent.click(again) && again.matches('[aria-checked=false]'))
      await until(() => calls.status === 'deactivated')
    })
  },
)

/**
 * There are two ways to the options: the link in the notice while calls are on, and the call
 * button once the member has turned them off.
 */
async function turnCalls(opener: 'turn_off_calls' | 'call') {
  if (opener === 'call') fireEvent.click(await label('call'))
  else await press(opener)
  fireEvent.click(await callsSwitch())
}

/** Leaves the conversation while the request is under way. */
async function leaveDuring(
  {service}: Pick<App, 'service'>,
  endpoint: EndpointName,
  fault: Fault,
  act: () => Promise<unknown>,
) {
  // The order matters: the request must have reached the service before the member leaves, and the
  // conversation must be gone before the answer is released, so that the answer finds its
  // component no longer on the screen.
  const slow = service.hold(endpoint, fault)
  await act()
  await slow.arrived
  NavigationService.goBack()
  await until(() => !screen.queryByLabelText('chat-input'))
  slow.release()
}

// Refusing a request and closing a notice use the same endpoint, as a refusal is sent by hiding
// the pending notice.
test.each<[string, Partial<CallPermission>, EndpointName, () => Promise<unknown>]>([
  ['turns calls off', {status: 'accepted'}, ACCESS, () => turnCalls('turn_off_calls')],
  ['refuses a request', {status: 'pending'}, HIDE, () => press('not_at_the_moment')],
  ['closes a notice', {status: 'accepted'}, HIDE, closeNotice],
])('a member who %s and leaves at once is told if it failed', async (_, calls, endpoint, act) => {
  const app = await openChat('amina', {requestBy: KARIM, ...calls})
  await leaveDuring(app, endpoint, {error: 'error_try_again'}, act)
  await screen.findByText(getDico('error_try_again'))
})

test('a member who turns calls on and leaves at once doesn’t find the notice about it later', async () => {
  const app = await openChat('amina', {status: 'deactivated', requestBy: KARIM, blockedBy: [AMINA]})
  // The empty fault lets the request succeed; it is only held back until the member has left.
  await leaveDuring(app, ACCESS, {}, () => turnCalls('call'))
  await until(() => app.calls.hidden[AMINA]?.includes('reactivated'))
  // 0 means that no conversation is open, so the notice was hidden without the member being there.
  expect(NavigationService.getActiveChat()).toBe(0)
})

test('a man without membership has a disabled button, and the tour doesn’t press it for him', async () => {
  // Uses `openApp` directly, because `openChat` is bound to Amina and Karim. The stored mark of
  // the tour is not set, so the tour appears.
  const app = await openApp({as: 'youssef'})
  const uuid = app.service.member('salma').id
  await until(() => app.state.monprofil.monprofil.uuid)
  await app.navigate('Chat', {uuid})
  await until(() => app.state.messageDetail.canSend.uuid === uuid)
  await screen.findByTestId('waves')
  fireEvent.click(await label('call'))
  await press('close')
  await until(() => !screen.queryByText(wordsOf('ready_to_chat')))
  await app.atRest()
  expect((await label('call')).getAttribute('aria-disabled')).toBe('true')
  expect(screen.queryByText(wordsOf('cancel_its_too_early'))).toBeNull()
})

test('the tour’s link opens the options without placing a call; the shortcut in the options places one', async () => {
  const app = await openChat('karim', {status: 'accepted'}, false)
  await screen.findByTestId('waves')
  fireEvent.click(await label('call'))
  fireEvent.click(await screen.findByText('paramètres de la conversation'))
  const shortcut = await screen.findByText(getDico('description_activate_deactivate_2_audio_call'))
  // The options are already open at this point, so a call placed by the link would have changed
  // the route.
  expect(app.route()).toBe('Chat')
  fireEvent.click(shortcut)
  await until(() => app.route() === 'Call')
})

test('after an unanswered call the button shows how long to wait, once the countdown is no longer in the conversation', async () => {
  const app = await openChat('karim', {status: 'accepted'})
  const {calls, conversations} = app.service.world
  const thread = conversations.between(AMINA, KARIM)!
  // The call is made and cancelled in the service alone, without a second app. The line holds only
  // what `leave` needs here, hence the cast.
  const call = calls.place({from: KARIM, to: AMINA, uuid: '', thread})
  const line = {member: KARIM, device: '', media: {close() {}, lastSign: Infinity} as never}
  Object.assign(call, {isAnnounced: true, lines: [line]})
  calls.leave(call, line, 'cancel')
  // Anchored at both ends, it matches the countdown standing alone, such as '4:59 min', and not
  // the sentence that contains it.
  await screen.findByText(/^\d:\d\d min$/)
  expect((await label('call')).getAttribute('aria-disabled')).toBe('true')

  // Amina's message takes the countdown out of the conversation, where the call now reads as
  // missed. The remaining time is then shown only when the button is pressed.
  conversations.say({from: AMINA, to: KARIM, body: 'Plus tard'})
  await screen.findByText(getDico('missed_voice_call'))
  await until(() => fireEvent.click(screen.getByLabelText('call')) && screen.queryByText(/rappeler dans \d:\d\d min$/))
  expect(app.route()).toBe('Chat')
})

test('closing the tour places no call, and the tour doesn’t appear again', async () => {
  const app = await openChat('karim', {status: 'accepted'}, false)
  await screen.findByTestId('waves')
  fireEvent.click(await label('call'))
  await press('close')
  await until(() => !screen.queryByRole('dialog'))
  await app.atRest()
  expect(app.route()).toBe('Chat')
  // This stored value is what keeps the tour away, so the next press of the same button places the
  // call.
  expect(await app.storage.getItem('callGuideDisplay')).toBe('true')
  fireEvent.click(await label('call'))
  await until(() => app.route() === 'Call')
})

test('the dialog stays open until the request is sent, and the request can be withdrawn', async () => {
  const app = await openChat('karim', {status: 'none'})
  fireEvent.click(await label('call'))
  // Held before the first press, so that the request is still under way when the button is pressed
  // again.
  const held = app.service.hold(VERIFY)
  const send = await label(getDico('send_request'))
  fireEvent.click(send)
  await held.arrived
  await until(() => send.getAttribute('aria-busy') === 'true')
  fireEvent.click(send)
  held.release()

  await press('cancel_the_request')
  // The link to cancel has appeared by now, so sending is finished and a second request would have
  // been counted. The check must come before the withdrawal, which uses the same endpoint.
  expect(app.service.requestsTo(VERIFY)).toHaveLength(1)
  await press('cancel_my_request')
  await until(() => app.calls.status === 'none' && !notice())
})

test('calls are turned off and on in the options', async () => {
  const app = await openChat('amina', {status: 'accepted', requestBy: KARIM})
  await press('turn_off_calls')
  fireEvent.click(await callsSwitch())
  // Waits for the dialog to close too, as the call button is pressed next to open the options
  // again.
  await until(() => app.state.messageDetail.canSend.audioCall?.blocked_partner && !screen.queryByRole('dialog'))
  fireEvent.click(await label('call'))
  fireEvent.click(await callsSwitch())
  await until(() => app.state.messageDetail.canSend.audioCall?.status === 'accepted')
  // Turning calls on hides the notice about it for Amina, who did it herself; nothing is hidden
  // for Karim.
  expect(app.calls).toMatchObject({blockedBy: [], hidden: {[AMINA]: ['reactivated']}})
})
