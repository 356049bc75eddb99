import type {CSSProperties} from 'react'

export interface BackgroundVideoProps {
  url: string
  /** The video is playing and visible. */
  onPlay: () => void
  /** The video can't be played. */
  onFail: () => void
}

/** A muted, looping video that fills its parent. */
export const BackgroundVideo = ({url, onPlay, onFail}: BackgroundVideoProps) => (
  <video
    src={url}
    autoPlay
    loop
    muted
    playsInline
    disablePictureInPicture
    disableRemotePlayback
    onPlaying={onPlay}
    onError={onFail}
    style={filling}
  />
)

const filling: CSSProperties = {position: 'absolute', width: '100%', height: '100%', objectFit: 'fill'}
