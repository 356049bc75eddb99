/*
 * Turns the message in the reportMessage overlay into one of two confirmation dialogs, for a
 * disappearing photo or for a voice message, and dispatches the matching report. Both dialogs
 * share the frame of ReportModal and stay mounted while hidden, their visibility following from
 * the ids in the message's options. The voice dialog adds the choice to block the partner as well,
 * which travels with the report.
 */
import {type ReactNode, useState} from 'react'
import {StyleSheet} from 'react-native'
import type {Action} from 'redux'
import type {TextKey} from '#/app/helpers/appUtils'
import {useAppSelector, useDictionary, useDispatch} from '#/app/hooks/appHooks'
import {CheckBox, ConfirmModal, Icon, SmallText, STYLES, Touchable} from '#/app/ui/kit/uiKit'
import {reportPicture} from '#/core/store/actions/ephemeralPictures'
import {reportVoiceMessage} from '#/core/store/actions/messages'
import type {Conversation} from './useConversation'
import type {Overlays} from './useOverlays'

/** Asks for a confirmation before a photo or a voice message of the partner is reported. */
export function MessageReports({conversation, overlays}: {conversation: Conversation; overlays: Overlays}) {
  const dispatch = useDispatch()
  const ownId = useAppSelector(state => Number(state.sharedInfo.uuid))
  const {shown, close, onModalHide} = overlays
  // With another overlay, or none, this falls back to an empty object, so both ids are undefined
  // and both dialogs hidden. Options with voice_uuid '8' open the voice dialog, and those with
  // only ephemeral '7' the photo dialog. If both were set, the voice message would win.
  const {voice_uuid, ephemeral} = (shown?.name === 'reportMessage' && shown.message.options) || {}
  // The part that both reports have in common. Each adds the id of its own photo or voice message.
  const about = {id_from: ownId, id_to: conversation.partner, id_thread: conversation.threadId}
  const dialog = {onDismiss: close, onModalHide}

  /**
   * Sends before closing: once the dialog closes, the screen may close too, if the partner has deleted the connection.
   */
  function send(report: Action) {
    // The report is already complete here. Its ids come from the shown message and are gone once
    // the overlay changes.
    dispatch(report)
    close()
  }

  // The non-null assertions rest on visible: a dialog shows only when its id is set. An unticked
  // box adds no is_block key at all, rather than a false one.
  return (
    <>
      <ReportEphemeralModal
        {...dialog}
        visible={Boolean(ephemeral && !voice_uuid)}
        onSubmit={() => send(reportPicture({...about, id_ephemeral: ephemeral!}))}
      />
      <ReportVoiceModal
        {...dialog}
        visible={Boolean(voice_uuid)}
        onSubmit={block =>
          send(reportVoiceMessage({...about, voice_uuid: voice_uuid!, ...(block && {is_block: true})}))
        }
      />
    </>
  )
}

interface Dialog {
  visible: boolean
  onDismiss: () => void
  onModalHide: () => void
}

/**
 * Takes out the texts and the children, and passes everything else on to ConfirmModal, including
 * onSubmit and the callbacks for closing.
 */
function ReportModal(props: Dialog & {title: TextKey; question: TextKey; onSubmit: () => void; children?: ReactNode}) {
  const {title, question, children, ...dialog} = props
  const {getDico} = useDictionary()
  return (
    <ConfirmModal
      {...dialog}
      headIcon={<Icon name="IconReport" size={28} color={STYLES.ORANGE_COLOR_7} />}
      textHeader={getDico(title)}
      submitBtnText={getDico('validate')}
    >
      <SmallText textAlign="center">{getDico(question)}</SmallText>
      <SmallText textAlign="center">{getDico('your_report_will_remain_anonymous')}</SmallText>
      {children}
    </ConfirmModal>
  )
}

const ReportEphemeralModal = (props: Dialog & {onSubmit: () => void}) => (
  <ReportModal {...props} title="report_a_picture" question="you_believe_this_photo_not_correct" />
)

/**
 * Keeps the tick to itself until the member submits, then hands it over as the argument of
 * onSubmit.
 */
function ReportVoiceModal({onSubmit, onModalHide, ...dialog}: Dialog & {onSubmit: (block: boolean) => void}) {
  const {getDico} = useDictionary()
  const [block, setBlock] = useState(false)
  // The row is not accessible itself, so that screen readers reach the checkbox inside it. Both
  // toggle the same state.
  return (
    <ReportModal
      {...dialog}
      title="report_voice"
      question="you_believe_this_vocal_not_correct"
      onSubmit={() => onSubmit(block)}
      onModalHide={() => {
        // The component outlives its dialog, so without this reset the next report would start
        // with the box ticked. The overlays must still hear that the modal is hidden, so the
        // callback is passed on.
        setBlock(false)
        onModalHide()
      }}
    >
      <Touchable
        // A double tap on the words must not take the choice back.
        series={`block ${block}`}
        accessible={false}
        activeOpacity={1}
        onPress={() => setBlock(!block)}
        style={styles.choice}
      >
        <SmallText style={styles.label}>{getDico('add_to_my_blacklist')}</SmallText>
        <CheckBox
          isChildrent
          isCheck={block}
          onPressCheck={() => setBlock(!block)}
          accessibilityLabel="checkbox"
          customStyleWrap={styles.box}
          customStyleSelected={styles.ticked}
        />
      </Touchable>
    </ReportModal>
  )
}

const styles = StyleSheet.create({
  choice: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    marginTop: 24,
    padding: 16,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: STYLES.PASTEL_GREEN_5,
  },
  label: {flex: 1},
  box: {width: 24, height: 24, borderColor: STYLES.PASTEL_GREEN_1},
  ticked: {backgroundColor: STYLES.PASTEL_GREEN_1},
})
