/*
 * Renders the pickers of the advanced criteria as fields of the surrounding form. Each `Field`
 * reads and writes its form value by `name`, while `criterias` is only needed to decide about the
 * region, which depends on the country. List pickers go through `ListField`, which matches the
 * stored value with the loaded reference list, and the simple questions at the end come from the
 * `QUESTIONS` table. The parent requests the regions when the country changes; here they are only
 * shown.
 */
import type {ComponentProps} from 'react'
import {
  criteriaLabelKey,
  heightQuestion,
  selectBrandLengthUnit,
  selectIsWoman,
  type TextKey,
} from '#/app/helpers/appUtils'
import {useAppSelector, useDictionary} from '#/app/hooks/appHooks'
import {CheckListModal, Field, ListRangeModal, MissingList, SimpleRowsHolder} from '#/app/ui/kit/uiKit'
import {MAX_AGE, MAX_TALL, MIN_AGE, MIN_TALL} from '#/core/config/constants'
import type {SearchForm} from '#/core/model/discovery'
import type {Criterion} from './criteriaRules'
import {SwitchField} from './switches'
import {type CriteriaReferenceLists, chosenIn} from './useCriteriaLists'

/**
 * Used for both the hint and the picker's limit, so that the two agree.
 */
const MAX_ORIGINS = 4

/**
 * One row of the table below. `name` is the form field and `list` the key of its answers, and the
 * two can differ: `hasChild` takes its answers from `children`. The last four entries have the
 * same type, so the compiler doesn't notice when they are swapped.
 */
type Question = [
  name: Criterion,
  list: keyof CriteriaReferenceLists,
  label: TextKey,
  pageTitle: TextKey,
  heading: TextKey,
  whileEmpty: TextKey,
]

// biome-ignore format: a table
const QUESTIONS: Question[] = [
  ['marital', 'marital', 'marital_status', 'description_edit_12_my_profile', 'description_edit_51_my_profile', 'search_by_family_situation'],
  ['hasChild', 'children', 'children', 'hasChild', 'has_child', 'search_by_children'],
  ['acceptMyChildren', 'acceptingMyChildren', 'im_looking_for_someone_who', 'children', 'im_looking_for_someone_who', 'description_advanced_19_search'],
  ['degree', 'degree', 'study_level', 'description_edit_16_my_profile', 'description_edit_32_my_profile', 'search_by_education_level'],
  ['religious_commitment', 'religiousCommitment', 'description_edit_20_my_profile', 'description_edit_21_my_profile', 'description_edit_24_my_profile', 'search_by_practice'],
  ['veil', 'veil', 'veil', 'veil', 'veil_title', 'search_by_veil'],
  ['smoke', 'smoke', 'its_relationship_with_tobacco', 'relationship_with_tobacco', 'if_the_person_smokes', 'to_fill'],
  ['alcohol', 'alcohol', 'description_edit_53_my_profile', 'description_edit_53_my_profile', 'if_the_person_drinks_alcohol', 'to_fill'],
  ['eatHalal', 'eatHalal', 'description_edit_54_my_profile', 'description_edit_54_my_profile', 'if_the_person_eats_halal', 'to_fill'],
]

/** A picker that can be cleared. It accepts the value in any form that a saved search may contain. */
function ListField({input, ...picker}: ComponentProps<typeof CheckListModal>) {
  // Takes `input` apart from the other props, because only its `value` is replaced; the form keeps
  // its own value until the member chooses something.
  const {getDico} = useDictionary()
  // While the list hasn't loaded there is nothing to match, so `ids` is empty and the picker shows
  // no choice, although the form still holds one.
  const ids = chosenIn(picker.data ?? [], input.value).map(({id}) => id)
  // A single picker normally gets a plain id: `[3]` becomes `3` and `[]` becomes `undefined`. If
  // the stored value matches several entries, as in `[3, 5]`, the array is passed on, so that none
  // of them is dropped from view.
  const value = picker.multiple || ids.length > 1 ? ids : ids[0]
  // `input` comes after the spread so that the adapted value reaches the picker. The option with
  // the id `null` is the one that clears the field.
  return <CheckListModal {...picker} input={{...input, value}} bottomOption={{id: null, title: getDico('cancel')}} />
}

interface AdvancedFieldsProps {
  criterias: SearchForm
  lists: CriteriaReferenceLists
  /**
   * Called here only for the region, when another country is chosen.
   */
  onRemoveFilter: (name: Criterion) => void
}

export function AdvancedFields({criterias: {country, region}, lists, onRemoveFilter}: AdvancedFieldsProps) {
  const {getDico} = useDictionary()
  // Decides which wording is used and whether the veil question is shown.
  const isWoman = useAppSelector(selectIsWoman)
  // Keeps the region row in place between the choice of a country and the arrival of its regions.
  const awaitsRegions = useAppSelector(state => state.regions.isFetching)
  const heightUnit = useAppSelector(selectBrandLengthUnit)
  // For the two range pickers. `ListField` adds its own option, which also carries an id.
  const cancel = {title: getDico('cancel')}
  // For fields whose row and picker page have the same title. The rows of `QUESTIONS` name the two
  // separately.
  const named = (key: TextKey) => ({label: getDico(key), titleScreen: getDico(key)})
  const searchable = {canSearch: true, isShowSelected: true}

  // A region belongs to one country, so choosing a different country removes it, while choosing
  // the same one again keeps it. The region row needs a country, and disappears if loading ends
  // without regions. The veil question is left out for a woman; the `2` or `1` given to
  // `criteriaLabelKey` follows the same flag. `isLastItem` is tied to the name `eatHalal`, so a
  // question added after it in the table must take that over.
  return (
    <>
      <Field
        name="pictures"
        component={SwitchField}
        label={getDico('description_advanced_17_search')}
        content={getDico('description_advanced_18_search')}
        margin="bottom"
      />
      <Field
        name="age"
        component={ListRangeModal}
        {...named('age')}
        title={getDico('his_age')}
        subTitle={getDico('please_select_the_desired_age_range_for_your_partner', {number1: MIN_AGE, number2: MAX_AGE})}
        placeholder={getDico('you_age', {ageMin: MIN_AGE, ageMax: MAX_AGE})}
        unit={getDico('years_old')}
        accessibilityLabel="age-slider"
        bottomOption={cancel}
        isYou
      />
      <Field
        name="origin"
        component={ListField}
        {...named('origins')}
        {...searchable}
        title={getDico('description_edit_36_my_profile')}
        subTitle={getDico('choose_up_to', {number: MAX_ORIGINS})}
        placeholder={getDico('description_advanced_4_search')}
        textHighlight={getDico('most_popular_origins')}
        data={lists.origin}
        whenEmpty={<MissingList kind="origins" />}
        maxChoice={MAX_ORIGINS}
        multiple
        isFlagItem
      />
      <Field
        name="country"
        component={ListField}
        {...named('country')}
        {...searchable}
        title={getDico('description_advanced_6_search')}
        textHighlight={getDico('description_advanced_5_search')}
        placeholder={getDico('search_by_country')}
        placeholderSearch={getDico('search_country')}
        primaryBtnTitle="continue"
        data={lists.countryData}
        whenEmpty={<MissingList kind="countries" />}
        onChangeCallback={chosen => chosen !== country && region && onRemoveFilter('region')}
        isFlagItem
      />
      {/* Rendered while the regions are still loading, so that the rows below don't move. */}
      {Boolean(country) && (awaitsRegions || lists.regions.length > 0) && (
        <Field
          name="region"
          component={ListField}
          {...named('region')}
          {...searchable}
          title={getDico('description_advanced_7_search')}
          placeholderSearch={getDico('description_advanced_8_search')}
          primaryBtnTitle="continue"
          data={lists.regions}
          whenEmpty={<SimpleRowsHolder />}
        />
      )}
      <Field
        name="height"
        component={ListRangeModal}
        {...named('tall')}
        title={getDico(isWoman ? 'description_edit_45_my_profile' : 'description_edit_44_my_profile')}
        subTitle={heightQuestion()}
        placeholder={getDico('search_by_tall')}
        min={MIN_TALL}
        max={MAX_TALL}
        unit={heightUnit}
        bottomOption={cancel}
      />
      {QUESTIONS.filter(([name]) => name !== 'veil' || !isWoman).map(([name, list, label, page, heading, empty]) => (
        <Field
          key={name}
          name={name}
          component={ListField}
          label={getDico(label)}
          titleScreen={getDico(page)}
          title={getDico(criteriaLabelKey(name, heading, isWoman ? 2 : 1))}
          placeholder={getDico(empty)}
          data={lists[list]}
          isLastItem={name === 'eatHalal'}
        />
      ))}
    </>
  )
}
