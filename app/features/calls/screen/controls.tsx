/*
 * Provides the status text and the button rows of the call screen, one set for each phase of a
 * call. Nothing here holds state: presses go to the handlers in the props, and a switch changes
 * its look only when the parent passes a new value.
 */
import {memo, type ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import Svg, {Path, type SvgProps} from 'react-native-svg'
import {useDictionary} from '#/app/hooks/appHooks'
import {Glyph, Icon, PrimaryText, STYLES, Touchable} from '#/app/ui/kit/uiKit'
import {RoundButton} from '../RoundButton'

/**
 * The ground of a switch that is off and of the single end button.
 */
const RESTING = 'rgba(255, 255, 255, 0.2)'

/**
 * The capitals come from the style, so the text itself keeps the spelling of the dictionary.
 */
export const StatusLine = ({children}: {children: ReactNode}) => (
  <PrimaryText fontFamily={STYLES.FONT_WORKSANS_SB} color={STYLES.WHITE} textAlign="center" style={styles.capitals}>
    {children}
  </PrimaryText>
)

/**
 * The hit slop widens the pressable area by 12 on each side without moving the layout.
 */
export function HideCall({name = '', hideCall}: {name?: string; hideCall: () => void}) {
  const {getDico} = useDictionary()
  return (
    <>
      <StatusLine>{getDico('someone_calling', {name})}</StatusLine>
      <Touchable onPress={hideCall} hitSlop={12}>
        <View style={styles.hide}>
          <PrimaryText color={STYLES.WHITE}>{getDico('hide_call')}</PrimaryText>
          <Glyph name="chevron-up" size={18} color={STYLES.WHITE} />
        </View>
      </Touchable>
    </>
  )
}

interface AnswerProps {
  onReject: () => void
  onAccept: () => void
}

/**
 * The memo helps only as long as both handlers remain the same functions between renders.
 */
export const CallAnswerButtons = memo(function CallAnswerButtons({onReject, onAccept}: AnswerProps) {
  const {getDico} = useDictionary()
  // The icon name doubles as the key, so it must differ between the buttons. It is taken out
  // before the spread, and the remaining fields become the props of RoundButton. The visible
  // caption is hidden from screen readers because the button already carries the same label.
  const buttons = [
    {label: getDico('hang_up'), icon: 'IconCallDisconnect', ground: STYLES.PINK_COLOR_9, onPress: onReject},
    {label: getDico('answer'), icon: 'IconCall', ground: STYLES.PASTEL_GREEN_24, onPress: onAccept},
  ] as const
  return (
    <View style={styles.row}>
      {buttons.map(({icon, ...button}) => (
        <View key={icon} style={styles.labelled}>
          <RoundButton {...button}>
            <Icon name={icon} />
          </RoundButton>
          <PrimaryText aria-hidden size={12} color={STYLES.WHITE} style={styles.capitals}>
            {button.label}
          </PrimaryText>
        </View>
      ))}
    </View>
  )
})

interface ActionProps {
  onEnd: () => void
  toggleSpeaker: () => void
  toggleMic: () => void
  speakerActive: boolean
  micActive: boolean
}

/**
 * The role and checked state tell screen readers what the colours show. Ground and ink must change
 * together: on is green on white, off is white on a translucent ground, and a mix would put white
 * on white.
 */
const toggle = (isOn: boolean) =>
  ({role: 'switch', 'aria-checked': isOn, ground: isOn ? STYLES.WHITE : RESTING}) as const
const inkOf = (isOn: boolean) => (isOn ? STYLES.PASTEL_GREEN_2 : STYLES.WHITE)

/**
 * The screen renders again as the call time advances. The memo spares these buttons that work
 * while the handlers and both flags are unchanged.
 */
export const CallActionButtons = memo(function CallActionButtons(props: ActionProps) {
  const {speakerActive, micActive} = props
  const {getDico} = useDictionary()
  return (
    <View style={styles.row}>
      <RoundButton label={getDico('call_loudspeaker')} {...toggle(speakerActive)} onPress={props.toggleSpeaker}>
        <Icon name="IconSpeaker" color={inkOf(speakerActive)} />
      </RoundButton>
      <RoundButton label={getDico('hang_up')} ground={STYLES.PINK_COLOR_9} onPress={props.onEnd}>
        <Icon name="IconCall" />
      </RoundButton>
      <RoundButton label={getDico('call_microphone')} {...toggle(micActive)} onPress={props.toggleMic}>
        <IconMicFill color={inkOf(micActive)} />
      </RoundButton>
    </View>
  )
})

/** The only button before the call has started and after it has ended. */
export function CallEndButton({onEnd, disabled}: {onEnd: () => void; disabled: boolean}) {
  // When disabled, the button stays visible with a paler icon, so the row doesn't empty before the
  // screen closes.
  const {getDico} = useDictionary()
  return (
    <View style={styles.row}>
      <RoundButton label={getDico('hang_up')} ground={RESTING} disabled={disabled} onPress={onEnd}>
        <Icon name="IconCall" color={disabled ? STYLES.PINK_COLOR_3 : STYLES.WHITE} />
      </RoundButton>
    </View>
  )
}

/**
 * The colour is taken out to fill the path. The other props are spread last on the frame, so a
 * caller can replace the size of 24.
 */
const IconMicFill = ({color = STYLES.GRAY_COLOR_12, ...frame}: SvgProps) => (
  <Svg width={24} height={24} viewBox="0 0 24 24" fill="none" aria-hidden {...frame}>
    <Path
      fill={color}
      d="M12 1a4 4 0 0 1 4 4v6a4 4 0 0 1-8 0V5a4 4 0 0 1 4-4zM4 11a1 1 0 0 1 2 0 6 6 0 0 0 12 0 1 1 0 0 1 2 0 8 8 0 0 1-7 7.94V22a1 1 0 0 1-2 0v-3.06A8 8 0 0 1 4 11z"
    />
  </Svg>
)

/**
 * The minimum width keeps the two answer columns alike when their captions differ in length.
 */
const styles = StyleSheet.create({
  capitals: {textTransform: 'uppercase', letterSpacing: 0.8},
  hide: {flexDirection: 'row', alignItems: 'center', gap: 4, opacity: 0.7},
  row: {flexDirection: 'row', justifyContent: 'space-evenly'},
  labelled: {minWidth: 110, alignItems: 'center', gap: 12},
})
