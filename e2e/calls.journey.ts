/*
 * Plays voice calls between members' pages through one local service, and checks what each side
 * hears, which tracks are open and what the thread keeps. The first test gives each browser a tone
 * as its microphone, so that hears can tell whose sound arrives. The later tests look at the
 * tracks instead, and most of them hand a way of ending a call to endsAs, which waits for both
 * members to be at rest and compares the thread before and after. Steps build on each other:
 * pages, clocks and the service's world keep their state within a test.
 */
import {mkdtempSync, rmSync, writeFileSync} from 'node:fs'
import {tmpdir} from 'node:os'
import path from 'node:path'
import type {Page} from 'playwright-core'
import {holdTimeLimits} from '#/app/features/calls/testing/timeLimits'
import texts from '#/app/i18n/generated/fr.json'
import {button, currentRoute, label, see} from './hands'
import {allowTrouble, FAKE_MEDIA, type Phone, setUpJourney, until} from './journey'

const journey = setUpJourney({
  chromiumArgs: [...FAKE_MEDIA, '--autoplay-policy=no-user-gesture-required'],
})

const END = 'PUT /api/v3/calls/{{callId}}/end'
const [AMINA, SARAH, KARIM] = [2001, 2002, 3001]
/** In hertz. */
const [HER_TONE, HIS_TONE] = [600, 1500]
const folder = mkdtempSync(path.join(tmpdir(), 'tones-'))
afterAll(() => rmSync(folder, {recursive: true}))

/** A microphone that plays this tone. It pulses, since a browser filters out a steady tone as noise. */
function microphoneWith(hertz: number) {
  // In samples per second. One second of 16-bit mono sound takes 2 * 48,000 = 96,000 bytes, after
  // a header of 44. Chromium repeats the file, and a whole number of hertz makes its end meet its
  // beginning without a click.
  const RATE = 48_000
  const wave = Buffer.alloc(44 + 2 * RATE)
  wave.write('RIFF....WAVEfmt ....................data')
  // Keys are byte offsets. Two values fill two 16-bit fields at once, low half first: 0x1_0001 is
  // format 1 (PCM) with 1 channel, and 0x10_0002 is 2 bytes per sample with 16 bits. The length at
  // byte 4 leaves out the first 8 bytes: 96,044 - 8 = 96,036.
  const header = {4: wave.length - 8, 16: 16, 20: 0x1_0001, 24: RATE, 28: 2 * RATE, 32: 0x10_0002, 40: 2 * RATE}
  for (const [place, value] of Object.entries(header)) wave.writeUInt32LE(value, Number(place))
  for (let sample = 0; sample < RATE; sample++) {
    const turn = (2 * Math.PI * sample) / RATE
    // The slow sine rises above zero three times a second and Math.max silences its other halves,
    // so a pulse lasts a sixth of a second and so does the pause after it. The peak of 16,000
    // stays within the 32,767 of a 16-bit sample.
    wave.writeInt16LE(Math.round(16_000 * Math.max(0, Math.sin(3 * turn)) * Math.sin(hertz * turn)), 44 + 2 * sample)
  }
  const file = path.join(folder, `${hertz}.wav`)
  writeFileSync(file, wave)
  return [`--use-file-for-fake-audio-capture=${file}`]
}

/** The pitch that the page plays during one second, to the hundred hertz; 0 for silence. */
const pitchHeard = (page: Page) =>
  page.evaluate(`(async () => {
    const player = [...document.querySelectorAll('audio')].find(audio => audio.srcObject && !audio.muted && !audio.paused)
    if (!player) return null
    const context = new AudioContext()
    const analyser = new AnalyserNode(context, {smoothingTimeConstant: 0})
    context.createMediaStreamSource(player.srcObject).connect(analyser)
    const levels = new Float32Array(analyser.frequencyBinCount)
    let loudest = {level: -70, band: 0}
    while (context.currentTime < 1) {
      await new Promise(resolve => setTimeout(resolve, 20))
      analyser.getFloatFrequencyData(levels)
      levels.forEach((level, band) => level > loudest.level && (loudest = {level, band}))
    }
    await context.close()
    return Math.round((loudest.band * context.sampleRate) / analyser.fftSize / 100) * 100
  })()`)
/**
 * Measures again until the pitch fits. At 48,000 samples per second a band of the analyser is
 * 48,000 / 2048, about 23 hertz wide: 600 hertz is nearest to band 26, which stands for 609 and
 * rounds to 600. Without a playing element the result is null, which isn't 0, so hearing 0 means
 * that the sound is connected but silent.
 */
const hears = (page: Page, hertz: number) => until(async () => (await pitchHeard(page)) === hertz)

/**
 * Stopped tracks are left out, so an empty list means that nothing is held any more. A disabled
 * track is still live and counts as muted.
 */
const tracksOf = (page: Page, kind: 'microphones' | 'received') =>
  page.evaluate(
    name =>
      device.callMedia[name]
        .flatMap(stream => stream.getTracks())
        .filter(track => track.readyState === 'live')
        .map(track => (track.enabled ? 'open' : 'muted')),
    kind,
  )

const thread = (her: number) => journey.service.world.conversations.between(her, KARIM)!
const isOn = (page: Page, route: string) => until(async () => (await currentRoute(page))?.name === route)

async function openChat(page: Page, partner: string) {
  await label(page, 'tab-messages').click()
  await isOn(page, 'Messages')
  await page.getByText(partner, {exact: true}).filter({visible: true}).first().click()
  await label(page, 'chat-input').waitFor()
}

/** Sets the phone's clock forward. No timer notices. */
const later = (page: Page, milliseconds: number) =>
  page.evaluate(skipped => {
    // Wraps the clock that is there, so calls add up: two of 301,000 put the page 602 seconds
    // ahead. The service and the other member keep their own time.
    const {now} = Date
    Date.now = () => now() + skipped
  }, milliseconds)

// On a busy machine a device may be silent for a long time although it is still there.
beforeEach(() => {
  journey.service.world.calls.lostAfter = 3_600_000
})

/**
 * Whatever phone holds replaces a default as a whole: an empty stored drops callGuideDisplay, and
 * the guide comes up. Returns once the member is online, so that a call made next can reach the
 * page.
 */
async function open(as: string, phone: Phone = {}) {
  const page = await journey.open({
    as,
    permissions: ['microphone'],
    stored: {callGuideDisplay: 'true'},
    prepare: page => page.addInitScript(holdTimeLimits),
    ...phone,
  })
  await label(page, 'tab-messages').waitFor()
  await journey.online(as)
  return page
}

/** Waits until the page is back on that screen, with no microphone open, no tone playing and no banner. */
async function isAtRest(page: Page, route: string) {
  await until(async () => {
    const shown = (await currentRoute(page))?.name
    // On a busy machine any call may last the minute after which the member is asked how it went.
    if (shown === 'CallFeedback' && shown !== route) await label(page, 'icon-back').filter({visible: true}).click()
    return shown === route && !(await label(page, texts.hang_up).count())
  })
  // Checked once, without waiting: by the time the screen is back, the tracks must be stopped and
  // not just muted.
  expect([...(await tracksOf(page, 'microphones')), ...(await tracksOf(page, 'received'))]).toEqual([])
  expect(await page.evaluate(() => device.inCallAudio.state())).toMatchObject({isStarted: false, playing: []})
}

test('one asks to call, the other agrees, and they hear each other only from the answer to the end', async () => {
  // He has no consent yet, so his first tap on the call button leads to a request and not to a
  // call.
  thread(AMINA).calls.status = 'none'
  const [amina, karim] = await Promise.all([
    open('amina', {chromiumArgs: microphoneWith(HER_TONE)}),
    open('karim', {chromiumArgs: microphoneWith(HIS_TONE), os: 'ios', stored: {}}),
  ])
  await Promise.all([openChat(amina, 'Karim'), openChat(karim, 'Amina')])

  await karim.getByTestId('waves').waitFor()
  await label(karim, 'call').click()
  for (const slide of [1, 2, 3]) {
    await journey.picture(karim, `calls-guide-${slide}`)
    await button(karim, 'Suivant').click()
  }
  await see(karim, texts.cancel_its_too_early)
  await journey.picture(karim, 'calls-request')
  await button(karim, texts.send_request).click()
  await see(amina, texts.accept_that_this_time)
  await journey.picture(amina, 'calls-asked')
  await journey.picture(karim, 'calls-pending')
  await button(amina, texts.yes_lets_go).click()
  await see(karim, texts.here_we_go_your_appeal_request_has_been_accepted_get_ready_to_chat)
  await label(amina, 'thread-menu').click()
  await journey.picture(amina, 'calls-options')
  await button(amina, 'back').click()

  await label(karim, 'call').click()
  await see(amina, texts.hide_call)
  await journey.picture(amina, 'calls-incoming')
  await journey.picture(karim, 'calls-outgoing')
  expect(await amina.evaluate(() => device.inCallAudio.state().playing)).toEqual(['ringtone'])
  // Both sides are connected before the answer: tracks arrive, but the microphones are disabled
  // and the playing element is silent. Neither may be overheard while it rings.
  for (const page of [amina, karim]) {
    await until(async () => (await tracksOf(page, 'received')).length)
    expect(await tracksOf(page, 'microphones')).toEqual(['muted'])
    await hears(page, 0)
  }

  await button(amina, texts.answer).click()
  await Promise.all([hears(amina, HIS_TONE), hears(karim, HER_TONE)])
  await label(amina, texts.call_microphone).click()
  await Promise.all([hears(amina, HIS_TONE), hears(karim, 0)])
  await label(amina, texts.call_loudspeaker).click()
  expect(await amina.evaluate(() => device.inCallAudio.state())).toMatchObject({isSpeakerOn: true, playing: []})
  await journey.picture(amina, 'calls-talking')
  await label(amina, texts.call_microphone).click()
  await hears(karim, HER_TONE)

  expect(await amina.evaluate(() => device.foregroundService.running())).toMatchObject({serviceType: 'microphone'})

  // For him the call has lasted more than a minute.
  await later(karim, 60_000)
  await see(karim, /^0[1-9]:\d\d$/)
  await button(amina, texts.hang_up).click()
  // Her clock was not moved, so she returns to the chat, while he is asked how the call went.
  await Promise.all([isAtRest(amina, 'Chat'), isAtRest(karim, 'CallFeedback')])
  expect(await amina.evaluate(() => device.foregroundService.running())).toBeNull()
  await amina.getByTestId('partner-message').first().getByText(texts.voice_call).waitFor()
  await journey.picture(amina, 'calls-ended')

  await journey.picture(karim, 'calls-feedback')
  await button(karim, texts.call_went_badly).click()
  await label(karim, '4').click()
  await karim.getByRole('textbox', {name: texts.other}).fill('écho')
  await journey.picture(karim, 'calls-survey')
  await button(karim, texts.send_request).click()
  await isOn(karim, 'Chat')
  const {body} = await until(() => journey.service.requestsTo('POST /api/v4/call/feedback/{{toUserId}}')[0])
  expect(JSON.parse(body)).toMatchObject({
    feeling: 'average',
    experience: 'other: écho',
    call_time: expect.stringMatching(/^0[1-9]:\d\d$/),
  })
})

describe('however a call ends, both are left at rest and can call again', () => {
  let sarah: Page
  let karim: Page
  const endings = () => journey.service.requestsTo(END)
  const rings = (page: Page) => label(page, 'incoming-call').waitFor()
  /** If the call ended before this, the service would refuse his request for her sound. */
  const isJoined = () => until(async () => (await tracksOf(karim, 'received')).length)

  /** He calls from the conversation, after the pause that must follow his last call. */
  async function call() {
    await later(karim, 301_000)
    await label(karim, 'call').click()
    await isOn(karim, 'Call')
  }

  /** Waits until the banner has gone, since its buttons have the same names. */
  async function answer(page: Page) {
    await button(page, texts.answer).click()
    await label(page, 'incoming-call').waitFor({state: 'detached'})
  }

  async function talk() {
    await call()
    await answer(sarah)
    await Promise.all([see(sarah, texts.call_inprogress), see(karim, texts.call_inprogress)])
    for (const side of [sarah, karim]) {
      // Asks for exactly one live track that is enabled. None gives an empty string and two give
      // "open,open", so a track left over from an earlier call doesn't pass.
      await until(async () => (await tracksOf(side, 'received')).join() === 'open')
    }
  }

  async function endsAs(status: 'missed' | 'ended', end: () => Promise<unknown>, herRoute = 'Search') {
    // Counted before end runs, because end also makes the call. However it ends, the call must add
    // one entry, not one from each side.
    const before = thread(SARAH).messages.length
    await end()
    await Promise.all([isAtRest(karim, 'Chat'), isAtRest(sarah, herRoute)])
    await until(() => thread(SARAH).messages.length === before + 1)
    expect(thread(SARAH).messages.at(-1)?.options).toMatchObject({call_status: status})
    await see(karim, status === 'missed' ? /ne peut pas répondre|minutes sont écoulées/ : texts.voice_call)
  }

  beforeEach(async () => {
    // With consent given, the call button calls at once.
    thread(SARAH).calls.status = 'accepted'
    // She has no membership, and a small phone.
    ;[sarah, karim] = await Promise.all([
      open('sarah', {brand: 'quorisant', size: {width: 360, height: 640}}),
      open('karim'),
    ])
    await openChat(karim, 'Sarah')
  })

  test('when it is refused, cancelled, without a microphone, hidden or missed', async () => {
    await endsAs('missed', async () => {
      await label(karim, 'call').click()
      await Promise.all([rings(sarah), isJoined()])
      await journey.picture(sarah, 'calls-banner')
      await button(sarah, texts.hang_up).click()
    })
    expect(JSON.parse(endings()[0]!.body)).toMatchObject({action: 'deny', force: true})
    expect(await label(karim, 'call').isDisabled()).toBe(true)
    await journey.picture(karim, 'calls-countdown')

    await endsAs('missed', async () => {
      await call()
      await Promise.all([rings(sarah), isJoined()])
      await button(karim, texts.hang_up).click()
    })

    await endsAs('missed', async () => {
      await sarah.evaluate(() => device.permissions.willAnswer('microphone', 'blocked'))
      // Empties the record of sounds in place, so what it holds later comes from this call. A ring
      // too short to be caught while it plays still leaves its trace there.
      await sarah.evaluate(() => device.inCallAudio.played.splice(0))
      await call()
      await until(() => sarah.evaluate(() => device.inCallAudio.played.length))
      await until(() => sarah.evaluate(() => !device.inCallAudio.state().playing.length))
      // She touches nothing: without a microphone her phone rings, falls silent and closes the
      // call by itself, while his goes on until he hangs up.
      await isAtRest(sarah, 'Search')
      await button(karim, texts.hang_up).click()
    })

    await sarah.evaluate(() => device.permissions.willAnswer('microphone', 'granted'))
    await openChat(sarah, 'Karim')
    async function hideAndMiss() {
      await call()
      await until(async () => (await tracksOf(sarah, 'received')).length)
      await button(sarah, texts.hide_call).click()
      await isAtRest(sarah, 'Chat')
      // Hiding is not refusing, so his side is still calling. The thirty-second limit is then made
      // to run out at once instead of being waited for.
      await Promise.all([see(karim, texts.outgoing_voice_call), isJoined()])
      await karim.evaluate(() => runOut(30_000))
    }
    await endsAs('missed', hideAndMiss, 'Chat')
    await journey.picture(sarah, 'calls-missed')

    await button(sarah, 'Rappeler Karim').click()
    await button(karim, texts.answer).click()
    await see(sarah, texts.call_inprogress)
  })

  test('when it is answered over a dialog, which does not cover the call and is still there afterwards', async () => {
    const dialog = sarah.getByText(texts.report_abuse)
    await label(sarah, 'menu').filter({visible: true}).first().click()
    await dialog.waitFor()
    await endsAs('ended', async () => {
      // Playwright clicks only what really receives the pointer, so the taps in talk and on the
      // hang-up button fail if the dialog covers the call.
      await talk()
      await journey.picture(sarah, 'calls-over-dialog')
      await button(sarah, texts.hang_up).click()
    })
    await dialog.waitFor()
  })

  test('when the service closes meanwhile, which she is told only after the call, and until it opens again', async () => {
    allowTrouble(/status of 503/)
    await talk()
    // Set after talk, since the call itself needs the service. With END among them, hanging up
    // must bring her to rest even when the service refuses the request.
    for (const endpoint of ['GET /api/v4/account/statistic', 'GET /api/v4/check-maintenance', END] as const) {
      journey.service.failAlways(endpoint, {status: 503})
    }
    // Listens before the app is brought back, or the reply could come while nobody waits for it.
    const isRefused = sarah.waitForResponse(reply => reply.status() === 503)
    await later(sarah, 31_000)
    await sarah.evaluate(() => {
      device.appState.becomes('background')
      device.appState.becomes('active')
    })
    await isRefused
    await journey.picture(sarah, 'calls-while-closed')
    await button(sarah, texts.hang_up).click()
    await isAtRest(sarah, 'Maintenance')
    await journey.picture(sarah, 'calls-then-maintenance')
    // She does nothing from here on: the app itself must notice that the service is back.
    journey.service.recover()
    await isAtRest(sarah, 'Search')
  })

  test('when the microphone fails, another device answers, the network is lost or a member signs out', async () => {
    await karim.evaluate(() => device.callMedia.fails(true))
    // The text is shown for a second only, so the page itself watches for it.
    await karim.evaluate(words => {
      const {body} = document
      // The mark outlives the text. Attributes are not observed, so setting it doesn't wake the
      // observer again.
      const look = () => body.textContent?.includes(words) && body.setAttribute('data-has-ended', '')
      new MutationObserver(look).observe(body, {childList: true, characterData: true, subtree: true})
    }, texts.you_ended_call)
    await label(karim, 'call').click()
    await karim.locator('[data-has-ended]').waitFor()
    await isAtRest(karim, 'Chat')
    await karim.evaluate(() => device.callMedia.fails(false))

    // A second device of the same member. It stays on its start screen and shows the banner, while
    // her phone has the chat open and shows the button that hides the call.
    const tablet = await open('sarah', {os: 'ios'})
    await openChat(sarah, 'Karim')
    async function answerOnTablet() {
      await call()
      await Promise.all([rings(tablet), see(sarah, texts.hide_call), isJoined()])
      await journey.picture(sarah, 'calls-incoming-small')
      await answer(tablet)
      await isAtRest(sarah, 'Chat')
      await see(karim, texts.call_inprogress)
      await button(tablet, texts.hang_up).click()
      await isAtRest(tablet, 'Search')
    }
    await endsAs('ended', answerOnTablet, 'Chat')
    // Otherwise the tablet would ring at the next calls too.
    await tablet.context().close()

    async function loseNetwork() {
      await talk()
      await sarah.evaluate(() => device.network.goesOff())
      // The five-second limit runs out at once. She must come to rest while still offline, and
      // gets the network back for the next call.
      await sarah.evaluate(() => runOut(5000))
      await isAtRest(sarah, 'Chat')
      await sarah.evaluate(() => device.network.comesBack())
    }
    await endsAs('ended', loseNetwork, 'Chat')

    async function missTheEnd() {
      await talk()
      // He isn't told that the call is over, so his page has to notice that the connection is
      // dead. The events are restored afterwards, because the next call needs them.
      const events = jest.spyOn(journey.service.world.post, 'call').mockImplementation(() => {})
      await button(sarah, texts.hang_up).click()
      // The browser takes some twenty seconds to give the connection up.
      await isAtRest(karim, 'Chat')
      events.mockRestore()
    }
    await endsAs('ended', missTheEnd, 'Chat')

    allowTrouble(/status of 401/)
    async function beSignedOut() {
      await talk()
      journey.service.tell('sarah', {type: 'force_logout'})
      await isAtRest(sarah, 'Home')
      // Without a session she can't report that she has left. The service ends the call when her device stays silent.
      journey.service.world.calls.current(SARAH)!.taken!.by.media.lastSign = 0
    }
    await endsAs('ended', beSignedOut, 'Home')
  })
})
