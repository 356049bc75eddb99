/*
 * Draws a conversation in layers: a background that ignores touches, the header, then a failure
 * page, a spinner or the body, chosen by the status that the conversation hook derives. The outer
 * component keys the inner one by the partner's id, so local state such as the voice recording
 * flag begins afresh with each partner. The conversation, the overlays and the member's actions
 * are created once in the inner component and handed down, so the header, the body, the menu and
 * the report dialogs work on the same state. The body combines the permissions with the photo rule
 * and connects the list with the composer.
 */
import {useIsFocused} from '@react-navigation/native'
import {useRef, useState} from 'react'
import {StyleSheet, useWindowDimensions, View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {CallRequestController} from '#/app/features/calls/permission/CallRequestController'
import {displayXmppMessage} from '#/app/helpers/appUtils'
import {useAppSelector, useDispatch} from '#/app/hooks/appHooks'
import {type ScreenProps, useHasModal} from '#/app/navigation/appNavigation'
import {FailedState, Icon, KeyboardRoom, LoadingMaterialIndicator, STYLES} from '#/app/ui/kit/uiKit'
import type {MessageDetail} from '#/core/model/conversation'
import {displayError} from '#/core/store/actions/notices'
import {updateStatistic} from '#/core/store/actions/notifications'
import {BlockedView} from './chat/BlockedView'
import {ConversationMenu} from './chat/ConversationMenu'
import {isPhotoRequired} from './chat/chatRules'
import {MessageReports} from './chat/MessageReports'
import {PhotoRequiredModal} from './chat/PhotoRequiredModal'
import {type Conversation, useConversation} from './chat/useConversation'
import {useMemberActions} from './chat/useMemberActions'
import {type Overlays, useOverlays} from './chat/useOverlays'
import {useSending} from './chat/useSending'
import {MessageComposer} from './composer/MessageComposer'
import {ChatHeader} from './header/ChatHeader'
import {MessageList, type MessageListHandle} from './list/MessageList'
import {EphemeralPictureModal} from './photos/EphemeralPictureModal'
import {PhotoSender} from './photos/PhotoSender'
import {VoiceTurns} from './voice/VoiceTurns'

/** The conversation of the member with one partner. When the route changes to another partner, it is mounted again. */
export const ConversationScreen = (props: ScreenProps<'Chat'>) => (
  <Chat key={Number(props.route.params?.uuid) || 0} {...props} />
)

/**
 * The order of the hooks matters: the member's actions are built from the conversation and the
 * overlays, so those two come first.
 */
function Chat(screen: ScreenProps<'Chat'>) {
  const {width, height} = useWindowDimensions()
  const conversation = useConversation(screen)
  const overlays = useOverlays()
  const member = useMemberActions(conversation, overlays, screen)
  const {status, you} = conversation

  // The menu depends on a known partner, not on the status, so it also exists while a page is
  // loading or has failed. The report dialogs stay outside the body too: if the messages leave the
  // store, the status falls back to loading and the body unmounts, but an open report survives.
  return (
    <View style={styles.screen}>
      <View pointerEvents="none" style={StyleSheet.absoluteFill}>
        <Icon name="BgMessageThread" width={width} height={height} />
      </View>
      <ChatHeader
        conversation={conversation}
        overlays={overlays}
        onPressBack={member.onPressBackInvitation}
        onViewProfile={member.onViewProfile}
      />
      {status === 'failed' && <FailedState onRetry={conversation.retry} />}
      {status === 'loading' && (
        <View style={styles.loading}>
          <LoadingMaterialIndicator size={width / 7} color={STYLES.PASTEL_GREEN_1} />
        </View>
      )}
      {status === 'ready' && (
        <Body
          conversation={conversation}
          overlays={overlays}
          onBack={screen.navigation.goBack}
          onBlock={member.addToBlacklist}
        />
      )}
      {you && <ConversationMenu you={you} conversation={conversation} overlays={overlays} member={member} />}
      <MessageReports conversation={conversation} overlays={overlays} />
    </View>
  )
}

interface BodyProps {
  conversation: Conversation
  overlays: Overlays
  /**
   * Reaches only BlockedView, which takes the place of the list when the member may not write.
   */
  onBack: () => void
  onBlock: () => void
}

/**
 * Mounted only while the status is ready. The composer stays below BlockedView even when writing
 * is refused, because touching it is what brings up the explanation.
 */
function Body({conversation, overlays, onBack, onBlock}: BodyProps) {
  const {you, threadId, canSend, messages} = conversation
  const dispatch = useDispatch()
  const {bottom} = useSafeAreaInsets()
  // Null while BlockedView replaces the list, hence the optional calls on it.
  const list = useRef<MessageListHandle>(null)
  // Set by the composer. It silences the voice messages in the list for as long as the member
  // records one.
  const [isRecordingVoice, setIsRecordingVoice] = useState(false)
  const isFocused = useIsFocused()
  // Together with the focus this tells the call request controller that it is covered, either by a
  // modal or by another screen on top of this one.
  const hasModal = useHasModal()
  const sending = useSending(conversation)
  const hasOwnPhoto = useAppSelector(({sharedInfo, monprofil}) =>
    Boolean(monprofil.monprofil.thumbnail || sharedInfo.thumbnail),
  )
  // Holds only while there are no messages. With a female partner whose onlyPicture is 1, an empty
  // conversation and no thumbnail of one's own, needsPhoto is true and mayWrite false, even if
  // canSend.can is true. The first message in the store lifts the requirement.
  const needsPhoto = isPhotoRequired(messages, you, hasOwnPhoto)
  const mayWrite = Boolean(canSend.can) && !needsPhoto
  const scrollToBottom = () => list.current?.scrollToBottom()

  // Also serves as the body's responder check, for touches that no deeper view has claimed. It
  // must return false: with true the body would become the responder of the touch instead of
  // merely closing the options.
  function hideMessageOptions() {
    list.current?.hideMessageOptions()
    return false
  }

  // Explains at most one obstacle, and the missing photo comes before the service's refusal. A
  // refusal without a message shows nothing. The statistic is updated whichever branch ran, so
  // touching the composer counts even when writing is impossible.
  function onTouchComposer() {
    hideMessageOptions()
    if (needsPhoto) overlays.show({name: 'photoRequired'})
    else if (!canSend.can && canSend.message) {
      dispatch(displayError(displayXmppMessage(canSend.message, {receiverName: you?.name ?? ''})))
    }
    dispatch(updateStatistic('message', false, threadId))
  }

  // The composer receives the same sending object, so the message set here is the one that it can
  // show as being answered.
  function replyTo(message: MessageDetail) {
    sending.setReplyingMessage(message)
    scrollToBottom()
  }

  return (
    <KeyboardRoom offset={-bottom}>
      <View style={styles.body} onStartShouldSetResponder={hideMessageOptions}>
        {you && canSend.can && (
          <CallRequestController
            you={you}
            canSend={canSend}
            showCallRequestModal={overlays.shown?.name === 'callRequest' ? overlays.shown.modal : undefined}
            setShowCallRequest={overlays.setShowCallRequest}
            isCovered={hasModal || !isFocused}
            onShowOptions={overlays.showOptions}
          />
        )}
        {canSend.can ? (
          <VoiceTurns isSilenced={isRecordingVoice || overlays.shown?.name === 'photoSource'}>
            <MessageList
              ref={list}
              conversation={conversation}
              isRecoringVoice={isRecordingVoice}
              onReply={replyTo}
              onFeeling={sending.onSendFeeling}
              onResend={sending.onResend}
              onReport={message => overlays.show({name: 'reportMessage', message})}
            />
          </VoiceTurns>
        ) : (
          <BlockedView name={you?.name} onBack={onBack} />
        )}
        <MessageComposer
          partner={conversation.partner}
          sending={sending}
          isNew={mayWrite && !messages.length}
          canSend={mayWrite}
          ephemeralCanSend={Boolean(canSend.ephemeral)}
          canSendVoice={mayWrite && Boolean(canSend.voice)}
          setIsRecordingVoice={setIsRecordingVoice}
          onTouchStart={onTouchComposer}
          onScrollToBottom={scrollToBottom}
          onPickPhoto={() => overlays.show({name: 'photoSource'})}
          addToBlacklist={onBlock}
        />
      </View>
      <PhotoSender partner={you?.uuid} overlays={overlays} onSendPhoto={sending.onSendPhoto} />
      <EphemeralPictureModal profile={you} />
      <PhotoRequiredModal visible={overlays.shown?.name === 'photoRequired'} onDismiss={overlays.close} />
    </KeyboardRoom>
  )
}

const styles = StyleSheet.create({
  screen: {flex: 1, overflow: 'hidden', backgroundColor: STYLES.PASTEL_GREEN_6},
  loading: {flex: 1, alignItems: 'center', justifyContent: 'center'},
  // The messages scroll under the round corners of the header.
  body: {flex: 1, marginTop: -32},
})
