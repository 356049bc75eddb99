/*
 * Makes requests fail in several ways and checks that the member can try again. The tests open the
 * app against a service whose faults they schedule, act through the screen, and read the result
 * from the screen, the state or the recorded actions. The first two cover loading, the last one
 * the member's own deeds.
 */
import {screen} from '@testing-library/react'
import {getDico} from '#/app/config/appUtils'
import {allowTrouble, openApp, until} from '#/app/testing/renderInApp'
import {displayError} from '#/core/store/actions/notices'
import type {EndpointName, Fault} from '#/service'
import {openChat, PAGE, press, pressText, reportMember} from './testing/chat'

const LIST = 'GET /api/v4/thread/list'
/**
 * The third fault has status 200, so the status alone doesn't tell that it failed.
 */
const FAULTS: Fault[] = [{status: 500}, {drop: 'request'}, {page: '<html>Bad gateway</html>', status: 200}]
/**
 * Valid JSON of the wrong shape. Loading has to treat it as a failure too; the deeds below are not
 * tried with it.
 */
const NONSENSE: Fault = {body: {hello: 'world'}}

beforeEach(() => allowTrouble(/socket hang up|ECONNRESET/))

test.each([...FAULTS, NONSENSE])(
  'the conversation and the GIFs fail with %j, and come at the next try',
  async fault => {
    await openChat(service => {
      service.failNext(PAGE, fault)
      service.failNext('GET /v1/gifs/trending', fault)
    })
    await pressText(getDico('re_check'))
    await screen.findByText('Salam')
    await press('gif-btn')
    await pressText(getDico('re_check'))
    await screen.findByLabelText('gif-heart')
  },
)

test('the list of conversations that fails is not taken for an empty one, and comes at the next try', async () => {
  const app = await openApp({as: 'amina', at: ['Messages'], prepare: service => service.failAlways(LIST, FAULTS[0]!)})
  for (const fault of [...FAULTS, NONSENSE]) {
    // The former fault was set to last, so it is lifted before the next one takes its place.
    app.service.recover()
    app.service.failAlways(LIST, fault)
    await pressText(getDico('re_check'))
    // The retry text of the former failure could satisfy the next line too early, so the request
    // must have ended first.
    await until(() => !app.state.messages.isFetching)
    await screen.findByText(getDico('re_check'))
    expect(screen.queryByText(getDico('no_new_messages_yet'))).toBeNull()
  }
  app.service.recover()
  await pressText(getDico('re_check'))
  await screen.findByLabelText('thread-Karim')
})

async function reportMessage() {
  await press('message-menu')
  await press('report-message')
  await press('submit')
}

const VOICE = {voice_uuid: '7', voice_length: '00:07'}

/**
 * The presses have to work from the open chat every time, because the test repeats them once per
 * fault.
 */
const DEEDS: [string, EndpointName, () => Promise<unknown>, Record<string, string | number>?][] = [
  ['playing a voice message', 'GET /api/v3/voiceMessage', () => press('play-btn'), VOICE],
  ['reporting a voice message', 'POST /api/v3/reportVoiceMessage', reportMessage, VOICE],
  [
    'reporting a photo',
    'POST /api/v3/ephemeralPicReport',
    reportMessage,
    {ephemeral: '7', read: '1', read_at: Math.floor(Date.now() / 1000)},
  ],
  ['reporting the partner', 'POST /api/link/report/{{threadId}}.json', reportMember],
  [
    'revealing the photos',
    'POST /api/v4/reveal-photo/{{uuid}}',
    () => press('reveal-photo').then(() => press('submit')),
  ],
  [
    'blocking',
    'POST /api/v4/blacklist/ban/{{uuid}}',
    () => press('thread-menu').then(() => pressText(getDico('block'))),
  ],
  [
    'deleting the connection',
    'POST /api/v4/profile/revert/{{uuid}}',
    async () => {
      await press('thread-menu')
      await pressText(new RegExp(getDico('delete_connection'), 'i'))
      await press('submit')
    },
  ],
]

test.each(DEEDS)('however %s fails, the member is told and can try again', async (...deed) => {
  const [, endpoint, act, options] = deed
  const app = await openChat(service => Object.assign(service.member('amina'), {photosPrivate: true}), options)
  // The type is read from a sample action, so the count includes error notices whatever their
  // text.
  const toasts = () => app.actions.filter(({type}) => type === displayError('').type).length
  for (const [count, fault] of FAULTS.entries()) {
    app.service.failNext(endpoint, fault)
    await act()
    // `count` starts at 0, so after the second fault there must be at least two notices.
    await until(() => toasts() > count)
    // The dialogs must be gone before the next round repeats the deed from its first press.
    await until(() => !screen.queryByLabelText('submit') && !screen.queryByLabelText('submit-report'))
  }
  expect(app.wentTo).toEqual([])
})
