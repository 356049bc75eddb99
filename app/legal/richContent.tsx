import {createElement} from 'react'
import {StyleSheet, type TextStyle, View} from 'react-native'
import {STYLES} from '#/app/config/theme'
import {BaseText, BodyText, PrimaryText} from '#/app/ui/kit/primitives/textStyles'
import type {LegalSectionItem, LegalTable, LineStyle, RichLine} from './legalText'

const bold: TextStyle = {fontFamily: STYLES.FONT_WORKSANS_B}

/** Every item has a margin of 18 below it. A line that belongs to the previous one moves up into that margin. */
const lineStyles = StyleSheet.create<Record<LineStyle, TextStyle>>({
  dotStyle: {marginLeft: 15, marginTop: -15},
  firstDotStyle: {marginLeft: 15},
  dotOutLineStyle: {marginLeft: 35, marginTop: -15},
  bold,
  titleTop: {...bold, fontSize: 18, marginTop: 30},
  textUnderlineBold: {...bold, textDecorationLine: 'underline'},
  pulledUp: {marginTop: -15},
  addressName: {...bold, fontSize: 18, textAlign: 'center', marginBottom: -20},
  addressLine: {textAlign: 'center', marginBottom: -20},
  closingLine: {textAlign: 'right'},
})

export const styleOf = (name?: LineStyle) => name && lineStyles[name]

/** Converts an item's content for `SectionContent`: paragraphs and tables become elements. */
export function contentOf({content}: LegalSectionItem) {
  if (typeof content === 'string' || Array.isArray(content)) return content
  return 'runs' in content ? lineOf(content) : <Table {...content} />
}

/**
 * Creates the elements directly, without a component, so that `OpenBrowerSomeLinks` finds the texts among their
 * children.
 */
function lineOf({runs, style}: RichLine) {
  const drawn = runs.map((run, place) => (place % 2 ? createElement(BaseText, {style: lineStyles.bold}, run) : run))
  return createElement(BodyText, {style: styleOf(style)}, ...drawn)
}

function Table({kind, head, rows}: LegalTable) {
  const isPurposes = kind === 'purposes'
  const cells = (row: string[], role: 'columnheader' | 'cell', look: TextStyle) =>
    row.map((cell, column) => (
      <View
        key={head[column]}
        role={role}
        style={[styles.td, column === 1 && styles.tdCenter, isPurposes && !column && styles.flex2]}
      >
        <PrimaryText style={[styles.text, look]}>{cell}</PrimaryText>
      </View>
    ))
  return (
    <View role="table" style={styles.table}>
      <View role="row" style={styles.thead}>
        {cells(head, 'columnheader', styles.textHead)}
      </View>
      {rows.map(row => (
        <View key={row[0]} role="row" style={[styles.tbody, isPurposes && row === rows.at(-1) && styles.unlined]}>
          {cells(row, 'cell', isPurposes ? styles.textBodyLeft : styles.textBody)}
        </View>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  // The table extends into the page's margins, since its narrow columns need the space on a small phone.
  table: {borderWidth: 1, borderColor: STYLES.BLACK, marginHorizontal: -12},
  thead: {flexDirection: 'row', borderBottomWidth: 1, backgroundColor: STYLES.GRAY_COLOR_1},
  tbody: {flexDirection: 'row', borderBottomWidth: 1},
  unlined: {borderBottomWidth: 0},
  td: {flex: 1},
  tdCenter: {borderLeftWidth: 1, borderRightWidth: 1},
  flex2: {flex: 2},
  text: {margin: 5, fontSize: 12, lineHeight: 16},
  textHead: {...bold, textAlign: 'center'},
  textBody: {textAlign: 'center'},
  textBodyLeft: {textAlign: 'left'},
})
