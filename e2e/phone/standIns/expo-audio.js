/*
 * Simulates players and recorders without sound, and tracks what they do to the iPhone's shared
 * sound session. Playing or recording begins the session, and a paused player may end it after a
 * delay. `players` holds those not yet released, which decide whether it ends.
 */
import {useEffect, useState} from 'react'
import {Platform} from 'react-native'
import {soundSession} from '../soundSession'

/** In milliseconds: how long the package waits for another player before it ends the session. */
const SETTLING = 100

const ios = Platform.OS === 'ios'
const granted = async () => ({granted: true, status: 'granted', canAskAgain: true})
const players = new Set()

/** The package checks for other players, but not for recorders or calls. */
function endSession() {
  // Looks at the players when the delay is over, not at the pause: if a second one starts within
  // the 100 ms, the session stays. A running recording doesn't count, so `soundSession` then logs
  // an error that names it.
  if (ios && ![...players].some(player => player.playing)) soundSession.end()
}

class AudioPlayer {
  playing = false
  listeners = new Set()

  constructor(source, {keepAudioSessionActive = false} = {}) {
    Object.assign(this, {source, keepAudioSessionActive})
    players.add(this)
  }
  addListener(_name, hear) {
    this.listeners.add(hear)
    return {remove: () => this.listeners.delete(hear)}
  }
  report(status = {}) {
    const {playing} = this
    // Fields of `status` win over these defaults, so `report({didJustFinish: true})` tells
    // listeners of an end.
    for (const hear of this.listeners) hear({playing, currentTime: 1, duration: 7, didJustFinish: false, ...status})
  }
  play() {
    soundSession.begin()
    this.playing = true
    this.report()
  }
  pause() {
    this.playing = false
    if (!this.keepAudioSessionActive) setTimeout(endSession, SETTLING)
  }
  async seekTo() {}
  release() {
    this.playing = false
    players.delete(this)
  }
}

class AudioRecorder {
  uri = ''
  startedAt = 0
  /**
   * Does nothing until `record` replaces it, so a recorder can be released without having
   * recorded.
   */
  letGo = () => {}

  async prepareToRecordAsync() {
    this.uri = `file:///cache/Audio/recording-${Date.now()}.m4a`
  }
  record() {
    this.startedAt = Date.now()
    this.letGo = soundSession.use('a recording')
  }
  getStatus = () => ({durationMillis: Date.now() - this.startedAt})
  async stop() {
    this.letGo()
  }
  release() {
    this.letGo()
  }
}

export const getRecordingPermissionsAsync = granted
export const requestRecordingPermissionsAsync = granted
export const AudioQuality = {MIN: 0}
export const IOSOutputFormat = {MPEG4AAC: 'aac '}
export const setAudioModeAsync = jest.fn(async () => {})
export const setIsAudioActiveAsync = jest.fn(async isActive => {
  // Switching off stops the players without a report to their listeners; switching on leaves them
  // as they are.
  for (const player of isActive ? [] : players) player.playing = false
  if (ios) soundSession[isActive ? 'begin' : 'end']()
})
export const AudioModule = {AudioRecorder: jest.fn(() => new AudioRecorder())}
export const createAudioPlayer = jest.fn((source, options) => new AudioPlayer(source, options))
export function useAudioPlayer(source, options) {
  // The player is created at the first render only, so a later change of `source` has no effect on
  // it.
  const [player] = useState(() => createAudioPlayer(source, options))
  useEffect(() => () => player.release(), [player])
  return player
}
