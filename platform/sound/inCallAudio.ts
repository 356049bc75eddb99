import {listeners, type Unsubscribe} from '../listeners'
import {note, simulate} from '../simulation'

/** "_BUNDLE_" is the app's own sound, or the system's where the app has none. "_DEFAULT_" is always the system's. */
export type Tone = '_BUNDLE_' | '_DEFAULT_'

/** Makes the phone behave as in a call: earpiece, tones, a dark screen at the ear. Never fails. */
export interface InCallAudio {
  /** The `ringback` is what a caller hears while waiting. */
  start(options: {media: 'audio'; ringback?: Tone}): void
  stop(options?: {busytone?: Tone}): void
  /** Rings until it is stopped. */
  startRingtone(tone: Tone): void
  stopRingtone(): void
  stopRingback(): void
  setSpeakerphoneOn(on: boolean): void
  setForceSpeakerphoneOn(on: boolean): void
  onProximity(hear: (event: {isNear: boolean}) => void): Unsubscribe
}

/** Notes of a pitch in hertz, one after the other, each as long as `seconds`; 0 is a rest. */
const TUNES = {
  ringtone: {notes: [659, 784, 988, 784, 659, 784, 988, 0, 0, 0, 0, 0, 0, 0], seconds: 0.18, repeats: true},
  ringback: {notes: [440, 0, 0], seconds: 1.5, repeats: true},
  busytone: {notes: [440, 0, 440, 0, 440], seconds: 0.2, repeats: false},
}
type Tune = keyof typeof TUNES

const SAMPLE_RATE = 16_000
const VOLUME = 0.12
const FADE_SECONDS = 0.01

const nearness = listeners<[{isNear: boolean}]>()
const playing = new Map<Tune, AudioBufferSourceNode | undefined>()
const played: Tune[] = []
const state = {isStarted: false, isSpeakerOn: false}
let output: AudioContext | undefined

function sound(tune: Tune) {
  if (typeof AudioContext === 'undefined') return undefined
  output ??= new AudioContext()
  const {notes, seconds, repeats} = TUNES[tune]
  const buffer = output.createBuffer(1, notes.length * seconds * SAMPLE_RATE, SAMPLE_RATE)
  const samples = buffer.getChannelData(0).map((_, index) => {
    const time = index / SAMPLE_RATE
    const within = time % seconds
    // A note that begins or ends abruptly clicks.
    const fade = Math.min(1, within / FADE_SECONDS, (seconds - within) / FADE_SECONDS)
    return VOLUME * fade * Math.sin(2 * Math.PI * (notes[Math.floor(time / seconds)] ?? 0) * time)
  })
  buffer.copyToChannel(samples, 0)
  const source = new AudioBufferSourceNode(output, {buffer, loop: repeats})
  source.connect(output.destination)
  source.start()
  return source
}

function play(tune: Tune) {
  if (playing.has(tune)) return
  note(played, tune)
  const source = sound(tune)
  if (TUNES[tune].repeats) playing.set(tune, source)
}

function silence(tune: Tune) {
  playing.get(tune)?.stop()
  playing.delete(tune)
}

// A browser has no earpiece to choose.
function setSpeaker(on: boolean) {
  state.isSpeakerOn = on
}

export const inCallAudio: InCallAudio = {
  start({ringback}) {
    state.isStarted = true
    if (ringback) play('ringback')
  },
  stop({busytone} = {}) {
    silence('ringback')
    if (busytone && state.isStarted) play('busytone')
    Object.assign(state, {isStarted: false, isSpeakerOn: false})
  },
  startRingtone: () => play('ringtone'),
  stopRingtone: () => silence('ringtone'),
  stopRingback: () => silence('ringback'),
  setSpeakerphoneOn: setSpeaker,
  setForceSpeakerphoneOn: setSpeaker,
  onProximity: nearness.add,
}

export const controls = simulate('inCallAudio', {
  state: () => ({...state, playing: [...playing.keys()]}),
  played,
  /** The member holds the phone to the ear, or takes it away. */
  isNear: (isNear: boolean) => nearness.tell({isNear}),
})
