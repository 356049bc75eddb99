/*
 * Loads every variant of the four legal texts as the app does, slots included, and compares the
 * number of items in each section. A paragraph lost in one translation therefore fails the test.
 */
import {
  dataPrivacyPolicyData,
  type LoadText,
  legalNoticeData,
  privacyCharterData,
  termsOfServiceData,
} from './legalTexts'

/**
 * Velunora's terms are taken out because they have 20 sections, and the three others 15.
 */
const {dataVelunora: velunoraTerms, ...quorisantTerms} = termsOfServiceData

/**
 * The name must end with the variant, from which the test reads the expected brand.
 */
type Case = [name: string, load: LoadText, itemsBySection: number[]]
const casesOf = (family: string, variants: Record<string, LoadText>, items: number[]) =>
  Object.entries(variants).map(([variant, load]): Case => [`${family} ${variant}`, load, items])

test.each<Case>([
  ['terms dataVelunora', velunoraTerms, [2, 1, 12, 1, 2, 19, 27, 2, 4, 2, 2, 1, 3, 5, 1, 4, 1, 1, 4, 1]],
  ...casesOf('terms', quorisantTerms, [1, 1, 1, 1, 2, 2, 2, 2, 4, 1, 1, 1, 1, 1, 1]),
  ...casesOf('charter', privacyCharterData, [6, 1, 1, 1, 1, 1, 4]),
  ...casesOf('notice', legalNoticeData, [8, 1, 6]),
  ...casesOf('policy', dataPrivacyPolicyData, [4, 3, 5, 28, 18, 9, 10, 2, 1, 9, 16, 2, 4]),
])('%s is complete, has every slot filled and names only its own brand', async (name, load, itemsBySection) => {
  const sections = await load()
  expect(sections.map(({data}) => data.length)).toEqual(itemsBySection)

  const words = JSON.stringify(sections)
  const [own, other] = name.endsWith('dataVelunora') ? [/velunora/i, /quorisant/i] : [/quorisant/i, /velunora/i]
  // Braces that are left over mean a slot without a value.
  expect(words).not.toMatch(/\{\{/)
  expect(words).toMatch(own)
  expect(words).not.toMatch(other)
})
