/*
 * Shows the privacy charter in the variant that `LegalPage` picks for the brand and language, with
 * its addresses as plain text.
 */
import {SectionContent} from '#/app/ui/kit/widgets/SectionContent'
import {LegalPage} from './LegalPage'
import {privacyCharterData} from './legalTexts'
import {contentOf} from './richContent'

export const PrivacyPage = () => (
  <LegalPage
    titleKey="private_charter"
    family={privacyCharterData}
    renderItem={item => <SectionContent title={item.title} content={contentOf(item)} />}
  />
)
