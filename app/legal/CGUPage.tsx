/*
 * Draws the terms of service in one of two ways, chosen by the route parameter `isModal`. As a
 * page, section titles and items go through `linkedTitle` and `linkedItem`, which hand elements to
 * `OpenBrowerSomeLinks` to turn addresses into links. As a modal, the same text gets white title
 * bands and its addresses stay plain text. Loading, the choice of variant and the scrolling list
 * are left to `LegalPage`, which calls these functions for each title and item.
 */
import {StyleSheet, View} from 'react-native'
import {SPACING, STYLES} from '#/app/config/theme'
import type {ScreenProps} from '#/app/navigation/routeTypes'
import {Divider} from '#/app/ui/kit/headers/Divider'
import {FullScreenModal} from '#/app/ui/kit/modals/FullScreenModal'
import {BodyText, SubMenuText} from '#/app/ui/kit/primitives/textStyles'
import {SectionContent} from '#/app/ui/kit/widgets/SectionContent'
import {isHaslink} from './addresses'
import {LegalPage, sectionTitle} from './LegalPage'
import type {LegalSectionItem} from './legalText'
import {termsOfServiceData} from './legalTexts'
import {OpenBrowerSomeLinks} from './OpenBrowerSomeLinks'
import {contentOf, styleOf} from './richContent'

/** The terms of service. Only in this legal text are the addresses links. */
export function CGUPage({navigation, route}: ScreenProps<'CGU'>) {
  // A route opened without parameters has `params` undefined, and shows the page.
  if (!route.params?.isModal) {
    return <LegalPage titleKey="cgu" family={termsOfServiceData} renderTitle={linkedTitle} renderItem={linkedItem} />
  }
  // `visible` is constant because the modal has no state of its own: it closes when `goBack`
  // leaves the route.
  return (
    <FullScreenModal visible onDismiss={() => navigation.goBack()}>
      <LegalPage
        titleKey="cgu"
        titleStyle={styles.modalTitle}
        withDivider={false}
        family={termsOfServiceData}
        renderTitle={modalSectionTitle}
        renderItem={item => <SectionContent title={item.title} content={contentOf(item)} />}
      />
    </FullScreenModal>
  )
}

/**
 * Wraps a title only if it names one of Velunora's own addresses. "Sur Quorisant.invalid"
 * therefore stays a plain heading.
 */
const linkedTitle = (title: string) =>
  isHaslink(title) ? <OpenBrowerSomeLinks valueText={sectionTitle(title)} /> : sectionTitle(title)

/**
 * Decides by the form of the content. A list of entries goes to `SectionContent` as it is, without
 * links. Strings and paragraphs get links, but a table's cells stay plain, since the search
 * follows `children` and `Table` receives its rows as other props.
 */
function linkedItem(item: LegalSectionItem) {
  const content = contentOf(item)
  if (Array.isArray(content)) return <SectionContent title={item.title} content={content} />
  // A styled string is wrapped here because `OpenBrowerSomeLinks` would put a bare string into a
  // text without this style.
  const value = item.cssContent ? <BodyText style={styleOf(item.cssContent)}>{content}</BodyText> : content
  return <SectionContent title={item.title} content={<OpenBrowerSomeLinks valueText={value} />} />
}

/**
 * `LegalPage` already pads each section title by SPACE_24. The negative margin cancels that, so
 * that the white band reaches both edges, and the equal padding moves the words back into line
 * with the text.
 */
const modalSectionTitle = (title: string) => (
  <View style={styles.modalSection}>
    <Divider color={STYLES.GREEN} />
    <SubMenuText role="heading" style={styles.modalSectionTitle}>
      {title}
    </SubMenuText>
  </View>
)

const styles = StyleSheet.create({
  modalTitle: {fontFamily: STYLES.FONT_WORKSANS_SB, fontWeight: '600'},
  modalSection: {
    gap: SPACING.SPACE_12,
    marginHorizontal: -SPACING.SPACE_24,
    paddingHorizontal: SPACING.SPACE_24,
    paddingVertical: SPACING.SPACE_12,
    backgroundColor: STYLES.WHITE,
  },
  modalSectionTitle: {fontSize: 18, color: STYLES.PASTEL_GREEN_2},
})
