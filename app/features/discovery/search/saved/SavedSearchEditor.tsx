/*
 * Edits the criteria of a saved search in a form and sends them back as an update. The fields
 * write to the form in the store, and `Editor` reads the values from there and compares them with
 * the saved search. The result selects the buttons: cancel without a change, save after a change,
 * and both, with save disabled, when no criterion is left.
 */
import {StyleSheet} from 'react-native'
import {capitalize} from '#/app/helpers/appUtils'
import {useAppSelector, useDictionary, useRequestOutcome} from '#/app/hooks/appHooks'
import {Form, type FormInputs} from '#/app/ui/kit/higherOrderComponents'
import {BtnDefault, BtnText, ButtonLoading} from '#/app/ui/kit/uiKit'
import type {SearchForm} from '#/core/model/discovery'
import type {SavedSearch} from '#/core/model/savedSearch'
import {updateFilter} from '#/core/store/actions/search'
import {checkHasFilter} from '../checkHasFilter'
import {differs, savedOf} from '../criteriaRules'
import {ActionBar} from '../pageParts'
import {SearchCriteriaFields} from '../SearchCriteriaFields'

/**
 * Differs from the name of the main search form, so editing here leaves the criteria of the other
 * tab alone.
 */
const FORM = 'EditFilter'

/** Stays open until the criteria are saved. */
function Editor({filter, onCancel, change}: FormInputs & {filter: SavedSearch; onCancel: () => void}) {
  const {getDico} = useDictionary()
  const isSending = useAppSelector(state => state.savedSearch.isFetching)
  // Success leaves the editor by the same callback as cancelling.
  const send = useRequestOutcome('savedSearch', {onSuccess: onCancel})
  const values: SearchForm | undefined = useAppSelector(state => state.form[FORM]?.values)
  // The form may have no values yet. Hooks must stay above this return, so that their order is the
  // same at each render.
  if (!values) return null
  // Compared with the saved criteria rather than tracked, so undoing a change by hand can bring
  // the cancel button back.
  const hasChanged = differs(values, filter.criterias)
  const hasFilter = checkHasFilter(values)

  return (
    <>
      <SearchCriteriaFields title={filter.title ?? ''} criterias={values} change={change} />
      <ActionBar>
        {!(hasChanged && hasFilter) && (
          <BtnDefault accessibilityLabel="cancel-edit-filter-btn" onPress={onCancel} style={styles.button}>
            <BtnText>{capitalize(getDico('cancel'))}</BtnText>
          </BtnDefault>
        )}
        {hasChanged && (
          <ButtonLoading
            accessibilityLabel="submit-edit-filter-btn"
            textButton={getDico('to_safeguard')}
            disabled={!hasFilter}
            loading={isSending}
            onPress={() => send(updateFilter({...filter, criterias: savedOf(values)}))}
            style={styles.button}
          />
        )}
      </ActionBar>
    </>
  )
}

export const SavedSearchEditor = Form({form: FORM})(Editor)

const styles = StyleSheet.create({button: {flex: 1}})
