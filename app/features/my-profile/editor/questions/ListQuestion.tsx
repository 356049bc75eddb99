/*
 * Shows the answers given so far and, below them, the questions that are still free, grouped by
 * theme. `ListQuestion` lays out the page and passes its props on to both parts. The answers
 * belong to the parent, and each tap, deletion or save is reported through a callback. As both
 * parts read the same `listAnswer`, a deleted answer's question turns up again among the free
 * ones.
 */
import {StyleSheet, View} from 'react-native'
import {sentence, type TextKey} from '#/app/helpers/appUtils'
import {useAppSelector, useDictionary, useDispatch} from '#/app/hooks/appHooks'
import {
  CaptionText,
  CloseButton,
  FailedState,
  Glyph,
  Hint,
  SimpleRowsHolder,
  SmallText,
  SPACING,
  STYLES,
  Step,
  Touchable,
} from '#/app/ui/kit/uiKit'
import {getListProfileQuestion, type ProfileQuestion} from '#/core/store/actions/myProfile'
import type {QuestionAnswer} from '../formValues'
import {CENTRED} from '../rows'
import {CollapseMenu} from './CollapseMenu'

/**
 * Keyed by the number of answers. A number without an entry, such as 1, gets the sentence about
 * two more from `GivenAnswers`.
 */
const COUNTS: Record<number, TextKey> = {
  2: 'great_you_can_fill_another_sentence_introduce_yourself',
  3: 'you_have_completed_three_sentences_change_deselect_and_choose_another',
}

interface ListQuestionProps {
  /**
   * The copy being edited, which may differ from the answers in the store.
   */
  listAnswer: QuestionAnswer[]
  /** Called with the question's id, like `onDeleteAnswer`. */
  onEdit: (id: number) => void
  onDeleteAnswer: (id: number) => void
  onSave: () => void
  onDismiss: () => void
}

/** The questions without an answer, grouped by theme. */
function freeQuestions(questions: readonly ProfileQuestion[], answers: QuestionAnswer[]) {
  // A question whose theme has no id, or an id of 0, is left out, since it couldn't be placed
  // under a header.
  const free = questions.filter(({id, group}) => group.id && !answers.some(({question_id}) => question_id === id))
  // The map keeps one entry for each theme. Free questions of the themes 3, 1 and 3 give the keys
  // 3 and 1, which are then sorted to 1 and 3. A theme whose questions are all answered has no
  // entry and so no header.
  const themes = new Map(free.map(({group}) => [group.id, group]))
  return [...themes.values()]
    .sort((a, b) => a.id - b.id)
    .map(theme => ({...theme, questions: free.filter(({group}) => group.id === theme.id)}))
}

function GivenAnswers({listAnswer, onEdit, onDeleteAnswer}: ListQuestionProps) {
  const {getDico} = useDictionary()
  const questions = useAppSelector(state => state.listProfilQuestion.data)
  const saved = useAppSelector(state => state.monprofil.monprofil.profileAnswers)
  // The saved answers carry their own sentence, which fills in while the questions aren't loaded
  // or when one is no longer among them.
  const sentenceOf = (id: number) =>
    questions?.find(question => question.id === id)?.sentence ??
    saved?.find(({question_id}) => question_id === id)?.question_sentence
  const count = sentence(
    getDico(COUNTS[listAnswer.length] ?? 'great_you_can_fill_two_more_sentences_introduce_yourself'),
  )
  return (
    <View style={styles.given}>
      <Hint style={styles.count}>{count}</Hint>
      {listAnswer.map(({question_id: id, content}) => (
        <View key={id} style={styles.answer}>
          <Touchable onPress={() => onEdit(id)} style={styles.texts}>
            <SmallText fontFamily={STYLES.FONT_WORKSANS_SB}>{sentenceOf(id)}</SmallText>
            <SmallText>{content}</SmallText>
          </Touchable>
          <CloseButton size={20} color={STYLES.PASTEL_GREEN_2} onPress={() => onDeleteAnswer(id)} />
        </View>
      ))}
    </View>
  )
}

function FreeQuestions({listAnswer, onEdit}: ListQuestionProps) {
  const dispatch = useDispatch()
  const {getDico} = useDictionary()
  const {data, isFetching, error} = useAppSelector(state => state.listProfilQuestion)
  // The placeholder and the error appear only while there is nothing to show. Questions already
  // loaded stay visible during another request, even if it fails.
  if (!data?.length && isFetching) return <SimpleRowsHolder />
  if (!data?.length && error) return <FailedState onRetry={() => dispatch(getListProfileQuestion())} />
  // Built from the edited answers, so the sections change at once, before anything is saved.
  const sections = freeQuestions(data ?? [], listAnswer).map(({id, name, questions}) => ({
    id,
    title: name,
    content: questions.map(question => (
      <Touchable key={question.id} onPress={() => onEdit(question.id)} style={styles.question}>
        <View style={styles.texts}>
          <SmallText fontFamily={STYLES.FONT_WORKSANS_M}>{question.sentence}</SmallText>
          <CaptionText color={STYLES.GRAY_COLOR_2}>{getDico('add_your_answer')}</CaptionText>
        </View>
        <Glyph name="chevron-right" size={20} />
      </Touchable>
    )),
  }))
  return <CollapseMenu sections={sections} />
}

export function ListQuestion(props: ListQuestionProps) {
  const {getDico} = useDictionary()
  // Follows the request that posts the answers, which is separate from loading the questions, so
  // the list stays usable while "save" shows its progress.
  const isSending = useAppSelector(state => state.postProfilAnswer.isFetching)
  return (
    <Step
      titleScreen="tell_more_about_yourself"
      title={getDico('tell_more_about_yourself')}
      subTitle={getDico('select_up_three_openings_and_details_introduce_yourself')}
      styleTitle={CENTRED}
      styleSubTitle={CENTRED}
      styleBody={styles.body}
      enableScrollViewBody
      onBack={props.onDismiss}
      buttons={[
        {type: 'primary', title: 'save', loading: isSending, onPress: props.onSave},
        {type: 'secondary', title: 'cancel', onPress: props.onDismiss},
      ]}
    >
      {props.listAnswer.length > 0 && <GivenAnswers {...props} />}
      <FreeQuestions {...props} />
    </Step>
  )
}

/**
 * `texts` takes the remaining width, so a long sentence wraps instead of pushing the button or the
 * arrow out of the row.
 */
const styles = StyleSheet.create({
  body: {padding: SPACING.SPACE_24},
  given: {gap: SPACING.SPACE_8, marginBottom: SPACING.SPACE_24},
  count: {marginTop: 0, marginBottom: SPACING.SPACE_8},
  answer: {
    flexDirection: 'row',
    alignItems: 'flex-start',
    gap: SPACING.SPACE_24,
    padding: SPACING.SPACE_16,
    borderRadius: 16,
    backgroundColor: STYLES.PASTEL_GREEN_5,
  },
  texts: {flex: 1, gap: SPACING.SPACE_4},
  question: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACING.SPACE_8,
    marginHorizontal: SPACING.SPACE_16,
    paddingVertical: SPACING.SPACE_12,
    borderTopWidth: 1,
    borderTopColor: STYLES.BORDER_COLOR_1,
  },
})
