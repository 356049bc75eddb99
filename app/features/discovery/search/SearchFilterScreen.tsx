/*
 * Shows the criteria form and the saved searches in two tabs and starts the search that either of
 * them hands over. Both call the same `onSearch`, which joins the values with the current position
 * to a query and dispatches it. The saved tab opens only when `withSavedSearches` runs its action;
 * otherwise the current tab stays.
 */
import {useEffect, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {useAppStore, useDictionary} from '#/app/hooks/appHooks'
import type {ScreenProps} from '#/app/navigation/appNavigation'
import {DefaultHeader, SPACING, STYLES, TabViewCustom} from '#/app/ui/kit/uiKit'
import {OwnProfileFailure} from '#/app/ui/member/OwnProfileFailure'
import type {SearchForm} from '#/core/model/discovery'
import {getDiscoveryGetUsers} from '#/core/store/actions/discovery'
import {getFilters} from '#/core/store/actions/search'
import {queryOf} from './criteriaRules'
import {withSavedSearches} from './membership'
import {SearchFilterForm} from './SearchFilterForm'
import {SavedSearchList} from './saved/SavedSearchList'

const CRITERIA = 1
const SAVED = 2

export function SearchFilterScreen({navigation}: ScreenProps<'SearchFilter'>) {
  const {getDico} = useDictionary()
  const store = useAppStore()
  const [tab, setTab] = useState(CRITERIA)
  const tabs = [
    {id: CRITERIA, name: getDico('my_search')},
    {id: SAVED, name: getDico('search_saved')},
  ]

  // Dispatched on mount, whichever tab is opened later. `void` drops the result, because an effect
  // may return nothing but a cleanup function.
  useEffect(() => void store.dispatch(getFilters()), [store])

  function openTab(id: number) {
    if (id === SAVED) withSavedSearches(store.getState(), () => setTab(id))
    else setTab(id)
  }

  /** The feed shows the first member when the results arrive. */
  function onSearch(values: SearchForm) {
    // Without a previous screen, the search still runs and this one stays. The position is read
    // from the store at the press, so it is the latest.
    if (navigation.canGoBack()) navigation.goBack()
    store.dispatch(getDiscoveryGetUsers(queryOf(values, store.getState().geolocation.geolocation), true))
  }

  return (
    <View style={styles.page}>
      <DefaultHeader title={getDico('my_search')} />
      <TabViewCustom
        isStyleMyProfile
        data={tabs}
        activeTab={tab}
        onTabPress={openTab}
        tabContainerStyle={styles.tabs}
      />
      <OwnProfileFailure style={styles.failure} />
      {tab === CRITERIA ? <SearchFilterForm onSearch={onSearch} /> : <SavedSearchList onSearch={onSearch} />}
    </View>
  )
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: STYLES.PASTEL_GREEN_8},
  failure: {marginBottom: SPACING.SPACE_16},
  tabs: {margin: SPACING.SPACE_16},
})
