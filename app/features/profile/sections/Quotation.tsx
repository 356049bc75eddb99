import {StyleSheet, View} from 'react-native'
import {BodyText, Icon, type IconName, SPACING, STYLES} from '#/app/ui/kit/uiKit'

/** The style of the card around a quotation. */
export const QUOTATION_CARD = {
  marginBottom: 26,
  paddingVertical: SPACING.SPACE_16,
  paddingLeft: SPACING.SPACE_16,
  paddingRight: SPACING.SPACE_16,
  borderRadius: 16,
  backgroundColor: STYLES.PASTEL_GREEN_12,
} as const

/** The member's own words, in a speech bubble below the title. */
export function Quotation({title, icon, text}: {title: string; icon: IconName; text: string}) {
  return (
    <View style={styles.quotation}>
      <BodyText role="heading" lineHeight={22} fontFamily={STYLES.FONT_WORKSANS_SB} style={styles.title}>
        {title}
      </BodyText>
      <View style={styles.bubble}>
        <View>
          <Icon name={icon} />
        </View>
        <BodyText lineHeight={22} fontFamily={STYLES.FONT_WORKSANS_M} style={styles.text}>
          {text}
        </BodyText>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  quotation: {gap: SPACING.SPACE_16},
  // Leaves space for the menu in the corner of an answer.
  title: {paddingRight: SPACING.SPACE_32},
  bubble: {
    flexDirection: 'row',
    gap: SPACING.SPACE_8,
    padding: SPACING.SPACE_16,
    borderWidth: 1,
    borderColor: STYLES.PASTEL_GREEN_5,
    borderRadius: 16,
    borderTopLeftRadius: 0,
    backgroundColor: STYLES.WHITE,
  },
  text: {flex: 1},
})
