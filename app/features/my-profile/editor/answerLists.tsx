/*
 * Builds the picker options of the editor's fields from the answer tables, once for the member's
 * own answers and once for the wanted partner. Both builders start from `commonLists` and add the
 * fields that differ in flags, ids or sex. `useAnswerLists` takes one of the builders, feeds it
 * from the store and keeps the result until a source changes.
 */
import {useMemo} from 'react'
import {useAppSelector} from '#/app/config/appHooks'
import {
  formatLanguageData,
  formatOriginData,
  VALUE_KEEP_ON_MYSELF_ORIGIN,
  VALUE_NO_MATTER_ORIGIN,
} from '#/app/config/appUtils'
import {Cradle, OpenHands} from '#/app/features/registration/pictures'
import type {PickerOption} from '#/app/ui/kit/uiKit'
import * as table from '#/core/model/answers'
import {VALUE_KEEP_ON_MYSELF, VALUE_NO_MATTER} from '#/core/model/answerTables'
import type {Language, Origin} from '#/core/model/reference'
import {device} from '#/platform/device'

export type AnswerLists = Readonly<Record<string, readonly PickerOption[]>>

/**
 * Origins and languages may be null or undefined. `commonLists` then passes undefined on to the
 * formatters instead of a copy.
 */
interface Sources {
  entity: number
  origins?: Origin[] | null
  languages?: Language[] | null
  countryCode?: string
}

/**
 * The argument order differs between tables: `ReligiousCommitment` takes the sex before these ids,
 * while `Body` takes it after them. Check each call when adding a field.
 */
const PRIVATE = [VALUE_KEEP_ON_MYSELF]
const SPECIAL = [VALUE_KEEP_ON_MYSELF, VALUE_NO_MATTER]

/** What members are offered about themselves and about a partner alike. `sex` is that of whom the answers describe. */
function commonLists({origins, languages, countryCode}: Sources, sex: number, leftOut: number) {
  // The two forms leave out opposite entries: a member's own list goes without "no matter", the
  // partner's without "keep to myself".
  const options = {countryCode, ignoreIds: [leftOut]}
  return {
    // Copies, since these two sort what they are given.
    origin: formatOriginData(origins?.slice(), {...options, section: true}),
    languages: formatLanguageData(languages?.slice(), options),
    character_traits: table.CharacterTraits.getAll(),
    interests: table.Interests.getAll(),
    marital: table.Marital.getAllByGenderWithoutSpecial(sex),
    weddingProject: table.WeddingProject.getAll(),
    hasChild: table.Child.getAllbyOptionsWithoutSpecial(false, true),
    has_child_with_partner: table.HasChildWithPartner.getAll(),
    degree: table.Degree.getAllForMyProfil(),
    convertReligion: table.ConvertReligion.getAll([2, ...SPECIAL], sex).map(({id, name}) => ({
      id,
      name,
      icon: id === 0 ? <Cradle /> : <OpenHands />,
    })),
    sect: table.Sect.getAll([6, ...PRIVATE]),
    religious_commitment: table.ReligiousCommitment.getAll(sex, PRIVATE),
    religious_practice: table.ReligiousPractice.getAll(),
  }
}

export function buildMyAnswerLists(sources: Sources): AnswerLists {
  // Here the answers describe the member, so the member's own entity serves as the sex in the
  // shared lists and in the gendered tables below.
  const {entity} = sources
  return {
    ...commonLists(sources, entity, VALUE_NO_MATTER_ORIGIN),
    readyMarry: table.ReadyMarry.getAllbyOption(true, PRIVATE, entity),
    body: table.Body.getAll(PRIVATE, entity),
    hobbies: table.SportActivity.getAllbyOption(true, PRIVATE),
    job: table.Job.getAll(),
    smoke: table.Smoke.getAllbyOption(true, PRIVATE),
    alcohol: table.Alcohol.getAll(PRIVATE),
    eatHalal: table.EatHalal.getAll(PRIVATE),
    children_age: table.ChildrenAge.getAll(),
    feel_partner_has_children: table.FeelPartnerHasChildren.getAllByGender(entity),
    practiceSalat: table.PracticeSalat.getAll([2, ...SPECIAL]),
    pilgrimage: table.Pilgrimage.getAll(PRIVATE),
    think_family_non_marriage: table.FamilyNonMarriage.getAll(),
    think_family_economics: table.FamilyEconomic.getAll(),
    think_wife_job: table.WifeJob.getAll(),
    first_dating_fantasy: table.FirstDatingFantasy.getAll(),
    veil: table.Veil.getAll(SPECIAL),
    work_after_marriage: table.WorkAfterMarriage.getAll(),
  }
}

export function buildCriteriaAnswerLists(sources: Sources): AnswerLists {
  // The options describe the partner, so the sex is switched: entity 1 gives 2, and 2 gives 1. Any
  // other value, including the 0 of a profile without an entity, also gives 1.
  const partner = sources.entity === 1 ? 2 : 1
  return {
    ...commonLists(sources, partner, VALUE_KEEP_ON_MYSELF_ORIGIN),
    range: table.Range.getAll(),
    readyMarry: table.ReadyMarry.getAllbyOption(false, PRIVATE, partner),
    hobbies: table.SportActivity.getAllbyOption(false, PRIVATE),
    smoke: table.Smoke.getAllbyOption(false, PRIVATE),
    alcohol: table.Alcohol.getAll(PRIVATE, true),
    eatHalal: table.EatHalal.getAll(PRIVATE, true),
    accepting_my_children: table.AcceptingMyChildren.getAll(),
    practiceSalat: table.PracticeSalat.getAll([2, ...PRIVATE]),
    pilgrimage: table.Pilgrimage.getAll(PRIVATE, true),
    veil: table.Veil.getAll(SPECIAL, false),
  }
}

/** The options of each field, built again only when what they are made of changes. */
export function useAnswerLists(build: (sources: Sources) => AnswerLists) {
  // Converted to a number because `buildCriteriaAnswerLists` compares it strictly with 1. An
  // entity stored as the text "1" would otherwise give the wrong sex.
  const entity = useAppSelector(state => Number(state.monprofil.monprofil.entity ?? 0))
  const country = useAppSelector(state => state.monprofil.monprofil.countryCode)
  // Read from the store without requesting anything. When the data arrives, the changed reference
  // makes the lists build again.
  const origins = useAppSelector(state => state.origins.data)
  const languages = useAppSelector(state => state.languages.data)
  // `build` is a dependency too, so pass one of the module's builders. A function created during
  // rendering would rebuild the lists each time.
  return useMemo(
    () => build({entity, origins, languages, countryCode: country || device.locales()[0]?.countryCode}),
    [build, entity, origins, languages, country],
  )
}
