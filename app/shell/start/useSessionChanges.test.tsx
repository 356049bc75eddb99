/*
 * Checks what useSessionChanges does when a request for the session, the counters or the language
 * ends. Each test dispatches the attempt and the result itself into a store around an empty host,
 * then looks at the actions that the hook sent or at the calls of the mocked restart. Timers are
 * faked, so the delays before a restart can be stepped through to the millisecond.
 */
import {act} from '@testing-library/react'
import type {Action} from 'redux'
import {deviceType} from '#/app/config/appConstants'
import {renderWithStore} from '#/app/testing/renderWithStore'
import {beginRenewal} from '#/core/api/renewals'
import {Utilisateur} from '#/core/model/member'
import {clearCurrentCall, setCurrentCall} from '#/core/store/actions/calls'
import {getServiceMessages, type XmppNewMessage} from '#/core/store/actions/messages'
import {getMyProfileSuccess} from '#/core/store/actions/myProfile'
import {getStatisticAttempt, getStatisticSuccess} from '#/core/store/actions/notifications'
import {
  getSigninAttempt,
  getSigninError,
  getSigninSuccess,
  renewTokenAttempt,
  renewTokenSuccess,
} from '#/core/store/actions/session'
import {updateUserLanguageAttempt, updateUserLanguageSuccess} from '#/core/store/actions/settings'
import {appControl} from '#/platform/appControl'
import {crashReporter} from '#/platform/vendors/crashReporter'
import {useSessionChanges} from './useSessionChanges'

const onSignIn = jest.fn()
const restart = jest.spyOn(appControl, 'restart').mockImplementation()

function Host() {
  useSessionChanges(onSignIn)
  return null
}

/**
 * `given` prepares the store before the hook is mounted, so the hook sees only `actions` as
 * changes.
 */
async function after(given: Action[], ...actions: Action[]) {
  const {store, sent} = renderWithStore(<Host />, ...given)
  // All in one tick: a request may start and end between two renders.
  await act(async () => {
    for (const action of actions) store.dispatch(action)
  })
  // The first entries are the test's own actions. What remains was sent by the hook.
  return sent.slice(actions.length)
}

beforeEach(() => {
  // queueMicrotask stays real, so code that waits for it continues without a step of the clock.
  jest.useFakeTimers({doNotFake: ['queueMicrotask']})
  jest.clearAllMocks()
})
afterEach(() => jest.useRealTimers())

test('a sign-in connects to the store, a refused one does not', async () => {
  await after([], getSigninAttempt(true), getSigninSuccess(new Utilisateur({uuid: 7})))
  await after([], getSigninAttempt(true), getSigninError('', true))
  expect(onSignIn).toHaveBeenCalledTimes(1)
})

test('the messages of the team are loaded again when the counters report new ones', async () => {
  const counters = (messageService: number) => [getStatisticAttempt(true), getStatisticSuccess({messageService})]
  // The first counters have nothing before them to compare with, and the second pair goes from 2
  // to 2, so neither requests the messages.
  expect(await after([], ...counters(2), ...counters(2))).toEqual([])
  expect(await after(counters(2), ...counters(3))).toEqual([getServiceMessages(deviceType)])
})

test.each([
  ['restarts the app if it has a message', 'Bienvenue !', false, 1],
  ['does not restart the app without a message', '', false, 0],
  ['does not restart the app if the member had them before', 'Bienvenue !', true, 0],
])('a renewal with new rights %s', async (_, message, premium, restarts) => {
  // The session always grants 'premium'. Only a stored profile that isn't premium yet makes this a
  // gain of rights.
  const session = {USER: {login: 'amina', email: '', roles: ['premium']}, params: {reloadapp: true, message}}
  const profile = getMyProfileSuccess(new Utilisateur({uuid: 7, premium}))
  await after([profile], renewTokenAttempt(true), renewTokenSuccess(session))
  // The notice takes 4000 ms and the pause before the restart another 1000 ms, so nothing may
  // happen at 4999 ms and the restart is due at 5000 ms.
  jest.advanceTimersByTime(4999)
  expect(restart).not.toHaveBeenCalled()
  await jest.advanceTimersByTimeAsync(1)
  expect(restart).toHaveBeenCalledTimes(restarts)
})

test('a renewal that only names a fraud changes nothing, and causes no error', async () => {
  // This result has no USER and no params. The hook must read both as optional, or the missing
  // roles would throw.
  const report = jest.spyOn(crashReporter, 'record')
  expect(await after([], renewTokenAttempt(true), renewTokenSuccess({fraud: true}))).toEqual([])
  expect(report).not.toHaveBeenCalled()
})

const inDutch = [updateUserLanguageAttempt(true), updateUserLanguageSuccess({CONTENT: {params: {language_code: 'nl'}}})]

test('a new language restarts the app only once the session is renewed', async () => {
  const end = beginRenewal()
  await after([], ...inDutch)
  // A new language restarts after 3000 + 1000 ms. At 6000 ms both delays are over, so only the
  // open renewal still holds the restart back.
  await jest.advanceTimersByTimeAsync(6000)
  expect(restart).not.toHaveBeenCalled()
  end('renewed')
  // Advancing by 0 adds no waiting time, but lets the promise callbacks run that follow the end of
  // the renewal.
  await jest.advanceTimersByTimeAsync(0)
  expect(restart).toHaveBeenCalledTimes(1)
})

test('a restart waits for the end of a call', async () => {
  const call = setCurrentCall({call: {action: 'accept'}} as XmppNewMessage)
  const {store} = renderWithStore(<Host />, call)
  await act(async () => {
    for (const action of inDutch) store.dispatch(action)
  })
  // During the call, the check repeats about once a second instead of restarting.
  await jest.advanceTimersByTimeAsync(60_000)
  store.dispatch(clearCurrentCall())
  expect(restart).not.toHaveBeenCalled()
  // The round that was running when the call ended still counts as in a call, so a second round of
  // about 1000 ms must follow it. Both fit into 2000 ms.
  await jest.advanceTimersByTimeAsync(2000)
  expect(restart).toHaveBeenCalledTimes(1)
})
