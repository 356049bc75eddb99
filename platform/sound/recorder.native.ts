import {AudioModule, AudioQuality, IOSOutputFormat, type RecordingOptions, setAudioModeAsync} from 'expo-audio'
import {Platform} from 'react-native'
import {recorderOf, type Take} from './recorderOf'
import {soundSession} from './soundSession'

const SPEECH: RecordingOptions = {
  extension: '.m4a',
  sampleRate: 44_100,
  numberOfChannels: 1,
  bitRate: 48_000,
  android: {outputFormat: 'mpeg4', audioEncoder: 'aac'},
  ios: {outputFormat: IOSOutputFormat.MPEG4AAC, audioQuality: AudioQuality.MIN},
  web: {},
}

// While an iPhone is set up to record, it plays through the earpiece.
const allowRecording = (allowsRecording: boolean) => setAudioModeAsync({allowsRecording, playsInSilentMode: true})

async function begin(): Promise<Take> {
  const {android, ios, web, ...format} = SPEECH
  // The constructor sets up the system's recorder at once, and expects the codec next to the other options.
  const microphone = new AudioModule.AudioRecorder({...format, ...(Platform.OS === 'ios' ? ios : android)})
  const endUse = soundSession.use()
  async function close() {
    microphone.release()
    endUse()
    // The recording is there even if the system keeps its mode.
    await allowRecording(false).catch(() => {})
  }
  try {
    await allowRecording(true)
    // Passing the options again makes it write into a new file.
    await microphone.prepareToRecordAsync(SPEECH)
    microphone.record()
  } catch (error) {
    await close()
    throw error
  }
  return {
    positionMs: () => microphone.getStatus().durationMillis,
    async finish() {
      try {
        await microphone.stop()
        if (!microphone.uri) throw new Error('The recording left no file')
        return {uri: microphone.uri, name: 'voice.mp4', type: 'audio/aac'}
      } finally {
        await close()
      }
    },
  }
}

export const recorder = recorderOf(begin)
