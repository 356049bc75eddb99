/*
 * Renders a list of sections with headers that can be tapped to show or hide their content. The
 * ids of the open sections are the sole state, and each header adds or removes its own id.
 */
import {type ReactNode, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {BodyText, Glyph, SPACING, STYLES, Touchable} from '#/app/ui/kit/uiKit'

interface Section {
  id: number
  title?: string
  content: ReactNode
}

/** Sections that expand below their headers. Several can be open, and all are closed at the start. */
export function CollapseMenu({sections}: {sections: Section[]}) {
  // The ids also serve as React keys, so two sections with the same id would open together.
  // Closing a section unmounts its content, and any state inside it is lost.
  const [openIds, setOpenIds] = useState<number[]>([])
  return sections.map(({id, title, content}) => {
    const isOpen = openIds.includes(id)
    return (
      <View key={id} style={styles.section}>
        <Touchable
          aria-expanded={isOpen}
          onPress={() => setOpenIds(isOpen ? openIds.filter(other => other !== id) : [...openIds, id])}
          style={styles.header}
        >
          <BodyText fontFamily={STYLES.FONT_WORKSANS_SB} style={styles.title}>
            {title}
          </BodyText>
          <Glyph name={isOpen ? 'chevron-down' : 'chevron-up'} size={20} />
        </Touchable>
        {isOpen && content}
      </View>
    )
  })
}

const styles = StyleSheet.create({
  section: {
    marginBottom: SPACING.SPACE_8,
    borderWidth: 1,
    borderColor: STYLES.BORDER_COLOR_2,
    borderRadius: 16,
    backgroundColor: STYLES.WHITE,
  },
  header: {minHeight: 56, flexDirection: 'row', alignItems: 'center', paddingHorizontal: SPACING.SPACE_16},
  title: {flex: 1},
})
