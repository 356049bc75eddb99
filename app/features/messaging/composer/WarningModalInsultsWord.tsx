/*
 * Shows a dialog with three ways out: edit the message, send it anyway or block the partner. The
 * caller owns the visibility and the actions; each button only combines an action with closing and
 * an analytics event.
 */
import {StyleSheet, View} from 'react-native'
import {ANALYTIC_EVENTS, getAppname, LogService} from '#/app/helpers/appUtils'
import {useDictionary} from '#/app/hooks/appHooks'
import {BodyText, BottomModal, BtnGreen, SmallText, STYLES, TitleText, Touchable} from '#/app/ui/kit/uiKit'

interface WarningProps {
  visible: boolean
  /** Called after each of the three choices. The dialog can't be closed in another way. */
  onClose: () => void
  /**
   * Runs before `onClose`, and its result is ignored. The dialog therefore closes even if the
   * message was refused, and the text is then still in the composer.
   */
  onContinueSend: () => void
  onBlockUser: () => void
}

/** Asks for a confirmation before a message with an insult is sent. */
export function WarningModalInsultsWord({visible, onClose, onContinueSend, onBlockUser}: WarningProps) {
  const {getDico} = useDictionary()
  // Called while rendering, it returns the handler for the press. Editing passes no `act`, so that
  // button merely closes and logs. If `act` throws, the dialog stays open and nothing is logged.
  const choice = (event: string, act?: () => void) => () => {
    act?.()
    onClose()
    LogService.sendLogAnalyticEvent(event)
  }
  return (
    <BottomModal visible={visible}>
      <View style={styles.sheet}>
        <TitleText textAlign="center">{getDico('are_you_sure_send_message')}</TitleText>
        <SmallText textAlign="center">{`${getDico('content_have_insult_word', {app_name: getAppname()})} 😩`}</SmallText>
        <SmallText textAlign="center">{getDico('message_reported_account_delete')}</SmallText>
        <BtnGreen onPress={choice(ANALYTIC_EVENTS.CLICK_AYS_MODIFY_MSG)} style={styles.first}>
          <BodyText
            fontFamily={STYLES.FONT_WORKSANS_SB}
            color={STYLES.WHITE}
          >{`🙌  ${getDico('edit_my_message')}`}</BodyText>
        </BtnGreen>
        <BtnGreen onPress={choice(ANALYTIC_EVENTS.CLICK_AYS_SEND_NOW, onContinueSend)} style={styles.outlined}>
          <BodyText fontFamily={STYLES.FONT_WORKSANS_SB}>{`🥺  ${getDico('still_send_message')}`}</BodyText>
        </BtnGreen>
        <SmallText textAlign="center" color={STYLES.GRAY_COLOR_2} style={styles.first}>
          {getDico('block_conversation')}
        </SmallText>
        <Touchable onPress={choice(ANALYTIC_EVENTS.CLICK_AYS_BLOCK_USER, onBlockUser)} hitSlop={10}>
          <SmallText textAlign="center" fontFamily={STYLES.FONT_WORKSANS_SB} style={styles.link}>
            {getDico('block_this_user')}
          </SmallText>
        </Touchable>
      </View>
    </BottomModal>
  )
}

/**
 * `first` sets off the first button and the block section from what precedes them: the gap of 12
 * plus the margin of 8 makes 20.
 */
const styles = StyleSheet.create({
  sheet: {gap: 12},
  first: {marginTop: 8},
  outlined: {borderWidth: 1, borderColor: STYLES.PASTEL_GREEN_1, backgroundColor: STYLES.WHITE},
  link: {textDecorationLine: 'underline'},
})
