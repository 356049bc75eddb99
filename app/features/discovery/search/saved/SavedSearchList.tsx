/*
 * Shows the member's saved searches as cards, and swaps the whole list for an editor while one of
 * them is being edited. The store supplies the searches with their loading and error state, and
 * `useCriteriaLists` supplies the options passed to the cards. Selecting a card fills the search
 * form and then hands the criteria to the parent.
 */
import {useEffect, useState} from 'react'
import {StyleSheet} from 'react-native'
import {useAppSelector, useDictionary, useDispatch} from '#/app/hooks/appHooks'
import {EmptyState, FailedState, FlatList, SPACING} from '#/app/ui/kit/uiKit'
import type {SearchForm} from '#/core/model/discovery'
import type {SavedSearch} from '#/core/model/savedSearch'
import {fillForm} from '#/core/store/actions/forms'
import {clearRegionData} from '#/core/store/actions/reference'
import {getFilters} from '#/core/store/actions/search'
import {formOf, SEARCH_FORM} from '../criteriaRules'
import {Spinner} from '../pageParts'
import {useCriteriaLists} from '../useCriteriaLists'
import {SavedSearchCard} from './SavedSearchCard'
import {SavedSearchEditor} from './SavedSearchEditor'

export function SavedSearchList({onSearch}: {onSearch: (criterias: SearchForm) => void}) {
  const {getDico} = useDictionary()
  const dispatch = useDispatch()
  const lists = useCriteriaLists()
  const {searchList, isFetching, error} = useAppSelector(state => state.filter)
  const [edited, setEdited] = useState<SavedSearch>()

  // Region ids are only unique within a country, so the regions of one country would give wrong names in the other
  // searches.
  const holdsStrayRegions = !edited && lists.regions.length > 0
  // The effect depends on a boolean, so it runs again when that changes, not at each new list of
  // regions. During editing the regions stay in the store, and closing the editor clears them.
  useEffect(() => {
    if (holdsStrayRegions) dispatch(clearRegionData())
  }, [dispatch, holdsStrayRegions])

  // The form gets a copy made by `formOf`, while `onSearch` gets the saved criteria themselves.
  // The form is filled first, so it already matches when the parent reacts.
  function run({criterias}: SavedSearch) {
    dispatch(fillForm(SEARCH_FORM, {...formOf(criterias)}))
    onSearch(criterias)
  }

  // Checked before the loading state, so that a fetch can't replace the open editor with the
  // spinner and lose what was typed.
  if (edited) {
    const initialValues = {...formOf(edited.criterias)}
    return <SavedSearchEditor filter={edited} initialValues={initialValues} onCancel={() => setEdited(undefined)} />
  }
  if (isFetching) return <Spinner />
  // An error counts only while there are no searches. If a reload fails with three loaded, the
  // three cards stay.
  if (!searchList.length) {
    if (error) return <FailedState onRetry={() => dispatch(getFilters())} />
    return <EmptyState text={getDico('you_have_x_saved_search', {count: 0})} />
  }
  return (
    <FlatList
      data={searchList}
      keyExtractor={({title, time}) => `${title}-${time}`}
      renderItem={({item}) => <SavedSearchCard filter={item} data={lists} onSelect={run} onEdit={setEdited} />}
      initialNumToRender={4}
      maxToRenderPerBatch={4}
      contentContainerStyle={styles.list}
    />
  )
}

const styles = StyleSheet.create({
  list: {
    gap: SPACING.SPACE_16,
    paddingTop: SPACING.SPACE_4,
    paddingHorizontal: SPACING.SPACE_16,
    paddingBottom: SPACING.SPACE_48,
  },
})
