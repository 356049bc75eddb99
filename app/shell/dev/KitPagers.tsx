/*
 * Shows the kit's carousels and tab views with sample data built once at module load. The
 * carousels share one list and one slide builder, and report the last pressed slide in a line of
 * text below them. The tab views are controlled from outside: two of them follow the same tab id,
 * while the paged one follows a position in its routes.
 */
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {widthPercentageToDP} from '#/app/helpers/look/screenSize'
import * as kit from '#/app/ui/kit/uiKit'

const {HeadingText, SmallText, SPACING, STYLES} = kit

/**
 * Measured once when the module loads, so a later change of the window size doesn't alter it.
 */
const WIDTH = widthPercentageToDP(100)
const COLOURS = [
  STYLES.PASTEL_GREEN_4,
  STYLES.PINK_COLOR_3,
  STYLES.YELLOW_8,
  STYLES.BLUE_COLOR_3,
  STYLES.PASTEL_GREEN_7,
]
/**
 * The ids are the positions, from 0. The second entry is 'DELETED' and the others 'ACCEPTED', so
 * the slides don't all carry the same state.
 */
const PHOTOS = COLOURS.map((colour, id) => ({id, colour, state: id === 1 ? 'DELETED' : 'ACCEPTED'}))
/**
 * Here ids start at 1, and `activeTab` holds an id, not a position.
 */
const TABS = [
  {id: 1, name: 'Ma fiche'},
  {id: 2, name: 'Mes critères'},
]
const ROUTES = ['Profil', 'Photos', 'Famille', 'Valeurs', 'Loisirs'].map(name => ({name}))

/**
 * Takes the glyph first and returns the render function for the slider. When `enabled` is false
 * the result is false, which React renders as nothing, so the arrow disappears.
 */
const arrow = (name: kit.GlyphName) => (enabled: boolean) => enabled && <kit.Glyph name={name} size={35} />

export function Carousels() {
  const [pressed, setPressed] = useState('nothing')
  // Fixes the label and returns a renderItem: a press on the third slide of slide('Photo') stores
  // "Photo 2", as the index starts at 0. The label tells which carousel was pressed, since all use
  // the same data.
  const slide =
    (name: string) =>
    ({item, index}: {item: (typeof PHOTOS)[number]; index: number}) => (
      <kit.Touchable
        onPress={() => setPressed(`${name} ${index}`)}
        style={[styles.slide, {backgroundColor: item.colour}]}
      >
        <HeadingText>{`${name} ${index}`}</HeadingText>
      </kit.Touchable>
    )
  // The second slider's items are 80 narrower than the screen. On a width of 390 they measure 310,
  // and centring leaves 40 on either side for the neighbours.
  return (
    <>
      <View style={styles.wide}>
        <kit.CarouselSlider
          data={PHOTOS}
          renderItem={slide('Photo')}
          itemHeight={200}
          nav
          renderPrev={arrow('chevron-left')}
          renderNext={arrow('chevron-right')}
          navContainerStyle={styles.arrows}
          asyncNav
          asyncnavStyle={styles.strip}
          isMyProfil
        />
        <kit.CarouselSlider
          data={PHOTOS}
          renderItem={slide('Offer')}
          itemWidth={WIDTH - 80}
          activeSlideAlignment="center"
          inactiveSlideOpacity={0.4}
          autoplay
          dot
        />
        <kit.AutoPlayCarousel data={PHOTOS} renderItem={slide('Benefit')} width={WIDTH} height={94} autoPlay loop dot />
        <kit.AutoPlayCarousel
          data={PHOTOS}
          renderItem={slide('Upright')}
          width={WIDTH}
          height={94}
          vertical
          loop
          mode="parallax"
        />
      </View>
      <SmallText>{`Pressed: ${pressed}`}</SmallText>
    </>
  )
}

export function Tabs() {
  // Shared by both TabViewCustom rows, so a press in one moves the other as well.
  const [activeTab, setActiveTab] = useState(1)
  // Position in ROUTES, from 0 for 'Profil', and independent of `activeTab`.
  const [page, setPage] = useState(0)
  return (
    <>
      <kit.TabViewCustom data={TABS} activeTab={activeTab} onTabPress={setActiveTab} blockedNumber={3} />
      <kit.TabViewCustom
        data={TABS}
        activeTab={activeTab}
        onTabPress={setActiveTab}
        isStyleMyProfile
        renderContent={() => <SmallText>{`Tab ${activeTab}`}</SmallText>}
      />
      <View style={[styles.wide, styles.pages]}>
        <kit.TabsView
          routes={ROUTES}
          index={page}
          setIndex={setPage}
          isWhite
          renderScene={({route}) => (
            <kit.ScrollView contentContainerStyle={styles.page}>
              <HeadingText>{`Page ${route.name}`}</HeadingText>
            </kit.ScrollView>
          )}
        />
      </View>
    </>
  )
}

/**
 * `arrows` centres the glyphs on the first slider: (200 - 35) / 2 is 82.5, so a new itemHeight
 * needs a new top. A `page` of 300 inside `pages` of 200 gives each scene something to scroll.
 */
const styles = StyleSheet.create({
  wide: {marginHorizontal: -SPACING.SPACE_24, gap: SPACING.SPACE_16},
  slide: {flexGrow: 1, minHeight: 94, alignItems: 'center', justifyContent: 'center', borderRadius: 16},
  arrows: {position: 'absolute', top: 82, left: 10, right: 10},
  strip: {paddingLeft: SPACING.SPACE_8},
  pages: {height: 200},
  page: {height: 300, alignItems: 'center', paddingTop: 110, backgroundColor: STYLES.PASTEL_GREEN_8},
})
