/*
 * Draws an optional title and, below it, content in one of three forms, each tested for
 * separately: a string, a ready element or a list of entries.
 */
import {isValidElement, type ReactElement} from 'react'
import {type StyleProp, StyleSheet, type TextStyle, View} from 'react-native'
import {SPACING, STYLES} from '#/app/config/theme'
import {BodyText, SubMenuText} from '../primitives/textStyles'

interface SectionContentProps {
  title?: string
  /**
   * In a list, an empty `subTitle` or `subContent` is left out, so an entry may have just one of
   * them. The two joined are the React key, so no two entries should join to the same string.
   */
  content?: string | ReactElement | {subTitle: string; subContent: string}[]
  /** Applied to `content` if that is a string. */
  cssContent?: StyleProp<TextStyle>
}

/** A block of text below its title. */
export const SectionContent = ({title, content, cssContent}: SectionContentProps) => (
  <View style={styles.block}>
    {Boolean(title) && <SubMenuText style={styles.title}>{title}</SubMenuText>}
    {typeof content === 'string' && <BodyText style={cssContent}>{content}</BodyText>}
    {isValidElement(content) && content}
    {Array.isArray(content) && (
      <View style={styles.entries}>
        {content.map(({subTitle, subContent}) => (
          <View key={subTitle + subContent}>
            {Boolean(subTitle) && <BodyText size={13}>{subTitle}</BodyText>}
            {Boolean(subContent) && <BodyText>{subContent}</BodyText>}
          </View>
        ))}
      </View>
    )}
  </View>
)

/**
 * `gap` puts space between the entries only, so the last one adds nothing to the padding of the
 * block.
 */
const styles = StyleSheet.create({
  block: {paddingHorizontal: SPACING.SPACE_24, paddingBottom: SPACING.SPACE_18},
  title: {fontSize: 20, lineHeight: 26, color: STYLES.PASTEL_GREEN_2, marginBottom: SPACING.SPACE_16},
  entries: {gap: SPACING.SPACE_12},
})
