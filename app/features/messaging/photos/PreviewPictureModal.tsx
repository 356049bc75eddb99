/*
 * Shows the chosen photo with a row of delays, and hands the selected delay to the caller when the
 * member presses send. Whether it is visible follows from `uri` alone, so it can't close itself:
 * both the close button and the send button rely on the caller to take the address away. The delay
 * is the only state kept here.
 */
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {BtnTextWhite, CloseButton, FullScreenModal, Icon, Image, STYLES, Touchable} from '#/app/ui/kit/uiKit'
import {circle} from '../list/bubbleStyles'

/** In seconds. */
const EPHEMERAL_DELAYS = [2, 5, 10]
/**
 * Has to be one of `EPHEMERAL_DELAYS`. Otherwise no choice would be marked at opening, and the
 * photo could be sent with a delay that isn't offered.
 */
const USUAL_DELAY = 5

interface PreviewProps {
  /** The address of the photo. Without one the preview is closed. */
  uri?: string
  /**
   * Must lead to an empty `uri`, or the preview stays open.
   */
  onDismiss: () => void
  /**
   * Gets the delay in seconds. The caller closes the preview, as nothing here does so after
   * sending.
   */
  onSendPhoto: (delay: number) => void
}

/** A preview of the photo before it is sent. The member chooses how long the partner may see it. */
export function PreviewPictureModal({uri, onDismiss, onSendPhoto}: PreviewProps) {
  const {top, bottom} = useSafeAreaInsets()
  // The component stays mounted between two photos, so the state would survive. Choosing 10 and
  // closing would leave 10 for the next photo. `onModalHide` therefore sets it back to 5, after
  // sending as well as after dismissal.
  const [delay, setDelay] = useState(USUAL_DELAY)
  return (
    <FullScreenModal
      visible={Boolean(uri)}
      onDismiss={onDismiss}
      onModalHide={() => setDelay(USUAL_DELAY)}
      style={styles.page}
    >
      <CloseButton size={24} color={STYLES.WHITE} onPress={onDismiss} style={[styles.close, {marginTop: top + 20}]} />
      <Image
        source={uri}
        contentFit="contain"
        cachePolicy="none"
        accessibilityLabel="photo-preview"
        style={styles.photo}
      />
      <View style={[styles.bar, {marginBottom: bottom + 20}]}>
        <View role="radiogroup" style={styles.delays}>
          {EPHEMERAL_DELAYS.map(seconds => (
            <Touchable
              key={seconds}
              role="radio"
              aria-checked={seconds === delay}
              onPress={() => setDelay(seconds)}
              style={[styles.delay, seconds === delay && styles.chosen]}
            >
              <BtnTextWhite>{`${seconds}s`}</BtnTextWhite>
            </Touchable>
          ))}
        </View>
        <Touchable
          accessibilityLabel="send-photo"
          onPress={() => onSendPhoto(delay)}
          style={[circle(48), styles.chosen]}
        >
          <Icon name="IconSend" color={STYLES.WHITE} />
        </Touchable>
      </View>
    </FullScreenModal>
  )
}

const styles = StyleSheet.create({
  page: {backgroundColor: STYLES.BLACK},
  close: {alignSelf: 'flex-end', margin: 20},
  photo: {flex: 1},
  bar: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', margin: 20},
  delays: {flexDirection: 'row', gap: 6, padding: 6, borderRadius: 26, backgroundColor: STYLES.PASTEL_GREEN_9},
  delay: {...circle(40), backgroundColor: STYLES.PASTEL_GREEN_2},
  chosen: {backgroundColor: STYLES.PASTEL_GREEN_1},
})
