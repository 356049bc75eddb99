/*
 * Shows a popup with a drawn picture, a text about the membership and one button. It holds no
 * state: the parent decides when it is visible and reacts to both callbacks.
 */
import {StyleSheet} from 'react-native'
import {getAppname} from '#/app/helpers/appUtils'
import {useDictionary} from '#/app/hooks/appHooks'
import {drawing, line, solid, sparkle} from '#/app/ui/icons/drawing'
import {CenterInfoModal, SmallText, STYLES} from '#/app/ui/kit/uiKit'

/** A magnifying glass with a heart. */
const Picture = drawing({
  width: 200,
  height: 200,
  art: (
    <>
      {solid('M100 14a86 86 0 1 1 0 172 86 86 0 0 1 0-172z', STYLES.PASTEL_GREEN_7)}
      {line('M124 124l30 30', 16, STYLES.PASTEL_GREEN_2)}
      {solid('M90 40a50 50 0 1 1 0 100 50 50 0 0 1 0-100z', STYLES.YELLOW_3)}
      {solid('M90 49a41 41 0 1 1 0 82 41 41 0 0 1 0-82z', STYLES.WHITE)}
      {solid('M90 113c-14-10-24-18-24-29 0-14 18-18 24-5 6-13 24-9 24 5 0 11-10 19-24 29z', STYLES.PINK_COLOR_1)}
      {solid(sparkle(160, 56, 10), STYLES.YELLOW_3)}
      {solid(sparkle(176, 86, 5), STYLES.PASTEL_GREEN_1)}
      {solid(sparkle(44, 148, 8), STYLES.YELLOW_3)}
    </>
  ),
})

interface GotoPaymentPopupProps {
  visible: boolean
  /**
   * Has to set `visible` to false, since the popup doesn't close itself.
   */
  onDismiss: () => void
  /**
   * Called for the button. The parent also closes the popup here before it opens another screen.
   */
  onPress: () => void
}

/** Says that the advanced criteria need a membership. */
export function GotoPaymentPopup(props: GotoPaymentPopupProps) {
  const {getDico} = useDictionary()
  // Fills in the app's name in the title as well as in the text.
  const brand = {app_name: getAppname()}
  // The spread hands `visible` and both callbacks to the modal unchanged.
  return (
    <CenterInfoModal
      {...props}
      icon={<Picture />}
      title={getDico('pass_app_name', brand)}
      titleStyle={styles.title}
      btnText="go"
      btnTextStyle={styles.button}
    >
      <SmallText textAlign="center">{getDico('description_advanced_3_search', brand)}</SmallText>
    </CenterInfoModal>
  )
}

const styles = StyleSheet.create({
  title: {fontFamily: STYLES.FONT_RECIFEDISPLAY_B, fontSize: 22, lineHeight: 28},
  button: {fontSize: 16, lineHeight: 22},
})
