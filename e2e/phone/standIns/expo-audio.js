const granted = async () => ({granted: true, status: 'granted', canAskAgain: true})
const player = {addListener: () => ({remove() {}}), play() {}, pause() {}, async seekTo() {}}

export const getRecordingPermissionsAsync = granted
export const requestRecordingPermissionsAsync = granted
export const AudioQuality = {MIN: 0}
export const IOSOutputFormat = {MPEG4AAC: 'aac '}
export async function setAudioModeAsync() {}
export const useAudioPlayer = () => player
