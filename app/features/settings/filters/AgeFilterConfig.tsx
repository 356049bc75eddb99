/*
 * This dialog lets a member choose an age range and send it to the service. The saved range comes
 * from the store, while an unsent choice stays in the component and is used only as long as the
 * saved range is the one it was made against. Depending on the state of the store, the body shows
 * a failure with a retry, a waiting sign, or the slider with its two buttons. Sending closes the
 * dialog first and dispatches the new range after a delay.
 */
import {useState} from 'react'
import {StyleSheet, useWindowDimensions, View} from 'react-native'
import {useAppSelector, useDictionary, useDispatch} from '#/app/hooks/appHooks'
import {
  BodyText,
  FailedState,
  Icon,
  NewDesignModal,
  RangeSliderNew,
  SPACING,
  STYLES,
  Touchable,
  TwoButtonSubmit,
} from '#/app/ui/kit/uiKit'
import {MAX_AGE, MIN_AGE} from '#/core/config/constants'
import {getAgeFilter, postAgeFilter} from '#/core/store/actions/search'
import {AFTER_DIALOG_MS, type DialogProps, Waiting} from '../SettingsPage'
import {FilterInfoModal} from './FilterInfoModal'

/** The age range of the members who may make contact. */
export function AgeFilterConfig({visible, onDismiss}: DialogProps) {
  const {getDico} = useDictionary()
  const dispatch = useDispatch()
  const {width} = useWindowDimensions()
  const {data, isFetching, error} = useAppSelector(state => state.ageFilter)
  const {ageStart, ageEnd} = data
  const [isExplaining, setExplaining] = useState(false)

  // A choice is valid only until the saved filter changes.
  const saved = `${ageStart}-${ageEnd}`
  // The choice remembers the saved range it was made against, so no effect is needed to reset it
  // when the store changes.
  const [choice, setChoice] = useState<{from: string; ages: number[]}>()
  // With 25-40 saved and 30 to 40 chosen, the result is 30 and 40. If the store then changes to
  // 20-50, the choice no longer matches, the empty array leaves both defaults in force, and the
  // result is 20 and 50.
  const [ageMin = ageStart, ageMax = ageEnd] = choice?.from === saved ? choice.ages : []

  function send() {
    onDismiss()
    // The timer uses the ages of the render in which the button was pressed, so a later change of
    // the store doesn't alter what is sent.
    setTimeout(() => dispatch(postAgeFilter(1, ageMin, ageMax)), AFTER_DIALOG_MS)
  }

  function content() {
    // Until the member's filter is loaded, the store holds the widest range, which must not be sent instead.
    if (error) return <FailedState loading={isFetching} onRetry={() => dispatch(getAgeFilter())} />
    // The error is tested first, so a retry that still has its error keeps the failure on screen
    // with its loading sign.
    if (isFetching) return <Waiting />
    return (
      <>
        <View style={styles.box}>
          <BodyText fontFamily={STYLES.FONT_WORKSANS_M}>{getDico('you_age', {ageMin, ageMax})}</BodyText>
          <RangeSliderNew
            key={saved}
            isDouble
            showValue
            min={MIN_AGE}
            max={MAX_AGE}
            size={width - 150}
            unit={getDico('years_old')}
            defaultValue={[ageMin, ageMax]}
            onValueChange={ages => setChoice({from: saved, ages})}
            wrapperStyle={styles.slider}
          />
        </View>
        <TwoButtonSubmit
          textRight={getDico('send')}
          onPressLeftButton={onDismiss}
          onPressRightButton={send}
          wrapSomeButtonsCustom={styles.buttons}
        />
      </>
    )
  }

  return (
    <NewDesignModal
      visible={visible}
      onDismiss={onDismiss}
      headIcon={<Icon name="IconFilterModal" />}
      heading={getDico('age_filter')}
      subHeading={getDico('only_can_contact_to_whois_match_age')}
      middleComponentHeader={null}
      iconRightHeader={
        <Touchable accessibilityLabel={getDico('help')} hitSlop={15} onPress={() => setExplaining(true)}>
          <Icon name="IconHelp" isFullBackground fill={STYLES.PASTEL_GREEN_2} />
        </Touchable>
      }
    >
      {content()}
      <FilterInfoModal filter="age" visible={isExplaining} onDismiss={() => setExplaining(false)} />
    </NewDesignModal>
  )
}

const styles = StyleSheet.create({
  box: {
    alignItems: 'center',
    margin: SPACING.SPACE_24,
    paddingVertical: SPACING.SPACE_16,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: STYLES.BORDER_GRAY,
  },
  slider: {marginTop: 30},
  buttons: {
    paddingBottom: SPACING.SPACE_16,
    borderTopWidth: 1,
    borderTopLeftRadius: 0,
    borderTopRightRadius: 0,
    borderColor: STYLES.BORDER_GRAY,
    backgroundColor: STYLES.TRANSPARENT,
  },
})
