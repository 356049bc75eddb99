/*
 * Runs the browser's recorder on a posed file and a fake clock, so no microphone is needed and
 * lengths come out exact. The controls outlive a test, so each one starts by resetting them.
 */
import {controls, recorder} from './recorder'

const file = {uri: 'data:audio/wav;base64,', name: 'voice.wav', type: 'audio/wav'}

beforeEach(() => {
  jest.useFakeTimers()
  controls.records(file)
  controls.fails(false)
})
afterEach(() => jest.useRealTimers())

test('a recording reports its length until it is stopped', async () => {
  const positions: number[] = []
  const stopHearing = recorder.onProgress(({positionMs}) => positions.push(positionMs))
  await recorder.start()
  await expect(recorder.start()).rejects.toThrow('runs already')
  jest.advanceTimersByTime(1200)
  // The clock stood at 1200 ms, past the reports at 500 and 1000. The further second below must
  // add none.
  expect(await recorder.stop()).toEqual({...file, durationMs: 1200})
  jest.advanceTimersByTime(1000)
  stopHearing()
  expect(positions).toEqual([500, 1000])
})

test('a stop during the start closes the microphone all the same', async () => {
  // The stop is asked for before the start has finished, and has to wait for it.
  await Promise.all([recorder.start(), recorder.stop()])
  expect(controls.isRecording()).toBe(false)
  expect(await recorder.stop()).toBeUndefined()
})

test('a start that failed does not stand in the way of the next', async () => {
  controls.fails(true)
  await expect(recorder.start()).rejects.toThrow()
  controls.fails(false)
  await recorder.start()
  expect(await recorder.stop()).toMatchObject(file)
})
