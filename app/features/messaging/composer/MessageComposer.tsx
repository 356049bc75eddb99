/*
 * Holds the draft and decides what the input and the buttons mean at the moment: text, GIF search
 * or voice recording. Each mode has its own hook, and one send button serves all three. Text
 * passes the insult check first and may wait for the dialog, while GIFs and recordings skip it.
 * What is sent goes through `sending`, whose `onSend` may refuse; the draft or the chosen GIF is
 * then kept. Short warnings above the panel explain why a photo or a recording isn't possible.
 */
import {useRef, useState} from 'react'
import {StyleSheet, type TextInput, View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {ANALYTIC_EVENTS, checkPhraseInText, checkWordInObject, LogService} from '#/app/helpers/appUtils'
import {useAppSelector, useAppStore, useDictionary, useThrottledCallback, useTimeout} from '#/app/hooks/appHooks'
import {Glyph, Icon, STYLES, Touchable} from '#/app/ui/kit/uiKit'
import type {InsultWords} from '#/core/model/reference'
import type {Sending} from '../chat/useSending'
import {circle} from '../list/bubbleStyles'
import {Microphone} from '../voice/Microphone'
import {RecordingBar} from '../voice/RecordingBar'
import {useRecording, type VoiceWarning} from '../voice/useRecording'
import {ComposerInput} from './ComposerInput'
import {ReplyPreview, WarningLine} from './composerLines'
import {GiphyList} from './GiphyList'
import {useGifPicker} from './useGifPicker'
import {useTypingSignal} from './useTypingSignal'
import {useUnsentText} from './useUnsentText'
import {WarningModalInsultsWord} from './WarningModalInsultsWord'

interface MessageComposerProps {
  partner: number
  sending: Sending
  canSend: boolean
  /** The conversation has no message yet. */
  isNew: boolean
  ephemeralCanSend: boolean
  canSendVoice: boolean
  setIsRecordingVoice: (isRecording: boolean) => void
  /** Called when the member touches the input or one of the buttons beside it. */
  onTouchStart: () => void
  onPickPhoto: () => void
  onScrollToBottom: () => void
  addToBlacklist: () => void
}

/** In milliseconds. */
const SEND_THROTTLE = 500
const WARNING_TIME = 2000

/**
 * Single words and phrases are kept in separate lists, and a hit in either is enough. Only the
 * text is put in lower case here, not the lists.
 */
function hasInsult(text: string, words?: InsultWords | null) {
  const lowered = text.toLowerCase()
  return checkWordInObject(words?.oneWordObject, lowered) || checkPhraseInText(words?.phraseWordArray, lowered)
}

/** The panel in which the member writes, picks a photo or a GIF, and records. Typing renders only this panel. */
export function MessageComposer(props: MessageComposerProps) {
  const {sending, canSend, isNew, canSendVoice, onTouchStart, onScrollToBottom} = props
  const {getDico} = useDictionary()
  const store = useAppStore()
  const {bottom} = useSafeAreaInsets()
  const input = useRef<TextInput>(null)
  const [messageText, setMessageText] = useUnsentText(props.partner)
  const [isAskingAgain, setAskingAgain] = useState(false)
  // An object rather than the bare key: the same warning given twice is then a new value, which
  // renders again and reaches `useTimeout` as a changed argument.
  const [warning, setWarning] = useState<{key: VoiceWarning | 'can_not_use_photo_message_at_first_message'}>()
  const isSendingOne = useAppSelector(state => state.messageSent.isFetching)
  const typing = useTypingSignal(sending.onTyping)
  const gifs = useGifPicker(sending.onTyping)
  const showVoiceWarning = (key: VoiceWarning) => setWarning({key})
  // Gets all props of the composer, so renaming one of them here can also affect the recording.
  const recording = useRecording({...props, showVoiceWarning, onSent: onScrollToBottom})

  useTimeout(() => setWarning(undefined), warning ? WARNING_TIME : null, warning)

  const hasText = Boolean(messageText.trim())
  // Colours the photo icon and guards the last step of `onPressPhoto`. It is false during GIF
  // mode, in a new conversation and while a message is being sent.
  const canPickPhoto = canSend && props.ephemeralCanSend && !gifs.gifMode && !isNew && !isSendingOne
  const {isRecordingVoice, voicePermission} = recording

  // Also called by the insult dialog, past the checks of `onPressSend`, so it tests for an empty
  // text itself. '  hi ' is sent as 'hi', and '   ' isn't sent. The draft is cleared only after
  // `onSend` has accepted it; clearing it earlier would lose a refused text.
  function sendText() {
    if (!messageText.trim() || !sending.onSend(messageText.trim())) return
    setMessageText('')
    typing.reset()
    onScrollToBottom()
  }

  // The order of the cases matters. GIF mode comes first because a draft may still exist behind
  // the search, and it must not be sent in place of the GIF. The throttle keeps a quick double tap
  // from sending twice.
  const onPressSend = useThrottledCallback(() => {
    if (!canSend) return
    if (gifs.gifMode) {
      // The body is empty because the GIF is the message. A refusal returns before `close`, so the
      // picker stays open with its selection.
      if (!gifs.selectedGif || !sending.onSend('', {giphy: gifs.selectedGif})) return
      gifs.close()
      onScrollToBottom()
    } else if (isRecordingVoice) recording.stopAndSendVoice()
    else if (hasInsult(messageText, store.getState().insultWords.data)) {
      // The draft stays untouched meanwhile, so the member can edit it, or `sendText` can send it
      // from the dialog.
      setAskingAgain(true)
      LogService.sendLogAnalyticEvent(ANALYTIC_EVENTS.POPUP_ARE_YOU_SURE)
    } else if (hasText) {
      sendText()
      // In a browser the button takes the focus, which would close the keyboard.
      input.current?.focus()
    }
  }, SEND_THROTTLE)

  // In GIF mode the input shows the search, so the keystrokes must not reach the draft or
  // `typing`.
  function onChangeText(text: string) {
    if (gifs.gifMode) return gifs.search(text)
    setMessageText(text)
    typing.onKey()
  }

  /** Returns whether the member may continue. */
  function touch() {
    // The check has an effect of its own: it may start a missing verification or request the
    // profile. Call it once for each touch, and don't use it to compute something while rendering.
    const isVerified = sending.checkVerify()
    if (isVerified) onTouchStart()
    return isVerified
  }

  // The test for a new conversation has to come before `canPickPhoto`, which is false there too.
  // In the other order the tap would do nothing and give no reason.
  function onPressPhoto() {
    if (!touch()) return
    if (isNew) setWarning({key: 'can_not_use_photo_message_at_first_message'})
    else if (canPickPhoto) props.onPickPhoto()
  }

  // `touch` runs first, so a missing verification starts even when the member can't send.
  function onToggleGifs() {
    if (!touch() || !canSend) return
    if (gifs.gifMode) gifs.close()
    else gifs.open()
  }

  const tone = (isActive: boolean) => (isActive ? STYLES.PASTEL_GREEN_2 : STYLES.GRAY_COLOR_3)
  // Really disables the send button. If only `canSend` is false, the button just looks idle and
  // `onPressSend` returns early.
  const lacksGif = gifs.gifMode && !gifs.selectedGif
  // In a new conversation every voice warning gets the same text: 'voice_too_short' is shown as
  // 'can_not_use_voice_message_at_first_message'. The photo warning keeps its own.
  const isVoiceWarning = warning?.key !== 'can_not_use_photo_message_at_first_message'

  // The microphone gives way to the send button in GIF mode, with a text, or once the recording is
  // locked. While a recording isn't locked, the microphone stays mounted beside the recording bar.
  return (
    <View>
      {warning && (
        <WarningLine
          text={getDico(isNew && isVoiceWarning ? 'can_not_use_voice_message_at_first_message' : warning.key)}
        />
      )}
      <View style={[styles.panel, {paddingBottom: bottom || 16}]}>
        {sending.replyingMessage && (
          <ReplyPreview
            message={sending.replyingMessage}
            onClearReplyMessage={() => sending.setReplyingMessage(null)}
          />
        )}
        {gifs.gifMode && (
          <GiphyList
            gifSelected={gifs.selectedGif}
            onGifSelect={gifs.select}
            onGifMore={gifs.loadMore}
            onClose={gifs.close}
          />
        )}
        <View style={styles.row}>
          {hasText && (
            <Touchable accessibilityLabel="clear" onPress={() => setMessageText('')} style={styles.tool}>
              <Glyph name="close" size={20} color={STYLES.GRAY_COLOR_6} />
            </Touchable>
          )}
          {!hasText && !isRecordingVoice && (
            <>
              <Touchable accessibilityLabel="pick-photo-btn" onPress={onPressPhoto} style={styles.tool}>
                <Icon name="IconPickPhoto" color={tone(canPickPhoto)} />
              </Touchable>
              <Touchable
                accessibilityLabel="gif-btn"
                aria-expanded={gifs.gifMode}
                onPress={onToggleGifs}
                style={styles.tool}
              >
                {gifs.gifMode ? (
                  <Glyph name="close" size={20} color={STYLES.GRAY_COLOR_6} />
                ) : (
                  <View accessibilityLabel="icon-gif" style={styles.gifIcon}>
                    <Icon name="IconGif" color={tone(canSend)} />
                  </View>
                )}
              </Touchable>
            </>
          )}
          {isRecordingVoice ? (
            <RecordingBar recording={recording} />
          ) : (
            <ComposerInput
              ref={input}
              value={gifs.gifMode ? gifs.gifSearch : messageText}
              placeholder={getDico(gifs.gifMode ? 'search_giphy' : 'your_message')}
              canSend={canSend}
              multiline={!gifs.gifMode}
              onChangeText={onChangeText}
              onTouch={touch}
              onEnter={onScrollToBottom}
            />
          )}
          {gifs.gifMode || hasText || recording.isLockRecording ? (
            <Touchable
              accessibilityLabel="send"
              series="send"
              disabled={lacksGif}
              onPress={onPressSend}
              style={[styles.send, (!canSend || lacksGif) && styles.idle]}
            >
              <Icon name="IconSend" color={STYLES.WHITE} />
            </Touchable>
          ) : (
            <Microphone
              recording={recording}
              disabled={Boolean(warning)}
              looksDisabled={
                !canSendVoice ||
                isNew ||
                Boolean(warning) ||
                voicePermission === 'blocked' ||
                voicePermission === 'unavailable'
              }
              onTap={() => showVoiceWarning('voice_too_short')}
            />
          )}
        </View>
      </View>
      <WarningModalInsultsWord
        visible={isAskingAgain}
        onClose={() => setAskingAgain(false)}
        onContinueSend={sendText}
        onBlockUser={props.addToBlacklist}
      />
    </View>
  )
}

/**
 * `idle` sets the same background as `send` and wins only because it comes later in the button's
 * style array.
 */
const styles = StyleSheet.create({
  panel: {
    paddingTop: 12,
    borderTopLeftRadius: 32,
    borderTopRightRadius: 32,
    backgroundColor: STYLES.WHITE,
    boxShadow: '0 -4px 12px rgba(59, 105, 119, 0.06)',
  },
  row: {flexDirection: 'row', alignItems: 'flex-end', paddingHorizontal: 12},
  tool: {...circle(48), marginRight: -4},
  gifIcon: {transform: [{scale: 1.25}]},
  send: {...circle(48), backgroundColor: STYLES.PASTEL_GREEN_1},
  idle: {backgroundColor: STYLES.GRAY_COLOR_8},
})
