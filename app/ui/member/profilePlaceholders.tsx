/*
 * Draws the grey or white shapes that stand in for the parts of a profile while it loads. Nearly
 * all are bars and boxes inside a Shimmer, with fixed sizes that imitate the content to come, so a
 * change of layout there calls for a change here.
 */
import {StyleSheet, useWindowDimensions, View, type ViewStyle} from 'react-native'
import {STYLES} from '#/app/config/theme'
import {Box, ButtonHolder, Line, RowHolder, Shimmer} from '#/app/ui/kit/layouts/skeletonPlaceholders'

/**
 * The defaults come before the spread, so a caller can override both width and top margin.
 */
const Bar = (style: ViewStyle) => <Line width="100%" marginTop={0} {...style} />

/**
 * With three equal colours the band has no gradient.
 */
const WHITE_BAND = {colors: [STYLES.WHITE, STYLES.WHITE, STYLES.WHITE]} as const
const white = {backgroundColor: STYLES.WHITE}

/**
 * The picture starts at 200 over a cover of 242, so 58 of its 100 pixels hang below. It is
 * positioned absolutely and takes up no space, hence the top margin of 60 on the next row, which
 * clears it.
 */
export const ProfilPlaceholder = () => (
  <Shimmer>
    {[0, 1, 2, 3, 4].map(copy => (
      <View key={copy}>
        <Bar height={242} />
        <Box size={100} position="absolute" top={200} alignSelf="center" marginRight={0} />
        <RowHolder style={[styles.centred, styles.underPicture]}>
          <Bar width={100} height={32} />
          <Bar width={100} height={32} />
        </RowHolder>
        <Bar height={72} />
      </View>
    ))}
  </Shimmer>
)

export const ProfilCoverPlaceholder = () => (
  <Shimmer>
    <Bar height={242} />
  </Shimmer>
)

export const ProfilNumberPhotosPlaceholder = () => <Box size={20} withContainer />

export const ProfilButtonsPlaceholder = () => (
  <Shimmer>
    <RowHolder style={styles.centred}>
      <ButtonHolder width={120} />
      <ButtonHolder width={120} />
    </RowHolder>
  </Shimmer>
)

export const ProfilDestinyInfoPlaceholder = () => (
  <Shimmer style={styles.column}>
    <Bar width={170} height={25} marginTop={8} />
    <Bar width={130} height={25} marginTop={4} />
    <Bar width={200} height={35} marginTop={4} />
  </Shimmer>
)

export const ProfilOriginPlaceholder = () => (
  <Shimmer>
    <Bar height={105} marginTop={20} backgroundColor={STYLES.BORDER_HEADER_MAINTENANCE} />
  </Shimmer>
)

export const ProfilDistancePlaceholder = () => (
  <Shimmer band={WHITE_BAND}>
    <Bar {...white} height={80} marginTop={20} />
  </Shimmer>
)

export const ProfilListPlaceholder = () => (
  <Shimmer style={styles.list}>
    <Bar height={350} marginTop={10} />
  </Shimmer>
)

/**
 * Two items of 150 with a gap of 25 take 325 in width.
 */
export const ProfilSimilarItemPlaceholder = () => (
  <Shimmer style={styles.similar}>
    {[0, 1].map(item => (
      <View key={item}>
        <Box {...white} size={150} marginRight={0} />
        <Bar {...white} width={80} height={10} marginTop={8} />
        <Bar {...white} width={120} height={10} marginTop={8} />
      </View>
    ))}
  </Shimmer>
)

/**
 * Follows the window, so the bar gets a new height when the screen is turned. The 113 is left free
 * of it.
 */
export function PhotoGalleryPlaceholder() {
  const {height} = useWindowDimensions()
  return (
    <Shimmer>
      <Bar height={height - 113} />
    </Shimmer>
  )
}

const styles = StyleSheet.create({
  centred: {justifyContent: 'center', gap: 8},
  underPicture: {marginTop: 60},
  column: {alignItems: 'center', marginTop: 10},
  list: {marginHorizontal: 20},
  similar: {flexDirection: 'row', justifyContent: 'center', gap: 25, marginTop: 20},
})
