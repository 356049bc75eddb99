import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native'
import {SPACING, STYLES} from '#/app/config/theme'
import {widthPercentageToDP} from '#/app/helpers/look/screenSize'
import {useDictionary} from '#/app/i18n/useDictionary'
import {Glyph} from '#/app/ui/kit/primitives/Glyph'
import {Touchable} from '#/app/ui/kit/primitives/Touchable'
import {CaptionText} from '#/app/ui/kit/primitives/textStyles'
import {Image} from '../kit/primitives/Image'
import {blurRadiusOf} from './blurRadius'

interface PictureItemProps {
  /** 0 is the main photo. */
  index: number
  /** Without one the slot is empty. */
  thumbnail?: string
  isBlur?: boolean
  /** The photo was picked on the phone, and isn't uploaded yet. */
  isLocalImage?: boolean
  isPendingPhoto?: boolean
  isRefused?: boolean
  onPress?: () => void
  /** The slots of a row share its width. Otherwise each slot has a width of its own. */
  isFlexStyle?: boolean
  customWrapStyle?: StyleProp<ViewStyle>
  /** The size of the plus sign. */
  customStyleIcon?: number
  /** The style of the tile, which is square unless this sets a height. */
  customStyleImage?: StyleProp<ViewStyle>
}

const CORNER = 16

/** One slot of a grid of the member's own photos. */
export function PictureItem(props: PictureItemProps) {
  const {index, thumbnail, isLocalImage, isPendingPhoto, customStyleImage} = props
  const {getDico} = useDictionary()
  const isMain = index === 0 && Boolean(thumbnail)
  const kind = isLocalImage ? 'picked' : isPendingPhoto ? 'pending' : 'stored'
  const caption = props.isRefused ? getDico('photo_refuse') : isMain && getDico('profile_picture')
  return (
    <Touchable
      onPress={props.onPress}
      accessibilityLabel={`photo-slot-${index}`}
      accessibilityHint={caption || getDico(thumbnail ? 'your_photos' : 'upload')}
      style={[
        props.isFlexStyle ? styles.flexible : styles.fixed,
        styles.card,
        isMain && styles.mainCard,
        props.isRefused && styles.refusedCard,
        props.customWrapStyle,
      ]}
    >
      <View
        style={[styles.tile, !thumbnail && styles.empty, caption && styles.framed, customStyleImage ?? styles.square]}
      >
        {thumbnail ? (
          <Image
            source={{uri: thumbnail}}
            recyclingKey={thumbnail}
            contentFit="cover"
            blurRadius={props.isBlur ? blurRadiusOf('tile', kind) : 0}
            accessibilityLabel=""
            pointerEvents="none"
            style={StyleSheet.absoluteFill}
          />
        ) : (
          <>
            <Glyph name="pluscircleo" size={props.customStyleIcon} />
            <CaptionText>{getDico('upload')}</CaptionText>
          </>
        )}
      </View>
      {caption ? (
        <CaptionText numberOfLines={2} textAlign="center" fontFamily={STYLES.FONT_WORKSANS_M} style={styles.caption}>
          {caption}
        </CaptionText>
      ) : null}
    </Touchable>
  )
}

const styles = StyleSheet.create({
  flexible: {flex: 1},
  fixed: {width: widthPercentageToDP(27) + 4},
  card: {alignSelf: 'flex-start', padding: 2, borderRadius: CORNER + 2},
  mainCard: {backgroundColor: STYLES.PASTEL_GREEN_16},
  refusedCard: {backgroundColor: STYLES.PINK_COLOR_4},
  tile: {
    alignItems: 'center',
    justifyContent: 'center',
    gap: SPACING.SPACE_4,
    borderRadius: CORNER,
    overflow: 'hidden',
    backgroundColor: STYLES.GRAY_COLOR_15,
  },
  square: {aspectRatio: 1},
  empty: {borderWidth: 1, borderStyle: 'dashed', borderColor: STYLES.BORDER_COLOR_3},
  framed: {borderWidth: 1.5, borderColor: STYLES.WHITE},
  caption: {paddingVertical: 3},
})
