/*
 * Draws the GIFs of the store's `gifs` slice as a horizontal strip, and passes taps and the need
 * for more to its parent. It holds no state: the selected id comes in as a prop and goes out
 * through a callback. Without a usable tile, a box takes the strip's place and shows a spinner, a
 * retry line or an empty notice.
 */
import {StyleSheet, View} from 'react-native'
import {useAppSelector, useDisableHardwareBackPress} from '#/app/hooks/appHooks'
import {
  BaseText,
  FailedLine,
  FlatList,
  Image,
  LoadingMaterialIndicator,
  SmallText,
  STYLES,
  Touchable,
} from '#/app/ui/kit/uiKit'
import type {Gif} from '#/core/store/actions/gifs'
import {unionBy} from '#/core/store/collections'
import {centred} from '../list/bubbleStyles'

interface GiphyListProps {
  gifSelected: string
  onGifSelect: (id: string) => void
  onGifMore: () => void
  onClose: () => void
}

/**
 * Equals a tile whose picture is 100 high, with its padding of 4 above and below: 100 + 4 + 4 =
 * 108.
 */
const HEIGHT = 108

/**
 * Returns an empty array for a GIF without a complete small picture, and `flatMap` then drops it.
 * The id becomes a string because the selection is compared with `===`: 12 would never equal '12'.
 * Width and height become numbers, as the style needs them.
 */
function tileOf({id, images}: Gif) {
  const {url, width, height} = images?.fixed_height_small ?? {}
  return url && width && height ? {id: String(id), url, size: {width: Number(width), height: Number(height)}} : []
}

/** The strip of GIFs above the input. */
export function GiphyList({gifSelected, onGifSelect, onGifMore, onClose}: GiphyListProps) {
  useDisableHardwareBackPress(onClose)
  const {data, isFetching, error} = useAppSelector(state => state.gifs)
  // The order of popular GIFs changes between pages, so a GIF may appear twice.
  const tiles = unionBy(({id}) => id, data.flatMap(tileOf))
  // Used in two places: in the box while there are no tiles, and at the strip's end while further
  // ones load.
  const spinner = <LoadingMaterialIndicator size={24} color={STYLES.PASTEL_GREEN_1} />
  // Visible only without tiles and without a running request, so a failure after the first tiles
  // leaves the strip as it is. Retrying is the same call as loading more.
  const nothing = error ? <FailedLine onRetry={onGifMore} /> : <SmallText>No items</SmallText>
  return (
    <View>
      {tiles.length ? (
        <FlatList
          horizontal
          data={tiles}
          renderItem={({item: {id, url, size}}) => (
            <Touchable
              accessibilityLabel={`gif-${id}`}
              aria-selected={id === gifSelected}
              onPress={() => onGifSelect(id)}
              style={[styles.tile, id === gifSelected && styles.selected]}
            >
              <Image source={url} accessibilityLabel="" style={[styles.picture, size]} />
            </Touchable>
          )}
          ListFooterComponent={isFetching ? <View style={[styles.box, styles.more]}>{spinner}</View> : null}
          onEndReached={onGifMore}
          onEndReachedThreshold={0.5}
          showsHorizontalScrollIndicator={false}
          contentContainerStyle={styles.strip}
        />
      ) : (
        <View style={styles.box}>{isFetching ? spinner : nothing}</View>
      )}
      <BaseText style={styles.credit}>
        POWERED BY <BaseText style={styles.maker}>GIPHY</BaseText>
      </BaseText>
    </View>
  )
}

const styles = StyleSheet.create({
  strip: {paddingHorizontal: 16},
  box: {...centred, height: HEIGHT},
  more: {width: 50},
  tile: {padding: 4, borderRadius: 14},
  selected: {backgroundColor: STYLES.PASTEL_GREEN_1},
  picture: {borderRadius: 10, backgroundColor: STYLES.GRAY_COLOR_13},
  credit: {marginHorizontal: 20, marginVertical: 4, fontFamily: STYLES.FONT_WORKSANS_M, fontSize: 11, color: '#b1b1b1'},
  maker: {fontFamily: STYLES.FONT_WORKSANS_B, fontSize: 18, color: '#767676'},
})
