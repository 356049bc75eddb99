import {useEventListener} from 'expo'
import {useVideoPlayer, VideoView} from 'expo-video'
import {StyleSheet} from 'react-native'
import type {BackgroundVideoProps} from './BackgroundVideo'

export function BackgroundVideo({url, onPlay, onFail}: BackgroundVideoProps) {
  const player = useVideoPlayer(url, video => {
    // The member's own music keeps playing, and the screen may still turn off.
    Object.assign(video, {loop: true, muted: true, audioMixingMode: 'mixWithOthers', keepScreenOnWhilePlaying: false})
    video.play()
  })
  useEventListener(player, 'playingChange', ({isPlaying}) => isPlaying && onPlay())
  useEventListener(player, 'statusChange', ({status}) => status === 'error' && onFail())
  return (
    <VideoView
      player={player}
      nativeControls={false}
      contentFit="fill"
      // Android's faster type of view can't be transparent.
      surfaceType="textureView"
      style={StyleSheet.absoluteFill}
    />
  )
}
