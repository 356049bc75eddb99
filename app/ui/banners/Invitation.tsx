/*
 * Draws an invitation as a white card with a title, a link and a close button. Whether the reader
 * is a woman, taken from the store, decides the title, the words of the link and whether a further
 * line stands before it. The notification supplies the name and tells an accepted invitation from
 * others. The card keeps no state of its own: closing it and following the link are left to the
 * two callbacks.
 */
import {StyleSheet, View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {selectIsWoman} from '#/app/config/selectors'
import {SPACING, STYLES} from '#/app/config/theme'
import {useAppSelector} from '#/app/hooks/store'
import {useDictionary} from '#/app/i18n/useDictionary'
import type {XmppNotification} from '#/core/store/actions/notifications'
import {CloseButton} from '../kit/modals/CloseButton'
import {Touchable} from '../kit/primitives/Touchable'
import {BodyText, HeadingText} from '../kit/primitives/textStyles'
import {hangingFromTop} from './MessageComponent'

interface InvitationProps {
  dataInvitation: XmppNotification
  onDismiss: () => void
  /** The link. A man's leads to the conversation, a woman's to her invitations. */
  onPress?: () => void
}

/** The card for an invitation that has arrived, or that a woman has accepted. */
export function Invitation({dataInvitation: {sub_type, profile_from}, onDismiss, onPress}: InvitationProps) {
  const {getDico} = useDictionary()
  const {top} = useSafeAreaInsets()
  // The profile or its name may be absent. The title is then built with an empty name instead of
  // failing.
  const {name = ''} = (profile_from ?? {}) as {name?: string}
  // She hasn't answered yet, so there is no conversation to mention.
  const isWoman = useAppSelector(selectIsWoman)
  const title = isWoman ? 'x_sent_you_invitation' : 'xmpp_description_1_invitation'
  // Chosen for every reader but drawn only for a man, so `sub_type` makes no difference to a
  // woman's card.
  const line = sub_type === 'accepted' ? 'xmpp_description_8_invitation' : 'xmpp_description_2_invitation'
  return (
    <View style={[styles.card, {paddingTop: top + SPACING.SPACE_24}]}>
      <View style={styles.words}>
        <HeadingText numberOfLines={2}>{`🎉 ${getDico(title, {name})}`}</HeadingText>
        <View style={styles.line}>
          {!isWoman && <BodyText>{getDico(line)}</BodyText>}
          <Touchable onPress={onPress} hitSlop={12}>
            <BodyText style={styles.link}>{getDico(isWoman ? 'see_invite' : 'xmpp_description_7_invitation')}</BodyText>
          </Touchable>
        </View>
      </View>
      <CloseButton onPress={onDismiss} size={20} color={STYLES.PASTEL_GREEN_2} />
    </View>
  )
}

/**
 * `padding` covers all four sides, but the more specific `paddingTop` set in the component wins at
 * the top, where the safe-area inset is added.
 */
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
