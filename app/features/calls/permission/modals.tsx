/*
 * Draws the dialogs in which a member asks for permission to call, withdraws the request, learns
 * how long to wait, or answers the partner's request. Each one fills `Dialog` with its texts and
 * actions, and the two for the partner's request share `PartnerAsks` in between. They keep no
 * state: visibility, loading and all actions come from the props, so the component that renders
 * them must close them.
 */
import type {ComponentProps} from 'react'
import {StyleSheet, View} from 'react-native'
import {capitalize, type TextKey} from '#/app/helpers/appUtils'
import {useDictionary} from '#/app/hooks/appHooks'
import {Avatar, BodyText, BtnDefault, BtnText, CenterInfoModal, STYLES} from '#/app/ui/kit/uiKit'
import {addQuery} from '#/core/config/address'
import type {MemberFields} from '#/core/model/member'

/** The number of days after which a refused member may ask again. The service enforces it. */
export const DAYS_TO_WAIT = 7

interface ModalProps {
  visible: boolean
  onDismiss: () => void
  you: MemberFields
}

interface SubmitProps extends ModalProps {
  onSubmit: () => void
  isLoading: boolean
}

/**
 * A secondary button below the main one. `text` is a dictionary key and also serves as the React
 * key, so the choices of one dialog need different texts.
 */
interface Choice {
  text: TextKey
  onPress: () => void
  isOutlined?: boolean
}

/**
 * `text` is the finished body text, already translated, unlike the keys in `choices`. Whatever
 * else `CenterInfoModal` accepts is passed on to it.
 */
type DialogProps = ComponentProps<typeof CenterInfoModal> & {you: MemberFields; text: string; choices?: Choice[]}

/**
 * The remaining props are spread last, so a caller can replace the defaults set here.
 * `PartnerAsks` replaces the title in this way.
 */
function Dialog({you: {thumbnail, entity, isHijab}, text, choices, ...modal}: DialogProps) {
  const {getDico} = useDictionary()
  // A member without a thumbnail keeps the empty value, and no query is added to it.
  const picture = thumbnail && addQuery(thumbnail, 'width=80')
  return (
    <CenterInfoModal
      icon={<Avatar thumbnail={picture} entity={entity} isHijab={isHijab} size={64} borderRadius={8} />}
      title={getDico('call_request')}
      btnStyle={styles.main}
      btnTextStyle={styles.label}
      SubButton={
        choices && (
          <View style={styles.choices}>
            {choices.map(({text, onPress, isOutlined}) => (
              <BtnDefault key={text} onPress={onPress} style={isOutlined ? styles.outlined : styles.plain}>
                <BtnText style={styles.label}>{capitalize(getDico(text))}</BtnText>
              </BtnDefault>
            ))}
          </View>
        )
      }
      {...modal}
    >
      <BodyText textAlign="center" fontFamily={STYLES.FONT_WORKSANS_M}>
        {text}
      </BodyText>
    </CenterInfoModal>
  )
}

export function CallRequestModal({onSubmit, ...modal}: SubmitProps) {
  const {getDico} = useDictionary()
  return (
    <Dialog
      {...modal}
      text={getDico('must_give_you_permission_to_call_ask_now_and_stay_tuned', {name: modal.you.name ?? ''})}
      btnText="send_request"
      onPress={onSubmit}
      choices={[{text: 'cancel_its_too_early', onPress: modal.onDismiss}]}
    />
  )
}

/**
 * The main button is the one that withdraws the request; the choice below it only closes the
 * dialog and leaves the request pending.
 */
export function CallRequestCancelModal({onSubmit, ...modal}: SubmitProps) {
  const {getDico} = useDictionary()
  return (
    <Dialog
      {...modal}
      text={getDico('your_last_request_is_still_recent_are_you_sure_you_want_to_cancel_it')}
      btnText="cancel_my_request"
      onPress={onSubmit}
      choices={[{text: 'i_wait_a_little', onPress: modal.onDismiss}]}
    />
  )
}

/**
 * Offers nothing to send, so it takes neither `onSubmit` nor `isLoading`. The number of days in
 * the text comes from `DAYS_TO_WAIT`, as in the notice for the member who refused.
 */
export function CallRequestRefusedModal(modal: ModalProps) {
  const {getDico} = useDictionary()
  const wait = getDico('your_last_request_is_still_fresh_will_be_able_to_resend_an_invitation_in_days', {
    number: DAYS_TO_WAIT,
  })
  return <Dialog {...modal} text={`${wait}\n${getDico('patience_its_worth_it')}🌟`} btnText="got_it" />
}

/**
 * The title, text and main button come after the spread and so can't be changed by the callers,
 * which differ only in what the buttons do.
 */
function PartnerAsks(props: ModalProps & {onPress: () => void; choices: Choice[]}) {
  const {getDico} = useDictionary()
  return (
    <Dialog
      {...props}
      title={`${getDico('call_request_on_hold', {name: props.you.name ?? ''})} 📞`}
      text={getDico('approve_the_request_to_allow_them_to_call_you')}
      btnText="yes_lets_go"
    />
  )
}

type FirstProps = ModalProps & Record<'onAcceptAll' | 'onAcceptOne' | 'onRefuse', () => void>

/**
 * The main button accepts for good, the outlined one for a single time, and the last one refuses.
 */
export const CallReceiveFirstModal = ({onAcceptAll, onAcceptOne, onRefuse, ...modal}: FirstProps) => (
  <PartnerAsks
    {...modal}
    onPress={onAcceptAll}
    choices={[
      {text: 'accept_that_this_time', onPress: onAcceptOne, isOutlined: true},
      {text: 'not_at_the_moment', onPress: onRefuse},
    ]}
  />
)

/**
 * Here 'not_at_the_moment' only closes the dialog and leaves the request unanswered, whereas the
 * same words in `CallReceiveFirstModal` refuse it.
 */
export const CallReceiveModal = ({onAccept, ...modal}: ModalProps & {onAccept: () => void}) => (
  <PartnerAsks {...modal} onPress={onAccept} choices={[{text: 'not_at_the_moment', onPress: modal.onDismiss}]} />
)

const styles = StyleSheet.create({
  main: {marginTop: 24},
  label: {fontSize: 16},
  choices: {gap: 8, marginTop: 12},
  outlined: {paddingHorizontal: 8, borderWidth: 2, borderColor: STYLES.PASTEL_GREEN_1},
  plain: {paddingHorizontal: 0, borderWidth: 0},
})
