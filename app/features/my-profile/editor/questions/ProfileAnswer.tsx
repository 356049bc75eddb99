/*
 * Connects the answers in the form with the pages that edit them. Opening the row copies the
 * form's answers, if there are any, into `listAnswer`, and the pages then work on that copy. While
 * a question is selected the modal shows its answer page, otherwise the list, so clearing
 * `questionSelected` is the way back. `save` writes the copy to the form and closes the modal.
 */
import {type ReactNode, useEffect, useState} from 'react'
import {selectIsPremium} from '#/app/helpers/appUtils'
import {hasSucceeded, useAppSelector, useAppStore, useDictionary, useSliceChange} from '#/app/hooks/appHooks'
import {openPlans} from '#/app/navigation/appNavigation'
import {DisplayMessageModal, type FieldBinding, FilterListItem, FilterModal} from '#/app/ui/kit/uiKit'
import {getListProfileQuestion, type ProfileQuestion} from '#/core/store/actions/myProfile'
import {sameData} from '#/core/store/collections'
import type {QuestionAnswer} from '../formValues'
import {AnswerScreen} from './AnswerScreen'
import {ListQuestion} from './ListQuestion'

/**
 * Limits new answers in `edit`. The texts in `ListQuestion` speak of three as well and must change
 * with it.
 */
const MOST_ANSWERS = 3

interface ProfileAnswerProps extends FieldBinding<QuestionAnswer[] | ''> {
  label: string
  isLastItem?: boolean
  renderLeftFilterItem?: ReactNode
}

/**
 * The row of the member's answers to the service's questions. Its pages edit a copy, which only "save" writes to the
 * form.
 */
export function ProfileAnswer({input, label, isLastItem, renderLeftFilterItem}: ProfileAnswerProps) {
  const store = useAppStore()
  const {getDico} = useDictionary()
  const questions = useAppSelector(state => state.listProfilQuestion.data) ?? []
  const isPremium = useAppSelector(selectIsPremium)
  const [visible, setVisible] = useState(false)
  const [listAnswer, setListAnswer] = useState<QuestionAnswer[]>([])
  const [questionSelected, setSelected] = useState<ProfileQuestion>()
  // The form may hold an empty text instead of a list, which counts as no answers.
  const given = input.value || []

  useEffect(() => {
    // Asks for the questions only if the store has none, so coming back to the editor reuses those
    // already loaded.
    if (!store.getState().listProfilQuestion.data?.length) store.dispatch(getListProfileQuestion())
  }, [store])

  function open() {
    if (given.length) setListAnswer(given)
    setVisible(true)
  }
  const close = () => setVisible(false)

  // Closes once the answers are saved, unless the member has changed them since.
  useSliceChange('postProfilAnswer', () => !questionSelected && sameData(listAnswer, given) && close(), hasSucceeded)

  const answerTo = (id?: number) => listAnswer.find(({question_id}) => question_id === id)

  function edit(id: number) {
    // An existing answer can be changed even when there are three, but a fourth question is
    // ignored. Members without premium are led to the plans instead, and while the offers are
    // being fetched their tap does nothing.
    if (isPremium) {
      if (answerTo(id) || listAnswer.length < MOST_ANSWERS) setSelected(questions.find(question => question.id === id))
    } else if (!store.getState().offers.isFetching) {
      close()
      openPlans(store.getState())
    }
  }

  function add(answer: QuestionAnswer) {
    // A changed answer keeps its place in the list, and a new one goes to the end.
    const earlier = answerTo(answer.question_id)
    setListAnswer(earlier ? listAnswer.map(one => (one === earlier ? answer : one)) : [...listAnswer, answer])
    setSelected(undefined)
  }

  function save() {
    input.onChange(listAnswer)
    close()
  }

  // Taken from the form and not from the copy, so unsaved changes don't show in the row. The
  // sentences follow the order of the questions, not the order of answering.
  const answered = questions.filter(({id}) => given.some(({question_id}) => question_id === id))
  return (
    <>
      <FilterListItem
        label={label}
        value={given.length ? answered.map(({sentence}) => sentence).join(', ') : getDico('to_fill')}
        onTouch={open}
        isLastItem={isLastItem}
        renderLeftFilterItem={renderLeftFilterItem}
      />
      <FilterModal visible={visible} isHiddenBack avoidKeyboard renderOtherChildren={() => <DisplayMessageModal />}>
        {questionSelected ? (
          <AnswerScreen
            questionSelected={questionSelected}
            content={answerTo(questionSelected.id)?.content}
            onAddAnswer={add}
            onDismiss={() => setSelected(undefined)}
          />
        ) : (
          <ListQuestion
            listAnswer={listAnswer}
            onEdit={edit}
            onDeleteAnswer={id => setListAnswer(listAnswer.filter(({question_id}) => question_id !== id))}
            onSave={save}
            onDismiss={close}
          />
        )}
      </FilterModal>
    </>
  )
}
