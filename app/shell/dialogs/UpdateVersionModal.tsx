/*
 * Shows a full-screen request to update, with a drawn picture, a text that names the current app
 * and one button to the store. It holds no state: the parent decides when it is visible and what
 * dismissing and accepting do. The platform alone decides which store the button names.
 */
import {StyleSheet} from 'react-native'
import {SPACING, STYLES} from '#/app/config/theme'
import {useDictionary} from '#/app/i18n/useDictionary'
import {at, drawing, line, solid, sparkle} from '#/app/ui/icons/drawing'
import {Icon} from '#/app/ui/icons/Icon'
import {BRAND_MARK, mark} from '#/app/ui/icons/mark'
import {NoticePage} from '#/app/ui/kit/layouts/NoticePage'
import {FullScreenModal} from '#/app/ui/kit/modals/FullScreenModal'
import {BtnGreen, StyledText} from '#/app/ui/kit/primitives/styledPrimitives'
import {getAppname} from '#/core/config/brand'
import {device} from '#/platform/device'

interface UpdateVersionModalProps {
  visible: boolean
  /**
   * Handed to the full-screen modal only. No button on the page calls it, so the page itself
   * offers nothing but the way to the store.
   */
  onDismiss: () => void
  /** Opens the store. */
  onAccept: () => void
}

/** Asks the member to install the newest version. */
export function UpdateVersionModal({visible, onDismiss, onAccept}: UpdateVersionModalProps) {
  const {getDico} = useDictionary()
  // Any platform other than iOS gets the Play Store icon and label.
  const isIos = device.os === 'ios'
  // The icon and the label depend on the same flag and must change together, or the button would
  // show one store and name another. The Apple icon is given the colour of the label beside it.
  // NewVersion is declared further down, which works because it is read when the component
  // renders, after the whole module has loaded.
  return (
    <FullScreenModal visible={visible} onDismiss={onDismiss}>
      <NoticePage
        picture={<NewVersion />}
        title={getDico('please_update_app')}
        text={getDico('update_to_continue_use_app', {appName: getAppname()})}
      >
        <BtnGreen small onPress={onAccept} style={styles.button}>
          {isIos ? (
            <Icon name="IconAppleSignup" fill={STYLES.GRAY_COLOR_17} width={20} height={20} />
          ) : (
            <Icon name="IconPlayStore" />
          )}
          <StyledText size={18} lineHeight={24} fontFamily={STYLES.FONT_WORKSANS_M} color={STYLES.GRAY_COLOR_17}>
            {getDico(isIos ? 'open_appstore' : 'open_playstore')}
          </StyledText>
        </BtnGreen>
      </NoticePage>
    </FullScreenModal>
  )
}

/** A phone with the app, and an update that arrives from above. */
const NewVersion = drawing({
  width: 200,
  height: 167,
  art: (
    <>
      {solid('M100 8a76 76 0 1 1 0 152 76 76 0 0 1 0-152z', STYLES.PASTEL_GREEN_7)}
      {solid(
        'M76 30h48a12 12 0 0 1 12 12v88a12 12 0 0 1-12 12H76a12 12 0 0 1-12-12V42a12 12 0 0 1 12-12z',
        STYLES.PASTEL_GREEN_2,
      )}
      {solid('M76 35h48a7 7 0 0 1 7 7v88a7 7 0 0 1-7 7H76a7 7 0 0 1-7-7V42a7 7 0 0 1 7-7z', STYLES.WHITE)}
      {at(74, 56, 0.82, mark(BRAND_MARK, {right: STYLES.PASTEL_GREEN_2}))}
      {solid('M138 100a20 20 0 1 1 0 40 20 20 0 0 1 0-40z', STYLES.YELLOW_3)}
      {line('M138 111v18M130 122l8 8 8-8', 3.5, STYLES.PASTEL_GREEN_2)}
      {solid(sparkle(38, 56, 9), STYLES.YELLOW_3)}
      {solid(sparkle(168, 74, 7), STYLES.YELLOW_3)}
      {solid(sparkle(152, 30, 5), STYLES.PASTEL_GREEN_1)}
    </>
  ),
})

/**
 * Background and border share one colour, so the button looks like a single plain surface, and the
 * gap separates the icon from the label.
 */
const styles = StyleSheet.create({
  button: {gap: SPACING.SPACE_8, backgroundColor: STYLES.PASTEL_GREEN_20, borderColor: STYLES.PASTEL_GREEN_20},
})
