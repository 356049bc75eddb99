import type {Unsubscribe} from '../listeners'
import {type LocalFile, storedFile} from '../photos/pictures'
import {deviceState, simulate} from '../simulation'
import {recorderOf, type Take} from './recorderOf'

interface Recording extends LocalFile {
  durationMs: number
}

/** Records speech. A start and a stop never overlap: a stop that is asked for during the start waits for it. */
export interface Recorder {
  /** Rejects without permission to use the microphone, and while a recording runs. */
  start(): Promise<void>
  /** Closes the microphone. Every recording has a file of its own; there is none when nothing ran. May reject. */
  stop(): Promise<Recording | undefined>
  /** Twice a second while a recording runs. */
  onProgress(hear: (progress: {positionMs: number}) => void): Unsubscribe
}

// What phones record, and all of them play. Not every browser can write it.
const AAC = 'audio/mp4;codecs=mp4a.40.2'

const failing = deviceState('recorder.failing', false)
const posedFile = deviceState<LocalFile | null>('recorder.file', null)
let startedAt = 0
let isRecording = false

async function openMicrophone(): Promise<Take['finish']> {
  const stream = await navigator.mediaDevices.getUserMedia({audio: {channelCount: 1}})
  const close = () => {
    for (const track of stream.getTracks()) track.stop()
  }
  try {
    const writer = new MediaRecorder(stream, MediaRecorder.isTypeSupported(AAC) ? {mimeType: AAC} : {})
    const sound = new Promise<Blob>(resolve => writer.addEventListener('dataavailable', ({data}) => resolve(data)))
    writer.start()
    return async () => {
      writer.stop()
      const content = await sound.finally(close)
      const type = content.type.replace(/;.*/, '')
      return {uri: storedFile(content).uri, name: type.replace(/^.*\//, 'voice.'), type}
    }
  } catch (error) {
    close()
    throw error
  }
}

async function begin(): Promise<Take> {
  if (failing.get()) throw new Error('The microphone cannot be opened')
  const file = posedFile.get()
  const finish = file ? async () => file : await openMicrophone()
  startedAt = Date.now()
  isRecording = true
  return {
    positionMs: () => Date.now() - startedAt,
    finish() {
      isRecording = false
      return finish()
    },
  }
}

export const recorder = recorderOf(begin)

export const controls = simulate('recorder', {
  isRecording: () => isRecording,
  /** Makes the running recording this long immediately. */
  reaches(positionMs: number) {
    startedAt = Date.now() - positionMs
  },
  /** The next recordings give this file. For machines without a microphone. */
  records: posedFile.set,
  fails: failing.set,
})
