import {StyleSheet} from 'react-native'
import {useAppSelector, useDictionary, useDispatch} from '#/app/config/appHooks'
import {capitalize} from '#/app/config/appUtils'
import {Form, type FormInputs} from '#/app/ui/kit/higherOrderComponents'
import {BtnDefault, BtnGreen, BtnText, BtnTextWhite} from '#/app/ui/kit/uiKit'
import type {SearchForm} from '#/core/model/discovery'
import type {SavedSearch} from '#/core/model/savedSearch'
import {updateFilter} from '#/core/store/actions/discovery'
import {checkHasFilter} from '../checkHasFilter'
import {differs, savedOf} from '../criteriaRules'
import {ActionBar} from '../pageParts'
import {SearchCriteriaFields} from '../SearchCriteriaFields'

const FORM = 'EditFilter'

function Editor({filter, onCancel, change}: FormInputs & {filter: SavedSearch; onCancel: () => void}) {
  const {getDico} = useDictionary()
  const dispatch = useDispatch()
  const values: SearchForm | undefined = useAppSelector(state => state.form[FORM]?.values)
  if (!values) return null
  const hasChanged = differs(values, filter.criterias)
  const hasFilter = checkHasFilter(values)

  const save = () => {
    dispatch(updateFilter({...filter, criterias: savedOf(values)}))
    onCancel()
  }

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
          <BtnGreen
            accessibilityLabel="submit-edit-filter-btn"
            disabled={!hasFilter}
            onPress={save}
            style={styles.button}
          >
            <BtnTextWhite>{capitalize(getDico('to_safeguard'))}</BtnTextWhite>
          </BtnGreen>
        )}
      </ActionBar>
    </>
  )
}

export const SavedSearchEditor = Form({form: FORM})(Editor)

const styles = StyleSheet.create({button: {flex: 1}})
