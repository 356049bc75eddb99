/*
 * Fills `CenterInfoModal` with the reasons for sharing a location and turns its two buttons into
 * callbacks. It asks for no permission and keeps no state: the caller shows and hides it through
 * `visible`.
 */
import {StyleSheet} from 'react-native'
import {SPACING, STYLES} from '#/app/config/theme'
import {heightPercentageToDP} from '#/app/helpers/look/screenSize'
import {useDictionary} from '#/app/i18n/useDictionary'
import {Icon} from '#/app/ui/icons/Icon'
import {device} from '#/platform/device'
import {BtnOverlay} from '../primitives/styledPrimitives'
import {BodyText, BtnText} from '../primitives/textStyles'
import {CenterInfoModal} from './CenterInfoModal'

interface GeolocationModalProps {
  visible: boolean
  onDismiss?: () => void
  /**
   * Replaces `onDismiss` for the main button, so the caller has to close the dialog itself. Left
   * out, that button dismisses.
   */
  acceptCallback?: () => void
  /** Called after `onDismiss`. */
  refuseCallback?: () => void
}

/** Explains why the app asks for the member's location. The caller then asks the system for the permission. */
export function GeolocationModal({visible, onDismiss, acceptCallback, refuseCallback}: GeolocationModalProps) {
  const {getDico} = useDictionary()
  // The dialog is dismissed first, so whatever `refuseCallback` opens or changes comes after the
  // request to close.
  function refuse() {
    onDismiss?.()
    refuseCallback?.()
  }
  // `btnText` is passed as a dictionary key, unlike the other texts, which are translated here:
  // "continue" appears as "Continuer" in the tests.
  return (
    <CenterInfoModal
      visible={visible}
      onDismiss={onDismiss}
      icon={<Icon name="LocationEarth" height={Math.min(200, heightPercentageToDP(24))} />}
      title={getDico('we_need_access_to_your_location')}
      titleStyle={styles.title}
      btnText="continue"
      btnTextStyle={styles.label}
      onPress={acceptCallback}
      SubButton={
        <BtnOverlay onPress={refuse} style={styles.later}>
          <BtnText style={[styles.label, styles.green]}>{getDico('later')}</BtnText>
        </BtnOverlay>
      }
    >
      <BodyText textAlign="center" lineHeight={22} fontFamily={STYLES.FONT_WORKSANS_M}>
        {getDico('your_location_allows_us_to_find_better_suited_profiles_near_you')}
      </BodyText>
    </CenterInfoModal>
  )
}

const styles = StyleSheet.create({
  title: {
    fontFamily: STYLES.FONT_RECIFEDISPLAY_B,
    fontWeight: device.os === 'ios' ? '700' : '600',
    fontSize: 22,
    lineHeight: 28,
  },
  label: {fontSize: 18},
  green: {color: STYLES.PASTEL_GREEN_1},
  later: {height: 48, marginTop: SPACING.SPACE_16},
})
