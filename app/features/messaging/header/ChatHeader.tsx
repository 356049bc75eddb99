/*
 * Draws the bar at the top of a conversation from the `Conversation` and `Overlays` objects it is
 * given, and keeps no state of its own. The back button is there in every case, while the partner,
 * the call and photo buttons and the menu wait for the partner's data. Presses on the back button
 * and the partner go to the caller's callbacks, and the menu opens through `overlays`.
 */
import {StyleSheet, View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {CallButton} from '#/app/features/calls/conversation/CallButton'
import {useDictionary} from '#/app/hooks/appHooks'
import {
  Avatar,
  BaseHeader,
  Glyph,
  Icon,
  Name,
  Placeholder,
  Shimmer,
  SmallText,
  STYLES,
  Touchable,
  usePresence,
} from '#/app/ui/kit/uiKit'
import {addQuery} from '#/core/config/address'
import type {MemberFields} from '#/core/model/member'
import type {Conversation} from '../chat/useConversation'
import type {Overlays} from '../chat/useOverlays'
import {RevealButton} from './RevealButton'

interface ChatHeaderProps {
  conversation: Conversation
  overlays: Overlays
  onPressBack: () => void
  onViewProfile: () => void
}

const BAND = {width: 160}

/** Shows the partner, and the actions for the conversation. */
export function ChatHeader({conversation, overlays, onPressBack, onViewProfile}: ChatHeaderProps) {
  // The skeleton is only for missing data: a partner who is already known stays visible while the
  // status is 'loading'. With no partner and any other status, just the back button is left, so
  // the member can still leave the screen.
  const {you, status} = conversation
  const {left, right} = useSafeAreaInsets()
  return (
    <BaseHeader style={{paddingLeft: 24 + left, paddingRight: 16 + right}}>
      <View style={styles.row}>
        <Touchable onPress={onPressBack} hitSlop={20} accessibilityLabel="back-btn">
          <Icon name="IconBackMyAccount" width={18} height={12} color={STYLES.PASTEL_GREEN_2} />
        </Touchable>
        {!you && status === 'loading' && <Skeleton />}
        {you && (
          <>
            <Partner you={you} onPress={onViewProfile} />
            <CallButton
              you={you}
              canSend={conversation.canSend}
              messages={conversation.messages}
              showCallGuide={overlays.shown?.name === 'callGuide'}
              setShowCallGuide={isShown => (isShown ? overlays.show({name: 'callGuide'}) : overlays.close())}
              setShowCallRequest={overlays.setShowCallRequest}
              onShowOptions={overlays.showOptions}
            />
            <RevealButton conversation={conversation} overlays={overlays} />
            <Touchable onPress={overlays.showOptions} hitSlop={4} accessibilityLabel="thread-menu" style={styles.menu}>
              <Glyph name="dots-horizontal" />
            </Touchable>
          </>
        )}
      </View>
    </BaseHeader>
  )
}

/**
 * Keyed by the number from `usePresence`. Any other number has no entry, and then no dot is drawn.
 */
const PRESENCE = {
  1: {key: 'online', colour: STYLES.GREEN},
  2: {key: 'recently_online', colour: STYLES.YELLOW},
} as const

/**
 * Presence wins over the last visit: for 2 the line shows the 'recently_online' text beside a
 * yellow dot, even if a last visit is known. Without presence the last visit stands alone, and if
 * that is empty too, the line is left out.
 */
function Partner({you, onPress}: {you: MemberFields; onPress: () => void}) {
  const {getDico} = useDictionary()
  const {name, thumbnail, entity, isHijab, lastConnection = '0'} = you
  // The first cast only permits the lookup. The second puts `undefined` back into the type, so the
  // compiler insists on a check for other numbers.
  const presence = PRESENCE[usePresence(you) as 1 | 2] as (typeof PRESENCE)[1 | 2] | undefined
  // The service sends the time of the last visit as the key of a text, or not at all.
  const lastVisit = lastConnection !== '0' && getDico(lastConnection) !== lastConnection ? getDico(lastConnection) : ''
  // `lastVisit` is empty for '0' and for a key that `getDico` returns unchanged, so that a raw key
  // isn't shown as text.
  const text = presence ? getDico(presence.key) : lastVisit
  return (
    <Touchable onPress={onPress} style={styles.partner}>
      <Avatar
        thumbnail={thumbnail && addQuery(thumbnail, 'width=80')}
        size={40}
        borderRadius={8}
        entity={entity}
        isHijab={isHijab}
      />
      <View style={styles.words}>
        <Name accessibilityLabel="name" accessibilityHint={name} numberOfLines={1} style={styles.name}>
          {name}
        </Name>
        {Boolean(text) && (
          <View style={styles.presence}>
            {presence && <View style={[styles.dot, {backgroundColor: presence.colour}]} />}
            <SmallText numberOfLines={2} color={STYLES.GRAY_COLOR_2} style={styles.visit}>
              {text}
            </SmallText>
          </View>
        )}
      </View>
    </Touchable>
  )
}

/**
 * Repeats the row style and the 40 by 40 picture of `Partner`, so that the header keeps its shape
 * when the data arrives.
 */
const Skeleton = () => (
  <Shimmer duration={1000} band={BAND} style={styles.partner}>
    <Placeholder style={{width: 40, height: 40, borderRadius: 8}} />
    <View style={[styles.words, {gap: 8}]}>
      <Placeholder style={{width: '50%', height: 16, borderRadius: 4}} />
      <Placeholder style={{width: '40%', height: 8, borderRadius: 4}} />
    </View>
  </Shimmer>
)

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: 8},
  partner: {flex: 1, flexDirection: 'row', alignItems: 'center', gap: 12, marginLeft: 12},
  words: {flex: 1},
  name: {lineHeight: 20},
  presence: {flexDirection: 'row', alignItems: 'center', gap: 6},
  dot: {width: 6, height: 6, borderRadius: 3},
  visit: {flexShrink: 1, lineHeight: 16},
  menu: {width: 40, height: 40, alignItems: 'center', justifyContent: 'center'},
})
