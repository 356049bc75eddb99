/*
 * Connects the search form with its two actions, searching and saving. The values live in the
 * store under `SEARCH_FORM`; the tab reads them there, passes them to the criteria controls, and
 * hands them to `onSearch` or, through the title sheet, to `postFilter`. Changing the distance
 * also makes sure that a position is known.
 */
import {useState} from 'react'
import {StyleSheet} from 'react-native'
import {capitalize} from '#/app/helpers/appUtils'
import {useAppSelector, useAppStore, useDictionary, useRequestOutcome, useSliceChange} from '#/app/hooks/appHooks'
import {openPlans} from '#/app/navigation/appNavigation'
import {Form, type FormInputs} from '#/app/ui/kit/higherOrderComponents'
import {BtnDefault, BtnGreen, BtnText, BtnTextWhite, Icon, SPACING} from '#/app/ui/kit/uiKit'
import type {SearchForm} from '#/core/model/discovery'
import {postFilter} from '#/core/store/actions/search'
import {hasVisitsLeft} from '../feed/useVisitsLeft'
import {knownPlace, locate} from '../locate'
import {checkHasFilter} from './checkHasFilter'
import {SEARCH_FORM, savedOf} from './criteriaRules'
import {withSavedSearches} from './membership'
import {ActionBar} from './pageParts'
import {SearchCriteriaFields} from './SearchCriteriaFields'
import {SaveFilter} from './TitleSheet'

/**
 * `Form` supplies `change` and `destroy`, while `onSearch` comes from the surrounding screen.
 */
function CriteriaTab({onSearch, change, destroy}: FormInputs & {onSearch: (values: SearchForm) => void}) {
  const {getDico} = useDictionary()
  const store = useAppStore()
  // The form has no entry in the store before its first use or after `destroy`, which is why an
  // empty object stands in.
  const values: SearchForm = useAppSelector(state => state.form[SEARCH_FORM]?.values) ?? {}
  const hasFilter = checkHasFilter(values)
  const [isSaving, setSaving] = useState(false)

  // A distance needs a place to measure from. Only a change of that field triggers this, and the
  // phone is asked only if the store has no position yet.
  useSliceChange(
    'form',
    () => knownPlace(store.getState()) || locate(store.dispatch),
    (now, before) => now[SEARCH_FORM]?.values.distance !== before[SEARCH_FORM]?.values.distance,
  )

  // Only saving requires a criterion; a search can start without one. The visits are checked at
  // the press, and if none are left the plans open instead.
  function validate() {
    const state = store.getState()
    if (hasVisitsLeft(state)) onSearch(values)
    else openPlans(state, {fromTabSearch: true, limitType: 'visit'})
  }

  // The sheet closes only on success, so after a failure the typed title is still there to be sent
  // again.
  const send = useRequestOutcome('savedSearch', {onSuccess: () => setSaving(false)})

  // Resetting destroys the whole form entry, so `values` becomes empty and the save button is
  // disabled with it.
  return (
    <>
      <SearchCriteriaFields
        title={getDico('selected_criteria')}
        criterias={values}
        change={change}
        onReset={() => destroy(SEARCH_FORM)}
      />
      <ActionBar>
        <BtnDefault
          accessibilityLabel="save-filter-btn"
          disabled={!hasFilter}
          onPress={() => withSavedSearches(store.getState(), () => setSaving(true))}
          style={[styles.button, !hasFilter && styles.disabled]}
        >
          <Icon name="IconSave" />
          <BtnText>{capitalize(getDico('to_safeguard'))}</BtnText>
        </BtnDefault>
        <BtnGreen accessibilityLabel="search-btn" onPress={validate} style={styles.button}>
          <BtnTextWhite>{getDico('validate')}</BtnTextWhite>
        </BtnGreen>
      </ActionBar>
      <SaveFilter
        visible={isSaving}
        onDismiss={() => setSaving(false)}
        onSubmit={title => send(postFilter({title, criterias: savedOf(values)}))}
      />
    </>
  )
}

/** The criteria are kept when the screen closes. */
export const SearchFilterForm = Form({form: SEARCH_FORM, destroyOnUnmount: false})(CriteriaTab)

/**
 * `flex: 1` gives both buttons the same width. `disabled` only changes the look; the prop of that
 * name blocks the press.
 */
const styles = StyleSheet.create({
  button: {flex: 1, gap: SPACING.SPACE_8, paddingHorizontal: SPACING.SPACE_8},
  disabled: {opacity: 0.5},
})
