/*
 * Lays out the criteria of a search: the chosen ones as chips, then the simple controls, then the
 * advanced ones if the profile allows them. The form belongs to the parent. The controls are bound
 * to it by field name, while the chips read `criterias` and remove values through `change`. This
 * code also loads the regions of the chosen country and, without a membership, covers the advanced
 * part with an offer.
 */
import {type ReactNode, useDeferredValue, useEffect, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {useAfter, useAppSelector, useAppStore, useDictionary, useDispatch} from '#/app/hooks/appHooks'
import {offerMembership} from '#/app/navigation/appNavigation'
import {BodyText, Field, RowSpace, ScrollView, SmallText, SPACING, STYLES, Touchable} from '#/app/ui/kit/uiKit'
import type {SearchForm} from '#/core/model/discovery'
import {clearRegionData, getRegions} from '#/core/store/actions/reference'
import {AdvancedFields} from './AdvancedFields'
import {ChosenCriteria} from './CriteriaCard'
import {type Criterion, removalOf} from './criteriaRules'
import {GotoPaymentPopup} from './GotoPaymentPopup'
import {selectHasAdvancedSearch} from './membership'
import {Spinner} from './pageParts'
import {DistanceField, SwitchField} from './switches'
import {useCriteriaLists} from './useCriteriaLists'

interface SearchCriteriaFieldsProps {
  /** The title of the card that lists the criteria. */
  title: string
  /**
   * The current values of the same form that `change` writes to; otherwise chips and controls
   * would disagree.
   */
  criterias: SearchForm
  /** Changes a field of the surrounding form. */
  change: (field: string, value: unknown) => void
  /**
   * Without it the link that deletes everything isn't shown.
   */
  onReset?: () => void
}

/** The controls of all criteria. They take a moment to render, so they are added after the screen has opened. */
export const SearchCriteriaFields = (props: SearchCriteriaFieldsProps) =>
  useDeferredValue(true, false) ? <Fields {...props} /> : <Spinner />

/**
 * A component of its own, so that its hooks and the many controls only start with the deferred
 * render. `useDeferredValue(true, false)` gives `false` at first, which shows the spinner, and
 * then `true`.
 */
function Fields({title, criterias, change, onReset}: SearchCriteriaFieldsProps) {
  const {getDico} = useDictionary()
  const dispatch = useDispatch()
  // Loaded once here and shared by the chips and the pickers, so both name a value from the same
  // lists.
  const lists = useCriteriaLists()
  // Decides only whether the advanced section exists. Whether it can be used is a separate
  // question, answered in `MembersOnly`.
  const hasAdvanced = useAppSelector(state => Boolean(state.monprofil.monprofil.canAdvanceSearch))

  // Taken out so that the effect depends on the country alone and doesn't request the regions
  // again when another criterion changes.
  const {country} = criterias
  useEffect(() => {
    if (!country) return
    // The regions in the store may belong to another country.
    dispatch(clearRegionData())
    // Follows the clearing, so that the former country's regions aren't offered while these load.
    // It also runs on opening if the form still holds a country.
    dispatch(getRegions(country))
  }, [dispatch, country])

  // Shared by the crosses of the chips and by the country picker. `removalOf` gives the fields to
  // change with their new values, so one criterion may reset more than one field.
  function onRemoveFilter(name: Criterion) {
    for (const [field, value] of Object.entries(removalOf(name))) change(field, value)
  }

  return (
    <ScrollView contentContainerStyle={styles.content}>
      <ChosenCriteria title={title} criterias={criterias} data={lists} onRemove={onRemoveFilter} />
      <CriteriaSection title={getDico('criteria_simple')} reset={onReset}>
        <Field
          name="online"
          component={SwitchField}
          label={getDico('online')}
          content={getDico('only_show_online_in_feed')}
          margin="bottom"
        />
        <Field name="distance" component={DistanceField} label={getDico('distance')} />
        <Field
          name="recentProfil"
          component={SwitchField}
          label={getDico('description_advanced_2_search')}
          content={getDico('only_show_new_profiles_in_feed')}
          margin="top"
        />
        <Field
          name="sameBirthday"
          component={SwitchField}
          label={getDico('same_birthday')}
          content={getDico('only_show_birthday_today')}
          margin="top"
        />
      </CriteriaSection>
      {hasAdvanced && (
        <CriteriaSection title={getDico('criteria_advance')}>
          <MembersOnly>
            <AdvancedFields criterias={criterias} lists={lists} onRemoveFilter={onRemoveFilter} />
          </MembersOnly>
        </CriteriaSection>
      )}
    </ScrollView>
  )
}

/**
 * Only the simple section gets a `reset`, but the callback isn't limited to that section's fields.
 */
function CriteriaSection({title, reset, children}: {title: string; reset?: () => void; children: ReactNode}) {
  const {getDico} = useDictionary()
  return (
    <View style={styles.section}>
      <RowSpace>
        <BodyText role="heading" fontFamily={STYLES.FONT_WORKSANS_SB} lineHeight={22}>
          {title}
        </BodyText>
        {reset && (
          <Touchable hitSlop={12} onPress={reset}>
            <SmallText style={styles.link}>{getDico('delete_all')}</SmallText>
          </Touchable>
        )}
      </RowSpace>
      <View style={styles.box}>{children}</View>
    </View>
  )
}

/** In milliseconds. The popup needs this time to close before the next screen opens. */
const POPUP_LEAVES = 800

/** Without a membership the fields are visible, but any press on them offers a membership. */
function MembersOnly({children}: {children: ReactNode}) {
  const {getDico} = useDictionary()
  // Read at the moment of a press or after the delay, so that those handlers see the current
  // profile and not the one of the last render.
  const store = useAppStore()
  const after = useAfter()
  const isLocked = !useAppSelector(selectHasAdvancedSearch)
  const [isOffered, setOffered] = useState(false)

  // Closes the popup first and opens the offer 800 ms later. The state is read after that wait, so
  // a profile that changed meanwhile is taken into account.
  function accept() {
    setOffered(false)
    after(POPUP_LEAVES, () => offerMembership(store.getState()))
  }

  // When locked, the fields can't take focus or presses and are hidden from screen readers; the
  // transparent button over them takes the press and carries the section's name instead. The popup
  // stands outside the inert part, since it would otherwise be unusable too. Once there is a
  // membership, the cover disappears and the fields work as usual.
  return (
    <View>
      <View aria-hidden={isLocked} {...{inert: isLocked}}>
        {children}
      </View>
      {isLocked && (
        <Touchable
          accessibilityLabel={getDico('criteria_advance')}
          // While the profile is reloading, it isn't known whether the member needs a membership.
          onPress={() => setOffered(!store.getState().monprofil.isFetching)}
          style={StyleSheet.absoluteFill}
        />
      )}
      <GotoPaymentPopup visible={isOffered} onDismiss={() => setOffered(false)} onPress={accept} />
    </View>
  )
}

const styles = StyleSheet.create({
  content: {gap: 20, padding: SPACING.SPACE_16, paddingTop: SPACING.SPACE_4, paddingBottom: SPACING.SPACE_48},
  section: {gap: SPACING.SPACE_12},
  link: {textDecorationLine: 'underline'},
  box: {
    padding: SPACING.SPACE_8,
    borderWidth: 1,
    borderRadius: 16,
    borderColor: STYLES.PASTEL_GREEN_17,
    backgroundColor: STYLES.PASTEL_GREEN_6,
  },
})
