/*
 * Asks how to go on after a press on accept: write now or answer later. The card holds no state
 * and sends nothing itself. Each choice is reported through a callback, and the parent must also
 * hide the card by changing `visible`.
 */
import {StyleSheet, View} from 'react-native'
import {useDictionary} from '#/app/hooks/appHooks'
import {
  BtnDefault,
  BtnPink,
  BtnText,
  BtnTextWhite,
  CenterModal,
  CloseButton,
  HeadingText,
  Icon,
  IconInBox,
  SPACING,
  STYLES,
} from '#/app/ui/kit/uiKit'

interface InvitationAcceptModalProps {
  visible: boolean
  /**
   * Called by the cross and by the modal's own dismissal. Neither of them calls `onMessage` or
   * `onLater`, so closing the card is not an answer.
   */
  onDismiss: () => void
  onMessage: () => void
  onLater: () => void
}

/** Both buttons accept the invitation. One of them also opens the conversation. */
export function InvitationAcceptModal({visible, onDismiss, onMessage, onLater}: InvitationAcceptModalProps) {
  const {getDico} = useDictionary()
  return (
    <CenterModal visible={visible} onDismiss={onDismiss}>
      <View style={styles.card}>
        <IconInBox style={styles.tile}>
          <Icon name="IconInvitationBold" />
        </IconInBox>
        <HeadingText role="heading" textAlign="center" style={styles.title}>
          {getDico('you_accept_request_contact_from_this_person')}
        </HeadingText>
        <BtnPink onPress={onMessage}>
          <BtnTextWhite>{getDico('send_a_message')}</BtnTextWhite>
        </BtnPink>
        <BtnDefault onPress={onLater}>
          <BtnText>{getDico('answer_later')}</BtnText>
        </BtnDefault>
        <CloseButton onPress={onDismiss} size={20} color={STYLES.BLACK} style={styles.close} />
      </View>
    </CenterModal>
  )
}

/**
 * The cross is positioned absolutely, so the gaps between the other children ignore it. It is
 * rendered last, which puts it above them.
 */
const styles = StyleSheet.create({
  card: {gap: SPACING.SPACE_16, padding: SPACING.SPACE_32, borderRadius: 32, backgroundColor: STYLES.WHITE},
  tile: {alignSelf: 'center'},
  title: {marginBottom: SPACING.SPACE_16},
  close: {position: 'absolute', top: 20, right: 20},
})
