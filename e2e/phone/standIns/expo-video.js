/**
 * Gives every caller the same inert player, and renders the view as a plain host element.
 */
const player = {addListener: () => ({remove() {}})}

export const useVideoPlayer = () => player
export const VideoView = 'VideoView'
