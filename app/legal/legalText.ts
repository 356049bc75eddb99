/**
 * The form of a legal text. The files in `texts/` import nothing but these types: a module that two of them shared
 * would be fetched before the welcome. `{{slots}}` stand for the brand's and the company's particulars.
 */

export interface LegalSection {
  /** With its number. May be empty. */
  title: string
  data: LegalSectionItem[]
}

export interface LegalSectionItem {
  title?: string
  content: string | RichLine | LegalTable | LegalEntry[]
  /** The look of a content that is a plain text. */
  cssContent?: LineStyle
}

export type LineStyle =
  | 'dotStyle'
  | 'firstDotStyle'
  | 'dotOutLineStyle'
  | 'bold'
  | 'titleTop'
  | 'textUnderlineBold'
  | 'pulledUp'
  | 'addressName'
  | 'addressLine'
  | 'closingLine'

/** One paragraph of runs. Every second one is bold. */
export interface RichLine {
  runs: string[]
  style?: LineStyle
}

type Row = [string, string, string]

export interface LegalTable {
  /** Purposes have a wide first column and are set left; channels are three equal, centred columns. */
  kind: 'purposes' | 'channels'
  head: Row
  /** A line break in a cell begins its next line. */
  rows: Row[]
}

interface LegalEntry {
  subTitle: string
  subContent: string
}
