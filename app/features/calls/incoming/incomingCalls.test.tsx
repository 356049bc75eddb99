/*
 * Plays calls through the whole app: events are dispatched to the store, and the ringtone, the
 * banner, the route and the current call show the result. Most of it rests on a microphone
 * question that stays open, which holds a call in its ringing phase. Karim is the usual caller and
 * Youssef the second one, who must not disturb him.
 */
import {fireEvent, screen} from '@testing-library/react'
import {allowTrouble, openApp, until} from '#/app/testing/renderInApp'
import {Utilisateur} from '#/core/model/member'
import {blockPerson} from '#/core/store/actions/blocking'
import {setCurrentCall} from '#/core/store/actions/calls'
import {logout} from '#/core/store/actions/session'
import {controls as appState} from '#/platform/appState'
import {permissions} from '#/platform/permissions'
import {controls as audio} from '#/platform/sound/inCallAudio'
import {holdTimeLimits} from '../testing/timeLimits'
import * as banners from './CallBanner'

const from = new Utilisateur({uuid: 3001, name: 'Karim'})
/**
 * Calls have id 7 unless a test needs another one, so `event('end', 8)` is the end of a different
 * call.
 */
const event = (action: string, id = 7) => setCurrentCall({from, call: {id, action, by: 3001}})
const youssef = new Utilisateur({uuid: 3002, name: 'Youssef'})
const banner = () => screen.queryByLabelText('incoming-call')?.textContent
const isRinging = () => audio.state().playing.includes('ringtone')

/** Leaves the question for the microphone permission open: the call rings during it. */
async function reachable() {
  // With 'denied' the handler rings before it asks. As the request never settles, no media is
  // prepared, and the call neither fails nor becomes answerable.
  jest.spyOn(permissions, 'check').mockResolvedValue('denied')
  jest.spyOn(permissions, 'request').mockReturnValue(new Promise(() => {}))
  return openApp({as: 'amina', at: ['Messages']})
}

async function ringing() {
  const app = await reachable()
  app.dispatch(event('new'))
  await screen.findByLabelText('incoming-call')
  expect(isRinging()).toBe(true)
  return app
}

beforeAll(holdTimeLimits)
afterEach(() => {
  jest.restoreAllMocks()
  appState.becomes()
})

test('a ringing call is stopped only by its own end, and later events of it are no new call', async () => {
  const app = await ringing()
  // Same caller but another id, so the call goes on. The tap on the answer button has no effect
  // either, because no voice is connected yet.
  app.dispatch(event('end', 8))
  fireEvent.click(screen.getByLabelText('Répondre'))
  await app.atRest()
  expect([isRinging(), app.route()]).toEqual([true, 'Messages'])

  app.dispatch(event('cancel'))
  await until(() => !isRinging() && !screen.queryByLabelText('incoming-call'))
  // Nothing is announced any more, so the handler clears this event from the store instead of
  // leaving what looks like a running call.
  app.dispatch(event('accept'))
  await until(() => !app.state.currentCall.data)
})

test('a call stops ringing after a minute, even if its end never arrives', async () => {
  await ringing()
  runOut(60_000)
  await until(() => !isRinging() && !banner())
})

test('a call whose banner can’t be drawn is refused, and the next one rings', async () => {
  allowTrouble(/An odd caller/)
  const app = await reachable()
  const drawing = jest.spyOn(banners, 'CallBanner').mockImplementation(({caller}) => {
    if (caller) throw new Error('An odd caller')
    return null
  })
  app.dispatch(event('new'))
  // Waits for a drawing with a caller too, so that the cleared record is known to follow from the
  // failed banner.
  await until(() => drawing.mock.calls.some(([{caller}]) => caller) && !app.state.currentCall.data)
  expect([isRinging(), app.route()]).toEqual([false, 'Messages'])
  drawing.mockRestore()
  app.dispatch(event('new', 8))
  await until(() => isRinging() && banner()?.includes('Karim'))
})

test('another caller can’t end a ringing call, and rings only after it', async () => {
  const app = await ringing()
  // Neither the right id nor a missing one helps Youssef, since the event must also come from the
  // ringing partner.
  for (const id of [7, undefined]) app.dispatch(setCurrentCall({from: youssef, call: {id, action: 'cancel'}}))
  app.dispatch(setCurrentCall({from: youssef, call: {id: 8, action: 'new'}}))
  await app.atRest()
  expect([isRinging(), banner()]).toEqual([true, expect.stringContaining('Karim')])

  // Ending the first call clears the record. The handler then dispatches the waiting one again,
  // and it is announced like a new call.
  app.dispatch(event('cancel'))
  await until(() => banner()?.includes('Youssef'))
})

test('a call stops ringing when its caller is blocked', async () => {
  const app = await ringing()
  // Blocking somebody else changes the same slice, but the ringing caller's id is 3001, so the
  // sound must go on.
  await app.answersTo(blockPerson(3002))
  expect(isRinging()).toBe(true)
  app.dispatch(blockPerson(3001))
  await until(() => !isRinging() && !banner())
})

test('a call that began in the background rings when the member comes back to the app', async () => {
  const app = await reachable()
  // Some requests of the start would wait in the background.
  await app.atRest()
  appState.becomes('background')
  // The call is announced now, but its microphone check, and with it the ringing, waits for the
  // app to become active.
  app.dispatch(event('new'))
  await app.atRest()
  expect(isRinging()).toBe(false)
  appState.becomes('active')
  await until(isRinging)
})

test('a ringing call stays visible in a conversation, and ends with a sign-out', async () => {
  const app = await ringing()
  // Opening a conversation replaces the banner with the call screen, which shows the text awaited
  // next.
  await app.navigate('Chat', {uuid: 3001, threadId: 500_001})
  await screen.findByText('Appel entrant Karim')
  app.dispatch(logout())
  await until(() => !isRinging() && !app.state.currentCall.data)
})
