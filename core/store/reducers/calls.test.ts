/*
 * Checks that a call and its microphone stream come through a logout unchanged, and that the
 * stream can still be cleared by hand.
 */
import {setCurrentCall, setLocalTrack} from '#/core/store/actions/calls'
import {logoutSuccess} from '#/core/store/actions/session'
import {stateAfter} from '#/core/testing/stateAfter'

test('a call is kept at a logout, since its microphone must still be switched off', () => {
  const microphone = {} as MediaStream
  const call = setCurrentCall({from: 12, call: {id: 5, action: 'new'}})
  const {currentCall, localTrack} = stateAfter(call, setLocalTrack(microphone), logoutSuccess())
  expect(currentCall.data?.call?.id).toBe(5)
  // toBe compares by reference: a copy of the stream could not switch the real microphone off.
  expect(localTrack).toBe(microphone)
  expect(stateAfter(setLocalTrack(microphone), setLocalTrack(null)).localTrack).toBeNull()
})
