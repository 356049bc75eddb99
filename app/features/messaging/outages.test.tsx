/*
 * Runs the app against a service that is told to fail, and checks that the member can recover from
 * it. The first two tests cover loading, where `re_check` is the way back. The others cover
 * actions, which must report the failure and stay usable. Faults are set on the service by
 * endpoint, before the request they should hit, and `recover()` precedes the next attempt wherever
 * they were set with `failAlways`.
 */
import {screen} from '@testing-library/react'
import {getDico} from '#/app/helpers/appUtils'
import {allowCutLine, BREAKDOWNS, NONSENSE} from '#/app/testing/outages'
import {allowTrouble, openApp, until} from '#/app/testing/renderInApp'
import {pressFirst, pressText} from '#/app/testing/screenOnTop'
import {displayError} from '#/core/store/actions/notices'
import type {EndpointName} from '#/service'
import {openChat, PAGE, reportMember} from './testing/chat'

const LIST = 'GET /api/v4/thread/list'
const PROFILE = 'GET /api/v4/profile/{{uuid}}'
const PERMISSIONS = 'GET /api/v3/canXmpp/{{uuid}}'

beforeEach(() => {
  allowCutLine()
  // The service doesn't have the files of these recordings and photos.
  allowTrouble(/no (voice message|photo)/)
})

// `failNext` is used here, so the second attempt succeeds without a call of `recover()`.
test.each([...BREAKDOWNS, NONSENSE])(
  'the conversation and the GIFs fail with %j, and load at the next attempt',
  async fault => {
    await openChat(service => {
      service.failNext(PAGE, fault)
      service.failNext('GET /v1/gifs/trending', fault)
    })
    await pressText(getDico('re_check'))
    await screen.findByText('Salam')
    await pressFirst('gif-btn')
    await pressText(getDico('re_check'))
    await screen.findByLabelText('gif-heart')
  },
)

test('a list of conversations that fails is not shown as empty, and loads at the next attempt', async () => {
  const app = await openApp({
    as: 'amina',
    at: ['Messages'],
    // The list must fail from the very first request, otherwise the app would open with
    // conversations already loaded.
    prepare: service => service.failAlways(LIST, BREAKDOWNS[0]!),
  })
  for (const fault of [...BREAKDOWNS, NONSENSE]) {
    app.service.recover()
    app.service.failAlways(LIST, fault)
    await pressText(getDico('re_check'))
    // The button of the previous failure may still be on screen, so the end of fetching is awaited
    // before looking for it again.
    await until(() => !app.state.messages.isFetching)
    await screen.findByText(getDico('re_check'))
    expect(screen.queryByText(getDico('no_new_messages_yet'))).toBeNull()
  }
  app.service.recover()
  await pressText(getDico('re_check'))
  await screen.findByLabelText('thread-Karim')
})

async function reportMessage() {
  await pressFirst('message-menu')
  await pressFirst('report-message')
  await pressFirst('submit')
}

const VOICE = {voice_uuid: '7', voice_length: '00:07'}

/**
 * Holds a name, the endpoint to break, the steps on screen and the options of the message, if it
 * needs any. The photo is seen at the current second, well inside the 86,400 seconds in which it
 * can be reported.
 */
const DEEDS: [string, EndpointName, () => Promise<unknown>, Record<string, string | number>?][] = [
  ['playing a voice message', 'GET /api/v3/voiceMessage', () => pressFirst('play-btn'), VOICE],
  ['reporting a voice message', 'POST /api/v3/reportVoiceMessage', reportMessage, VOICE],
  [
    'reporting a photo',
    'POST /api/v3/ephemeralPicReport',
    reportMessage,
    {ephemeral: '7', read: '1', read_at: Math.floor(Date.now() / 1000)},
  ],
  [
    'revealing the photos',
    'POST /api/v4/reveal-photo/{{uuid}}',
    () => pressFirst('reveal-photo').then(() => pressFirst('submit')),
  ],
  [
    'blocking',
    'POST /api/v4/blacklist/ban/{{uuid}}',
    () => pressFirst('thread-menu').then(() => pressText(getDico('block'))),
  ],
  [
    'deleting the connection',
    'POST /api/v4/profile/revert/{{uuid}}',
    async () => {
      await pressFirst('thread-menu')
      // The pattern ignores case, so the label may be capitalised differently from the dictionary.
      await pressText(new RegExp(getDico('delete_connection'), 'i'))
      await pressFirst('submit')
    },
  ],
]

test.each(DEEDS)('however %s fails, the member is told and can try again', async (...deed) => {
  const [, endpoint, act, options] = deed
  const app = await openChat(service => Object.assign(service.member('amina'), {photosPrivate: true}), options)
  // The permission to write must have loaded before its endpoint is broken below.
  await until(() => app.state.messageDetail.canSend.uuid)
  // Takes the type from the action creator, so that the filter follows it if the type is renamed.
  const toasts = () => app.actions.filter(({type}) => type === displayError('').type).length
  for (const [count, fault] of BREAKDOWNS.entries()) {
    // These requests fail too, because through them the app would find out that the action succeeded after all.
    for (const broken of [endpoint, PERMISSIONS, PROFILE] as const) app.service.failAlways(broken, fault)
    await act()
    // `count` starts at 0, so the first fault needs at least one message, the second at least two.
    // A message left from an earlier round can't satisfy the wait.
    await until(() => toasts() > count)
    // The dialog must be gone, or the next round could press the old submit button.
    await until(() => !screen.queryByLabelText('submit'))
    app.service.recover()
  }
  // A failed action must not navigate, for instance away from the conversation after a failed
  // block.
  expect(app.wentTo).toEqual([])
})

test('however the report of a member fails, its text is kept and can be sent again', async () => {
  const REPORT = 'POST /api/link/report/{{threadId}}.json'
  const app = await openChat(service => service.failAlways(REPORT, BREAKDOWNS[0]!))
  await reportMember()
  // The first fault was set on opening, so the loop prepares the later attempts. The final
  // undefined sets no fault and lets the last one through.
  for (const [count, fault] of [...BREAKDOWNS.slice(1), undefined].entries()) {
    // Each failed report is sent once more by itself.
    await until(() => app.service.requestsTo(REPORT).length > 2 * count + 1 && !app.state.reportMessage.isFetching)
    expect((await screen.findByLabelText<HTMLTextAreaElement>('textarea')).value).toMatch(/^Il insulte/)
    app.service.recover()
    if (fault) app.service.failAlways(REPORT, fault)
    await pressFirst('submit-report')
  }
  await until(() => !screen.queryByLabelText('submit-report'))
  // After all those attempts the member is blocked once, not once per attempt.
  expect(app.service.member('amina').blocked).toHaveLength(1)
})
