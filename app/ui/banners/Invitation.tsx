import {StyleSheet, View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {SPACING, STYLES} from '#/app/config/theme'
import {useDictionary} from '#/app/i18n/useDictionary'
import type {XmppNotification} from '#/core/store/actions/conversationExtras'
import {CloseButton} from '../kit/modals/CloseButton'
import {Touchable} from '../kit/primitives/Touchable'
import {BodyText, HeadingText} from '../kit/primitives/textStyles'
import {hangingFromTop} from './MessageComponent'

interface InvitationProps {
  dataInvitation: XmppNotification
  onDismiss: () => void
  /** The link to the conversation. */
  onPress?: () => void
}

/** The card that tells a man that a woman has accepted his invitation, or sent him one. */
export function Invitation({dataInvitation: {sub_type, profile_from}, onDismiss, onPress}: InvitationProps) {
  const {getDico} = useDictionary()
  const {top} = useSafeAreaInsets()
  const {name = ''} = (profile_from ?? {}) as {name?: string}
  return (
    <View style={[styles.card, {paddingTop: top + SPACING.SPACE_24}]}>
      <View style={styles.words}>
        <HeadingText numberOfLines={2}>{`🎉 ${getDico('xmpp_description_1_invitation', {name})}`}</HeadingText>
        <View style={styles.line}>
          <BodyText>
            {getDico(sub_type === 'accepted' ? 'xmpp_description_8_invitation' : 'xmpp_description_2_invitation')}
          </BodyText>
          <Touchable onPress={onPress} hitSlop={12}>
            <BodyText style={styles.link}>{getDico('xmpp_description_7_invitation')}</BodyText>
          </Touchable>
        </View>
      </View>
      <CloseButton onPress={onDismiss} size={20} color={STYLES.PASTEL_GREEN_2} />
    </View>
  )
}

const styles = StyleSheet.create({
  card: {
    ...hangingFromTop,
    flexDirection: 'row',
    alignItems: 'flex-start',
    gap: SPACING.SPACE_16,
    padding: SPACING.SPACE_24,
    backgroundColor: STYLES.WHITE,
  },
  words: {flex: 1, gap: SPACING.SPACE_4},
  line: {flexDirection: 'row', flexWrap: 'wrap', columnGap: 6},
  link: {fontFamily: STYLES.FONT_WORKSANS_SB, textDecorationLine: 'underline'},
})
