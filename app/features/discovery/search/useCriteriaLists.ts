import {useMemo} from 'react'
import {
  formatCountryData,
  formatOriginData,
  VALUE_KEEP_ON_MYSELF,
  VALUE_KEEP_ON_MYSELF_ORIGIN,
  VALUE_NO_MATTER,
  VALUE_NO_MATTER_ORIGIN,
} from '#/app/helpers/appUtils'
import {useAppSelector, useNeededList} from '#/app/hooks/appHooks'
import type {PickerOption} from '#/app/ui/kit/uiKit'
import {
  AcceptingMyChildren,
  Alcohol,
  Child,
  Degree,
  EatHalal,
  FeelPartnerHasChildren,
  Marital,
  ReligiousCommitment,
  Smoke,
  Veil,
} from '#/core/model/answers'
import {partnerSex} from '#/core/model/member'
import {device} from '#/platform/device'

/** The answers, worded for the sex that the member is looking for. */
const answersFor = (partner?: number) => ({
  marital: partner ? Marital.getAllByGenderForMyProfil(partner) : [],
  smoke: Smoke.getAllForSearch(),
  degree: Degree.getAllForMyProfil(),
  /** Includes degrees that are no longer offered, because a saved search may still contain them. */
  knownDegrees: Degree.getAll(),
  veil: Veil.getAll([VALUE_NO_MATTER, VALUE_KEEP_ON_MYSELF]),
  children: Child.getAllbyOptionsWithoutSpecial(false, true),
  acceptingMyChildren: AcceptingMyChildren.getAll(),
  feelPartnerHasChildren: partner ? FeelPartnerHasChildren.getAllByGender(partner) : [],
  religiousCommitment: partner ? ReligiousCommitment.getAll(partner, [VALUE_KEEP_ON_MYSELF]) : [],
  alcohol: Alcohol.getAll([VALUE_KEEP_ON_MYSELF], true),
  eatHalal: EatHalal.getAll([VALUE_KEEP_ON_MYSELF], true),
})

export type CriteriaReferenceLists = Record<
  keyof ReturnType<typeof answersFor> | 'origin' | 'countryData' | 'regions',
  readonly PickerOption[]
>

/** The answers for the pickers and the chips. */
export function useCriteriaLists(): CriteriaReferenceLists {
  const entity = useAppSelector(state => state.monprofil.monprofil.entity)
  const ownCountry = useAppSelector(state => state.monprofil.monprofil.countryCode)
  const {data: origins} = useNeededList('origins')
  const {data: countries} = useNeededList('countries')
  const regions = useAppSelector(state => state.regions.data)

  const lasting = useMemo(() => {
    const countryCode = ownCountry || device.locales()[0]?.countryCode
    const options = {countryCode, ignoreIds: [VALUE_KEEP_ON_MYSELF_ORIGIN, VALUE_NO_MATTER_ORIGIN], section: true}
    const places = {origin: formatOriginData(origins, options), countryData: formatCountryData(countries, options)}
    return {...answersFor(entity && partnerSex({entity})), ...places}
  }, [entity, ownCountry, origins, countries])
  return useMemo(() => ({...lasting, regions}), [lasting, regions])
}

/** The options that a criterion contains, each once. The service sends an id as a number or as a text. */
export function chosenIn(options: readonly PickerOption[], value: unknown) {
  const ids = new Set([value].flat().map(String))
  return options.filter(({id}) => ids.delete(String(id)))
}
