/*
 * Lets the member tick countries in a full-screen dialog, with the ticked ones repeated as chips
 * above the list. The selection is a local draft of country codes that starts from the saved ones.
 * Rows and chips share one toggle, which edits the draft, and ticks, chips and the heading's
 * number are derived from it. Confirming hands the draft to the parent and closes the dialog. Both
 * the back button and the left button close it without telling the parent about the draft.
 */
import {memo, useCallback, useMemo, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {formatOriginData, sentence, VALUE_KEEP_ON_MYSELF_ORIGIN, VALUE_NO_MATTER_ORIGIN} from '#/app/helpers/appUtils'
import {useAppSelector, useDictionary, useDispatch, useIsShort, useNeededList} from '#/app/hooks/appHooks'
import {useTurn} from '#/app/navigation/appNavigation'
import {useFollowing} from '#/app/ui/fields/useFollowing'
import {
  BodyText,
  CenterModal,
  CustomScrollBar,
  DefaultHeader,
  Flag,
  FlatList,
  Glyph,
  IconHelpModal,
  ItemSelectBorder,
  MissingList,
  type PickerOption,
  ScrollView,
  SmallText,
  SPACING,
  STYLES,
  Touchable,
  TwoButtonSubmit,
} from '#/app/ui/kit/uiKit'
import {displayError} from '#/core/store/actions/notices'
import {HeadBlock} from './HeadBlock'
import {useSavedCountries} from './useContactFilters'

/** The number of chosen countries that stay visible when the rest is collapsed. */
const FEW = 4
const NO_COUNTRIES = [VALUE_KEEP_ON_MYSELF_ORIGIN, VALUE_NO_MATTER_ORIGIN]

/**
 * Codes are compared without regard to case, so 'fr' and 'FR' are one country. A missing second
 * code is treated as an empty one.
 */
const sameCode = (one: string, other = '') => one.toUpperCase() === other.toUpperCase()

const Heading = ({children}: {children: string}) => (
  <BodyText role="heading" fontFamily={STYLES.FONT_WORKSANS_SB}>
    {children}
  </BodyText>
)

/**
 * Reports the wanted state and not just the press, so the parent can pass its state setter
 * directly.
 */
function LoadMoreCountry({isFolded, onPressLabel}: {isFolded: boolean; onPressLabel: (isFolded: boolean) => void}) {
  const {getDico} = useDictionary()
  return (
    <Touchable onPress={() => onPressLabel(!isFolded)} hitSlop={12}>
      <SmallText textAlign="center" style={styles.more}>
        {getDico(isFolded ? 'see_more' : 'show_less')}
      </SmallText>
    </Touchable>
  )
}

/**
 * The whole chip is the button. As the parent passes its toggle, and a chip stands for a ticked
 * country, a press removes that country.
 */
const Chips = memo(function Chips({
  countries,
  onPress,
}: {
  countries: PickerOption[]
  onPress: (country: PickerOption) => void
}) {
  const {getDico} = useDictionary()
  return countries.map(country => (
    <Touchable key={country.id} onPress={() => onPress(country)} style={styles.chip}>
      <Flag url={country.flag} size={16} />
      <SmallText>{getDico(country.name)}</SmallText>
      <Glyph name="close" size={15} />
    </Touchable>
  ))
})

/**
 * The two setters are called only on confirmation, and onDismiss on confirmation as well as on
 * cancelling.
 */
interface ChooseCountryFilterProps {
  visible: boolean
  onDismiss: () => void
  setEnableFilterPay: () => void
  setDataCountryFilter: (codes: string[]) => void
}

/** The countries whose members may make contact. Cancelling keeps the selection until the saved list changes. */
export function ChooseCountryFilter({visible, onDismiss, ...screen}: ChooseCountryFilterProps) {
  const dispatch = useDispatch()
  const {getDico} = useDictionary()
  const {data: origins} = useNeededList('origins')
  const countryCode = useAppSelector(state => state.monprofil.monprofil.countryCode ?? '')
  const [codes, setCodes] = useFollowing(useSavedCountries())
  // Set by a drag of the list or by the link under the chips. The parent keeps this component
  // mounted, so the value outlives a closed dialog.
  const [isFolded, setFolded] = useState(false)
  // There the complete heading would leave space for only one row of the list.
  const isShort = useIsShort()
  // The copy keeps the array in the store from being reordered in place. Rows without a country
  // code are dropped, because the selection consists of codes and such a row couldn't be told
  // apart in it.
  const countries = useMemo(
    () => formatOriginData(origins.slice(), {countryCode, ignoreIds: NO_COUNTRIES}).filter(row => row.countryCode),
    [origins, countryCode],
  )
  const isTicked = (country: PickerOption) => codes.some(code => sameCode(code, country.countryCode))
  // Filtering the full list puts the chips in the order of that list, not in the order of the
  // taps.
  const chosen = countries.filter(isTicked)

  // Works on the held value, so two quick taps both count, and the callback doesn't have to change
  // with each selection. With ['FR', 'BE'] held, a tap on 'fr' leaves ['BE'], and a tap on 'DE'
  // gives ['FR', 'BE', 'DE'].
  const toggle = useCallback(
    ({countryCode: tapped = ''}: PickerOption) =>
      setCodes(held =>
        held.some(code => sameCode(code, tapped)) ? held.filter(code => !sameCode(code, tapped)) : [...held, tapped],
      ),
    [setCodes],
  )

  function confirm() {
    // An empty selection shows an error and leaves the dialog open, with neither setter called.
    // This keeps the filter from being turned on here without a country.
    if (!codes.length) return void dispatch(displayError('please_select_one_option_to_validate'))
    screen.setEnableFilterPay()
    screen.setDataCountryFilter(codes)
    onDismiss()
  }

  const none = sentence(getDico('no_country_select'))
  // Starting to drag the list folds the upper part to give the rows more space: at most four chips
  // remain, in a lower box, and on a short screen the heading block goes too. The scroll indicator
  // needs at least eight codes and an unfolded box. The list gets the codes as extraData because a
  // tap leaves its data array unchanged, and the ticks would otherwise not be drawn again.
  return (
    <CenterModal
      visible={useTurn(visible)}
      onDismiss={onDismiss}
      fullScreen
      listInModal
      animationIn="fadeIn"
      animationOut="fadeOut"
    >
      <View style={styles.page}>
        <DefaultHeader
          onBackPress={onDismiss}
          right={<IconHelpModal onPress={onDismiss} onOpenHelpLink={onDismiss} />}
        />
        <View style={styles.top}>
          {(!isShort || !isFolded) && (
            <HeadBlock
              icon="IconCountryFilterMyAccount"
              title={getDico('select_country_of_your_choice')}
              text={sentence(getDico('description_select_country_of_your_choice'))}
            />
          )}
          <Heading>
            {codes.length ? getDico('you_selected_country', {number: codes.length}) : getDico('selected_country')}
          </Heading>
          {codes.length ? (
            <CustomScrollBar displayIndicator={!isFolded && codes.length >= 2 * FEW}>
              <ScrollView
                style={[styles.chosen, {maxHeight: isFolded ? 68 : 140}]}
                contentContainerStyle={styles.chips}
              >
                <Chips countries={isFolded ? chosen.slice(0, FEW) : chosen} onPress={toggle} />
              </ScrollView>
            </CustomScrollBar>
          ) : (
            <SmallText color={STYLES.GRAY_COLOR_2} style={styles.none}>
              {none}
            </SmallText>
          )}
          {codes.length > FEW && <LoadMoreCountry isFolded={isFolded} onPressLabel={setFolded} />}
          <Heading>{getDico('all_countries')}</Heading>
        </View>
        <FlatList
          data={countries}
          extraData={codes}
          onScrollBeginDrag={() => setFolded(true)}
          style={styles.list}
          contentContainerStyle={styles.rows}
          ListEmptyComponent={<MissingList kind="origins" />}
          renderItem={({item}) => (
            <ItemSelectBorder
              data={item}
              flag={item.flag}
              checked={isTicked(item)}
              callBack={toggle}
              customColorCheckIcon={STYLES.PASTEL_GREEN_1}
              customStyleItem={styles.row}
              hasBorder
              multiple
            />
          )}
        />
        <TwoButtonSubmit onPressLeftButton={onDismiss} onPressRightButton={confirm} />
      </View>
    </CenterModal>
  )
}

/**
 * A ScrollView grows to fill its parent by default. With flexGrow 0 the chosen box is only as high
 * as its chips, up to the maxHeight set above.
 */
const styles = StyleSheet.create({
  page: {flex: 1, alignSelf: 'stretch', backgroundColor: STYLES.PASTEL_GREEN_6},
  top: {gap: SPACING.SPACE_8, paddingHorizontal: SPACING.SPACE_16, paddingVertical: SPACING.SPACE_8},
  chosen: {flexGrow: 0},
  chips: {flexDirection: 'row', flexWrap: 'wrap', gap: SPACING.SPACE_8},
  chip: {
    height: 30,
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACING.SPACE_8,
    paddingHorizontal: SPACING.SPACE_12,
    borderRadius: 15,
    backgroundColor: STYLES.PASTEL_GREEN_5,
  },
  // As high as a line of chips, so that the list doesn't move when the first country is selected.
  none: {minHeight: 30},
  more: {textDecorationLine: 'underline'},
  list: {flex: 1},
  rows: {paddingHorizontal: SPACING.SPACE_16},
  row: {backgroundColor: STYLES.WHITE},
})
