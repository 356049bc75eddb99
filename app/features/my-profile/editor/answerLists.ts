/*
 * Collects the picker options of each editor field, keyed by field name, from the row definitions
 * themselves. A field's options are thus declared once, next to its label and icon.
 */
import {useMemo} from 'react'
import {useAppSelector, useNeededList} from '#/app/hooks/appHooks'
import type {PickerOption} from '#/app/ui/kit/uiKit'
import {device} from '#/platform/device'
import {criteriaRows} from './criteriaRows'
import {profileRows} from './profileRows'
import type {ReferenceLists} from './rows'

export type AnswerLists = Readonly<Record<string, readonly PickerOption[]>>

interface Sources extends ReferenceLists {
  /** The entity of the member. */
  entity: number
}

const listsFrom =
  (rowsFor: typeof profileRows) =>
  ({entity, ...lists}: Sources): AnswerLists => {
    // Only `field` and `options` are read here, so empty values and a fixed unit do no harm. The
    // entity does matter, since it decides wording, the partner's sex and some rows. A row without
    // options, such as `age`, gets an empty list.
    const rows = rowsFor({profile: {entity}, values: {}, unit: 'meter'}).flat()
    return Object.fromEntries(rows.map(({field, options}) => [field, options?.(lists) ?? []]))
  }

export const buildMyAnswerLists = listsFrom(profileRows)
export const buildCriteriaAnswerLists = listsFrom(criteriaRows)

/** The options of each field. They are rebuilt only when their sources change. */
export function useAnswerLists(build: (sources: Sources) => AnswerLists) {
  // A missing entity becomes 0.
  const entity = useAppSelector(state => Number(state.monprofil.monprofil.entity ?? 0))
  const country = useAppSelector(state => state.monprofil.monprofil.countryCode)
  const {data: origins} = useNeededList('origins')
  const {data: languages} = useNeededList('languages')
  return useMemo(
    () => build({entity, origins, languages, countryCode: country || device.locales()[0]?.countryCode}),
    [build, entity, origins, languages, country],
  )
}
