/*
 * A full-screen page that lists countries in sections and narrows them as the member types. The
 * countries come from the store, `search` reduces them to `found`, and `sectionsOf` groups
 * whichever of the two applies. A tap on a row, in the header or in a section, goes through
 * `choose`, which reports the country and then closes. The page can't hide itself: `open` belongs
 * to the parent, and `close` only asks for the change.
 */
import {useEffect, useMemo, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {useDispatch} from 'react-redux'
import {ANALYTIC_EVENTS} from '#/app/config/analyticEvents'
import {LogService} from '#/app/config/LogService'
import {SPACING, STYLES} from '#/app/config/theme'
import {useAppSelector} from '#/app/hooks/store'
import {useNeededList} from '#/app/hooks/useNeededList'
import {useDictionary} from '#/app/i18n/useDictionary'
import {NavigationService} from '#/app/navigation/NavigationService'
import {Icon} from '#/app/ui/icons/Icon'
import {FailedState} from '#/app/ui/kit/layouts/PageState'
import {SimpleRowsHolder} from '#/app/ui/kit/layouts/skeletonPlaceholders'
import {FullScreenModal} from '#/app/ui/kit/modals/FullScreenModal'
import {Touchable} from '#/app/ui/kit/primitives/Touchable'
import {PrimaryText} from '#/app/ui/kit/primitives/textStyles'
import {FlatList} from '#/app/ui/kit/widgets/FlatList'
import type {Country} from '#/core/model/reference'
import {getCountryCode} from '#/core/store/actions/reference'
import {TextInput} from '../text/TextInput'
import {GroupCountry, ItemCountry} from './countryItems'
import {countryOfCode, findCountries, sectionsOf} from './countrySections'

interface ChooseCountryPageProps {
  open: boolean
  /** Called with false to close the page. */
  onClickCountry: (open: boolean) => void
  onSelectedCountry?: (country: Country) => void
  /** Listed first as the member's own country, in place of the country of the network address. */
  highlightCountry?: Country
}

/** The service's countries, and the country of the member's network address. Requests what is missing. */
function useCountries(isOpen: boolean) {
  const dispatch = useDispatch()
  const {data: countries, isFetching, load} = useNeededList('countries')
  const address = useAppSelector(state => state.countryCodeFromIP)

  // The check for an error prevents a loop: after a failed request nothing is being fetched and
  // there is still no code, so the effect below would send the next request at once.
  const lacksAddress = !address.data?.countryCode && !address.isFetching && !address.error
  // biome-ignore lint/correctness/useExhaustiveDependencies: no number can be given without a country, so each opening tries again.
  useEffect(load, [isOpen])
  useEffect(() => {
    if (lacksAddress) dispatch(getCountryCode())
  }, [dispatch, lacksAddress])

  // `isLoading` speaks only of the countries. A slow request for the code delays the block with
  // the current location, but not the list.
  return {countries, here: countryOfCode(countries, address.data?.countryCode), isLoading: isFetching, load}
}

/** The page on which a member chooses a country. */
export function ChooseCountryPage(props: ChooseCountryPageProps) {
  const {open, onClickCountry, onSelectedCountry} = props
  const {getDico} = useDictionary()
  const {top, bottom} = useSafeAreaInsets()
  const {countries, here, isLoading, load} = useCountries(open)
  const [typed, setTyped] = useState('')
  // Undefined means that no search is active and all countries are listed. An empty array is never
  // stored here, since `search` skips it.
  const [found, setFound] = useState<Country[]>()
  // Without a search the sections follow `countries`, so a list that arrives while the page is
  // open appears by itself.
  const sections = useMemo(() => sectionsOf(found ?? countries), [found, countries])
  const own = props.highlightCountry ?? here

  function search(text: string) {
    setTyped(text)
    // Searches all countries and not the last results, so that deleting a letter widens the list
    // again. "FR" finds France and Guyane française; "FRx" finds nothing, so those two stay listed
    // while the box shows "FRx".
    const matches = text ? findCountries(countries, text) : undefined
    // A typo that matches nothing keeps the last results.
    if (!matches || matches.length) setFound(matches)
  }

  // The state of the search outlives a closed page, as only `open` changes. Clearing it here
  // resets both `typed` and `found`, so the next opening starts with the complete list.
  function close() {
    search('')
    onClickCountry(false)
  }

  function choose(country: Country) {
    // The event is sent only while "Home" is the current screen; elsewhere the choice is passed on
    // without it. The screen is read before the callbacks, which could navigate away.
    if (NavigationService.getCurrentScreen() === 'Home') {
      LogService.sendLogAnalyticEvent(ANALYTIC_EVENTS.CLICK_COUNTRYCODE_LOGIN, {country})
    }
    // The country goes out before the request to close, so the parent already has it when it hides
    // the page.
    onSelectedCountry?.(country)
    close()
  }

  // An empty list here means that the countries are missing, not that a search failed, because a
  // search without matches keeps the earlier results. That is why the empty state offers loading
  // rows or a retry. The own country is shown only while the search box is empty, and it also
  // stays in its section. With taps set to "handled", a row reacts to the first tap even while the
  // keyboard is open.
  return (
    <FullScreenModal visible={open} onDismiss={close} style={{paddingTop: top}}>
      <View style={styles.head}>
        <Touchable accessibilityLabel="back-button" onPress={close} style={styles.back}>
          <Icon name="IconBackMyAccount" color={STYLES.PASTEL_GREEN_2} />
        </Touchable>
        <PrimaryText
          role="heading"
          fontFamily={STYLES.FONT_RECIFEDISPLAY_B}
          size={22}
          lineHeight={28}
          style={styles.title}
        >
          {getDico('choose_your_country')}
        </PrimaryText>
      </View>
      <TextInput
        value={typed}
        onChangeText={search}
        placeholder={getDico('search')}
        accessibilityLabel={getDico('search')}
        autoCorrect={false}
        left={<Icon name="IconSearchWhite" color={STYLES.GRAY_COLOR_2} />}
        containerStyle={styles.search}
      />
      <FlatList
        data={sections}
        keyExtractor={({title}) => title}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={[styles.list, {paddingBottom: SPACING.SPACE_24 + bottom}]}
        ListHeaderComponent={
          own && !typed ? (
            <View style={styles.own}>
              <PrimaryText fontFamily={STYLES.FONT_WORKSANS_M} lineHeight={24}>
                {getDico('current_location')}
              </PrimaryText>
              <ItemCountry data={own} onSelectedCountry={choose} customStyle={styles.ownCountry} />
            </View>
          ) : null
        }
        ListEmptyComponent={isLoading ? <SimpleRowsHolder /> : <FailedState onRetry={load} />}
        renderItem={({item}) => <GroupCountry data={item} onSelectedCountry={choose} />}
      />
    </FullScreenModal>
  )
}

/**
 * `flexGrow` on the list's content lets the loading or failed state use the full height when there
 * are no rows. The title takes the width that the round back button leaves.
 */
const styles = StyleSheet.create({
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACING.SPACE_16,
    paddingHorizontal: SPACING.SPACE_16,
    paddingVertical: SPACING.SPACE_12,
  },
  back: {
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 22,
    backgroundColor: STYLES.PASTEL_GREEN_8,
  },
  title: {flex: 1},
  search: {marginHorizontal: SPACING.SPACE_16, marginBottom: SPACING.SPACE_8},
  list: {flexGrow: 1, gap: SPACING.SPACE_24, padding: SPACING.SPACE_16},
  own: {gap: SPACING.SPACE_8},
  ownCountry: {backgroundColor: STYLES.BG_CURRENT_LOCATION_VERIFY},
})
