import {StyleSheet, View} from 'react-native'
import {fromNow} from '#/app/helpers/appUtils'
import {useAppSelector, useAppStore, useDictionary} from '#/app/hooks/appHooks'
import {Icon, LoadingMaterialIndicator, SmallText, STYLES, Touchable} from '#/app/ui/kit/uiKit'
import type {MessageDetail} from '#/core/model/conversation'
import {openEphemeralPicture} from '#/core/store/actions/ephemeralPictures'
import {centred} from '../list/bubbleStyles'
import {dayOfSeconds, isPhotoSeen} from '../list/rowRules'

/** A placeholder for a photo that is not shown. `isWaiting`: the member can still open it. */
export const PhotoCard = ({text, isWaiting}: {text: string; isWaiting?: boolean}) => (
  <View style={styles.card}>
    <View style={[styles.box, isWaiting && styles.waiting]}>
      <Icon name="IconPickPhoto" color={isWaiting ? STYLES.WHITE : STYLES.GRAY_COLOR_2} />
    </View>
    <SmallText style={styles.words}>{text}</SmallText>
  </View>
)

interface PlaceholderProps {
  message: MessageDetail
  isMe: boolean
  threadId: number
  onToggleShowMsgTime: () => void
}

/** The row of a photo that can be seen only once. */
export function EphemeralPlaceholder({message, isMe, threadId, onToggleShowMsgTime}: PlaceholderProps) {
  const {getDico} = useDictionary()
  const {dispatch, getState} = useAppStore()
  const {ephemeral, ephemeral_delay, read_at} = message.options ?? {}
  // The service marks the photo as seen as soon as it has sent it, so a loaded photo may still be unseen.
  const isHere = useAppSelector(({ephemeralPicture}) => Boolean(ephemeral && ephemeralPicture.unseen[ephemeral]))
  const isSeen = isPhotoSeen(message.options) && !isHere
  const isWaiting = !isMe && !isSeen

  function open() {
    // The service sends the photo only once. A second request would fail and close the viewer.
    if (!ephemeral || !Number(ephemeral_delay) || getState().ephemeralPicture.open) return
    const age = fromNow(message.datetime, 'YYYY-MM-DD HH:mm:ss')
    dispatch(openEphemeralPicture(threadId, message.from!, ephemeral, String(ephemeral), Number(ephemeral_delay), age))
  }

  const own = isSeen ? `${getDico('ephemeral_receiver_read_at')} ✓` : getDico('ephemeral_sender_not_read')
  const theirs = isSeen
    ? `${getDico('ephemeral_sender_read_at')} ${dayOfSeconds(read_at)}`
    : getDico('ephemeral_receiver_not_read')
  return (
    <Touchable onPress={isWaiting ? open : onToggleShowMsgTime}>
      <PhotoCard text={isMe ? own : theirs} isWaiting={isWaiting} />
      {ephemeral === 'loading' && (
        <View style={styles.veil}>
          <LoadingMaterialIndicator size={40} color={STYLES.PASTEL_GREEN_1} />
        </View>
      )}
    </Touchable>
  )
}

const styles = StyleSheet.create({
  card: {minWidth: 170, flexDirection: 'row', alignItems: 'center', gap: 10, padding: 10, paddingRight: 14},
  box: {...centred, width: 40, height: 40, borderRadius: 10, backgroundColor: STYLES.GRAY_COLOR_13},
  waiting: {backgroundColor: STYLES.PASTEL_GREEN_1},
  words: {flexShrink: 1},
  veil: {...StyleSheet.absoluteFill, ...centred, borderRadius: 18, backgroundColor: 'rgba(255, 255, 255, 0.6)'},
})
