/*
 * Shows a dialog that names the limit a member has met and leads on to the membership plans.
 * `from` picks the sentence, and the button asks the caller to close the dialog before it opens
 * the plans. Visibility belongs to the caller: the dialog can only ask to be closed, through
 * `onDismiss`.
 */
import {StyleSheet} from 'react-native'
import {SPACING, STYLES} from '#/app/config/theme'
import {useAppSelector, useAppStore} from '#/app/hooks/store'
import type {TextKey} from '#/app/i18n/translations'
import {useDictionary} from '#/app/i18n/useDictionary'
import {openPlans} from '#/app/navigation/openPlans'
import {getAppname} from '#/core/config/brand'
import {Icon} from '../icons/Icon'
import {CenterInfoModal} from '../kit/dialogs/CenterInfoModal'
import {BodyText, SmallText} from '../kit/primitives/textStyles'

/**
 * Keyed by any string, so a lookup can miss. An empty `from` finds nothing here and gets the
 * sentence about visits.
 */
const REASONS: Record<string, TextKey> = {
  advance_search: 'limit_advanced_search',
  photo: 'limit_view_full_profile_photo_size',
  smile: 'smile_more_than_x_per_day',
}

interface NonPremiumRestrictModalProps {
  visible: boolean
  /**
   * What the member tried to do: "advance_search", "photo" or "smile". Anything else stands for the daily limit of
   * visits.
   */
  from?: string
  onDismiss: () => void
  onModalHide?: () => void
}

/** Offers a membership to a member who tried to use something that needs one. */
export function NonPremiumRestrictModal({visible, from = '', onDismiss, onModalHide}: NonPremiumRestrictModalProps) {
  const {getDico} = useDictionary()
  // The store itself is taken, not a selected value, so the state is read at the moment of the
  // press and its other changes don't render the dialog again.
  const store = useAppStore()
  const isLoading = useAppSelector(state => state.offers.isFetching)
  const brand = {app_name: getAppname()}

  function subscribe() {
    // A press while the offers are being fetched leaves the dialog open, so the member can press
    // again afterwards.
    if (isLoading) return
    onDismiss()
    openPlans(store.getState())
  }

  return (
    <CenterInfoModal
      visible={visible}
      onDismiss={onDismiss}
      propsModal={{closeOnBackdropPress: true, hideOnbackground: visible, onModalHide}}
      icon={<Icon name="NonPremiumRestrictIcon" />}
      title={getDico('pass_app_name', brand)}
      titleStyle={styles.title}
      btnText="go"
      isLoading={isLoading}
      onPress={subscribe}
      contentContaineStyle={styles.words}
    >
      <BodyText textAlign="center">{getDico(REASONS[from] ?? 'limit_visit_more_than_x_profiles', brand)}</BodyText>
      <SmallText textAlign="center">{getDico('you_will_have_access_all_features_of_service', brand)}</SmallText>
    </CenterInfoModal>
  )
}

const styles = StyleSheet.create({
  title: {fontFamily: STYLES.FONT_RECIFEDISPLAY_B, fontSize: 22, lineHeight: 28},
  words: {gap: SPACING.SPACE_12},
})
