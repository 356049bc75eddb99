/*
 * Builds a card with a portrait, a greeting chosen by the kind of return, and a button that
 * dismisses it. The choice of texts is a plain function outside the components, and the portrait
 * reads the member from the store by itself. A kind of return that isn't known gives no greeting,
 * and the card then shows just the portrait and the controls.
 */
import {StyleSheet, View} from 'react-native'
import {getAppname, REACTIVATION_TYPE, sentence, type Translate} from '#/app/helpers/appUtils'
import {useAppSelector, useDictionary} from '#/app/hooks/appHooks'
import {
  Back,
  BodyText,
  BoxBorderRadius,
  ButtonLoading,
  CenterModal,
  HeadingText,
  Icon,
  Image,
  SPACING,
  STYLES,
} from '#/app/ui/kit/uiKit'
import {isMan} from '#/core/model/member'
import {FACES} from './faces'

/**
 * Returns undefined for an unknown `comebackFrom`, which the caller must check. Each entry of
 * `lines` also serves as a React key, so the lines of one greeting must differ from each other.
 */
function greetingOf(comebackFrom: string, name: string, getDico: Translate) {
  const wish = getDico('wish_you_nice_meeting')
  // Shared by the suspended and the deleted case, which differ in their lines alone.
  const reactivated = {
    headline: sentence(`${getDico('welcome_back_with_us')},\n ${name}`, '!'),
    news: getDico('your_account_reactivated'),
  }
  switch (comebackFrom) {
    case REACTIVATION_TYPE.SUSPENDED:
      return {...reactivated, lines: [wish]}
    case REACTIVATION_TYPE.DELETED:
      return {...reactivated, lines: [getDico('reactivate_deleted_account'), wish]}
    // No account was reactivated here: the texts speak of an existing account and name the app
    // instead of the member.
    case REACTIVATION_TYPE.EXISTED:
      return {
        headline: getDico('account_existed', {appname: getAppname()}),
        news: getDico('connected_to_existed_account', {app_name: getAppname()}),
        lines: [wish],
      }
    default:
      return undefined
  }
}

/**
 * Takes no props, so it changes with the store and not with the kind of return.
 */
function Portrait() {
  const {thumbnail, isHijab, entity} = useAppSelector(state => state.sharedInfo)
  // The hijab is checked first, so it decides the picture whatever `entity` says. Among the
  // others, whoever isn't a man gets the picture of the woman.
  const face = isHijab ? FACES.veiled : isMan({entity}) ? FACES.man : FACES.woman
  // An empty `thumbnail` counts as missing too. The drawn faces come without the round crop and
  // the two star icons that a photo gets.
  if (!thumbnail) return <Image source={face} accessibilityLabel="" style={styles.portrait} />
  return (
    <View style={styles.portrait}>
      <Image source={{uri: thumbnail}} accessibilityLabel="" style={[styles.portrait, styles.round]} />
      <Icon name="IconDoubleStarsLeft" style={styles.starsLeft} />
      <Icon name="IconDoubleStarsRight" style={styles.starsRight} />
    </View>
  )
}

interface GreetingModalProps {
  visible: boolean
  /**
   * Called by the button and the cross, and also handed to the modal for its own ways of closing.
   * The parent has to set `visible` to false in it.
   */
  onDismiss: () => void
  /** A `REACTIVATION_TYPE`. */
  comebackFrom: string
}

/** Greets a member whose closed account was reactivated, or who started a sign-up but already had an account. */
export function GreetingModal({visible, onDismiss, comebackFrom}: GreetingModalProps) {
  const {getDico} = useDictionary()
  const name = useAppSelector(state => state.sharedInfo.name)
  // A missing name becomes an empty text, so that the headline never contains the word "null" or
  // "undefined".
  const greeting = greetingOf(comebackFrom, name ?? '', getDico)
  return (
    <CenterModal visible={visible} onDismiss={onDismiss}>
      <View style={styles.card}>
        <Portrait />
        {greeting && (
          <>
            <HeadingText role="heading" textAlign="center">
              {greeting.headline}
            </HeadingText>
            <BoxBorderRadius style={styles.message}>
              <BodyText fontFamily={STYLES.FONT_WORKSANS_SB} textAlign="center" style={styles.news}>
                {greeting.news}
              </BodyText>
              {greeting.lines.map(line => (
                <BodyText key={line} lineHeight={22} textAlign="center">
                  {line}
                </BodyText>
              ))}
            </BoxBorderRadius>
          </>
        )}
        <ButtonLoading onPress={onDismiss} />
        <View style={styles.close}>
          <Back iconName="close" size={20} color={STYLES.BLACK} onPress={onDismiss} />
        </View>
      </View>
    </CenterModal>
  )
}

const styles = StyleSheet.create({
  card: {
    gap: SPACING.SPACE_16,
    padding: SPACING.SPACE_24,
    paddingTop: SPACING.SPACE_32,
    borderRadius: 32,
    backgroundColor: STYLES.WHITE,
  },
  close: {position: 'absolute', top: SPACING.SPACE_24, right: SPACING.SPACE_24},
  portrait: {width: 76, height: 76, alignSelf: 'center'},
  round: {borderRadius: 38, backgroundColor: STYLES.PASTEL_GREEN_5},
  starsLeft: {position: 'absolute', top: -4, left: -14},
  starsRight: {position: 'absolute', bottom: -4, right: -14},
  message: {gap: SPACING.SPACE_8, padding: SPACING.SPACE_16},
  news: {marginBottom: SPACING.SPACE_24},
})
