/*
 * Lets the member type a presentation and checks its length before it can be continued with. Each
 * change goes to two places: the raw text to local state, which the input shows, and a normalised
 * copy to the `summary` field of the sign-up form, which is measured and handed to the step
 * screen. The first button depends on that length, while the second moves on without looking at
 * it.
 */
import {useState} from 'react'
import {StyleSheet} from 'react-native'
import {getValueProcessStep} from '#/app/helpers/appUtils'
import {useDictionary} from '#/app/hooks/appHooks'
import type {ScreenProps} from '#/app/navigation/appNavigation'
import {type Choice, FieldError, InputBordered, SmallText, SPACING, STYLES} from '#/app/ui/kit/uiKit'
import {useAnswer} from '../signupForm'
import {SmallPrint} from './SmallPrint'
import {StepUpdateMyProfileScreen, useNextStep} from './StepUpdateMyProfileScreen'

const LIMITS = {min: 60, max: 500}

/** Asks for a presentation in the member's own words. It can be skipped. */
export function SummaryScreen({navigation}: ScreenProps<'Summary'>) {
  const {getDico} = useDictionary()
  const goOn = useNextStep()
  const answer = useAnswer<Choice>('summary')
  const summary = String(answer.value)
  // The text as it was typed. Showing the normalised one, with separated accents, would move the cursor.
  const [typed, setTyped] = useState(summary)
  // Spaces at the ends don't count here: 59 letters between two spaces give 59, although the
  // counter below, which isn't trimmed, shows 61/60.
  const {length} = summary.trim()
  // Both limits are themselves allowed: 60 and 500 pass, 59 and 501 don't. At length 0 there is no
  // fault, so an empty field shows no error, and `!length` disables the button instead.
  const fault = length > LIMITS.max ? 'summary_max_length' : length > 0 && length < LIMITS.min && 'summary_min_length'

  function change(text: string) {
    setTyped(text)
    // NFKD splits é into e and an accent, so 30 of them are stored, and counted, as 60.
    answer.onChange(text.normalize('NFKD'))
  }

  return (
    <StepUpdateMyProfileScreen
      answer={answer}
      nameField="summary"
      title={getDico('description_additional_8_profile_details')}
      styleTitle={styles.centred}
      progress={getValueProcessStep('Summary')}
      onBack={() => navigation.goBack()}
      enableScrollView
      styleBody={styles.body}
      buttons={[
        {type: 'primary', title: getDico('continue'), disabled: !length || Boolean(fault)},
        {type: 'secondary', title: getDico('description_additional_10_profile_details'), onPress: () => goOn()},
      ]}
    >
      <InputBordered
        input={{name: 'summary', value: typed, onChange: change}}
        accessibilityLabel="input-summary"
        placeholder={getDico('description_additional_19_profile_details')}
        multiline
        inputStyle={styles.box}
      />
      {fault && <FieldError text={getDico(fault, LIMITS)} containerStyle={styles.fault} />}
      <SmallPrint text={getDico('description_additional_9_profile_details', LIMITS)}>
        <SmallText fontFamily={STYLES.FONT_WORKSANS_SB}>{`${summary.length}/${LIMITS.min}`}</SmallText>
      </SmallPrint>
    </StepUpdateMyProfileScreen>
  )
}

const styles = StyleSheet.create({
  fault: {backgroundColor: STYLES.GRAY_COLOR_5},
  centred: {textAlign: 'center'},
  body: {paddingBottom: 0, marginBottom: SPACING.SPACE_32},
  box: {height: 160},
})
