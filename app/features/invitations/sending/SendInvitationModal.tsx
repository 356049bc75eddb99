/*
 * Draws the sheet in which a member writes to someone for the first time or makes contact without
 * words. `useSendInvitation` owns the text, the sending and the state of the two notices, and this
 * component only lays them out. If a conversation with the recipient opens in the meantime,
 * `OpenContact` replaces the form and takes the unsent text with it. The two notices are nested in
 * the sheet, so they are rendered whichever of the two is shown.
 */
import {StyleSheet} from 'react-native'
import {KeyBoardDismiss} from '#/app/helpers/appUtils'
import {useDictionary} from '#/app/hooks/appHooks'
import {
  Back,
  BodyText,
  BottomModal,
  Icon,
  SmallText,
  SPACING,
  STYLES,
  TitleText,
  Touchable,
  useIsCramped,
  useIsTyping,
} from '#/app/ui/kit/uiKit'
import {MessageRow} from './MessageRow'
import {OpenContact, useOpenThread} from './OpenContact'
import {ProtectAccountModal} from './ProtectAccountModal'
import {Success} from './Success'
import {type SendInvitationProps, useSendInvitation} from './useSendInvitation'

/**
 * Makes a press beside the sheet do nothing, so that a stray touch doesn't close it in the middle
 * of a message.
 */
const stayOpen = () => {}

/** The sheet for the first contact, with or without a message: a man's invitation or a woman's like. */
export function SendInvitationModal(props: SendInvitationProps) {
  const {getDico} = useDictionary()
  const {recipient, name, text, ...sheet} = useSendInvitation(props)
  // While the sheet is hidden, the second argument is false and the hook notes any existing
  // conversation as known. Only one that appears after opening counts: if thread 7 was there
  // before, the result is undefined, and if 9 takes its place while he writes, it is 9. Without
  // the hidden phase, an old conversation with the next profile would look new.
  const threadId = useOpenThread(props.visible ? recipient : props.profile, props.visible)
  const isTyping = useIsTyping()
  const isCramped = useIsCramped()
  // Spaces alone count as empty: the send button is then pale and disabled, but sending without a
  // message stays possible.
  const isEmpty = !text.trim()
  // The form gives way to `OpenContact` only when nothing is being sent and no success is shown,
  // so a conversation that opens at that moment doesn't cut off his own invitation. During typing,
  // a button that hides the keyboard stands in for the link that sends without a message.
  return (
    <BottomModal
      visible={props.visible}
      onDismiss={sheet.close}
      onBackdropPress={stayOpen}
      avoidKeyboard
      showCustomIOSMessage
      // An iPhone has no back button, and all other buttons here send something.
      showClose
      styleClose={styles.close}
      containerStyle={styles.sheet}
    >
      {threadId && recipient && !sheet.isSending && !sheet.success.visible ? (
        <OpenContact {...{recipient, threadId, text}} onLeave={sheet.close} />
      ) : (
        <>
          <TitleText textAlign="center" style={styles.title}>
            {getDico('you_like_x_profile', {name})}
          </TitleText>
          {!isCramped && (
            <SmallText textAlign="center" style={styles.advice}>
              {getDico('to_not_miss_great_meeting_send_message')}
            </SmallText>
          )}
          <MessageRow
            value={text}
            onChange={sheet.setText}
            placeholder={getDico('write_your_message_here')}
            hint={getDico('write_your_message_here')}
            ground={STYLES.PASTEL_GREEN_8}
            isItalic
            send={{
              icon: <Icon name="IconSend" />,
              color: isEmpty ? STYLES.PINK_COLOR_3 : STYLES.PINK_COLOR_1,
              disabled: isEmpty,
              isSending: sheet.isSending,
              onPress: sheet.sendMessage,
            }}
          />
          {isTyping ? (
            <Back size={20} onPress={KeyBoardDismiss} style={styles.back} />
          ) : (
            <Touchable onPress={sheet.sendBare} style={styles.next}>
              <BodyText style={styles.underlined}>{getDico('send_without_message')}</BodyText>
            </Touchable>
          )}
        </>
      )}
      <ProtectAccountModal {...sheet.protect} />
      <Success
        {...sheet.success}
        hasNext={Boolean(props.onNext)}
        name={name}
        thumbnail={recipient?.thumbnail}
        entity={recipient?.entity}
        isHijab={recipient?.isHijab}
      />
    </BottomModal>
  )
}

/**
 * `back` and `close` lie outside the flow in the two upper corners, so the title doesn't move when
 * `back` appears.
 */
const styles = StyleSheet.create({
  sheet: {paddingHorizontal: SPACING.SPACE_16, paddingTop: SPACING.SPACE_32},
  back: {position: 'absolute', top: SPACING.SPACE_24, left: SPACING.SPACE_16},
  close: {position: 'absolute', top: SPACING.SPACE_24, right: SPACING.SPACE_16, zIndex: 1},
  title: {marginHorizontal: SPACING.SPACE_24, marginBottom: SPACING.SPACE_8},
  advice: {margin: SPACING.SPACE_24, marginTop: 0},
  next: {alignSelf: 'center', marginTop: SPACING.SPACE_12, padding: SPACING.SPACE_12},
  underlined: {textDecorationLine: 'underline'},
})
