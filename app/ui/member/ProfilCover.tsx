/*
 * Draws the cover of a profile: a picture or a gradient at the back, the texts over it and a
 * decorator on each side. The member's own cover and that of another member differ in height, text
 * position, choice of picture and the line about presence. `fromProfil` takes precedence over
 * `profile` for picture, name, sex and presence, whereas age and city come from `profile`. The
 * sizes are computed by the helpers above the component from the platform and from `isMyProfil`.
 */
import {LinearGradient} from 'expo-linear-gradient'
import {memo} from 'react'
import {StyleSheet, useWindowDimensions, View} from 'react-native'
import {PADDING_TOP, STYLES} from '#/app/config/theme'
import type {Translate} from '#/app/i18n/getDico'
import {useDictionary} from '#/app/i18n/useDictionary'
import {Glyph} from '#/app/ui/kit/primitives/Glyph'
import {CoverLeftDecorator, CoverRightDecorator, Row} from '#/app/ui/kit/primitives/styledPrimitives'
import {Touchable} from '#/app/ui/kit/primitives/Touchable'
import {BaseText} from '#/app/ui/kit/primitives/textStyles'
import {isMan, type Picture, type Utilisateur} from '#/core/model/member'
import {device} from '#/platform/device'
import {Image} from '../kit/primitives/Image'

interface ProfilCoverProps {
  profile: Utilisateur
  /** The same member as a list has them, shown until the profile has loaded. */
  fromProfil?: Utilisateur
  isMyProfil?: boolean
  /** The photo that was just chosen as the main one, while `isPendingSetMainPhoto`. */
  mainPhoto?: Picture
  /**
   * Has no effect unless `isMyProfil` is set as well.
   */
  isPendingSetMainPhoto?: boolean
  /**
   * Called by the pencil, which appears when `profile.displayUpdateFirstname` is truthy, whether
   * or not this handler was passed.
   */
  onEditFirstname?: () => void
}

const FOR_MEN = ['rgb(0, 193, 255)', 'rgb(37, 36, 255)'] as const
const FOR_WOMEN = ['rgb(255, 89, 244)', 'rgb(255, 89, 120)'] as const

/**
 * Only on iOS with a notch does the height depend on whose profile it is: 274 for the own one, 262
 * for another.
 */
export function getCoverHeight(isMyProfil?: boolean) {
  if (device.os !== 'ios') return 222
  if (!device.hasNotch()) return 242
  return isMyProfil ? 274 : 262
}

/**
 * Another member's texts start 38 points higher on the same base, as they have a third line for
 * the presence. On Android, for example, the own texts start at 242 / 3 - 20, about 61, and
 * another member's at 242 / 3 - 58, about 23.
 */
function textTop(isMyProfil?: boolean) {
  const lift = (device.os === 'ios' ? 10 : 20) + (isMyProfil ? 0 : 38)
  if (device.os !== 'ios') return 242 / 3 - lift
  return (device.hasNotch() ? (isMyProfil ? 274 : 380) / 3 + PADDING_TOP.IOS : 100) - lift
}

function presenceOf({profile, fromProfil}: ProfilCoverProps, getDico: Translate) {
  // Converted to a string so that 1 and "1" are treated alike. Values other than 1 and 2 lead to
  // the time of the last connection.
  const online = String((fromProfil ?? profile).online)
  if (online === '1') return getDico('online')
  if (online === '2') return getDico('recently_online')
  return getDico('last_connection') + getDico(fromProfil?.lastConnection || profile.lastConnection || '')
}

/** A wide picture, or a gradient for the member's sex, with their name, age and city. */
export const ProfilCover = memo(function ProfilCover(props: ProfilCoverProps) {
  const {profile, fromProfil, isMyProfil} = props
  const {getDico} = useDictionary()
  // Follows the window, so both decorators are resized when the device is turned.
  const edge = {borderLeftWidth: useWindowDimensions().width}
  // Stays undefined for another member, and also when no `mainPhoto` was passed; the stored
  // thumbnail is then used. A pending photo is drawn with a blur of 10 instead of 1.
  const pending = isMyProfil && props.isPendingSetMainPhoto ? props.mainPhoto : undefined
  // With `fromProfil` present, its thumbnail is the only candidate: if that is empty the gradient
  // appears, even when `profile.header` has a picture.
  const uri = isMyProfil ? (pending ?? profile).thumbnail : fromProfil ? fromProfil.thumbnail : profile.header
  const colours = isMan(fromProfil ?? profile) ? FOR_MEN : FOR_WOMEN
  return (
    <View style={[styles.cover, {height: getCoverHeight(isMyProfil)}]}>
      {uri ? (
        <Image source={uri} blurRadius={pending ? 10 : 1} accessibilityLabel="" style={StyleSheet.absoluteFill} />
      ) : (
        <LinearGradient colors={colours} start={{x: 0, y: 1}} end={{x: 1, y: 0}} style={StyleSheet.absoluteFill} />
      )}
      <View style={[styles.texts, {top: textTop(isMyProfil)}]}>
        <Row>
          <BaseText role="heading" numberOfLines={1} style={[styles.text, styles.name]}>
            {fromProfil ? fromProfil.name : profile.username}
          </BaseText>
          {Boolean(profile.displayUpdateFirstname) && (
            <Touchable
              accessibilityLabel={getDico('edit_my_profil')}
              onPress={props.onEditFirstname}
              style={styles.pencil}
            >
              <Glyph name="pencil" size={28} color={STYLES.WHITE} />
            </Touchable>
          )}
        </Row>
        <BaseText style={styles.text}>{`${profile.age} ${getDico('years_old')}, ${profile.city ?? ''}`}</BaseText>
        {!isMyProfil && <BaseText style={styles.text}>{presenceOf(props, getDico)}</BaseText>}
      </View>
      <CoverLeftDecorator style={edge} />
      <CoverRightDecorator style={edge} />
    </View>
  )
})

const styles = StyleSheet.create({
  cover: {overflow: 'hidden', backgroundColor: STYLES.IMAGE_DEFAULT_BG},
  texts: {position: 'absolute', left: 20, right: 20},
  text: {
    fontFamily: STYLES.FONT_AVERTA_DEMO,
    fontSize: 15,
    color: STYLES.WHITE,
    textShadowColor: 'rgba(0, 0, 0, 0.3)',
    textShadowOffset: {width: 2, height: 2},
    textShadowRadius: 2,
  },
  name: {flexShrink: 1, fontFamily: STYLES.FONT_AVERTA, fontSize: 42, textTransform: 'capitalize'},
  pencil: {marginLeft: 10},
})
