/*
 * Renders the questionnaire's steps that are answered by choosing instead of typing. Most routes
 * share one screen, which looks up its question by the route's name; height and conversion have
 * their own because they use other controls and buttons. In each, `useAnswer` keeps the choice in
 * the sign-up form, and `StepUpdateMyProfileScreen` receives that answer together with the name of
 * the profile field it belongs to.
 */
import {useMemo} from 'react'
import {StyleSheet} from 'react-native'
import {checkAppQuorisant, getValueProcessStep, isGiven, selectLengthMetricUnit} from '#/app/helpers/appUtils'
import {useAppSelector, useDictionary, useDisableHardwareBackPress} from '#/app/hooks/appHooks'
import type {ScreenProps} from '#/app/navigation/appNavigation'
import {CheckList, type Choice, type RangeFieldValue, RangeSliderField, SelectBox} from '#/app/ui/kit/uiKit'
import {LengthUnit, MAX_TALL, MIN_TALL} from '#/core/config/constants'
import {ConvertReligion} from '#/core/model/answers'
import {VALUE_KEEP_ON_MYSELF, VALUE_NO_MATTER} from '#/core/model/answerTables'
import {Cradle, OpenHands} from '../pictures'
import {useAnswer} from '../signupForm'
import {QUESTIONS, type Question} from './questions'
import {StepUpdateMyProfileScreen, useEntity, useNextStep} from './StepUpdateMyProfileScreen'

/**
 * The slider's start while no height is saved. It is a list of one value, the same shape as
 * `[saved]`.
 */
const USUAL_HEIGHT: RangeFieldValue = [160]

/** The screen of all questions that are answered from a list. */
export function QuestionScreen({navigation, route}: ScreenProps<keyof typeof QUESTIONS>) {
  const {getDico} = useDictionary()
  // The annotation widens the entry to `Question`. Without it, optional properties such as
  // `titleForMan` couldn't be read, because not every entry of the table has them.
  const question: Question = QUESTIONS[route.name]
  const entity = useEntity()
  // The form field and the profile field can differ. The question about the partner's prayer is
  // kept as `partner_practice_salat` but saved as `practiceSalat` with `isYou` set, so it doesn't
  // overwrite the member's own answer in the form.
  const answer = useAnswer<Choice>(question.field)
  // Keeps the same list between renders until the question or the entity changes.
  const answers = useMemo(() => question.answers(entity), [question, entity])
  // The first question has no back button, because the photos before it are already sent.
  const onBack = route.name === 'Wedding' ? undefined : () => navigation.goBack()
  // Gets the same handler as the arrow in the header, so on the first question both get undefined.
  useDisableHardwareBackPress(onBack)

  return (
    <StepUpdateMyProfileScreen
      answer={answer}
      nameField={question.partnerField ?? question.field}
      isYou={Boolean(question.partnerField)}
      title={getDico((entity === 1 && question.titleForMan) || question.title)}
      subTitle={question.multiple && getDico('multiple_choices')}
      progress={getValueProcessStep(route.name, question.isForWomen ? 2 : 1)}
      onBack={onBack}
      styleBody={styles.list}
    >
      <CheckList
        data={answers}
        value={answer.value}
        onChange={answer.onChange}
        multiple={question.multiple}
        allowEmpty
      />
    </StepUpdateMyProfileScreen>
  )
}

/**
 * Asks for the height with a slider. The second button calls `goOn` directly, so declining sends
 * nothing to the profile, unlike in the list questions, where it is saved as the value 99.
 */
export function TallForm({navigation}: ScreenProps<'TallForm'>) {
  const {getDico} = useDictionary()
  const goOn = useNextStep()
  const tall = useAnswer<Choice>('tall')
  // Used only if `checkAppQuorisant()` is true; otherwise the slider is labelled in centimetres.
  const ownUnit = useAppSelector(selectLengthMetricUnit)
  // Read from the profile and not from the form, so it is set once a height has really been saved.
  // It then becomes the slider's default and removes the second button.
  const saved = useAppSelector(state => state.monprofil.monprofil.myProfilInfo?.tall)
  const title = getDico('description_additional_6_profile_details')
  return (
    <StepUpdateMyProfileScreen
      answer={tall}
      nameField="tall"
      title={title}
      styleTitle={styles.centred}
      progress={getValueProcessStep('TallForm')}
      onBack={() => navigation.goBack()}
      buttons={[
        {type: 'primary', title: getDico('continue')},
        // A saved height can only be changed, so for a member who comes back this would be a false promise.
        ...(saved ? [] : [{type: 'secondary', title: getDico('keep_it_for_myself'), onPress: () => goOn()} as const]),
      ]}
    >
      <RangeSliderField
        input={tall}
        accessibilityLabel={title}
        isSingle
        isVertical
        isCenterSlider
        sizeWith={4}
        min={MIN_TALL}
        max={MAX_TALL}
        defaultValue={saved ? [saved] : USUAL_HEIGHT}
        unit={checkAppQuorisant() ? ownUnit : LengthUnit.Centimeter}
      />
    </StepUpdateMyProfileScreen>
  )
}

/** Asks whether the member is Muslim by birth or by conversion. This is the only question that can't be declined. */
export function ConvertReligionForm({navigation}: ScreenProps<'ConvertReligionForm'>) {
  const {getDico} = useDictionary()
  const answer = useAnswer<Choice>('convertReligion')
  const entity = useEntity()
  // The list of ids comes first here and the entity second, the reverse of
  // `ReligiousCommitment.getAll`. Id 0 is a real choice, so a plain truthiness check of the answer
  // would withhold the continue button from whoever picks it; that is why `isGiven` decides.
  const tiles = ConvertReligion.getAll([2, VALUE_NO_MATTER, VALUE_KEEP_ON_MYSELF], entity).map(({id, name}) => ({
    id,
    name,
    icon: id === 0 ? <Cradle /> : <OpenHands />,
  }))
  return (
    <StepUpdateMyProfileScreen
      answer={answer}
      nameField="convertReligion"
      title={getDico(entity === 1 ? 'description_edit_19_my_profile' : 'i_am_muslim')}
      progress={getValueProcessStep('ConvertReligionForm')}
      onBack={() => navigation.goBack()}
      buttons={isGiven(answer.value) ? [{type: 'primary', title: getDico('continue')}] : []}
    >
      <SelectBox data={tiles} value={answer.value} onChange={answer.onChange} />
    </StepUpdateMyProfileScreen>
  )
}

const styles = StyleSheet.create({list: {paddingBottom: 0}, centred: {textAlign: 'center'}})
