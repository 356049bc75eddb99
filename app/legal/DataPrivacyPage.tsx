/*
 * Shows the privacy policy with a centred title. It exists in one variant only, so `LegalPage`
 * gives it Velunora's domain in both brands and in every language.
 */
import {SectionContent} from '#/app/ui/kit/widgets/SectionContent'
import {LegalPage} from './LegalPage'
import {dataPrivacyPolicyData} from './legalTexts'
import {contentOf, styleOf} from './richContent'

export const DataPrivacyPage = () => (
  <LegalPage
    titleKey="privacy_policy"
    titleStyle={{fontSize: 26, textAlign: 'center'}}
    isCentred
    family={dataPrivacyPolicyData}
    renderItem={item => (
      <SectionContent title={item.title} content={contentOf(item)} cssContent={styleOf(item.cssContent)} />
    )}
  />
)
