/*
 * Draws one voice message: a button that starts and pauses it, a slider and the time. The state of
 * the sound comes from `usePlayback`, which returns props for `Player` once the address of the
 * recording is known. The slider receives the heard part as a share from 0 to 1, and hands a share
 * back on release.
 */
import {useRef, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {formatTimeCall} from '#/app/helpers/appUtils'
import {Glyph, LoadingMaterialIndicator, SmallText, STYLES, Thumb, Touchable} from '#/app/ui/kit/uiKit'
import {Player} from '#/platform/sound/Player'
import {centred, circle} from '../list/bubbleStyles'
import {usePlayback} from './usePlayback'

interface AudioMessageProps {
  threadId: number
  voiceUuid: string
  /** In the form "00:07". */
  voiceLength: string
  /** The id of the reply that quotes the message. */
  quotedIn?: string
  isVoiceSending?: boolean
}

/** The player of one voice message. */
export function AudioMessage({threadId, voiceUuid, voiceLength, quotedIn, isVoiceSending}: AudioMessageProps) {
  // The third argument tells a quote from the message itself. With `quotedIn` "7" and `voiceUuid`
  // "ab" it is "7-ab", so playing the quote doesn't also start the original, although both load
  // the same recording.
  const playback = usePlayback(threadId, voiceUuid, quotedIn ? `${quotedIn}-${voiceUuid}` : voiceUuid)
  const {isPlaying, position, player} = playback
  const spinner = <LoadingMaterialIndicator size={24} color={STYLES.PASTEL_GREEN_1} />
  if (isVoiceSending) return <View style={[styles.player, centred]}>{spinner}</View>

  // Without a position, before the start and after the end, the full length is shown. The slider
  // is disabled then, as the duration needed for seeking arrives together with the position.
  return (
    <View style={styles.player}>
      {playback.isLoading ? (
        <View style={styles.button}>{spinner}</View>
      ) : (
        <Touchable
          onPress={playback.toggle}
          hitSlop={10}
          accessibilityLabel={isPlaying ? 'pause-btn' : 'play-btn'}
          style={[styles.button, {backgroundColor: isPlaying ? STYLES.PINK_COLOR_1 : STYLES.PASTEL_GREEN_1}]}
        >
          <Glyph name={isPlaying ? 'pause' : 'play'} size={18} color={STYLES.WHITE} fill={STYLES.WHITE} />
        </Touchable>
      )}
      <Slider share={playback.share} disabled={position === undefined} onSeek={playback.seekTo} />
      <View style={[styles.time, isPlaying && styles.running]}>
        <SmallText color={isPlaying ? STYLES.PINK_COLOR_1 : STYLES.PASTEL_GREEN_23} style={styles.digits}>
          {position === undefined ? voiceLength : formatTimeCall(position * 1000)}
        </SmallText>
      </View>
      {player && <Player {...player} />}
    </View>
  )
}

const STEPS = 100
/**
 * The grip is pulled back by half of this, 18, so that its centre and not its edge marks the
 * position.
 */
const GRIP = 36

function Slider({share, disabled, onSeek}: {share: number; disabled: boolean; onSeek: (share: number) => void}) {
  const [size, setSize] = useState(0)
  /** The position of the slider while the finger moves it. The sound jumps there on release. */
  const [held, setHeld] = useState<number>()
  // Holds the same value as `held`, but can be read at once. `release` may run before the render
  // that follows the last move, and would then see an older state.
  const lastHeld = useRef(held)
  const value = held ?? share * STEPS

  function hold(at?: number) {
    lastHeld.current = at
    setHeld(at)
  }

  // Released at 40, it passes on 0.4, which `seekTo` turns into 12 seconds of a 30-second sound.
  // The new position is set before the held one is cleared, so the slider doesn't jump back.
  function release() {
    if (lastHeld.current !== undefined) onSeek(lastHeld.current / STEPS)
    hold(undefined)
  }

  return (
    <View style={styles.slider} onLayout={({nativeEvent}) => setSize(nativeEvent.layout.width)}>
      <View style={styles.track}>
        <View style={[styles.heard, {width: `${value}%`}]} />
      </View>
      <Thumb
        value={value}
        scale={{min: 0, max: STEPS, size}}
        unit="%"
        disabled={disabled}
        accessibilityLabel="voice-position"
        onMove={hold}
        onRelease={release}
        onDrop={hold}
        style={[styles.grip, {left: `${value}%`}]}
      >
        <View style={styles.thumb} />
      </Thumb>
    </View>
  )
}

const styles = StyleSheet.create({
  player: {height: 56, flexDirection: 'row', alignItems: 'center', paddingHorizontal: 8},
  button: {...circle(40), zIndex: 1},
  slider: {flex: 1, height: GRIP, justifyContent: 'center', marginLeft: 18, marginRight: 14},
  track: {height: 3, borderRadius: 2, backgroundColor: STYLES.PINK_COLOR_3},
  heard: {height: 3, borderRadius: 2, backgroundColor: STYLES.PINK_COLOR_1},
  grip: {...circle(GRIP), position: 'absolute', marginLeft: -GRIP / 2},
  thumb: {...circle(12), backgroundColor: STYLES.PINK_COLOR_1},
  time: {
    paddingHorizontal: 8,
    paddingVertical: 2,
    marginRight: 4,
    borderRadius: 12,
    backgroundColor: STYLES.PASTEL_GREEN_5,
  },
  running: {backgroundColor: STYLES.PINK_COLOR_2},
  digits: {fontVariant: ['tabular-nums']},
})
