/*
 * Checks the legal texts in three ways. A signed-in member opens the four pages by route, the
 * policy's tables are drawn outside their page, and the web view dialog is made to fail and asked
 * to load again. Each page is recognised by a text of its own, so that landing on the wrong one is
 * noticed.
 */
import {View} from 'react-native'
import {draw, fireEvent, goTo, press, screen, see, signIn} from '../phone'

test('a member opens the four legal pages', async () => {
  await signIn('amina')
  await goTo('CGU')
  await see('ici')
  await goTo('Privacy')
  await see(/^1\.1 Quand vous créez un compte/)
  await goTo('LegalNotice')
  await see(/\[hosting fax]/)
  await goTo('DataPrivacy')
  await see(/^Ce que vous nous confiez/)
})

// Without a layout the page's list never gets as far as these.
test('the tables of the policy are drawn', async () => {
  const {dataPrivacyPolicyData} = await import('#/app/legal/legalTexts')
  const {contentOf} = await import('#/app/legal/richContent')
  const {SectionContent} = await import('#/app/ui/kit/widgets/SectionContent')
  const items = (await dataPrivacyPolicyData.dataVelunora()).flatMap(({data}) => data)
  // Content may be a plain string, on which the `in` operator would throw, so the type is tested
  // before the rows are looked for.
  const tables = items.filter(({content}) => typeof content === 'object' && 'rows' in content)
  await draw(
    <View>
      {tables.map((table, place) => (
        <SectionContent key={String(place)} content={contentOf(table)} />
      ))}
    </View>,
  )
  await see('Base légale')
  await see('privacy@velunora.invalid')
})

test('a web page that did not come is asked for again', async () => {
  const {WebView} = await import('react-native-webview')
  const {WebviewModal} = await import('#/app/ui/kit/modals/WebviewModal')
  // Looked up afresh at each use, because the web view after a retry need not be the element that
  // failed.
  const webView = () => screen.UNSAFE_getByType(WebView)
  await draw(<WebviewModal visible uri="https://www.example.org/cgu" onDismiss={() => {}} />)
  await see('example.org')
  fireEvent(webView(), 'error')
  await press('Réessayer')
  // The retry must ask for the same address as the first attempt.
  expect(webView().props.source).toEqual({uri: 'https://www.example.org/cgu'})
})
