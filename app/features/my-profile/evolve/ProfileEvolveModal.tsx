import {useEffect, useEffectEvent, useState} from 'react'
import {isGiven, sentence, type TextKey, VALUE_KEEP_ON_MYSELF_ORIGIN} from '#/app/helpers/appUtils'
import {useAppSelector, useDictionary, useRequestOutcome} from '#/app/hooks/appHooks'
import {useTurn} from '#/app/navigation/appNavigation'
import {
  CheckList,
  ChipList,
  type Choice,
  FullScreenModal,
  Notification,
  Step,
  type StepButton,
} from '#/app/ui/kit/uiKit'
import {VALUE_KEEP_ON_MYSELF} from '#/core/model/answerTables'
import {changeForm} from '#/core/store/actions/forms'
import {PROFILE_FORM, updateMyProfil} from '#/core/store/actions/myProfile'
import {buildMyAnswerLists, useAnswerLists} from '../editor/answerLists'
import {CENTRED, languageSearch} from '../editor/rows'
import {type AskedField, missingAnswers} from './missingAnswers'

interface Page {
  question: TextKey
  /** The text needs a question mark added. */
  isAsked?: boolean
  /** The largest number of answers. Without it only one can be chosen. */
  maxChoice?: number
  hint?: TextKey
  /** What the button says that stores the private answer. */
  decline?: TextKey
}

const PAGES: Record<AskedField, Page> = {
  readyMarry: {question: 'description_edit_3_my_profile'},
  body: {question: 'my_build_is'},
  hobbies: {question: 'i_practice_sport', maxChoice: 3, hint: 'if_yes_choose_up_to', decline: 'no_sports'},
  job: {question: 'i_work_in_the_field_of'},
  languages: {question: 'the_languages_i_speak', maxChoice: 6},
  character_traits: {question: 'my_character_traits', isAsked: true, maxChoice: 3},
  interests: {question: 'my_interests', isAsked: true, maxChoice: 3},
  smoke: {question: 'my_relationship_with_tobacco'},
}

function Options({field, ...input}: {field: AskedField; value: Choice; onChange: (value: Choice) => void}) {
  const list = {...input, data: useAnswerLists(buildMyAnswerLists)[field], maxChoice: PAGES[field].maxChoice}
  if (field === 'languages') {
    return (
      <CheckList {...list} {...languageSearch()} multiple allowEmpty forceChangeValue={VALUE_KEEP_ON_MYSELF_ORIGIN} />
    )
  }
  return list.maxChoice ? <ChipList {...list} /> : <CheckList {...list} />
}

interface QuestionnaireProps {
  onDone: () => void
  mayLeave: boolean
  onFailure: () => void
}

/** Has one page for each answer that is missing when it opens. */
function Questionnaire({onDone, mayLeave, onFailure}: QuestionnaireProps) {
  const {getDico} = useDictionary()
  const {uuid, myProfilInfo} = useAppSelector(state => state.monprofil.monprofil)
  const loading = useAppSelector(state => state.updatedProfil.isFetching)
  const edited = useAppSelector(state => state.form[PROFILE_FORM]?.values)
  const [fields] = useState(() => missingAnswers(myProfilInfo))
  const [index, setIndex] = useState(0)
  const [answers, setAnswers] = useState<Partial<Record<AskedField, Choice>>>({})
  const field = fields[index]
  const isLast = index >= fields.length - 1
  const send = useRequestOutcome('updatedProfil', {
    onSuccess: () => (isLast ? onDone() : setIndex(index + 1)),
    onFailure,
  })

  const leaveIfComplete = useEffectEvent(() => field || onDone())
  useEffect(() => void leaveIfComplete(), [])
  if (!field || !uuid) return null

  const {question, isAsked, maxChoice, hint = 'choose_up_to', decline = 'keep_it_for_myself'} = PAGES[field]
  const value = answers[field]
  const save = (answer: Choice) => () => {
    // Replaces an older unsaved answer in the editor's form, which would otherwise be sent later and overwrite this
    // one.
    const replace = edited?.[field] !== undefined ? changeForm(PROFILE_FORM, field, answer) : undefined
    // Shows no success message: the next question appears, and a toast would cover the progress.
    send(updateMyProfil(uuid, {me: {[field]: answer, encourage_modal_show: 1}}, 'success', replace))
  }
  const keptPrivate = field === 'languages' ? VALUE_KEEP_ON_MYSELF_ORIGIN : VALUE_KEEP_ON_MYSELF
  const button: StepButton = isGiven(value)
    ? {type: 'primary', title: isLast ? 'to_register' : 'next', onPress: save(value)}
    : {type: 'secondary', title: decline, onPress: save(keptPrivate)}

  return (
    <Step
      key={field}
      progress={(index + 1) / fields.length}
      title={isAsked ? sentence(getDico(question), '?') : getDico(question)}
      subTitle={maxChoice ? getDico(hint, {number: maxChoice}) : undefined}
      styleTitle={maxChoice ? CENTRED : undefined}
      styleSubTitle={CENTRED}
      buttons={[{...button, loading}, mayLeave && {type: 'secondary', title: 'later', onPress: onDone}]}
    >
      <Options field={field} value={value} onChange={next => setAnswers({...answers, [field]: next})} />
    </Step>
  )
}

/**
 * Asks for the answers that are missing in the profile, and saves each one at once. It can only be closed early after a
 * save has failed, so that a failing service doesn't lock the member out of the app.
 */
export function ProfileEvolveModal({visible, onDismiss}: {visible: boolean; onDismiss: () => void}) {
  const [mayLeave, setMayLeave] = useState(false)
  return (
    <FullScreenModal
      visible={useTurn(visible)}
      onDismiss={onDismiss}
      onBackButtonPress={() => mayLeave && onDismiss()}
      avoidKeyboard
    >
      <Questionnaire onDone={onDismiss} mayLeave={mayLeave} onFailure={() => setMayLeave(true)} />
      {visible && <Notification />}
    </FullScreenModal>
  )
}
