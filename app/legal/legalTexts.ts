/*
 * Maps each legal text to loaders, one for each variant, and chooses the variant for the brand and
 * language. Nothing is imported until a loader is called, so a member downloads or evaluates only
 * the text that is opened. A loader then fixes the blanks, fills the slots with the brand's
 * particulars and returns the sections. If the import fails, its promise rejects and the caller
 * has to handle it.
 */
import {fillSlots} from '#/app/i18n/translator'
import {checkAppQuorisant} from '#/core/config/brand'
import type {LegalSection} from './legalText'
import {type Brand, particularsOf} from './particulars'

type Variant = 'dataVelunora' | 'dataFr' | 'dataEn' | 'dataEs'
export type LoadText = () => Promise<LegalSection[]>
export type LegalFamily = Record<Variant, LoadText>

/** French has a space beside these marks, at which no line may break. */
const withFixedBlanks = (text: string) => text.replace(/ (?=[:;?!»])|(?<=«) /g, '\u00a0')

/** Returns a function that loads a text and fills its slots with the brand's details. */
const textOf =
  (brand: Brand, fetchFile: () => Promise<{text: LegalSection[]}>): LoadText =>
  async () => {
    const {text} = await fetchFile()
    const particulars = particularsOf(brand)
    // The round trip through JSON reaches strings at any depth and builds a new copy. The imported
    // module must stay unchanged, because both brands fill the same French charter and notice.
    // Blanks are fixed before the slots are filled, so the inserted values keep theirs.
    return JSON.parse(JSON.stringify(text), (_key, value) =>
      typeof value === 'string' ? fillSlots(withFixedBlanks(value), particulars) : value,
    )
  }

export const termsOfServiceData: LegalFamily = {
  dataVelunora: textOf('velunora', () => import('./texts/velunoraTerms')),
  dataFr: textOf('quorisant', () => import('./texts/quorisantTermsFr')),
  dataEn: textOf('quorisant', () => import('./texts/quorisantTermsEn')),
  dataEs: textOf('quorisant', () => import('./texts/quorisantTermsEs')),
}

/**
 * Both brands use the same French wording here, and only the particulars differ.
 */
export const privacyCharterData: LegalFamily = {
  dataVelunora: textOf('velunora', () => import('./texts/charterFr')),
  dataFr: textOf('quorisant', () => import('./texts/charterFr')),
  dataEn: textOf('quorisant', () => import('./texts/charterEn')),
  dataEs: textOf('quorisant', () => import('./texts/charterEs')),
}

export const legalNoticeData: LegalFamily = {
  dataVelunora: textOf('velunora', () => import('./texts/noticeFr')),
  dataFr: textOf('quorisant', () => import('./texts/noticeFr')),
  dataEn: textOf('quorisant', () => import('./texts/noticeEn')),
  dataEs: textOf('quorisant', () => import('./texts/noticeEs')),
}

/**
 * Left without the type `LegalFamily`, since `LegalPage` recognises a single text by the absence
 * of `dataEn`.
 */
export const dataPrivacyPolicyData = {
  dataVelunora: textOf('velunora', () => import('./texts/velunoraPolicy')),
}

/** The variant of a text for the current brand and a language. */
export function variantFor(locale: string): Variant {
  // The brand comes first: Velunora has one variant, whatever the language.
  if (!checkAppQuorisant()) return 'dataVelunora'
  if (locale === 'fr') return 'dataFr'
  // Every other language, such as "de", gets English.
  return locale === 'es' ? 'dataEs' : 'dataEn'
}
