/*
 * Draws one voice call: the partner's portrait, a status text and the buttons that fit the moment.
 * The hook useVoiceCall supplies a view to draw and the actions that the buttons trigger, and
 * view.state alone decides which controls appear. The two audio streams come from the store and
 * are mounted beside the picture, so they don't depend on how it is drawn.
 */
import {useEffect} from 'react'
import {StatusBar, StyleSheet, useWindowDimensions, View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {formatTimeCall} from '#/app/helpers/appUtils'
import {useAppSelector, useDictionary, useDisableHardwareBackPress} from '#/app/hooks/appHooks'
import {type ScreenProps, useHasModal} from '#/app/navigation/appNavigation'
import {Image, PrimaryText, STYLES, TitleText} from '#/app/ui/kit/uiKit'
import {keyboard} from '#/platform/keyboard'
import {StreamView} from '#/platform/sound/StreamView'
import {AboveDialogs} from '../AboveDialogs'
import {PhotoGround} from '../PhotoGround'
import {Waves} from '../Waves'
import {CallActionButtons, CallAnswerButtons, CallEndButton, HideCall, StatusLine} from './controls'
import {useVoiceCall} from './useVoiceCall'
import type {CallView} from './voiceCall'

const AVATAR_COLOURS = [STYLES.PASTEL_GREEN_1, STYLES.PINK_COLOR_4, STYLES.YELLOW_3]
/**
 * Chosen once when the module loads, so the colour doesn't change between renders. A random 0.5
 * gives 1.5, rounded down to index 1; as the random number stays below 1, the index never passes
 * 2.
 */
const avatarColour = AVATAR_COLOURS[Math.floor(Math.random() * AVATAR_COLOURS.length)]

/** One voice call. The screen closes only when the call ends. */
export function CallScreen(screen: ScreenProps<'Call'>) {
  // Without a photo the empty string makes the portrait show the first letter of the name.
  const {name = '', photo = '', toId} = screen.route.params
  const {view, call} = useVoiceCall(screen)
  const {top, bottom} = useSafeAreaInsets()
  const localTrack = useAppSelector(state => state.localTrack)
  const remoteTrack = useAppSelector(state => state.remoteTrack)
  useDisableHardwareBackPress()
  // Runs once when the screen opens, as the member may have been typing in the conversation below.
  useEffect(() => keyboard.dismiss(), [])
  // A call can be answered while a dialog is open, which would cover the buttons. Closing the dialog isn't an option:
  // typed text would be lost, and some dialogs can't be closed.
  const isOverDialog = useHasModal() && !toId
  const {state} = view

  // Kept as a value because it is drawn either in place or above the dialogs. A switch between the
  // two mounts it anew, so anything that must survive belongs in the hook and not in these
  // children.
  const picture = (
    <View style={[styles.screen, {paddingTop: top, paddingBottom: bottom + 40}]}>
      <PhotoGround photo={photo} blur={15} />
      <View style={styles.middle}>
        <Portrait name={name} photo={photo} hasWave={view.hasWave} />
        <View accessibilityLiveRegion="polite" style={styles.status}>
          {state === 'INCOMING' ? <HideCall name={name} hideCall={call.hide} /> : <Status {...view} />}
        </View>
      </View>
      <View style={styles.controls}>
        {state === 'INCOMING' && <CallAnswerButtons onAccept={call.accept} onReject={call.hangUp} />}
        {(state === 'CONNECTING' || state === 'CONNECTED') && (
          <CallActionButtons
            onEnd={call.hangUp}
            toggleSpeaker={call.toggleSpeaker}
            toggleMic={call.toggleMic}
            speakerActive={view.isSpeakerOn}
            micActive={view.isMicOn}
          />
        )}
        {(state === '' || state === 'ENDED') && <CallEndButton onEnd={call.hangUp} disabled={state === 'ENDED'} />}
      </View>
    </View>
  )
  // The streams keep their own places outside the picture, so moving it above a dialog doesn't
  // mount them again.
  return (
    <>
      <StatusBar barStyle="light-content" />
      {localTrack && <StreamView stream={localTrack} />}
      {remoteTrack && <StreamView stream={remoteTrack} />}
      {isOverDialog ? <AboveDialogs>{picture}</AboveDialogs> : picture}
    </>
  )
}

const disc = (size: number) => ({width: size, height: size, borderRadius: size / 2})

function Portrait({name, photo, hasWave}: {name: string; photo: string; hasWave: boolean}) {
  const {width, height} = useWindowDimensions()
  // On a window of 360 by 800 the portrait measures 180, its halo 204 and the waves 288, while the
  // letter has size 75. The shorter side counts, so it also fits in landscape.
  const size = Math.min(width, height) / 2
  // The outer view carries the name for screen readers. The photo has an empty label and the
  // letter no role, so that the name isn't repeated. Spreading the name splits it by code points,
  // which keeps an emoji at its start whole; an empty name gives no letter.
  return (
    <View role="img" accessibilityLabel={name} style={[styles.centred, styles.halo, disc(size + 24)]}>
      {hasWave && <Waves size={size * 1.6} color={STYLES.WHITE} />}
      <View style={[styles.centred, styles.portrait, disc(size)]}>
        {photo ? (
          <Image source={photo} priority="high" contentFit="cover" accessibilityLabel="" style={disc(size)} />
        ) : (
          <TitleText role="none" size={size / 2.4} lineHeight={size / 2}>
            {[...name][0]?.toUpperCase()}
          </TitleText>
        )}
      </View>
    </View>
  )
}

/**
 * Holds no headline for the empty state or for INCOMING, so Status has to return before it looks
 * one up.
 */
const HEADLINES = {CONNECTING: 'outgoing_voice_call', CONNECTED: 'call_inprogress', ENDED: 'you_ended_call'} as const

/**
 * The time shows from 0 once connected and stays after the end. A call that never connected has a
 * time of 0 and ends without one. The timer switches off the live region around it, so that the
 * passing seconds aren't read out.
 */
function Status({state, callTime}: CallView) {
  const {getDico} = useDictionary()
  if (state === '' || state === 'INCOMING') return null
  return (
    <>
      <StatusLine>{getDico(HEADLINES[state])}</StatusLine>
      {state === 'CONNECTING' && <PrimaryText color={STYLES.WHITE}>{getDico('waiting')}...</PrimaryText>}
      {(state === 'CONNECTED' || callTime > 0) && (
        <PrimaryText role="timer" accessibilityLiveRegion="none" size={20} color={STYLES.WHITE} style={styles.time}>
          {formatTimeCall(callTime)}
        </PrimaryText>
      )}
    </>
  )
}

/**
 * The digits of the timer share one width, so the text doesn't shift each second.
 */
const styles = StyleSheet.create({
  screen: {flex: 1, overflow: 'hidden'},
  middle: {flex: 1, alignItems: 'center', justifyContent: 'center', paddingTop: 32},
  centred: {alignItems: 'center', justifyContent: 'center'},
  halo: {backgroundColor: 'rgba(255, 255, 255, 0.16)'},
  portrait: {overflow: 'hidden', backgroundColor: avatarColour},
  // These two keep their height in every state, so that the portrait doesn't move.
  status: {minHeight: 80, alignItems: 'center', gap: 10, marginTop: 48, paddingHorizontal: 24},
  controls: {height: 100},
  time: {fontVariant: ['tabular-nums']},
})
