/*
 * Renders the row of buttons under a profile's head, in one of two variants chosen by
 * `isMyProfil`. The own variant navigates to the settings and the two editors. The other derives
 * one main button from the state of the contact through `contactButtonOf`, adds a smile button
 * where allowed, and leaves the actions to the caller's handlers. Text keys such as
 * `answer_a_request` also steer the layout, so renaming one affects more than the caption.
 */
import {type StyleProp, StyleSheet, useWindowDimensions, type ViewStyle} from 'react-native'
import {SPACING, STYLES} from '#/app/config/theme'
import {useDictionary} from '#/app/i18n/useDictionary'
import {NavigationService} from '#/app/navigation/NavigationService'
import {Icon} from '#/app/ui/icons/Icon'
import {CircleButton} from '#/app/ui/kit/buttons/CircleButton'
import {Glyph, type GlyphName} from '#/app/ui/kit/primitives/Glyph'
import {BtnDefault, BtnGreen, BtnPink, Row} from '#/app/ui/kit/primitives/styledPrimitives'
import {BtnText, BtnTextWhite} from '#/app/ui/kit/primitives/textStyles'
import {isMan, MessageButtonAction, type Utilisateur} from '#/core/model/member'
import {ProfilButtonsPlaceholder} from './profilePlaceholders'

type Viewed = Pick<Utilisateur, 'isBlocked' | 'link' | 'myMessageButton' | 'contactRequest' | 'visibleSmile'>
type Viewer = Pick<Utilisateur, 'entity' | 'premium'>

interface ContactButtonsProps {
  /**
   * Separates the two variants in the union, so that TypeScript demands `profil` and `myProfile`
   * unless `isMyProfil` is true.
   */
  isMyProfil?: false
  profil: Viewed
  myProfile: Viewer
  isFetching?: boolean
  onDiscuss?: () => void
  onSmile?: () => void
}

/** The buttons below the head of a profile: to edit the member's own, or to contact another member. */
export const ProfileButtons = (props: {isMyProfil: true; styleRow?: StyleProp<ViewStyle>} | ContactButtonsProps) =>
  props.isMyProfil ? <OwnButtons style={props.styleRow} /> : <ContactButtons {...props} />

function OwnButtons({style}: {style?: StyleProp<ViewStyle>}) {
  const {getDico} = useDictionary()
  return (
    <Row style={[styles.own, style]}>
      <CircleButton description={getDico('settings')} onPress={() => NavigationService.navigate('Settings')}>
        <Icon name="IconSettingProfile" size={20} />
      </CircleButton>
      <CircleButton
        description={getDico('edit_my_profil')}
        styleWrap={styles.lower}
        styleWrapChildren={styles.larger}
        onPress={() => NavigationService.navigate('EditMyProfile')}
      >
        <Icon name="IconPencilProfile" size={20} />
      </CircleButton>
      <CircleButton description={getDico('my_desires')} onPress={() => NavigationService.navigate('EditMyDesires')}>
        <Icon name="IconEditProfile" size={20} />
      </CircleButton>
    </Row>
  )
}

/**
 * `text` is a dictionary key and not the final caption. Without `isGreen` the button is pink.
 */
interface Contact {
  text: string
  glyph?: GlyphName
  isGreen?: boolean
  disabled?: boolean
}

/**
 * The order of the checks matters: a request that can be answered or was already sent takes
 * precedence over the plain message button, even if the type is `message`.
 */
export function contactButtonOf({myMessageButton: button, contactRequest}: Viewed, viewer: Viewer): Contact {
  const isMessage = button?.type === 'message'
  const glyph = isMessage ? 'chat-bubble-outline' : 'email-outline'
  if (button?.action === MessageButtonAction.canAnswer) return {text: 'answer_a_request', glyph}
  if (button?.action === MessageButtonAction.invited) {
    // Can be pressed only by a viewer who isn't a man, and only if there is a `contactRequest`.
    return {text: 'request_sent', isGreen: isMessage, disabled: isMan(viewer) || !contactRequest}
  }
  if (isMessage) return {text: 'write_message', glyph, isGreen: true}
  // Reached when the type isn't `message`. A premium viewer may write directly only if there is no
  // button at all; with any other button the request is offered. `String` accepts both true and
  // "true" for `premium`.
  return {text: !button && String(viewer.premium) === 'true' ? 'write_message' : 'send_a_request', glyph}
}

function ContactButtons({profil, myProfile, isFetching, onDiscuss, onSmile}: ContactButtonsProps) {
  const {getDico} = useDictionary()
  const {width} = useWindowDimensions()
  // Both conditions are required: a blocked member with another link still gets buttons. Checked
  // before `isFetching`, so that no placeholder appears for buttons that won't follow.
  if (profil.isBlocked && profil.link === 'IGNORE') return null
  if (isFetching) return <ProfilButtonsPlaceholder />

  const {text, glyph, isGreen, disabled} = contactButtonOf(profil, myProfile)
  const isAnswer = text === 'answer_a_request'
  // Answering a request leaves no room for a smile, even if the service allows one.
  const hasSmile = Boolean(profil.visibleSmile) && !isAnswer
  // Two pills have to fit side by side. In a window 390 wide, `maxWidth` is 165 and `minWidth`
  // 130, or 165 for `send_a_request`, whose button thus has a fixed width.
  const maxWidth = width / 2 - 30
  const minWidth = text === 'send_a_request' ? maxWidth : width / 3
  // Used when there is no smile button: at 390, an answer is at least 195 wide and other buttons
  // are exactly 214.5.
  const alone = isAnswer ? {minWidth: width / 2} : {width: width * 0.55}
  const Button = isGreen ? BtnGreen : BtnPink
  return (
    <Row style={[styles.contact, isAnswer && styles.answer]}>
      <Button disabled={disabled} onPress={onDiscuss} style={[styles.pill, hasSmile ? {minWidth, maxWidth} : alone]}>
        {glyph && <Glyph name={glyph} size={14} color={STYLES.WHITE} />}
        <BtnTextWhite numberOfLines={2} style={styles.label}>
          {getDico(text)}
        </BtnTextWhite>
      </Button>
      {hasSmile && (
        <BtnDefault onPress={onSmile} style={[styles.pill, {minWidth}]}>
          <Glyph name="sentiment-satisfied" size={14} />
          <BtnText>{getDico('smile')}</BtnText>
        </BtnDefault>
      )}
    </Row>
  )
}

const styles = StyleSheet.create({
  // The outer circles are about 55 points from the edges, but their captions reach further.
  own: {alignItems: 'flex-start', paddingHorizontal: SPACING.SPACE_24},
  lower: {marginTop: SPACING.SPACE_16},
  larger: {width: 72, height: 72, borderRadius: 36},
  contact: {justifyContent: 'center', gap: SPACING.SPACE_8, marginTop: 14},
  answer: {marginTop: SPACING.SPACE_24, marginHorizontal: SPACING.SPACE_18},
  pill: {gap: SPACING.SPACE_8, paddingHorizontal: SPACING.SPACE_16},
  label: {flexShrink: 1},
})
