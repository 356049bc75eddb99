import {StyleSheet, View} from 'react-native'
import {useAppStore} from '#/app/hooks/appHooks'
import {NavigationService, openPlans} from '#/app/navigation/appNavigation'
import {Avatar, BtnGreen, BtnTextWhite, Icon, SPACING, STYLES} from '#/app/ui/kit/uiKit'
import type {ContactRequest} from '#/core/model/member'
import {openConversation, thumbnailOf} from '../members'
import {usePhotoGate} from '../viewer'

/** "accepted": women have accepted the man's invitations. "received": women have invited him. */
export type HighlightInvitationKind = 'accepted' | 'received' | 'both'

export function kindOf(invitations: readonly ContactRequest[]): HighlightInvitationKind {
  const accepted = invitations.filter(({initBy}) => Number(initBy) === 1).length
  if (!accepted) return 'received'
  return accepted === invitations.length ? 'accepted' : 'both'
}

const STEP = 5
const OPACITIES = [1, 0.8, 0.6]

interface SendersProps {
  invitations: readonly ContactRequest[]
  size: number
  isBlurred: boolean
}

/** The pictures of the first three senders, one behind the other. */
export function Senders({invitations, size, isBlurred}: SendersProps) {
  const shown = invitations.slice(0, OPACITIES.length)
  const side = size + STEP * (shown.length - 1)
  return (
    <View style={{width: side, height: side}}>
      {shown.map(({id, from}, place) => (
        <View
          key={id}
          style={[
            styles.stacked,
            {right: place * STEP, bottom: place * STEP, zIndex: 5 - place, opacity: OPACITIES[place]},
          ]}
        >
          <Avatar
            thumbnail={thumbnailOf(from, size)}
            size={size}
            borderRadius={8}
            // Only men see these, so the senders are women.
            entity={from?.entity ?? 2}
            isHijab={from?.isHijab}
            blurRadius={isBlurred ? 4 : 0}
            cachedImage={false}
          />
        </View>
      ))}
    </View>
  )
}

interface HighlightButtonProps {
  invitations: readonly ContactRequest[]
  premium: boolean
  label: string
  /** Called before the next screen opens. */
  onPress?: () => void
}

/**
 * Opens the invitations if there are several. Otherwise opens the conversation, or the plans if the member has no
 * membership.
 */
export function HighlightButton({invitations, premium, label, onPress}: HighlightButtonProps) {
  const store = useAppStore()
  const isMultiple = invitations.length > 1
  const follow = usePhotoGate()(() => {
    if (isMultiple) NavigationService.navigate('Demandes')
    else if (premium) openConversation(invitations[0] ?? {})
    else openPlans(store.getState())
  })
  return (
    <BtnGreen
      accessibilityLabel="btn-wrap"
      accessibilityHint={label}
      onPress={() => {
        onPress?.()
        follow()
      }}
      style={styles.button}
    >
      <Icon name={isMultiple ? 'IconHeart' : 'IconDiscuss'} width={20} height={20} color={STYLES.WHITE} />
      <BtnTextWhite testID="btn-text" numberOfLines={1} style={styles.label}>
        {label}
      </BtnTextWhite>
    </BtnGreen>
  )
}

const styles = StyleSheet.create({
  stacked: {position: 'absolute'},
  button: {gap: SPACING.SPACE_8},
  label: {flexShrink: 1},
})
