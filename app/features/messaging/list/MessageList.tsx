import {type Ref, useCallback, useEffect, useEffectEvent, useImperativeHandle, useMemo, useRef, useState} from 'react'
import {type NativeScrollEvent, type NativeSyntheticEvent, StyleSheet, View} from 'react-native'
import {calleeOf} from '#/app/features/calls/placeCall'
import {useAppSelector, useDictionary, useSyncedRef} from '#/app/hooks/appHooks'
import {
  Avatar,
  EmptyState,
  FailedLine,
  FlatList,
  type FlatListHandle,
  isMotionReduced,
  LoadingMaterialIndicator,
  STYLES,
} from '#/app/ui/kit/uiKit'
import type {MessageDetail} from '#/core/model/conversation'
import {sameId} from '#/core/store/collections'
import type {Conversation} from '../chat/useConversation'
import {useReadStep} from '../chat/useReadStep'
import {getMessageTimeMeta} from '../conversation'
import {ChatRow, type RowActions} from './ChatRow'
import {keyOf, type RowSetting, withRefused} from './rowRules'
import {ScrollToBottom} from './ScrollToBottom'
import {TypingBubble} from './TypingBubble'

export interface MessageListHandle {
  scrollToBottom(): void
  hideMessageOptions(): void
}

interface MessageListProps extends Omit<RowActions, 'onOpenOptions' | 'onFeeling' | 'onUnfold'> {
  ref: Ref<MessageListHandle>
  conversation: Conversation
  isRecoringVoice: boolean
  /** Returns whether the options may close. */
  onFeeling: (message: MessageDetail, feeling: string) => boolean
}

/**
 * Keeps the scroll position when a message arrives, unless the member is at the newest one. Browsers do so by
 * themselves.
 */
const KEEPS_PLACE = {minIndexForVisible: 0, autoscrollToTopThreshold: 80}

/** The messages, with the newest at the bottom. */
export function MessageList({ref, conversation, isRecoringVoice, ...handlers}: MessageListProps) {
  const {partner, threadId, you, canSend} = conversation
  const {getDico} = useDictionary()
  const list = useRef<FlatListHandle<MessageDetail>>(null)
  const ownName = useAppSelector(state => state.sharedInfo.name)
  const allRefused = useAppSelector(state => state.refusedMessages.data)
  const refused = useMemo(() => allRefused.filter(({to}) => sameId(to, partner)), [allRefused, partner])
  const messages = useMemo(() => withRefused(conversation.messages, refused), [conversation.messages, refused])
  const [showMessageOptions, setShowMessageOptions] = useState('')
  /** How far the member has scrolled back. */
  const [distance, setDistance] = useState<'none' | 'halfScreen' | 'screen'>('none')
  const offset = useRef(0)
  useReadStep(conversation, distance === 'none')

  const hideMessageOptions = useCallback(() => setShowMessageOptions(''), [])
  const scrollToBottom = useCallback(() => {
    list.current?.scrollToOffset({offset: 0, animated: !isMotionReduced()})
  }, [])
  useImperativeHandle(ref, () => ({scrollToBottom, hideMessageOptions}), [scrollToBottom, hideMessageOptions])

  // A new message counts as read if the list is near its end, so it must be scrolled into view.
  const newest = messages[0] && keyOf(messages[0])
  const follow = useEffectEvent(() => distance === 'none' && scrollToBottom())
  useEffect(() => {
    if (newest) follow()
  }, [newest])

  function onScroll({nativeEvent}: NativeSyntheticEvent<NativeScrollEvent>) {
    offset.current = nativeEvent.contentOffset.y
    const screens = offset.current / nativeEvent.layoutMeasurement.height
    setDistance(screens >= 1 ? 'screen' : screens > 0.5 ? 'halfScreen' : 'none')
  }

  // The props of the rows don't change with every message, so that an arriving message doesn't render them all again.
  const latest = useSyncedRef(handlers)
  const actions = useMemo<RowActions>(
    () => ({
      onOpenOptions: message =>
        setShowMessageOptions(open => (!message || open === keyOf(message) ? '' : keyOf(message))),
      onFeeling: (message, feeling) => latest.current.onFeeling(message, feeling) && hideMessageOptions(),
      onResend: message => latest.current.onResend(message),
      // The list keeps its distance from the newest message, so the member would lose their place in the text.
      onUnfold: growth => list.current?.scrollToOffset({offset: offset.current + growth, animated: false}),
      onReply(message) {
        hideMessageOptions()
        latest.current.onReply(message)
      },
      onReport(message) {
        hideMessageOptions()
        latest.current.onReport(message)
      },
    }),
    [latest, hideMessageOptions],
  )
  const partnerName = you?.name ?? ''
  const canReport = Boolean(canSend.canReport)
  const statusCall = canSend.audioCall?.status
  const photo = you && calleeOf(you).photo
  const setting = useMemo<RowSetting>(
    () => ({
      partner,
      partnerName,
      ownName,
      threadId,
      canReport,
      isRecoringVoice,
      statusCall,
      guest: {toId: partner, name: partnerName, photo},
    }),
    [partner, partnerName, ownName, threadId, canReport, isRecoringVoice, statusCall, photo],
  )

  return (
    <View style={styles.room}>
      <FlatList
        ref={list}
        inverted
        accessibilityLabel="message-list"
        data={messages}
        keyExtractor={keyOf}
        renderItem={({item, index}) => (
          <ChatRow
            message={item}
            meta={getMessageTimeMeta(messages, item, index)}
            isLast={index === 0}
            isRefused={refused.includes(item)}
            showsOptions={showMessageOptions === keyOf(item)}
            setting={setting}
            actions={actions}
          />
        )}
        ListHeaderComponent={<TypingBubble threadId={threadId} />}
        ListFooterComponent={
          <View style={styles.oldest}>
            {conversation.isLoadingOlder && <LoadingMaterialIndicator color={STYLES.PASTEL_GREEN_1} />}
            {conversation.hasOlderFailed && <FailedLine onRetry={conversation.loadOlder} />}
          </View>
        }
        // After a failure only the member can retry, because the list calls this whenever its size changes.
        onEndReached={conversation.hasOlderFailed ? undefined : conversation.loadOlder}
        onEndReachedThreshold={0.4}
        onScroll={onScroll}
        scrollEventThrottle={50}
        onScrollBeginDrag={hideMessageOptions}
        maintainVisibleContentPosition={KEEPS_PLACE}
        // Otherwise Android cuts off the options, which extend beyond their row.
        removeClippedSubviews={false}
        showsVerticalScrollIndicator={false}
      />
      {!messages.length && (
        <View pointerEvents="none" style={StyleSheet.absoluteFill}>
          <EmptyState
            picture={
              <Avatar
                thumbnail={you?.thumbnail}
                entity={you?.entity}
                isHijab={you?.isHijab}
                size={96}
                borderRadius={48}
              />
            }
            title={partnerName}
            text={getDico('start_conversation')}
          />
        </View>
      )}
      <ScrollToBottom isScrollDownBtnShow={distance === 'screen'} scrollToBottom={scrollToBottom} />
    </View>
  )
}

const styles = StyleSheet.create({
  // The messages scroll under the round corners of the composer.
  room: {flex: 1, marginBottom: -32},
  oldest: {height: 96, alignItems: 'center', justifyContent: 'flex-end', paddingBottom: 8},
})
