/*
 * Draws a discovery list as a horizontal row, in a small and a big layout that take the same
 * props. While the list is loading, both return a skeleton built from the same sizes. Otherwise
 * they place tiles by position, and a tile looks up its member in the data and reports the same
 * position when pressed. That position is the index by which the section opens the feed, so it
 * must stay equal to the index in `data`.
 */
import {LinearGradient} from 'expo-linear-gradient'
import {StyleSheet, View} from 'react-native'
import {widthPercentageToDP} from '#/app/helpers/appUtils'
import {useDictionary} from '#/app/hooks/appHooks'
import {Glyph, Placeholder, Rescue, Shimmer, SmallText, SPACING, STYLES, Touchable} from '#/app/ui/kit/uiKit'
import type {Utilisateur} from '#/core/model/member'
import type {DiscoveryList} from '../memberLists'
import {ProfileThumbnail} from './ProfileThumbnail'

interface ListProps {
  isFetching: boolean
  data: readonly Utilisateur[]
  type: DiscoveryList
  navigateToProfile: (position: number) => void
  onViewMore: () => void
}

const TILE_WIDTH = widthPercentageToDP(32)
/**
 * A tile 120 wide is 120 * 19 / 12 = 190 high. The row has this height too, and the grid divides
 * it between its two rows.
 */
const TILE_HEIGHT = (TILE_WIDTH * 19) / 12
/**
 * The same colour from fully transparent to opaque, so the caption darkens the photo gradually and
 * white text stays readable on it.
 */
const SHADE = ['#080F1100', '#080F11'] as const
const BAND = {width: 100}
/**
 * Positions in the list, row by row. Position 0 is the large tile beside the grid, so the small
 * layout shows at most five members.
 */
const GRID = [
  [1, 2],
  [3, 4],
]

interface TileProps extends ListProps {
  position: number
  isSmall?: boolean
}

/**
 * `MemberTile` is a component of its own so that its rendering takes place inside `Rescue`,
 * separately for each tile.
 */
const Tile = (tile: TileProps) => (
  <Rescue of={tile.data[tile.position]}>
    <MemberTile {...tile} />
  </Rescue>
)

function MemberTile({data, type, navigateToProfile, position, isSmall}: TileProps) {
  const {getDico} = useDictionary()
  const member = data[position]
  // A list may be shorter than its layout. The empty view keeps the place, so with four members
  // position 3 still fills half of its row and not the whole width.
  if (!member) return <View style={isSmall ? styles.gap : [styles.block, styles.tile]} />
  // Parts that are missing leave no stray comma: age and city give "31 …, Lyon", a city alone
  // gives "Lyon", and neither gives an empty text.
  const details = [member.age && `${member.age} ${getDico('years_old')}`, member.city].filter(Boolean).join(', ')
  return (
    <Touchable
      accessibilityLabel={`item-${position + 1}-${type}`}
      accessibilityHint={`${member.name}, ${details}`}
      activeOpacity={0.8}
      onPress={() => navigateToProfile(position)}
      style={[styles.block, isSmall ? styles.wide : styles.tile]}
    >
      <ProfileThumbnail uri={member.thumbnail} name={member.name} letterSize={isSmall ? undefined : TILE_WIDTH / 3} />
      {!isSmall && (
        <LinearGradient colors={SHADE} style={styles.caption}>
          <SmallText numberOfLines={1} color={STYLES.WHITE} fontFamily={STYLES.FONT_WORKSANS_SB} textAlign="center">
            {member.name}
          </SmallText>
          <SmallText numberOfLines={1} color={STYLES.WHITE} size={11} lineHeight={14} textAlign="center">
            {details}
          </SmallText>
        </LinearGradient>
      )}
    </Touchable>
  )
}

/**
 * In the small layout it has a fixed narrow width and the grid takes the remaining space. In the
 * big layout it stretches over the space beside the two tiles.
 */
function ViewMore({type, onViewMore, isNarrow}: ListProps & {isNarrow?: boolean}) {
  const {getDico} = useDictionary()
  return (
    <Touchable
      accessibilityLabel={`view-more-${type}`}
      accessibilityHint={getDico('show_more')}
      onPress={onViewMore}
      style={[styles.block, styles.centred, isNarrow ? styles.narrow : styles.wide]}
    >
      <Glyph name="chevron-right" size={18} />
    </Touchable>
  )
}

/** One member with a name, and four photos beside it. */
export function SmallList(list: ListProps) {
  // The skeleton also replaces old members during a reload. They are still in `data`, and appear
  // again if the reload fails.
  if (list.isFetching) return <Skeleton hasGrid />
  return (
    <View style={styles.list}>
      <Tile {...list} position={0} />
      <View style={styles.grid}>
        {GRID.map(row => (
          <View key={row[0]} style={styles.row}>
            {row.map(position => (
              <Tile key={position} {...list} position={position} isSmall />
            ))}
          </View>
        ))}
      </View>
      <ViewMore {...list} isNarrow />
    </View>
  )
}

/** Two members with their names. */
export function BigList(list: ListProps) {
  if (list.isFetching) return <Skeleton />
  return (
    <View style={styles.list}>
      <Tile {...list} position={0} />
      <Tile {...list} position={1} />
      <ViewMore {...list} />
    </View>
  )
}

/** Exactly as large as its list, so that nothing moves when the members are loaded. */
const Skeleton = ({hasGrid}: {hasGrid?: boolean}) => (
  <Shimmer duration={2000} band={BAND} style={styles.list}>
    <Placeholder style={[styles.round, styles.tile]} />
    {hasGrid ? (
      <View style={styles.grid}>
        {GRID.map(row => (
          <View key={row[0]} style={styles.row}>
            <Placeholder style={[styles.round, styles.wide]} />
            <Placeholder style={[styles.round, styles.wide]} />
          </View>
        ))}
      </View>
    ) : (
      <Placeholder style={[styles.round, styles.tile]} />
    )}
    <Placeholder style={[styles.round, hasGrid ? styles.narrow : styles.wide]} />
  </Shimmer>
)

/**
 * `tile` has a fixed width, whereas `wide` and `gap` share what is left of their row. The skeleton
 * uses the same styles, so a changed size applies to both.
 */
const styles = StyleSheet.create({
  list: {flexDirection: 'row', gap: SPACING.SPACE_8, height: TILE_HEIGHT, marginTop: SPACING.SPACE_16},
  grid: {flex: 1, gap: SPACING.SPACE_8},
  row: {flex: 1, flexDirection: 'row', gap: SPACING.SPACE_8},
  round: {borderRadius: 8},
  block: {borderRadius: 8, overflow: 'hidden', backgroundColor: STYLES.PASTEL_GREEN_5},
  tile: {width: TILE_WIDTH, justifyContent: 'flex-end'},
  wide: {flex: 1},
  gap: {flex: 1},
  narrow: {width: widthPercentageToDP(16.8)},
  centred: {alignItems: 'center', justifyContent: 'center'},
  caption: {paddingTop: 20, paddingBottom: SPACING.SPACE_8, paddingHorizontal: SPACING.SPACE_4},
})
