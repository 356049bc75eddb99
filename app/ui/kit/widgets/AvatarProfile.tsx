/*
 * Draws a round photo, or a drawing in its place, inside a progress ring, with an optional camera
 * button and percentage badge. The sizes all derive from `SIDE`: the ring fills the square and the
 * photo is inset by a gap. Whether the photo is blurred is decided by `blurRadiusOf`, which is
 * exported so that it can be tested without rendering.
 */
import {StyleSheet, View} from 'react-native'
import Svg, {Circle} from 'react-native-svg'
import {SPACING, STYLES} from '#/app/config/theme'
import {useDictionary} from '#/app/i18n/useDictionary'
import {Icon} from '#/app/ui/icons/Icon'
import type {Picture, Utilisateur} from '#/core/model/member'
import {device} from '#/platform/device'
import {Image} from '../primitives/Image'
import {Touchable} from '../primitives/Touchable'
import {StyledText} from '../primitives/textStyles'

interface AvatarProfileProps {
  profile?: Partial<Pick<Utilisateur, 'entity' | 'isHijab' | 'photoPrivate'>>
  mainPhoto?: Pick<Picture, 'thumbnail' | 'state' | 'is_blur'>
  /** It is the member's own profile: a private photo is blurred, as others see it. */
  isMyProfil?: boolean
  /** How complete the profile is, from 0 to 100. */
  progress?: number
  /** Removes the gap between the ring and the photo. */
  isFullImage?: boolean
  /** Called by a press on the photo or on the camera. */
  onPressIconCamera?: () => void
  isHiddenCameraIcon?: boolean
  isHiddenPercentage?: boolean
  colorPercentage?: string
}

const SIDE = 160
const CENTRE = SIDE / 2
/**
 * Both circles of the ring share this. The stroke reaches 3 to each side of the radius, from 74 to
 * 80, so its outer edge just touches the square of 160.
 */
const ring = {cx: CENTRE, cy: CENTRE, r: 77, strokeWidth: 6, fill: 'none'}
const CIRCUMFERENCE = 2 * Math.PI * ring.r

/**
 * Gives 0 unless the profile is one's own and private and the photo isn't already marked
 * `is_blur`, which avoids a second blur. A missing photo or any state but `DEFAULT` takes the
 * smaller radius.
 */
export function blurRadiusOf({profile, mainPhoto, isMyProfil}: AvatarProfileProps) {
  if (!isMyProfil || !profile?.photoPrivate || mainPhoto?.is_blur) return 0
  // Every system but iOS takes the second pair, the web included.
  const radii = device.os === 'ios' ? {main: 36, other: 18} : {main: 42, other: 22}
  return mainPhoto?.state === 'DEFAULT' ? radii.main : radii.other
}

function drawingOf(profile: AvatarProfileProps['profile']) {
  // `Number` lets 2 and '2' both match. A missing profile becomes NaN and so gets the man's
  // drawing.
  if (Number(profile?.entity) !== 2) return 'IconManNew'
  return profile?.isHijab ? 'IconWomanHijab' : 'IconWomanNew'
}

/** A member's photo in a ring that shows how complete the profile is. */
export function AvatarProfile(props: AvatarProfileProps) {
  const {profile, mainPhoto, progress = 0, onPressIconCamera} = props
  const {getDico} = useDictionary()
  // The ring's inner edge is 6 from the side of the square, so a gap of 6 makes the photo touch it
  // (148 wide), and 8 leaves 2 free (144 wide).
  const gap = props.isFullImage ? 6 : 8
  const photo = {width: SIDE - 2 * gap, height: SIDE - 2 * gap}
  return (
    <View style={styles.avatar}>
      <View>
        <Ring progress={progress} color={props.colorPercentage || STYLES.PASTEL_GREEN_1} />
        <Touchable
          onPress={onPressIconCamera}
          disabled={!onPressIconCamera}
          accessible={Boolean(onPressIconCamera)}
          accessibilityLabel="avatar-photo"
          style={[styles.photo, photo, {top: gap, left: gap}]}
        >
          {mainPhoto?.thumbnail ? (
            <Image
              source={{uri: mainPhoto.thumbnail}}
              contentFit="cover"
              blurRadius={blurRadiusOf(props)}
              accessibilityLabel=""
              style={photo}
            />
          ) : (
            <Icon name={drawingOf(profile)} {...photo} />
          )}
        </Touchable>
        {!props.isHiddenCameraIcon && (
          <Touchable onPress={onPressIconCamera} hitSlop={6} accessibilityLabel="avatar-camera" style={styles.camera}>
            <Icon name="IconProfileCamera" />
          </Touchable>
        )}
      </View>
      {!props.isHiddenPercentage && (
        <View style={styles.badge}>
          <StyledText size={14} lineHeight={20} fontWeight="600">
            {getDico('percentage_complete', {percentage: progress})}
          </StyledText>
        </View>
      )}
    </View>
  )
}

/**
 * The coloured circle is one dash as long as the circumference, shifted back by the part still to
 * do: at 75 a quarter, about 121 of 484, stays undrawn. The rotation makes it start at the top
 * instead of the right. Progress above 100 counts as 100 here.
 */
const Ring = ({progress, color}: {progress: number; color: string}) => (
  <Svg width={SIDE} height={SIDE} aria-hidden>
    <Circle {...ring} stroke={STYLES.PASTEL_GREEN_5} />
    <Circle
      {...ring}
      stroke={color}
      strokeLinecap="round"
      strokeDasharray={[CIRCUMFERENCE, CIRCUMFERENCE]}
      strokeDashoffset={(CIRCUMFERENCE * (100 - Math.min(progress, 100))) / 100}
      transform={`rotate(-90 ${CENTRE} ${CENTRE})`}
    />
  </Svg>
)

const styles = StyleSheet.create({
  avatar: {alignItems: 'center'},
  photo: {position: 'absolute', borderRadius: CENTRE, overflow: 'hidden'},
  camera: {
    position: 'absolute',
    top: 9,
    right: 4,
    width: SPACING.SPACE_32,
    height: SPACING.SPACE_32,
    borderRadius: SPACING.SPACE_16,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: STYLES.WHITE,
  },
  badge: {
    marginTop: -SPACING.SPACE_18,
    paddingHorizontal: SPACING.SPACE_8,
    paddingVertical: 2,
    borderRadius: 1000,
    backgroundColor: STYLES.PASTEL_GREEN_1,
  },
})
