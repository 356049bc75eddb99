/*
 * Draws the theme as one scrollable page: colour pairs, fonts, colours by family, spaces, shadows
 * and the feeling emojis. The fonts and colours are not listed by hand but sorted out of STYLES
 * once, when the module loads, by the form of each value and name. ThemePage maps over the
 * results, so a new string token in STYLES shows up without a change here. The pairs under
 * "Together" are the exception: they are written out one by one.
 */
import type {ReactNode} from 'react'
import {ScrollView, StyleSheet, Text, type TextStyle, View} from 'react-native'
import {FeelingIcons, getBoxShadow, SPACING, STYLES} from '#/app/config/theme'

/**
 * Drops the numeric tokens. The type predicate makes filter narrow the entries to string values,
 * which the regular expressions and the swatches below need.
 */
const isText = (token: [string, string | number]): token is [string, string] => typeof token[1] === 'string'
const tokens = Object.entries<string | number>(STYLES).filter(isText)
/**
 * A font is recognised by its value alone: a capital, word characters, one hyphen, word
 * characters. "Sample-Bold" matches, while "#FFFFFF" and "rgba(0, 0, 0, 0.5)" do not.
 */
const faces = tokens.filter(([, value]) => /^[A-Z]\w+-\w+$/.test(value))
/**
 * Whatever string is not a font counts as a colour, so a string token of a third kind would also
 * become a swatch. The test by identity works because filter hands on the same entry arrays.
 */
const colours = tokens.filter(token => !faces.includes(token))
/**
 * GRAY_COLOR_17 gives GRAY, PASTEL_GREEN_20 gives PASTEL_GREEN, and WHITE, which has no number,
 * gives NAMED. The first group must stay lazy: a greedy one would swallow the optional _COLOR and
 * return GRAY_COLOR.
 */
const familyOf = (name: string) => name.match(/^(.*?)(_COLOR)?_\d+$/)?.[1] ?? 'NAMED'
/**
 * The Set keeps the order of first appearance, so the sections follow the order of the tokens in
 * STYLES.
 */
const families = [...new Set(colours.map(([name]) => familyOf(name)))]

function Section({title, children}: {title: string; children: ReactNode}) {
  return (
    <View style={styles.section}>
      <Text style={styles.title}>{title}</Text>
      <View style={styles.row}>{children}</View>
    </View>
  )
}

/**
 * A numbered colour shows just its number, as the section title already names the family:
 * GRAY_COLOR_17 reads "17". A colour without a number shows its whole name, so BORDER_GRAY reads
 * "border gray".
 */
function Swatch({name, colour}: {name: string; colour: string}) {
  return (
    <View style={styles.swatch}>
      <View style={[styles.colour, {backgroundColor: colour}]} />
      <Text style={styles.note}>{name.match(/\d+$/)?.[0] ?? name.toLowerCase().replaceAll('_', ' ')}</Text>
    </View>
  )
}

/** A text on the background that was chosen for it. */
function Pair({text, on, colour, style}: {text: string; on: string; colour: string; style?: TextStyle}) {
  // The caller's style comes last so that it can replace the font and sizes of the pair, as the
  // serif one does.
  return <Text style={[styles.pair, {backgroundColor: on, color: colour}, style]}>{text}</Text>
}

/** All colours, fonts, spaces and shadows of the theme on one page, for developers who change them. */
export function ThemePage() {
  const white = STYLES.WHITE
  return (
    <ScrollView style={styles.page} contentContainerStyle={styles.content}>
      <Section title="Together">
        <Pair text="Plus de visites" on={STYLES.PASTEL_GREEN_1} colour={white} />
        <Pair text="Je m’inscris" on={STYLES.PASTEL_GREEN_20} colour={STYLES.GRAY_COLOR_17} />
        <Pair text="Musique" on={STYLES.YELLOW_1} colour={white} />
        <Pair text="42 %" on={STYLES.ORANGE_COLOR_1} colour={white} />
        <Pair text="0:12" on={STYLES.PINK_COLOR_2} colour={STYLES.PINK_COLOR_1} />
        <Pair text="99+" on={STYLES.PINK_COLOR_8} colour={white} />
        <Pair text="Rappeler Amina" on={STYLES.PINK_COLOR_9} colour={white} />
        <Pair text="Refuser" on={STYLES.BLUE_COLOR_4} colour={white} />
        <Pair text="Super invitation" on={STYLES.YELLOW_2} colour={STYLES.YELLOW_4} style={styles.serif} />
        <Pair text="23 : 59" on={STYLES.ORANGE_COLOR_14} colour={STYLES.ORANGE_COLOR_15} />
        <Pair text="5 super invitations" on={STYLES.ORANGE_COLOR_9} colour={STYLES.PASTEL_GREEN_9} />
        <Pair text="Vue il y a 2 h" on={STYLES.GRAY_COLOR_5} colour={STYLES.GRAY_COLOR_2} />
      </Section>
      <Section title="Letters">
        {faces.map(([name, face]) => (
          <View key={name} style={styles.face}>
            <Text style={[styles.sample, {fontFamily: face}]}>Bonjour Amina, ça va ?</Text>
            <Text style={styles.note}>{name}</Text>
          </View>
        ))}
      </Section>
      {families.map(family => (
        <Section key={family} title={family.toLowerCase().replaceAll('_', ' ')}>
          {colours.map(
            ([name, colour]) => familyOf(name) === family && <Swatch key={name} name={name} colour={colour} />,
          )}
        </Section>
      ))}
      <Section title="Spaces">
        {Object.values(SPACING).map(space => (
          <View key={space}>
            <View style={[styles.space, {width: space}]} />
            <Text style={styles.note}>{space}</Text>
          </View>
        ))}
      </Section>
      <Section title="Shadows">
        {[2, 4, 6, 8].map(elevation => (
          <View key={elevation} style={[styles.card, getBoxShadow(STYLES.SHADOW_COLOR_1, 0, elevation)]}>
            <Text style={styles.note}>{elevation}</Text>
          </View>
        ))}
      </Section>
      <Section title="Feelings">
        <Text style={styles.sample}>{FeelingIcons.map(({emoji}) => emoji).join(' ')}</Text>
      </Section>
    </ScrollView>
  )
}

/**
 * The border of a colour tile marks its edge even where the colour equals the white page. A face
 * takes the full width, which puts each font on a line of its own in the wrapping row.
 */
const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: STYLES.WHITE},
  content: {padding: SPACING.SPACE_16, gap: SPACING.SPACE_24},
  section: {gap: SPACING.SPACE_12},
  title: {fontFamily: STYLES.FONT_RECIFEDISPLAY_B, fontSize: 24, lineHeight: 32, color: STYLES.PASTEL_GREEN_2},
  row: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: SPACING.SPACE_12},
  swatch: {width: 60, gap: SPACING.SPACE_4},
  colour: {height: 44, borderRadius: 12, borderWidth: 1, borderColor: STYLES.BORDER_TOP_CONTACT_SERVICE},
  note: {fontFamily: STYLES.FONT_WORKSANS_R, fontSize: 10, color: STYLES.GRAY_COLOR_2},
  pair: {
    fontFamily: STYLES.FONT_WORKSANS_SB,
    fontSize: 14,
    lineHeight: 20,
    paddingVertical: SPACING.SPACE_8,
    paddingHorizontal: SPACING.SPACE_16,
    borderRadius: 24,
  },
  serif: {fontFamily: STYLES.FONT_RECIFEDISPLAY_B, fontSize: 20, lineHeight: 28},
  face: {width: '100%'},
  sample: {fontSize: 20, lineHeight: 28, color: STYLES.PASTEL_GREEN_2},
  space: {height: SPACING.SPACE_16, backgroundColor: STYLES.PASTEL_GREEN_1},
  card: {width: 72, height: 72, margin: SPACING.SPACE_8, borderRadius: 16, padding: 8, backgroundColor: STYLES.WHITE},
})
