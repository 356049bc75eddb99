/*
 * Draws the head of the member's own profile: the avatar with its progress, a line with name and
 * age, and the subscription badge. The badge icon and the modal with the benefits share one open
 * flag, which the icon sets and the modal's dismissal clears. Both are derived from the same
 * profile through the membership helpers, so nothing about the subscription is stored here.
 */
import {memo, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {SPACING} from '#/app/config/theme'
import {capitalize} from '#/app/helpers/text/texts'
import {useDictionary} from '#/app/i18n/useDictionary'
import {Icon} from '#/app/ui/icons/Icon'
import {Row} from '#/app/ui/kit/primitives/styledPrimitives'
import {Touchable} from '#/app/ui/kit/primitives/Touchable'
import {HeadingText} from '#/app/ui/kit/primitives/textStyles'
import {AvatarProfile} from '#/app/ui/kit/widgets/AvatarProfile'
import type {Picture, Utilisateur} from '#/core/model/member'
import {BenefitsModal} from './BenefitsModal'
import {badgeIconOf, badgeOf, percentageOf} from './membership'

interface MyProfileHeadProps {
  profile: Utilisateur
  photos?: readonly Picture[]
  /**
   * The first entry of `photos` is taken as the main photo, so their order matters; a missing or
   * empty list passes undefined to the avatar.
   */
  onPressIconCamera: () => void
}

/** The member's main photo, name and age, and the badge of the subscription, which opens the list of its benefits. */
export const MyProfileHead = memo(function MyProfileHead({profile, photos, onPressIconCamera}: MyProfileHeadProps) {
  const {getDico} = useDictionary()
  // Kept here because the icon that opens the modal and the modal itself are siblings.
  const [areBenefitsOpen, setBenefitsOpen] = useState(false)
  // `badge` decides whether the modal is mounted, `icon` whether there is anything to press. A new
  // kind of badge needs both to open its benefits.
  const badge = badgeOf(profile)
  const icon = badgeIconOf(profile)
  return (
    <View style={styles.head}>
      <AvatarProfile
        isMyProfil
        profile={profile}
        progress={percentageOf(profile.score)}
        mainPhoto={photos?.[0]}
        onPressIconCamera={onPressIconCamera}
      />
      <Row style={styles.line}>
        <HeadingText textAlign="center" style={styles.name}>
          {`${capitalize(profile.name ?? '')}, ${profile.age ?? ''} ${getDico('years_old')}`}
        </HeadingText>
        {icon && (
          <Touchable
            accessibilityLabel="subscription-badge"
            accessibilityHint={getDico('what_benefits_subscription', {type: ''})}
            hitSlop={20}
            onPress={() => setBenefitsOpen(true)}
          >
            <Icon name={icon} />
          </Touchable>
        )}
      </Row>
      {badge && (
        <BenefitsModal
          visible={areBenefitsOpen}
          onDismiss={() => setBenefitsOpen(false)}
          badge={badge}
          profile={profile}
        />
      )}
    </View>
  )
})

/**
 * `line` is limited to the full width and `name` may shrink, so a long name wraps instead of
 * pushing the badge off the screen.
 */
const styles = StyleSheet.create({
  head: {alignItems: 'center', gap: SPACING.SPACE_12, marginTop: SPACING.SPACE_32},
  line: {gap: SPACING.SPACE_8, maxWidth: '100%', paddingHorizontal: SPACING.SPACE_24},
  name: {flexShrink: 1},
})
