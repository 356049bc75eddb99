const player = {addListener: () => ({remove() {}}), play() {}, pause() {}}

export const useVideoPlayer = () => player
export const VideoView = 'VideoView'
