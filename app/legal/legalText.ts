/**
 * The structure of a legal text. The files in `texts/` must import only these types: a module that two of them share
 * would be loaded before the welcome. `{{slots}}` are filled with the details of the brand and the company.
 */

export interface LegalSection {
  /** Includes the section's number. May be empty. */
  title: string
  data: LegalSectionItem[]
}

export interface LegalSectionItem {
  title?: string
  content: string | RichLine | LegalTable | LegalEntry[]
  /** The style of the content if that is a string. */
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

/** A paragraph of text parts. Those at odd indices are bold. */
export interface RichLine {
  runs: string[]
  style?: LineStyle
}

type Row = [string, string, string]

export interface LegalTable {
  /** "purposes" has a wide first column and is aligned to the left. "channels" has three equal, centred columns. */
  kind: 'purposes' | 'channels'
  head: Row
  /** Cells may contain line breaks. */
  rows: Row[]
}

interface LegalEntry {
  subTitle: string
  subContent: string
}
