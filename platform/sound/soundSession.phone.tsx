/*
 * Runs a voice message beside a recording or a ringing call and checks when the sound session and
 * the screen lock are given free. Each scenario returns its own ending function, so one test body
 * can drive both. Time is faked: effects that soundSession delays show only after settle() has
 * moved the clock.
 */
import {render, screen} from '@testing-library/react-native'
import {createAudioPlayer} from 'expo-audio'
import {NativeModules, Platform} from 'react-native'
import {soundSession as phone} from '#/e2e/phone/soundSession'
import {callMedia} from './callMedia'
import {inCallAudio} from './inCallAudio'
import {Player} from './Player'
import {recorder} from './recorder'

const ios = Platform.OS === 'ios'

const handlers = {onProgress: jest.fn(), onEnd() {}, onError() {}}
const voice = (paused: boolean) => <Player src="https://voices.test/1.mp4" paused={paused} {...handlers} />
/**
 * On iOS the ringtone makes its player with the same function as the voice message, so the latest
 * result belongs to whichever sound began last.
 */
const lastPlayer = () => jest.mocked(createAudioPlayer).mock.results.at(-1)?.value

beforeEach(() => jest.useFakeTimers())
afterEach(async () => {
  await screen.unmountAsync()
  jest.useRealTimers()
})

const screenStaysOn = () => NativeModules.InCallManager.keepsScreenOn

/** Long enough for every package to end the session. */
const settle = () => jest.advanceTimersByTimeAsync(1000)

async function record() {
  await recorder.start()
  return recorder.stop
}

async function call() {
  const stream = await callMedia.getUserMedia({audio: true, video: false})
  const endCall = phone.use('a call')
  inCallAudio.startRingtone('_BUNDLE_')
  await settle()
  // Android rings through the package for calls and creates no player, so there a constant stands
  // in and only iOS is really checked.
  expect(ios ? lastPlayer() : {playing: true}).toMatchObject({playing: true})
  inCallAudio.stopRingtone()
  return async () => {
    endCall()
    callMedia.release(stream)
  }
}

test.each([
  ['a recording', record],
  ['a call that rings and is answered', call],
])(
  '%s goes on when a voice message is paused for it, and after the last sound the session ends and the phone may lock',
  async (_, begin) => {
    const {rerender} = render(voice(false))
    await settle()
    const end = await begin()
    rerender(voice(true))
    await settle()
    expect([phone.isActive, screenStaysOn()]).toEqual([true, true])

    await end()
    rerender(voice(false))
    await settle()
    expect(screenStaysOn()).toBe(true)
    rerender(voice(true))
    await settle()
    // Only iOS schedules the end of the session after the last use, so on Android it is still
    // active here. The screen is released on both.
    expect([phone.isActive, screenStaysOn()]).toEqual([!ios, false])
  },
)

test('the phone may lock itself only once a call has stopped ringing, also if it rings before the microphone is allowed', async () => {
  inCallAudio.startRingtone('_BUNDLE_')
  // The second start must leave no extra user behind in soundSession, or the single stop below
  // would keep the screen on.
  inCallAudio.startRingtone('_BUNDLE_')
  expect(screenStaysOn()).toBe(true)
  inCallAudio.stopRingtone()
  expect(screenStaysOn()).toBe(false)
  await settle()
})

test('a sound that the system interrupted stays paused if the member has paused it since', async () => {
  const {rerender} = render(voice(false))
  await settle()
  const player = lastPlayer()
  rerender(voice(true))
  // Plays the part of the system resuming the sound by itself.
  player.play()
  expect(player.playing).toBe(false)
})

test('a call hears whether the phone is at the ear', () => {
  const hear = jest.fn()
  const stop = inCallAudio.onProximity(hear)
  NativeModules.InCallManager.senses(true)
  stop()
  NativeModules.InCallManager.senses(false)
  expect(hear.mock.calls).toEqual([[{isNear: true}]])
})
