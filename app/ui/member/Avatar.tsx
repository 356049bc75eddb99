import {memo} from 'react'
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native'
import {STYLES} from '#/app/config/theme'
import {heightPercentageToDP, widthPercentageToDP} from '#/app/helpers/look/screenSize'
import {Icon} from '#/app/ui/icons/Icon'
import {Image} from '../kit/primitives/Image'

interface AvatarProps {
  /** Without a photo, a drawing shows the member's sex, and a veil if she wears one. */
  thumbnail?: string | null
  size?: number
  entity?: number | string
  isHijab?: boolean
  /** The result of `getStatusOnline`. */
  status?: string
  /** Enlarges the dot that shows whether the member is online. */
  large?: boolean
  /** Shows the flags of `origin` on a drawing, but never on a photo. */
  showFlag?: boolean
  origin?: readonly {flag_url?: string}[]
  borderRadius?: number
  showContactIcon?: boolean
  /** False: the photo isn't cached on the device's disk. */
  cachedImage?: boolean
  /** For a photo that the viewer may not see. */
  blurRadius?: number
  accessibilityLabel?: string
  customStyle?: StyleProp<ViewStyle>
}

const DRAWINGS = {man: 'IconManNew', woman: 'IconWomanNew', hijab: 'IconWomanHijab'} as const

function kindOf({entity, isHijab}: AvatarProps) {
  if (Number(entity) !== 2) return 'man'
  return isHijab ? 'hijab' : 'woman'
}

/** A member's picture in lists and dialogs. */
export const Avatar = memo(function Avatar(props: AvatarProps) {
  const {thumbnail, size = 100, borderRadius, blurRadius, cachedImage = true, origin} = props
  const kind = kindOf(props)
  const label = `${props.accessibilityLabel ?? ''} ${thumbnail ? 'has-avatar' : `no-avatar-${kind}`}`.trim()
  return (
    <View role="img" accessibilityLabel={label} style={{width: size}}>
      <View pointerEvents="none" style={[styles.picture, {width: size, height: size, borderRadius}, props.customStyle]}>
        {thumbnail ? (
          <Image
            source={{uri: thumbnail}}
            // A list reuses its rows. Without this key a row would show the previous member until the new photo has
            // loaded.
            recyclingKey={thumbnail}
            contentFit="cover"
            priority="high"
            cachePolicy={cachedImage ? 'memory-disk' : 'memory'}
            blurRadius={blurRadius}
            accessibilityLabel=""
            style={StyleSheet.absoluteFill}
          />
        ) : (
          <Icon name={DRAWINGS[kind]} size={size} />
        )}
      </View>
      <Presence status={props.status} large={props.large ?? true} />
      {!thumbnail && props.showFlag && origin?.length ? <Flags origin={origin} /> : null}
      {props.showContactIcon && (
        <View style={styles.invitation}>
          <Icon name="IconDemandes" size={18} color={STYLES.WHITE} />
        </View>
      )}
    </View>
  )
})

const disc = (size: number) => ({width: size, height: size, borderRadius: size / 2})

function Presence({status, large}: {status?: string; large: boolean}) {
  const isOnline = status === 'status--online'
  if (!isOnline && status !== 'status--away') return null
  const small = isOnline ? 9 : 7
  return (
    <View testID={status} style={[styles.presence, large ? styles.largePresence : styles.smallPresence]}>
      <View
        style={[
          disc(large ? widthPercentageToDP(3.7) : small),
          {backgroundColor: isOnline ? STYLES.GREEN : STYLES.YELLOW},
        ]}
      />
    </View>
  )
}

/** In percent of the window's width: the side of a single flag, and of two. */
const FLAG_SIDES = [7, 5]

function Flags({origin}: {origin: NonNullable<AvatarProps['origin']>}) {
  const side = widthPercentageToDP(FLAG_SIDES[origin.length - 1] ?? 4)
  return (
    <View style={[styles.flags, origin.length > 2 ? {left: 6} : {right: 6}]}>
      {origin.map(({flag_url}, place) => (
        <Image
          // biome-ignore lint/suspicious/noArrayIndexKey: an origin without a flag has nothing but its place.
          key={place}
          source={flag_url}
          accessibilityLabel=""
          contentFit="contain"
          style={{width: side, height: side}}
        />
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  picture: {overflow: 'hidden', backgroundColor: STYLES.PASTEL_GREEN_7},
  presence: {position: 'absolute', alignItems: 'center', justifyContent: 'center', backgroundColor: STYLES.WHITE},
  largePresence: {
    ...disc(widthPercentageToDP(5.7)),
    right: -widthPercentageToDP(1),
    bottom: -heightPercentageToDP(0.7),
  },
  smallPresence: {...disc(10), right: 0, bottom: 0},
  flags: {position: 'absolute', top: 6, gap: heightPercentageToDP(0.9)},
  invitation: {
    position: 'absolute',
    left: -15,
    bottom: -15,
    width: 28,
    padding: 5,
    borderRadius: 20,
    backgroundColor: STYLES.PINK,
  },
})
