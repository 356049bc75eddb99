/*
 * Draws a horizontal strip of photos that follows a pager and turns it. The pager's index marks
 * the current thumbnail and gives the scroll offset, which an effect applies after drawing. A
 * press calls `goTo` with the photo's place in the list, so the photos must be in the same order
 * as the pager's pages.
 */
import {useEffect, useRef} from 'react'
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native'
import {STYLES} from '#/app/config/theme'
import {widthPercentageToDP} from '#/app/helpers/look/screenSize'
import {Icon} from '#/app/ui/icons/Icon'
import {Image} from '../primitives/Image'
import {isMotionReduced} from '../primitives/reducedMotion'
import {Touchable} from '../primitives/Touchable'
import {ScrollView, type ScrollViewHandle} from '../widgets/ScrollView'
import type {Pager} from './usePager'

export interface Thumbnail {
  /**
   * Serves as the key, so it must be unique in the strip. A photo without one is keyed by its
   * place.
   */
  id?: number | string
  url?: string
  state?: string
}

interface ThumbnailsProps {
  pager: Pager
  photos: readonly Thumbnail[]
  /**
   * Puts an icon on photos whose state is exactly 'DELETED'. Without it they look like the others.
   */
  marksRefused?: boolean
  style?: StyleProp<ViewStyle>
}

/**
 * Calculated once, when the module loads; the styles and the scroll offset share it.
 */
const SIDE = widthPercentageToDP(25)
const GAP = 8

/** Thumbnails of a carousel's photos. The strip scrolls along, so that the current one stays visible. */
export function Thumbnails({pager, photos, marksRefused, style}: ThumbnailsProps) {
  const strip = useRef<ScrollViewHandle>(null)
  // Leaves one and a half thumbnails visible before the current one. If `SIDE` is 100, page 4
  // starts at 4 * 108 = 432 and the strip scrolls to 2.5 * 108 = 270. Pages 0 and 1 both give 0,
  // so a turn between them doesn't scroll.
  const x = Math.max(0, (pager.index - 1.5) * (SIDE + GAP))
  // The first scroll jumps to the current photo; later ones are animated unless motion is reduced.
  // It is set after the scroll, which still has to see the old value.
  const wasShown = useRef(false)
  useEffect(() => {
    strip.current?.scrollTo({x, animated: wasShown.current && !isMotionReduced()})
    wasShown.current = true
  }, [x])
  return (
    <View style={style}>
      <ScrollView ref={strip} horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.strip}>
        {photos.map(({id, url, state}, page) => (
          <Touchable
            key={id ?? page}
            accessibilityLabel={`thumbnail-${page}`}
            aria-current={page === pager.index}
            onPress={() => pager.goTo(page)}
            style={styles.thumbnail}
          >
            <Image
              source={url}
              contentFit="cover"
              accessibilityLabel=""
              style={StyleSheet.absoluteFill}
              pointerEvents="none"
            />
            {marksRefused && state === 'DELETED' && (
              <View accessibilityLabel="refused" style={styles.refused}>
                <Icon name="IconRefused" color="red" />
              </View>
            )}
          </Touchable>
        ))}
      </ScrollView>
    </View>
  )
}

/**
 * `GAP` has to remain the whole space between two thumbnails, because the scroll offset counts in
 * steps of `SIDE + GAP`.
 */
const styles = StyleSheet.create({
  strip: {paddingTop: SIDE / 10, paddingBottom: SIDE / 4},
  thumbnail: {
    width: SIDE,
    height: SIDE,
    marginRight: GAP,
    borderRadius: widthPercentageToDP(2),
    overflow: 'hidden',
    backgroundColor: STYLES.IMAGE_DEFAULT_BG,
  },
  refused: {position: 'absolute', top: 30, left: 29.85, opacity: 0.57},
})
