/*
 * Contains the steps of the face check that need no running camera: the explanation, the request
 * to allow the camera, and the result. They keep no state of their own and report presses through
 * callbacks, so the screen that shows them decides what comes next. All are laid out by `StepPage`
 * and differ in head, foot and content.
 */
import {StyleSheet} from 'react-native'
import {ANALYTIC_EVENTS, getAppname, selectIsMan, tryWithPermission} from '#/app/helpers/appUtils'
import {useAppSelector, useDictionary} from '#/app/hooks/appHooks'
import {
  Back,
  BodyText,
  BoxBorderRadius,
  BtnGreen,
  BtnTextWhite,
  Icon,
  Image,
  Row,
  SmallText,
  SPACING,
  STYLES,
  TitleText,
} from '#/app/ui/kit/uiKit'
import {permissions} from '#/platform/permissions'
import {PORTRAIT_SIDE, Portrait, RoundBack, StepPage, Tips, useStepEvent} from './stepParts'

/**
 * Dictionary keys, shown in this order and also used as React keys.
 */
const PROMISES = ['photo_taken_will_never_be_visible_on', 'the_photo_will_never_be_shared_with_third_parties']
/**
 * The bundler resolves the paths of `require` while building, so they must be literal strings and
 * can't be put together from the member's sex.
 */
const MAN = require('#/assets/images/faces/man-personas.png')
const WOMAN = require('#/assets/images/faces/woman-personas.png')

/** Explains why faces are verified, and what happens to the photo. */
export function Explanation({handleContinue, onBack}: {handleContinue: () => void; onBack: () => void}) {
  const {getDico} = useDictionary()
  const isMan = useAppSelector(selectIsMan)
  // The event depends on the same selector as the picture below, so both fit the member. If the
  // selector's value changed while the step is shown, a second event would be sent.
  useStepEvent(isMan ? ANALYTIC_EVENTS.LIVENESS_SHOW_BENEF_MALE : ANALYTIC_EVENTS.LIVENESS_SHOW_BENEF_FEMALE)
  const button = (
    <BtnGreen accessibilityLabel="continue-button" onPress={handleContinue}>
      <BtnTextWhite size={16}>{getDico('continue')}</BtnTextWhite>
    </BtnGreen>
  )
  return (
    <StepPage head={<RoundBack onPress={onBack} />} foot={button}>
      <Portrait isVerified>
        <Image source={isMan ? MAN : WOMAN} accessibilityLabel="" style={StyleSheet.absoluteFill} />
      </Portrait>
      <TitleText textAlign="center">{getDico('verifying_your_profile')}</TitleText>
      <BodyText textAlign="center">{getDico('for_security_reasons_we_verify_you_real_person')}</BodyText>
      <BoxBorderRadius style={styles.promises}>
        {PROMISES.map(key => (
          <Row key={key} style={styles.spaced}>
            <BodyText aria-hidden>{'\u{1F6E1}'}</BodyText>
            <SmallText style={styles.promise}>{getDico(key, {app_name: getAppname()})}</SmallText>
          </Row>
        ))}
      </BoxBorderRadius>
    </StepPage>
  )
}

/**
 * Shown after the camera was refused. It leaves by itself for nowhere: coming back from the
 * settings changes nothing until the button is pressed again.
 */
export function NoPermission({onHasPermission, onBack}: {onHasPermission: () => void; onBack: () => void}) {
  const {getDico} = useDictionary()
  // Asks for the permission first and opens the settings only if it is still missing. So one
  // button serves twice: the first press leads to the settings, and a press after the permission
  // was given there leads on to the camera.
  const askAgain = () => tryWithPermission('camera', onHasPermission, () => permissions.openSettings())
  const button = (
    <BtnGreen accessibilityLabel="open-setting-button" onPress={askAgain}>
      <BtnTextWhite size={16}>{getDico('open_setting')}</BtnTextWhite>
    </BtnGreen>
  )
  return (
    <StepPage head={<RoundBack onPress={onBack} />} foot={button}>
      <Icon name="IconTakePhoto" style={styles.sign} />
      <TitleText textAlign="center">{getDico('allow_access')}</TitleText>
      <BodyText textAlign="center">
        {getDico('verify_your_profile_must_access_your_camera_settings_allow_access', {app_name: getAppname()})}
      </BodyText>
    </StepPage>
  )
}

interface ResultVerificationProps {
  isSuccess: boolean
  /**
   * Optional because the screen has no photo until the camera step has reported one.
   */
  picture?: {uri: string}
  onClose: () => void
  reCheck: () => void
}

/**
 * Shows either outcome. A request that failed arrives here as `isSuccess` false too, so the
 * failure texts also appear when the service gave no verdict.
 */
export function ResultVerification({isSuccess, picture, onClose, reCheck}: ResultVerificationProps) {
  const {getDico} = useDictionary()
  useStepEvent(isSuccess ? ANALYTIC_EVENTS.LIVENESS_VERIFICATION_OK : ANALYTIC_EVENTS.LIVENESS_VERIFICATION_NOT_OK)
  const close = <Back iconName="close" size={21} color={STYLES.BLACK} onPress={onClose} style={styles.close} />
  // The button keeps its accessibility label but changes its task: after a success it closes the
  // check like the cross above, after a failure it returns to the camera.
  const button = (
    <BtnGreen accessibilityLabel="continue-button" onPress={isSuccess ? onClose : reCheck} style={styles.spaced}>
      {!isSuccess && <Icon name="IconReload" color={STYLES.WHITE} />}
      <BtnTextWhite size={16}>{getDico(isSuccess ? 'close' : 're_check')}</BtnTextWhite>
    </BtnGreen>
  )
  return (
    <StepPage head={close} foot={button}>
      <Portrait isVerified={isSuccess}>
        <Image source={picture?.uri} cachePolicy="none" accessibilityLabel="" style={styles.mirrored} />
      </Portrait>
      <TitleText textAlign="center">{getDico(isSuccess ? 'your_profile_is_verified' : 'unverified_face')}</TitleText>
      {isSuccess ? (
        <BodyText textAlign="center">
          {`${getDico('thank_you_participating_seriousness_our_service')} \u2764\uFE0F`}
        </BodyText>
      ) : (
        <Tips />
      )}
    </StepPage>
  )
}

/**
 * The mirrored photo keeps the 3:4 shape of an upright picture: 170 wide and about 227 high. The
 * circle is 170 high and clips the rest, and the negative margin moves the photo up, so that the
 * part from 20 to 190 is visible.
 */
const styles = StyleSheet.create({
  promises: {alignSelf: 'stretch', gap: SPACING.SPACE_12, marginTop: SPACING.SPACE_12, padding: SPACING.SPACE_16},
  spaced: {gap: SPACING.SPACE_12},
  promise: {flex: 1},
  sign: {marginBottom: SPACING.SPACE_24},
  close: {alignSelf: 'flex-end', margin: SPACING.SPACE_24},
  // Mirrored, as the member saw it in the camera.
  mirrored: {width: PORTRAIT_SIDE, height: (PORTRAIT_SIDE * 4) / 3, marginTop: -20, transform: [{scaleX: -1}]},
})
