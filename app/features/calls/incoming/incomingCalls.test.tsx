import {fireEvent, screen} from '@testing-library/react'
import {openApp, until} from '#/app/testing/renderInApp'
import {Utilisateur} from '#/core/model/member'
import {setCurrentCall} from '#/core/store/actions/calls'
import {logout} from '#/core/store/actions/session'
import {permissions} from '#/platform/permissions'
import {controls as audio} from '#/platform/sound/inCallAudio'

const from = new Utilisateur({uuid: 3001, name: 'Karim'})
const event = (action: string, id = 7) => setCurrentCall({from, call: {id, action, by: 3001}})
const isRinging = () => audio.state().playing.includes('ringtone')

/** It rings while the member has yet to say whether the app may use the microphone. */
async function ringing() {
  jest.spyOn(permissions, 'check').mockResolvedValue('denied')
  jest.spyOn(permissions, 'request').mockReturnValue(new Promise(() => {}))
  const app = await openApp({as: 'amina', at: ['Messages']})
  app.dispatch(event('new'))
  await screen.findByLabelText('incoming-call')
  expect(isRinging()).toBe(true)
  return app
}

afterEach(() => jest.restoreAllMocks())

test('only its own end stops a call that rings, and what comes after it is no call', async () => {
  const app = await ringing()
  app.dispatch(event('end', 8))
  fireEvent.click(screen.getByLabelText('Répondre'))
  await app.atRest()
  expect([isRinging(), app.route()]).toEqual([true, 'Messages'])

  app.dispatch(event('cancel'))
  await until(() => !isRinging() && !screen.queryByLabelText('incoming-call'))
  app.dispatch(event('accept'))
  await until(() => !app.state.currentCall.data)
})

test('a call that rings follows the member into a conversation, and ends with a sign-out', async () => {
  const app = await ringing()
  await app.navigate('Chat', {uuid: 3001, threadId: 500_001})
  await screen.findByText('Appel entrant Karim')
  app.dispatch(logout())
  await until(() => !isRinging() && !app.state.currentCall.data)
})
