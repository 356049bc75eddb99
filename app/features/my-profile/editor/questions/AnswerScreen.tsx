/*
 * Shows one question with a text box for the member's answer. The text lives in this component
 * while it is being typed, and goes to the parent together with the question's id when "save" is
 * pressed. Going back calls `onDismiss` and drops it. A link in the notes opens the list of
 * prohibited content over the page.
 */
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {splitTitleBold} from '#/app/helpers/appUtils'
import {useDictionary} from '#/app/hooks/appHooks'
import {CaptionText, Icon, InlineLink, PlainInput, SPACING, STYLES, Step} from '#/app/ui/kit/uiKit'
import type {ProfileQuestion} from '#/core/store/actions/myProfile'
import type {QuestionAnswer} from '../formValues'
import {CENTRED} from '../rows'
import {ProhibitedContentModal} from './ProhibitedContentModal'

/**
 * Used for the limit, the notice and the counter alike, so the three can't drift apart. It counts
 * the units of a JavaScript string, in which many emoji take two.
 */
const LONGEST = 150

interface AnswerScreenProps {
  questionSelected: ProfileQuestion
  /** The current answer. */
  content?: string
  /**
   * Called for a first answer and for a changed one; the parent tells them apart by the question's
   * id.
   */
  onAddAnswer: (answer: QuestionAnswer) => void
  onDismiss: () => void
}

export function AnswerScreen({
  questionSelected: {id, sentence},
  content = '',
  onAddAnswer,
  onDismiss,
}: AnswerScreenProps) {
  const {getDico} = useDictionary()
  // `content` counts at mounting only. A later change of the prop doesn't replace what has been
  // typed.
  const [text, setText] = useState(content)
  const [showsRules, setShowsRules] = useState(false)
  // The second part of the split sentence becomes the link. Whatever follows it is joined again,
  // so no words are lost if the split yields more than three parts.
  const [before, link, ...after] = splitTitleBold(getDico('consult_the_list_prohibited_content'))
  const limit = `${getDico('your_response_not_exceed_characters_must_follow_guidelines', {number: LONGEST})}.`
  const count = `${text.length}/${LONGEST}`
  return (
    <Step
      titleScreen="tell_more_about_yourself"
      title={sentence}
      styleTitle={CENTRED}
      styleBody={styles.body}
      enableScrollViewBody
      onBack={onDismiss}
      buttons={[
        {type: 'primary', title: 'save', disabled: !text, onPress: () => onAddAnswer({question_id: id, content: text})},
      ]}
    >
      <PlainInput
        multiline
        accessibilityLabel={sentence}
        placeholder={getDico('write_your_answer_here')}
        placeholderTextColor={STYLES.GRAY_COLOR_2}
        value={text}
        onChangeText={next => next.length <= LONGEST && setText(next)}
        style={styles.input}
      />
      <View style={styles.notes}>
        <Icon name="IconAlert" />
        <View style={styles.rules}>
          <CaptionText>{limit}</CaptionText>
          <CaptionText>
            {before}
            <InlineLink onPress={() => setShowsRules(true)}>{link}</InlineLink>
            {after.join('')}
          </CaptionText>
        </View>
        <CaptionText>{count}</CaptionText>
      </View>
      <ProhibitedContentModal visibleModal={showsRules} onDismissModal={() => setShowsRules(false)} />
    </Step>
  )
}

/**
 * The box grows with its text from 150 to 180, then scrolls.
 */
const styles = StyleSheet.create({
  body: {padding: SPACING.SPACE_24},
  input: {
    minHeight: 150,
    maxHeight: 180,
    padding: SPACING.SPACE_16,
    borderWidth: 1,
    borderColor: STYLES.PASTEL_GREEN_4,
    borderRadius: 16,
    backgroundColor: STYLES.WHITE,
    color: STYLES.PASTEL_GREEN_2,
    fontFamily: STYLES.FONT_WORKSANS_M,
    fontSize: 16,
    lineHeight: 24,
    textAlignVertical: 'top',
  },
  notes: {flexDirection: 'row', gap: SPACING.SPACE_12, marginTop: SPACING.SPACE_16},
  rules: {flex: 1, gap: SPACING.SPACE_4},
})
