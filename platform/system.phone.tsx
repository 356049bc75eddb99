/*
 * Checks the keyboard, location and recorder wrappers as a phone runs them, with the native side
 * driven by emitted events and mocks. Expectations that differ between iOS and Android branch on
 * `ios`. The recorder cases share one rule: however a recording ends, the microphone is released
 * and recording mode is turned off.
 */
import {AudioModule, type AudioRecorder, setAudioModeAsync} from 'expo-audio'
import {DeviceEventEmitter, Dimensions, Platform} from 'react-native'
import {keyboard} from './keyboard'
import {location} from './location'
import {recorder} from './sound/recorder'

const ios = Platform.OS === 'ios'

test("the keyboard's height reaches to the screen's edge, though Android leaves its navigation bar out", () => {
  // The expected height is the screen's height minus `screenY`, which is 348 on both systems.
  // Android's event reports only 300, so passing its `height` on would leave the result 48 short.
  const top = Dimensions.get('screen').height - 348
  const hear = jest.fn()
  const stop = keyboard.onShow(hear)
  const show = () =>
    DeviceEventEmitter.emit(ios ? 'keyboardWillShow' : 'keyboardDidShow', {
      endCoordinates: {screenY: top, height: ios ? 348 : 300},
    })
  show()
  stop()
  // Emitted after `stop`, so the single expected call also proves that the listener was removed.
  show()
  expect(hear.mock.calls).toEqual([[{top, height: 348}]])
})

test('a phone whose location is switched off gives none, and shows no dialog about it', async () => {
  const complain = jest.spyOn(console, 'error')
  await expect(location.getPosition({timeout: 5000, highAccuracy: false})).rejects.toThrow('unavailable')
  expect(complain).not.toHaveBeenCalled()
})

test.each([
  ['ends well', undefined, 'file:///voice.m4a'],
  ['ends well, though the sound mode stays,', 'mode', 'file:///voice.m4a'],
  ['cannot begin', 'prepareToRecordAsync', 'No microphone'],
  ['cannot end', 'stop', 'No microphone'],
] as const)('a recording that %s releases the microphone', async (_, failing, outcome) => {
  const microphone = {
    uri: 'file:///voice.m4a',
    prepareToRecordAsync: jest.fn(),
    record() {},
    getStatus: () => ({durationMillis: 2000}),
    stop: jest.fn(),
    release: jest.fn(),
  }
  if (failing === 'mode')
    jest.mocked(setAudioModeAsync).mockResolvedValueOnce().mockRejectedValueOnce(new Error('Busy'))
  else if (failing) microphone[failing].mockRejectedValue(new Error('No microphone'))
  const made = jest.mocked(AudioModule.AudioRecorder).mockReturnValue(microphone as unknown as AudioRecorder)

  // If `start` rejects, `stop` never runs, so `start` itself has to release the microphone.
  const ended = recorder.start().then(recorder.stop)
  expect(
    await ended.then(
      file => file?.uri,
      error => error.message,
    ),
  ).toBe(outcome)
  // The trailing space is part of the value: iOS names audio formats by four characters.
  expect(made).toHaveBeenLastCalledWith(expect.objectContaining(ios ? {outputFormat: 'aac '} : {audioEncoder: 'aac'}))
  expect(microphone.release).toHaveBeenCalledTimes(1)
  expect(setAudioModeAsync).toHaveBeenLastCalledWith(expect.objectContaining({allowsRecording: false}))
})
