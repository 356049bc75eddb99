/*
 * Holds the dialogs that the photo editor lays over its steps. The rules and the deletion alert
 * are opened and closed by the parent through visible and onDismiss. The praise dialog decides for
 * itself when to open: the parent says that it is due, and it then waits for a quiet moment and
 * runs through its phases once.
 */
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {ANALYTIC_EVENTS, LogService, sentence} from '#/app/helpers/appUtils'
import {useDictionary, useTimeout} from '#/app/hooks/appHooks'
import {useHasModal, useTurn} from '#/app/navigation/appNavigation'
import {
  BodyText,
  BoxBorderRadius,
  CenterInfoModal,
  Icon,
  IconInBox,
  ListRulePhotos,
  Row,
  SmallText,
  SPACING,
  useBanner,
} from '#/app/ui/kit/uiKit'
import {PhotoSign} from './PhotoHeading'

interface ModalProps {
  visible: boolean
  onDismiss: () => void
}

/**
 * In milliseconds, counted from the moment nothing covers the screen any more.
 */
const PRAISE_DELAY = 1500
const GAINS = [
  'des_1_here_is_what_you_will_gain_by_making_your_photos_visible',
  'des_2_here_is_what_you_will_gain_by_making_your_photos_visible',
  'des_3_here_is_what_you_will_gain_by_making_your_photos_visible',
]

/** Explains once what visible photos change, shortly after the service's message and any other dialog have gone. */
export function CongratulateModal({isDue, onDismiss}: {isDue: boolean; onDismiss?: () => void}) {
  const {getDico} = useDictionary()
  // Moves from waiting to shown to over and never back, so the dialog opens at most once per
  // mount, even if isDue stays true.
  const [phase, setPhase] = useState<'waiting' | 'shown' | 'over'>('waiting')
  const hasToast = Boolean(useBanner()?.isFlash)
  // The hook stands on the left of || so that it runs on every render; on the right, a toast would
  // skip it and change the order of hooks.
  const isCovered = useHasModal() || hasToast
  // A dialog or toast that appears during the delay makes this false, and the delay passed to
  // useTimeout becomes null. Once the phase is shown this is false too, so the praise dialog
  // doesn't count itself as a cover.
  const isComing = isDue && !isCovered && phase === 'waiting'
  function show() {
    setPhase('shown')
    LogService.sendLogAnalyticEvent(ANALYTIC_EVENTS.UNBLURRED_PHOTO_POPUP)
  }
  useTimeout(show, isComing ? PRAISE_DELAY : null)

  return (
    <CenterInfoModal
      visible={phase === 'shown'}
      onDismiss={() => setPhase('over')}
      propsModal={{
        backdropOpacity: 0.5,
        isHideMessageOnPopup: true,
        // The parent is told after the dialog has gone, not at the tap, because its callback may
        // close the whole screen. The phase test limits this to a hiding that follows a dismissal.
        onModalHide: () => phase === 'over' && onDismiss?.(),
      }}
      icon={
        <IconInBox>
          <Icon name="IconLikeSuspend" />
        </IconInBox>
      }
      title={getDico('super')}
    >
      <BodyText textAlign="center">{getDico('here_is_what_you_will_gain_by_making_your_photos_visible')}</BodyText>
      <View style={styles.gains}>
        {GAINS.map(key => (
          <Row key={key} style={styles.gain}>
            <Icon name="IconCelebrationList" size={20} />
            {/* The icon replaces the dash at the beginning of the text. */}
            <SmallText style={styles.gainText}>{sentence(getDico(key).replace(/^-\s*/, ''))}</SmallText>
          </Row>
        ))}
      </View>
    </CenterInfoModal>
  )
}

export function PhotoRulesModal(props: ModalProps) {
  const {getDico} = useDictionary()
  return (
    <CenterInfoModal {...props} title={getDico('your_pictures')} btnText="got_it">
      <SmallText textAlign="center">{getDico('rule_your_photo')}</SmallText>
      <ListRulePhotos style={styles.rules} />
    </CenterInfoModal>
  )
}

/** Explains why the last photo can't be deleted. */
export function AlertDeletePhoto(props: ModalProps) {
  // visible is written after the spread so that the result of useTurn replaces the parent's flag;
  // in the other order the flag would win.
  const {getDico} = useDictionary()
  return (
    <CenterInfoModal
      {...props}
      visible={useTurn(props.visible)}
      propsModal={{backdropOpacity: 0.6}}
      icon={<PhotoSign />}
      title={getDico('you_can_not_delete_your_profile_picture')}
    >
      <BoxBorderRadius style={styles.reasons}>
        <SmallText>{getDico('des_1_force_photo')}</SmallText>
        <SmallText>{getDico('des_2_force_photo')}</SmallText>
      </BoxBorderRadius>
    </CenterInfoModal>
  )
}

/**
 * flex: 1 gives each text the width left beside its icon, so a long gain wraps instead of running
 * out of the row.
 */
const styles = StyleSheet.create({
  gains: {alignSelf: 'stretch', gap: SPACING.SPACE_12, marginTop: SPACING.SPACE_24},
  gain: {gap: SPACING.SPACE_12},
  gainText: {flex: 1},
  rules: {alignSelf: 'stretch', marginTop: 30},
  reasons: {gap: SPACING.SPACE_12, padding: SPACING.SPACE_16},
})
