import {type ReactNode, useEffect, useState} from 'react'
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native'
import {URL_BACKGROUND_HOME} from '#/app/config/appConstants'
import {STYLES} from '#/app/config/theme'
import {appState} from '#/platform/appState'
import {device} from '#/platform/device'
import {isMotionReduced} from '../primitives/reducedMotion'
import {BackgroundVideo} from './BackgroundVideo'

interface ContainerBgVideoProps {
  children?: ReactNode
  /** Shown until the video plays, and wherever it can't. */
  picture: ReactNode
  /** The style of the video. */
  style?: StyleProp<ViewStyle>
}

/** iOS pauses a video when the app leaves the foreground, and doesn't resume it. */
function useForeground() {
  const [isInFront, setInFront] = useState(true)
  useEffect(() => {
    if (device.os === 'ios') return appState.onChange(state => setInFront(state === 'active'))
  }, [])
  return isInFront
}

/** A page over a video. */
export function ContainerBgVideo({children, picture, style}: ContainerBgVideoProps) {
  const isInFront = useForeground()
  const [hasVideo, setHasVideo] = useState(false)
  const [isPlaying, setPlaying] = useState(false)

  useEffect(() => {
    if (!isInFront) setPlaying(false)
  }, [isInFront])
  // The page is drawn first, and the video is added afterwards.
  useEffect(() => setHasVideo(Boolean(URL_BACKGROUND_HOME) && !isMotionReduced()), [])

  return (
    <View style={styles.page}>
      {!isPlaying && picture}
      {hasVideo && isInFront && (
        <View aria-hidden pointerEvents="none" style={[StyleSheet.absoluteFill, !isPlaying && styles.hidden]}>
          <View style={[StyleSheet.absoluteFill, style]}>
            <BackgroundVideo
              url={URL_BACKGROUND_HOME}
              onPlay={() => setPlaying(true)}
              onFail={() => setHasVideo(false)}
            />
          </View>
          <View style={[StyleSheet.absoluteFill, styles.veil]} />
        </View>
      )}
      {children}
    </View>
  )
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: STYLES.PASTEL_GREEN_9},
  hidden: {opacity: 0},
  veil: {backgroundColor: STYLES.PASTEL_GREEN_9, opacity: 0.75},
})
