import {StyleSheet} from 'react-native'
import {SPACING, STYLES} from '#/app/config/theme'
import {BodyText} from '#/app/ui/kit/primitives/textStyles'
import {LegalPage} from './LegalPage'
import type {LegalSectionItem} from './legalText'
import {legalNoticeData} from './legalTexts'

export const LegalNotice = () => (
  <LegalPage titleKey="legal_notice" family={legalNoticeData} isShort renderItem={line} />
)

/** An item with a title is a line of its own: the name of the company or of its host. */
const line = ({title, content}: LegalSectionItem) =>
  title ? (
    <BodyText size={20} fontFamily={STYLES.FONT_WORKSANS_SB} color={STYLES.PINK_COLOR_1} style={styles.line}>
      {title}
    </BodyText>
  ) : (
    <BodyText style={styles.line}>{typeof content === 'string' && content}</BodyText>
  )

const styles = StyleSheet.create({line: {marginHorizontal: SPACING.SPACE_24, marginBottom: SPACING.SPACE_8}})
