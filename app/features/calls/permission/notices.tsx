/*
 * Draws the bar that tells a member where the permission to call stands. Each exported notice
 * chooses its texts and links and puts them into `Notice`, using `Line` for plain text and
 * `Action` for a link. Closing one only reports its type through `onCloseNotice`: nothing is
 * hidden here, and the bar stays until the caller stops rendering it.
 */
import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {sentence} from '#/app/helpers/appUtils'
import {useDictionary} from '#/app/hooks/appHooks'
import {Back, InlineLink, SmallText, STYLES, TextRenderer, Touchable} from '#/app/ui/kit/uiKit'
import {EHiddenNotice} from '#/core/model/call'
import type {MemberFields} from '#/core/model/member'
import {DAYS_TO_WAIT} from './modals'

/**
 * Both accepted notices report `STATUS_ACCEPTED` and both refused ones `STATUS_REFUSED`, so the
 * type alone doesn't tell which side closed the notice.
 */
interface Closable {
  onCloseNotice: (type: EHiddenNotice) => void
}

/**
 * Shared by `Line` and `TextRenderer`, so that the notice with bold words has the same size and
 * line height as the others.
 */
const MEDIUM = {size: 14, lineHeight: 20, fontFamily: STYLES.FONT_WORKSANS_M}
const BOLD = {...MEDIUM, fontFamily: STYLES.FONT_WORKSANS_B}

/** A bar below the header that covers the top of the messages. */
const Notice = ({onClose, children}: {onClose?: () => void; children: ReactNode}) => (
  <View role="status" testID="call-notice" style={stylesCallRequest.boxNotice}>
    <View style={stylesCallRequest.words}>{children}</View>
    {onClose && <Back iconName="close" size={20} onPress={onClose} />}
  </View>
)

const Line = ({color = STYLES.PASTEL_GREEN_2, text}: {color?: string; text: string}) => (
  <SmallText {...MEDIUM} color={color}>
    {text}
  </SmallText>
)

const Action = ({onPress, text}: {onPress: () => void; text: string}) => (
  <SmallText fontFamily={STYLES.FONT_WORKSANS_SB}>
    <InlineLink onPress={onPress}>{text}</InlineLink>
  </SmallText>
)

/**
 * Has no `onClose` and therefore no close button: it stays as long as the request is pending. The
 * link opens a dialog that asks for confirmation and doesn't withdraw the request itself.
 */
export function CallRequestPending({onShowCancelModal}: {onShowCancelModal: () => void}) {
  const {getDico} = useDictionary()
  return (
    <Notice>
      <Line text={sentence(getDico('your_appeal_request_pending_prepared_notify_it_accepted'))} />
      <Action onPress={onShowCancelModal} text={sentence(getDico('cancel_the_request'), '?')} />
    </Notice>
  )
}

export function CallRequestReactivated({onCloseNotice}: Closable) {
  const {getDico} = useDictionary()
  return (
    <Notice onClose={() => onCloseNotice(EHiddenNotice.STATUS_REACTIVATE)}>
      <Line color={STYLES.PASTEL_GREEN_23} text={sentence(getDico('calls_are_activated_again'), '!')} />
      <Line text={sentence(getDico('you_can_now_make_a_call'), '!')} />
    </Notice>
  )
}

/**
 * `onShowChatOption` opens the conversation's options, where the switch for calls is. The link in
 * the notice turns nothing off by itself.
 */
type AcceptedProps = Closable & {onShowChatOption: () => void}

/**
 * For the member who sent the request.
 */
export function CallRequestAccepted({onShowChatOption, onCloseNotice}: AcceptedProps) {
  const {getDico} = useDictionary()
  return (
    <Notice onClose={() => onCloseNotice(EHiddenNotice.STATUS_ACCEPTED)}>
      <Line text={getDico('here_we_go_your_appeal_request_has_been_accepted_get_ready_to_chat')} />
      <Action onPress={onShowChatOption} text={sentence(getDico('turn_off_calls'), '?')} />
    </Notice>
  )
}

/**
 * For the member who accepted the request.
 */
export function CallReceiveAccepted({onShowChatOption, onCloseNotice}: AcceptedProps) {
  const {getDico} = useDictionary()
  return (
    <Notice onClose={() => onCloseNotice(EHiddenNotice.STATUS_ACCEPTED)}>
      <Line text={`${sentence(getDico('great_you_accepted_the_call_request'), '!')} 🎉`} />
      <Action onPress={onShowChatOption} text={sentence(getDico('turn_off_calls'))} />
    </Notice>
  )
}

/**
 * Only the first line can be pressed. It opens the dialog that says after how many days a new
 * request is possible.
 */
export function CallRequestRefused({onShowModal, onCloseNotice}: Closable & {onShowModal: () => void}) {
  const {getDico} = useDictionary()
  return (
    <Notice onClose={() => onCloseNotice(EHiddenNotice.STATUS_REFUSED)}>
      <Touchable onPress={onShowModal}>
        <Line color={STYLES.RED_COLOR_1} text={sentence(getDico('the_appeal_request_was_not_accepted'))} />
      </Touchable>
      <Line text={getDico('take_moment_get_know_each_other_better_before_sending_new_request')} />
    </Notice>
  )
}

/**
 * For the member who refused. The partner has to wait, but this member may ask at any time, by
 * pressing the bold words of the text. The dictionary entry must therefore keep a bold part, or
 * the notice offers no way to the request dialog.
 */
export function CallReceiveRefused(props: Closable & {you: MemberFields; openRequestModal: () => void}) {
  const {getDico} = useDictionary()
  return (
    <Notice onClose={() => props.onCloseNotice(EHiddenNotice.STATUS_REFUSED)}>
      <TextRenderer
        textProps={MEDIUM}
        regularTextProps={MEDIUM}
        boldTextProps={BOLD}
        onClickBold={props.openRequestModal}
      >
        {getDico('you_refused_request_he_cannot_send_days_you_can_send_call_request_whenever_you_want', {
          number: DAYS_TO_WAIT,
          name: props.you.name ?? '',
        })}
      </TextRenderer>
    </Notice>
  )
}

/**
 * Shown to the partner of a member who has turned calls off, and to both if both have. It has no
 * link, since a member can't undo the other's choice.
 */
export function CallRequestDeactivated({onCloseNotice}: Closable) {
  const {getDico} = useDictionary()
  return (
    <Notice onClose={() => onCloseNotice(EHiddenNotice.STATUS_DEACTIVATE)}>
      <Line color={STYLES.RED_COLOR_1} text={sentence(getDico('calls_are_disabled_at_the_moment'), '!')} />
      <Line text={sentence(getDico('take_moment_get_know__better_via_message_before_sending_new_request'), '!')} />
    </Notice>
  )
}

/** The height of the header's round corners, below which the bar begins. */
const CORNER = 32

/**
 * The absolute position lays the bar over the messages instead of pushing them down. The top
 * padding is 32 + 12 = 44, so the content begins 12 below the header's corners. `words` takes the
 * free width, which keeps the close icon at the right edge.
 */
const stylesCallRequest = StyleSheet.create({
  boxNotice: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    zIndex: 9,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    paddingTop: CORNER + 12,
    paddingBottom: 16,
    paddingHorizontal: 24,
    borderBottomLeftRadius: 24,
    borderBottomRightRadius: 24,
    backgroundColor: 'rgba(233, 244, 238, 0.97)',
  },
  words: {flex: 1, gap: 4},
})
