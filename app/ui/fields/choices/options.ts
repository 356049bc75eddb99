import type {ReactElement} from 'react'
import {addQuery} from '#/core/config/address'
import {unionBy} from '#/core/store/collections'

export type OptionId = number | string

/** One id, several, or none: null, or "" in a field that was never set. */
export type Choice = OptionId | readonly OptionId[] | null | undefined

export interface PickerOption {
  id: OptionId
  /** A dictionary key. In a header, its letter. */
  name?: string
  /** "section-header": a letter between the options of a long list. */
  type?: string
  flag?: string
  flag_url?: string
  flag_url_circle?: string
  flag_url_high_quality?: string
  countryCode?: string
  /** An emoji, or a picture. */
  icon?: string | ReactElement
  /** For `ListItemSelectCustom`: the popular options begin here. */
  isHighlight?: boolean
  /** For `ListItemSelectCustom`: a letter that can't be chosen. */
  isAlphabet?: boolean
}

export const NO_OPTIONS: readonly PickerOption[] = []

export const isList = (choice: Choice): choice is readonly OptionId[] => Array.isArray(choice)

export function idsOf(choice: Choice): readonly OptionId[] {
  if (isList(choice)) return choice
  return choice === undefined || choice === null || choice === '' ? [] : [choice]
}

/** The service sends the same id sometimes as a number, sometimes as a string. */
export const sameAsText = (one: unknown, other: unknown) => String(one) === String(other)

export const holdsAsText = (choice: Choice, id: OptionId) => idsOf(choice).some(held => sameAsText(held, id))

export const withoutAsText = (choice: Choice, id?: OptionId) => idsOf(choice).filter(held => !sameAsText(held, id))

/** Each option once, at its first position: the store lists the most important countries twice. */
export const distinct = (data: readonly PickerOption[]) => unionBy(({id}) => id, data.filter(Boolean))

/** The chosen options, in the order of `data`. Here 3 and "3" differ. */
export function optionsIn(data: readonly PickerOption[], choice: Choice) {
  const ids = idsOf(choice)
  return distinct(data).filter(option => ids.includes(option.id))
}

export const isFull = (choice: Choice, maxChoice?: number) =>
  Boolean(maxChoice && isList(choice) && choice.length >= maxChoice)

/** Twice the width at which a flag is drawn. */
const FLAG_WIDTH = 48

export function flagOf(option: PickerOption) {
  return option.flag || option.flag_url || option.flag_url_circle || option.flag_url_high_quality
}

export const smallFlag = (address?: string) => address && addQuery(address, `width=${FLAG_WIDTH}`)
