import {useEffect, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {useSliceChange} from '#/app/config/appHooks'
import {Dots, STYLES} from '#/app/ui/kit/uiKit'
import type {TypingEvent} from '#/core/store/actions/messages'
import {sameId} from '#/core/store/collections'
import {lifted} from './bubbleStyles'

/** In milliseconds: a partner whose line breaks never says that they have stopped. */
const LONGEST_TYPING = 15_000

/** The room under the newest message, with three dots while the partner writes. */
export function TypingBubble({threadId}: {threadId: number}) {
  const [typing, setTyping] = useState<TypingEvent | null>(null)
  useSliceChange(
    'messageDetail',
    now => setTyping(now.typing),
    (now, before) => now.typing !== before.typing && sameId(now.typing?.threadId, threadId),
  )
  useEffect(() => {
    if (!typing?.state) return
    const timer = setTimeout(() => setTyping(null), LONGEST_TYPING)
    return () => clearTimeout(timer)
  }, [typing])

  return (
    <View style={styles.room}>
      {typing?.state && (
        <View role="status" accessibilityLabel="typing" style={styles.bubble}>
          <Dots size={6} color={STYLES.PASTEL_GREEN_18} />
        </View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  room: {alignItems: 'flex-start', paddingHorizontal: 16, paddingBottom: 56},
  bubble: {...lifted, marginTop: 8, paddingHorizontal: 16, paddingVertical: 14, borderRadius: 18},
})
