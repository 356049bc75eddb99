/*
 * Lets a member limit who may make contact, by age and by country. The outer screen waits for the
 * saved filters and shows rows or a retry until they are known. The inner part then works on the
 * values and setters of one shared hook, and the right button confirms them through it. Two
 * dialogs belong to the country filter: an explanation, which can lead on to the chooser, and the
 * chooser, which hands back the codes and switches the filter on. The explanation also serves the
 * age filter.
 */
import {type ReactNode, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {usePhotoGate} from '#/app/features/invitations/viewer'
import {capitalize, sentence, TYPE_FILTER} from '#/app/helpers/appUtils'
import {useAfter, useDictionary, useNeededList} from '#/app/hooks/appHooks'
import type {ScreenProps} from '#/app/navigation/appNavigation'
import {
  BodyText,
  DefaultHeader,
  FadingScrollView,
  FailedState,
  Flag,
  HeadingText,
  Icon,
  IconHelpModal,
  InlineLink,
  RowSpace,
  SimpleRowsHolder,
  SmallText,
  SPACING,
  STYLES,
  SwitchComponent,
  Touchable,
  TwoButtonSubmit,
} from '#/app/ui/kit/uiKit'
import {ChooseAgeFilter} from './ChooseAgeFilter'
import {ChooseCountryFilter} from './ChooseCountryFilter'
import {type Description, DescriptionCountryFilterModal} from './DescriptionCountryFilterModal'
import {HeadBlock} from './HeadBlock'
import {useContactFilters, useSavedFilters} from './useContactFilters'

/** iOS can't open a dialog while another one is closing. */
const BEFORE_CHOOSER_MS = 500

interface FilterCardProps {
  title: string
  text: string
  isOn: boolean
  /**
   * Gets no new value: the parent derives it from its own state. If the press is refused, isOn
   * stays as it was and so does the switch.
   */
  onSwitch: () => void
  onExplain: () => void
  /** Shown while the filter is on. */
  children: ReactNode
}

/**
 * The raw title is the switch's accessibility label, and only the visible one is capitalized. The
 * tests find the switch by that raw text, so the two shouldn't be merged.
 */
function FilterCard({title, text, isOn, onSwitch, onExplain, children}: FilterCardProps) {
  const {getDico} = useDictionary()
  return (
    <View style={styles.card}>
      <RowSpace>
        <View style={styles.cardTitle}>
          <BodyText fontFamily={STYLES.FONT_WORKSANS_SB} style={styles.shrinks}>
            {capitalize(title)}
          </BodyText>
          <Touchable onPress={onExplain} hitSlop={12} accessibilityLabel={`${getDico('help')}: ${title}`}>
            <Icon name="IconCircleQuestionProfile" size={18} />
          </Touchable>
        </View>
        <SwitchComponent
          accessibilityLabel={title}
          value={isOn}
          onValueChange={onSwitch}
          barHeight={26}
          circleSize={26}
          switchWidthMultiplier={1.8}
          backgroundActive={STYLES.PASTEL_GREEN_1}
          renderActiveText={false}
          renderInActiveText={false}
        />
      </RowSpace>
      <SmallText color={STYLES.GRAY_COLOR_2}>{text}</SmallText>
      {isOn && children}
    </View>
  )
}

function Flags({countries}: {countries: string[]}) {
  const {data: origins} = useNeededList('origins')
  // An origin without a flag address is left out, so there can be fewer flags than chosen
  // countries. The order is that of the origins, not of the selection.
  const chosen = origins.filter(({country_code, flag_url}) => flag_url && countries.includes(country_code ?? ''))
  return (
    <View style={styles.flags}>
      {chosen.map(({id, flag_url}) => (
        <Flag key={id} url={flag_url} size={16} />
      ))}
    </View>
  )
}

function Filters({onCancel}: {onCancel: () => void}) {
  const {getDico} = useDictionary()
  const after = useAfter()
  // Wraps the switches, the reset and the confirmation. A member who still has to add a photo is
  // taken to the photo editor and the action doesn't run. Explanations and cancelling aren't
  // wrapped and work without a photo.
  const withPhoto = usePhotoGate()
  const {ages, countries, isSending, ...filters} = useContactFilters()
  // One value for both dialogs, so that they can't be asked to show at the same time. Undefined
  // means neither.
  const [shown, setShown] = useState<'description' | 'chooser'>()
  // Kept apart from shown, so the explanation still has its texts while it fades out.
  const [description, setDescription] = useState<Description>({
    typeDescription: TYPE_FILTER.COUNTRY_FILTER,
    isDisplayInfor: false,
  })

  const close = () => setShown(undefined)

  // Informs only, unless told otherwise. The country switch passes false to get the button that
  // leads to the chooser.
  function describe(typeDescription: Description['typeDescription'], isDisplayInfor = true) {
    setDescription({typeDescription, isDisplayInfor})
    setShown('description')
  }

  // Without countries the result is false in either direction. A filter that is on with an empty
  // list is switched off, one that is off stays off, and both open the explanation with its
  // button. With ['FR'] chosen, the switch simply flips. From an empty list, the filter comes on
  // only when a selection is confirmed in the chooser.
  function switchCountries() {
    filters.setByCountry(countries.length > 0 && !filters.byCountry)
    if (!countries.length) describe(TYPE_FILTER.COUNTRY_FILTER, false)
  }

  // Closes the explanation first and opens the chooser half a second later, when the first dialog
  // has had time to leave the screen.
  function leadToChooser() {
    close()
    after(BEFORE_CHOOSER_MS, () => setShown('chooser'))
  }

  const yearsOld = sentence(getDico('years_old'))
  // Each age limits the other's list: with 25 to 40 saved, the first offers ages up to 40 and the
  // second ages from 25. The range can shrink to a single age but can't be turned around. While
  // the filters are being sent, the reset and the submit buttons are disabled, which prevents a
  // second request from overlapping the first.
  return (
    <>
      <FadingScrollView ground={STYLES.PASTEL_GREEN_6} contentContainerStyle={styles.page}>
        <HeadBlock
          icon="IconLogoEditProfile"
          title={getDico('my_desires')}
          text={getDico('decide_who_can_talk_to_you')}
        />
        <RowSpace>
          <HeadingText role="heading">{getDico('filters')}</HeadingText>
          <Touchable onPress={withPhoto(filters.reset)} disabled={isSending} hitSlop={12}>
            <SmallText style={styles.link}>{getDico('my_account_reset')}</SmallText>
          </Touchable>
        </RowSpace>
        <FilterCard
          title={getDico('age_filter')}
          text={getDico('only_profiles_in_the_range_you_choose_can_contact_you')}
          isOn={filters.byAge}
          onSwitch={withPhoto(() => filters.setByAge(!filters.byAge))}
          onExplain={() => describe(TYPE_FILTER.AGE_FILTER)}
        >
          <View style={styles.sentence}>
            <SmallText>{getDico('between')}</SmallText>
            <ChooseAgeFilter
              accessibilityLabel="age-from"
              ageValue={ages.from}
              maxAge={ages.to}
              setNewValue={from => filters.setAges({...ages, from})}
            />
            <SmallText>{getDico('years_and')}</SmallText>
            <ChooseAgeFilter
              accessibilityLabel="age-to"
              ageValue={ages.to}
              minAge={ages.from}
              setNewValue={to => filters.setAges({...ages, to})}
            />
            <SmallText>{yearsOld}</SmallText>
          </View>
        </FilterCard>
        <FilterCard
          title={getDico('country_filter')}
          text={getDico('only_profiles_that_are_based_in_the_countries_you_choose_can_contact_you')}
          isOn={filters.byCountry}
          onSwitch={withPhoto(switchCountries)}
          onExplain={() => describe(TYPE_FILTER.COUNTRY_FILTER)}
        >
          <RowSpace>
            <Flags countries={countries} />
            <SmallText>
              <InlineLink onPress={() => setShown('chooser')}>{getDico('age_filter_config')}</InlineLink>
            </SmallText>
          </RowSpace>
        </FilterCard>
      </FadingScrollView>
      <TwoButtonSubmit
        loading={isSending}
        disabled={isSending}
        onPressLeftButton={onCancel}
        onPressRightButton={withPhoto(filters.confirm)}
      />
      <DescriptionCountryFilterModal
        {...description}
        visible={shown === 'description'}
        onDismiss={close}
        onPressSelectCountry={leadToChooser}
      />
      <ChooseCountryFilter
        visible={shown === 'chooser'}
        onDismiss={close}
        setEnableFilterPay={() => filters.setByCountry(true)}
        setDataCountryFilter={filters.setCountries}
      />
    </>
  )
}

/** The filters for who may contact the member: by age and by country. */
export function EditMyDesires({navigation}: ScreenProps<'EditMyDesires'>) {
  const {getDico} = useDictionary()
  // The editor is mounted only once the saved filters are known, so its fields don't start from
  // values that are still missing. Until then, a running load shows rows, and a load that isn't
  // running shows the retry, which calls load again.
  const {areKnown, isLoading, load} = useSavedFilters()
  const missing = isLoading ? <SimpleRowsHolder /> : <FailedState onRetry={load} />
  return (
    <View style={styles.screen}>
      <DefaultHeader title={getDico('my_desires')} right={<IconHelpModal />} />
      {areKnown ? <Filters onCancel={() => navigation.goBack()} /> : missing}
    </View>
  )
}

/**
 * A long title shrinks and wraps, so the question mark beside it and the switch stay in view. The
 * flags take at most 60% of their row, which leaves room for the link that opens the chooser.
 */
const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: STYLES.PASTEL_GREEN_6},
  page: {gap: SPACING.SPACE_16, padding: SPACING.SPACE_16},
  link: {textDecorationLine: 'underline'},
  card: {
    gap: SPACING.SPACE_12,
    padding: SPACING.SPACE_16,
    borderWidth: 1,
    borderColor: STYLES.BORDER_COLOR_2,
    borderRadius: 16,
    backgroundColor: STYLES.WHITE,
  },
  cardTitle: {flex: 1, flexDirection: 'row', alignItems: 'center', gap: SPACING.SPACE_8},
  shrinks: {flexShrink: 1},
  sentence: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: SPACING.SPACE_8},
  flags: {maxWidth: '60%', flexDirection: 'row', flexWrap: 'wrap', gap: SPACING.SPACE_4},
})
