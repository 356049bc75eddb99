/*
 * Sums up unseen invitations and acceptances in a bottom sheet, worded by their kind and by
 * whether there is one or several. The outer component handles an empty list by dismissing the
 * sheet, so News can rely on at least one entry. News picks the texts, the photos and the button.
 * Without premium, it blurs the photos, shortens the name and covers the message.
 */
import {useEffect} from 'react'
import {StyleSheet} from 'react-native'
import {getAppname, type TextKey, truncate} from '#/app/helpers/appUtils'
import {useAppStore, useDictionary} from '#/app/hooks/appHooks'
import {openPlans} from '#/app/navigation/appNavigation'
import {BodyText, BottomModal, BtnText, Row, SmallText, SPACING, STYLES, TitleText, Touchable} from '#/app/ui/kit/uiKit'
import type {ContactRequest} from '#/core/model/member'
import {CoveredMessage} from '../CoveredMessage'
import {usePhotoGate, useViewer} from '../viewer'
import {HighlightButton, type HighlightInvitationKind, kindOf, Senders} from './highlights'

interface HighlightInvitationModalProps {
  visible: boolean
  onDismiss: () => void
  data: readonly ContactRequest[]
}

interface Texts {
  title: TextKey
  subtitle?: TextKey
  /**
   * Without this key no number is shown beside the photos.
   */
  count?: TextKey
}

/**
 * It takes at least two requests to have both kinds, so 'both' has no entry here. A kind without
 * an entry falls back to OF_SEVERAL.
 */
const OF_ONE: Partial<Record<HighlightInvitationKind, Texts>> = {
  accepted: {title: 'cheer_has_accepted_your_invitation'},
  received: {title: 'xmpp_description_1_invitation', subtitle: 'xmpp_description_2_invitation'},
}

/**
 * Complete for all kinds, so the fallback in News finds texts in every case.
 */
const OF_SEVERAL: Record<HighlightInvitationKind, Texts> = {
  accepted: {title: 'highlight_invitation_accept_title_multi', count: 'multi_invitations_accpeted'},
  received: {
    title: 'xmpp_description_4_invitation',
    subtitle: 'xmpp_description_5_invitation',
    count: 'invites_received',
  },
  both: {
    title: 'you_like_it_on',
    subtitle: 'highlight_invitation_receive_accept_description',
    count: 'multi_invitations',
  },
}

/** Shows a man the invitations and acceptances that he has not seen yet. */
export function HighlightInvitationModal({visible, onDismiss, data}: HighlightInvitationModalProps) {
  const hasNews = data.length > 0
  // The data can become empty while the prompt waits or is shown. It must still be dismissed, so that the next prompt
  // can follow.
  useEffect(() => {
    // Checks visible too, so that a prompt that wasn't asked for isn't dismissed.
    if (visible && !hasNews) onDismiss()
  }, [visible, hasNews, onDismiss])

  return (
    <BottomModal visible={visible && hasNews} onDismiss={onDismiss} showClose>
      {hasNews && <News invitations={data} onDismiss={onDismiss} />}
    </BottomModal>
  )
}

function News({invitations, onDismiss}: {invitations: readonly ContactRequest[]; onDismiss: () => void}) {
  const {getDico} = useDictionary()
  const store = useAppStore()
  const {premium} = useViewer()
  // The wrapped action does nothing for a premium member, who can read the message already. For
  // others it opens the plans, with the state as it is at the press and not at the render.
  const offerMembership = usePhotoGate()(() => premium || openPlans(store.getState()))
  const kind = kindOf(invitations)
  const isMultiple = invitations.length > 1
  // One acceptance takes its title from OF_ONE and shows no count. Three acceptances use
  // OF_SEVERAL with the count "3", and three received invitations show "+3".
  const {title, subtitle, count} = (!isMultiple && OF_ONE[kind]) || OF_SEVERAL[kind]
  const fullName = invitations[0]?.from?.name ?? ''
  // With several senders there is no single message to quote, so none is shown even if each of
  // them wrote one.
  const message = isMultiple ? undefined : invitations[0]?.message
  // Only a received invitation with a message gets the label of its own. One without a message, or
  // an acceptance, gets the general one.
  const toOne = kind === 'received' && message ? 'xmpp_description_3_invitation' : 'talk_to'

  // The sheet is dismissed before the plans are opened, so that it doesn't stay open with them.
  // For a premium member the press just closes it.
  function pressMessage() {
    onDismiss()
    offerMembership()
  }

  return (
    <>
      <TitleText size={24} lineHeight={30} textAlign="center">
        {`🎉 ${getDico(title, {name: premium ? fullName : truncate(fullName, 3), app_name: getAppname()})}`}
      </TitleText>
      {subtitle && (
        <BodyText textAlign="center" style={styles.subtitle}>
          {getDico(subtitle)}
        </BodyText>
      )}
      <Row style={[styles.box, (isMultiple || message) && styles.tinted]}>
        <Senders invitations={invitations} size={isMultiple ? 40 : 50} isBlurred={!premium} />
        {count && (
          <BtnText>{getDico(count, {count: `${kind === 'received' ? '+' : ''}${invitations.length}`})}</BtnText>
        )}
        {message ? (
          <Touchable onPress={pressMessage} style={styles.message}>
            {premium ? <SmallText numberOfLines={8}>{message}</SmallText> : <CoveredMessage message={message} />}
          </Touchable>
        ) : null}
      </Row>
      <HighlightButton
        invitations={invitations}
        premium={premium}
        label={getDico(isMultiple ? 'xmpp_description_6_invitation' : toOne)}
        onPress={onDismiss}
      />
    </>
  )
}

/**
 * The tint is for a box that holds more than photos: a count or a message. The message takes the
 * rest of the row's width.
 */
const styles = StyleSheet.create({
  subtitle: {marginTop: SPACING.SPACE_8},
  box: {
    justifyContent: 'center',
    gap: SPACING.SPACE_12,
    marginVertical: SPACING.SPACE_24,
    padding: SPACING.SPACE_12,
    borderRadius: 16,
  },
  tinted: {backgroundColor: STYLES.PASTEL_GREEN_8},
  message: {flex: 1},
})
