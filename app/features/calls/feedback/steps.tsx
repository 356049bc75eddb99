/*
 * Holds the three contents of the feedback card: the question with two faces, the thanks, and the
 * survey with its reasons. They share the `Words` block for their texts and hand the outcome to
 * callbacks, sending nothing themselves. The survey keeps the chosen id and the typed text, passes
 * both down to the radio group, and turns them into one string when the member submits.
 */
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {capitalize, getAppname, sentence} from '#/app/helpers/appUtils'
import {useDictionary} from '#/app/hooks/appHooks'
import {
  BodyText,
  BtnGreen,
  BtnTextWhite,
  FadingScrollView,
  Icon,
  IconInCircleBox,
  PlainInput,
  STYLES,
  TitleText,
  Touchable,
} from '#/app/ui/kit/uiKit'
import {RoundButton} from '../RoundButton'

/**
 * `id` marks the choice inside the survey, while `key` serves twice: it finds the text in the
 * dictionary and is what gets sent. Renaming a key therefore changes the request as well as the
 * wording.
 */
const CALL_BAD_REASONS = [
  {id: '1', key: 'reason_call_bad_1'},
  {id: '2', key: 'reason_call_bad_2'},
  {id: '3', key: 'reason_call_bad_3'},
  {id: '4', key: 'other'},
] as const
/**
 * Has to stay the id of the entry with the key `other`, as both the text field and the composed
 * answer depend on it.
 */
const OTHER = '4'
const TINT = 'rgba(255, 152, 0, 0.10)'

/**
 * `face` is left out for the question, where the faces are buttons below the text instead.
 */
const Words = ({face, title, text}: {face?: 'IconWell' | 'IconBad'; title: string; text: string}) => (
  <View style={styles.words}>
    {face && (
      <IconInCircleBox color={TINT} style={styles.face}>
        <Icon name={face} size={40} />
      </IconInCircleBox>
    )}
    <TitleText textAlign="center">{title}</TitleText>
    <BodyText textAlign="center">{text}</BodyText>
  </View>
)

interface QuestionProps {
  username?: string
  onGood: () => void
  onBad: () => void
}

/**
 * Without a name the title gets an empty text in its place. `onGood` and `onBad` decide what
 * follows; this step doesn't know.
 */
export function CallFeedbackModal({username = '', onGood, onBad}: QuestionProps) {
  const {getDico} = useDictionary()
  return (
    <>
      <Words
        title={getDico('how_did_your_call_with_go', {name: username})}
        text={getDico('feedback_common_commitment')}
      />
      <View style={styles.faces}>
        <RoundButton label={getDico('call_went_well')} size={80} ground={TINT} onPress={onGood}>
          <Icon name="IconWell" size={44} />
        </RoundButton>
        <RoundButton label={getDico('call_went_badly')} size={80} ground={TINT} onPress={onBad}>
          <Icon name="IconBad" size={44} />
        </RoundButton>
      </View>
    </>
  )
}

export function CallFeedbackWellModal() {
  const {getDico} = useDictionary()
  const thanks = getDico('feedback_thank_you_app_name', {app_name: getAppname()})
  return <Words face="IconWell" title={getDico('feedback_great_title')} text={thanks} />
}

/**
 * The state lives here and not in `RadioGroup`, because the send button outside the group needs
 * both values.
 */
export function CallFeedbackSurveyModal({onSubmit}: {onSubmit: (experience: string) => void}) {
  const {getDico} = useDictionary()
  // Empty matches no id, so no reason is chosen at first and pressing send does nothing.
  const [value, setValue] = useState('')
  // Outlasts a change of reason: the text is still there when the member returns to the last
  // option.
  const [inputValue, setInputValue] = useState('')

  function submit() {
    const reason = CALL_BAD_REASONS.find(({id}) => id === value)
    // The text counts only with the last option. "4" with "echo" gives "other: echo", "4" with no
    // text gives "other", and "2" gives "reason_call_bad_2" even if text was typed before.
    if (reason) onSubmit(value === OTHER && inputValue ? `${reason.key}: ${inputValue}` : reason.key)
  }

  // The button stands outside the scroll view, so it doesn't scroll away with the reasons.
  // `handled` lets a press on a reason take effect while the keyboard is open, where the default
  // would spend the first press on closing it.
  return (
    <>
      <FadingScrollView keyboardShouldPersistTaps="handled" style={styles.survey}>
        <Words face="IconBad" title={getDico('feedback_bad_title')} text={getDico('tell_us_what_when_wrong')} />
        <RadioGroup {...{value, setValue, inputValue, setInputValue}} />
      </FadingScrollView>
      <BtnGreen onPress={submit} style={styles.send}>
        <BtnTextWhite size={16}>{capitalize(getDico('send_request'))}</BtnTextWhite>
      </BtnGreen>
    </>
  )
}

/**
 * Both values are controlled by the survey; the group keeps no state.
 */
interface RadioGroupProps {
  value: string
  setValue: (id: string) => void
  inputValue: string
  setInputValue: (text: string) => void
}

function RadioGroup({value, setValue, inputValue, setInputValue}: RadioGroupProps) {
  const {getDico} = useDictionary()
  return (
    <View role="radiogroup" style={styles.reasons}>
      {CALL_BAD_REASONS.map(({id, key}) => {
        // The ids differ, so at most one reason is chosen. This also unlocks the text field, which
        // is visible from the start but dimmed and not editable until its option is selected.
        const isChosen = id === value
        // The radio's accessibility label is its id, "1" to "4", and not the reason's text; the
        // tests press the reasons by it.
        return (
          <View key={id} style={isChosen && styles.chosen}>
            <Touchable
              role="radio"
              aria-checked={isChosen}
              accessibilityLabel={id}
              onPress={() => setValue(id)}
              style={styles.reason}
            >
              <View style={[styles.ring, isChosen && styles.chosenRing]}>
                {isChosen && <View style={styles.dot} />}
              </View>
              <BodyText color={isChosen ? STYLES.PASTEL_GREEN_23 : STYLES.PASTEL_GREEN_2} style={styles.label}>
                {id === OTHER ? sentence(capitalize(getDico(key)), ':') : capitalize(getDico(key))}
              </BodyText>
            </Touchable>
            {id === OTHER && (
              <PlainInput
                multiline
                accessibilityLabel={getDico(key)}
                allowFontScaling={false}
                editable={isChosen}
                value={inputValue}
                onChangeText={setInputValue}
                style={[styles.input, !isChosen && styles.idle]}
              />
            )}
          </View>
        )
      })}
    </View>
  )
}

/**
 * Some sizes depend on each other. The ring of 20 loses 4 to its borders and 6 to its padding,
 * which leaves 10 for the dot, and a radius of 5 makes that a circle. The faces' row of 208 holds
 * two buttons of 80 with 48 between them. `flexGrow: 0` keeps the survey's scroll view from taking
 * more height than its content needs.
 */
const styles = StyleSheet.create({
  words: {alignItems: 'center', gap: 12},
  face: {width: 72, height: 72, borderRadius: 36},
  faces: {flexDirection: 'row', justifyContent: 'space-between', alignSelf: 'center', width: 208, marginTop: 28},
  survey: {flexGrow: 0},
  reasons: {marginTop: 16},
  chosen: {borderRadius: 12, backgroundColor: STYLES.PASTEL_GREEN_11},
  reason: {flexDirection: 'row', alignItems: 'center', gap: 12, padding: 12},
  label: {flex: 1},
  ring: {width: 20, height: 20, padding: 3, borderRadius: 10, borderWidth: 2, borderColor: STYLES.GRAY_COLOR_3},
  chosenRing: {borderColor: STYLES.PASTEL_GREEN_24},
  dot: {flex: 1, borderRadius: 5, backgroundColor: STYLES.PASTEL_GREEN_24},
  input: {
    minHeight: 80,
    margin: 12,
    marginTop: 0,
    padding: 12,
    borderRadius: 8,
    borderWidth: 1,
    borderColor: STYLES.GRAY_COLOR_8,
    backgroundColor: STYLES.WHITE,
    fontFamily: STYLES.FONT_WORKSANS_R,
    fontSize: 16,
    color: STYLES.PASTEL_GREEN_2,
    textAlign: 'left',
    textAlignVertical: 'top',
  },
  idle: {opacity: 0.5},
  send: {marginTop: 16, borderColor: STYLES.PASTEL_GREEN_24, backgroundColor: STYLES.PASTEL_GREEN_24},
})
