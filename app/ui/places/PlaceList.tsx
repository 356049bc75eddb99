/*
 * Shows the lists in which a member picks a country, region or town, with the places taken from
 * the store. A shared wrapper reads the slice of the wanted kind and decides between a spinner,
 * the list, a retry and an empty page. The list reports a choice through the given input and keeps
 * nothing itself. Regions and towns must be requested elsewhere, while the country list sees to
 * its own request.
 */
import type {ReactNode} from 'react'
import {StyleSheet} from 'react-native'
import {SPACING, STYLES} from '#/app/config/theme'
import {useAppSelector} from '#/app/hooks/store'
import {useNeededList} from '#/app/hooks/useNeededList'
import {useDictionary} from '#/app/i18n/useDictionary'
import type {Input} from '../fields/binding'
import {CheckList} from '../fields/choices/CheckList'
import {ListItemSelectCustom} from '../fields/choices/ListItemSelectCustom'
import type {Choice} from '../fields/choices/options'
import {LoadingMaterialIndicator} from '../kit/buttons/LoadingMaterialIndicator'
import {EmptyState, FailedState} from '../kit/layouts/PageState'
import {Centered} from '../kit/primitives/styledPrimitives'
import {type PlaceKind, usePlaceLookUps} from './lookUps'

interface PlaceListProps {
  input: Input<Choice>
  /** The dictionary key of the search's placeholder. */
  search?: string
}

/** During a look-up the store still holds the previous places, which must not be offered. */
function LookedUp({kind, children}: {kind: PlaceKind; children: ReactNode}) {
  // The retry button repeats the last request noted for this kind. For countries one is noted from
  // the start, so a retry works there without an earlier `ask`.
  const {isFetching, data, error} = useAppSelector(state => state[kind])
  const {again} = usePlaceLookUps()
  if (isFetching) {
    return (
      <Centered style={styles.waiting}>
        <LoadingMaterialIndicator size={32} color={STYLES.PASTEL_GREEN_1} />
      </Centered>
    )
  }
  // Places win over an error: a failure only shows when there is nothing to choose from.
  if (data.length) return children
  return error ? <FailedState onRetry={() => again(kind)} /> : <EmptyState />
}

/** A list to choose a region or town from the latest look-up. */
export function PlaceList({kind, input, search}: PlaceListProps & {kind: 'regions' | 'cities'}) {
  const {getDico} = useDictionary()
  // Read here as well as in the wrapper, because the list element is built before the wrapper
  // decides whether to mount it. During a look-up it is unmounted, so it starts afresh with the
  // new places.
  const places = useAppSelector(state => state[kind].data)
  return (
    <LookedUp kind={kind}>
      <CheckList
        canSearch
        placeholderSearch={search && getDico(search)}
        data={places}
        value={input.value}
        onChange={input.onChange}
      />
    </LookedUp>
  )
}

/** A list to choose a country. Requests the countries if they aren't loaded yet. */
export function CountryList({input, search = 'search_country'}: PlaceListProps) {
  const {getDico} = useDictionary()
  const {data: countries} = useNeededList('countries')

  return (
    <LookedUp kind="countries">
      <ListItemSelectCustom
        input={input}
        data={countries}
        canSearch
        placeholder={getDico(search)}
        showValidate={false}
        isDisplayCheckIcon
        customStyleLabel={styles.country}
      />
    </LookedUp>
  )
}

const styles = StyleSheet.create({
  country: {fontFamily: STYLES.FONT_WORKSANS_M, fontSize: 18},
  waiting: {flexGrow: 1, padding: SPACING.SPACE_32},
})
