/*
 * Fills a padded area from the typing state of one conversation.
 */
import {StyleSheet, View} from 'react-native'
import {Dots, STYLES} from '#/app/ui/kit/uiKit'
import {useTyping} from '../useTyping'
import {lifted} from './bubbleStyles'

/** The space below the newest message, with three dots while the partner is writing. */
export function TypingBubble({threadId}: {threadId: number}) {
  const typing = useTyping(threadId)
  return (
    <View style={styles.room}>
      {typing && (
        <View role="status" accessibilityLabel="typing" style={styles.bubble}>
          <Dots size={6} color={STYLES.PASTEL_GREEN_18} />
        </View>
      )}
    </View>
  )
}

/**
 * The padding of `room` remains when nobody is writing. The bubble adds its own height and top
 * margin, so the content grows when the dots appear.
 */
const styles = StyleSheet.create({
  room: {alignItems: 'flex-start', paddingHorizontal: 16, paddingBottom: 56},
  bubble: {...lifted, marginTop: 8, paddingHorizontal: 16, paddingVertical: 14, borderRadius: 18},
})
