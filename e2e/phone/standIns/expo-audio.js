const granted = async () => ({granted: true, status: 'granted', canAskAgain: true})
const player = {addListener: () => ({remove() {}}), play() {}, pause() {}, async seekTo() {}}

export const getRecordingPermissionsAsync = granted
export const requestRecordingPermissionsAsync = granted
export const AudioQuality = {MIN: 0}
export const IOSOutputFormat = {MPEG4AAC: 'aac '}
export const setAudioModeAsync = jest.fn(async () => {})
export const AudioModule = {AudioRecorder: jest.fn()}
export const useAudioPlayer = () => player
