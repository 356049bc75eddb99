/*
 * Turns a question raised by the sign-out code into a dialog and passes the member's choice back
 * through a callback. The question is held in local state, and the dialog is visible exactly as
 * long as there is one.
 */
import {useEffect, useState} from 'react'
import {getDicoByCount} from '#/app/i18n/dictionaryHelpers'
import {useDictionary} from '#/app/i18n/useDictionary'
import {unsentQuestion} from '#/app/navigation/signOut'
import {ConfirmModal} from '#/app/ui/kit/dialogs/ConfirmModal'
import {BodyText} from '#/app/ui/kit/primitives/textStyles'
import {onMemberLeft} from '#/core/store/memberLeft'

interface Question {
  count: number
  answer: (isLeaving: boolean) => void
}

/** Asked before a sign-out: whether the member leaves although some messages could not be sent. */
export function UnsentMessages() {
  const {getDico} = useDictionary()
  const [question, setQuestion] = useState<Question>()
  // What add returns becomes the cleanup of the effect.
  useEffect(() => unsentQuestion.add((count, answer) => setQuestion({count, answer})), [])
  // Once the member has left, the question is dropped without calling answer.
  useEffect(() => onMemberLeft(() => setQuestion(undefined)), [])

  // Dismissing counts as staying.
  function decide(isLeaving: boolean) {
    question?.answer(isLeaving)
    setQuestion(undefined)
  }

  // The header is also built while no question is open, hence the 0.
  const count = question?.count ?? 0
  return (
    <ConfirmModal
      visible={Boolean(question)}
      onDismiss={() => decide(false)}
      onSubmit={() => decide(true)}
      textHeader={getDicoByCount('unsent_at_logout', count, getDico, {count})}
      submitBtnText={getDico('logout')}
      redConfirm
      verticalBtn
    >
      <BodyText textAlign="center">{getDico('unsent_at_logout_sentence')}</BodyText>
    </ConfirmModal>
  )
}
