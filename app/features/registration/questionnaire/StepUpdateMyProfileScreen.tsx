import {useNavigation, useRoute} from '@react-navigation/native'
import {useEffect, useRef, useState} from 'react'
import {checkAppQuorisant, getNextStep} from '#/app/helpers/appUtils'
import {useAppSelector, useAppStore, useDictionary, useRequestOutcome} from '#/app/hooks/appHooks'
import type {Navigation} from '#/app/navigation/appNavigation'
import {type Choice, Step, type StepButton, type StepProps} from '#/app/ui/kit/uiKit'
import {VALUE_KEEP_ON_MYSELF} from '#/core/model/answerTables'
import {getMyProfile, updateMyProfil} from '#/core/store/actions/myProfile'
import {isGiven} from '../signupForm'

interface StepUpdateMyProfileProps extends Omit<StepProps, 'buttons'> {
  /** The answer in the form. */
  answer: {value: Choice; onChange: (value: Choice) => void}
  /** The field of the profile that keeps it. */
  nameField: string
  /** It tells of the partner whom the member wishes for. */
  isYou?: boolean
  /** In place of "continue" or "keep it for myself". One without `onPress` saves the answer. */
  buttons?: StepButton[]
}

/** 1 for a man, 2 for a woman. The sign-in tells it before the profile has come. */
export const useEntity = () =>
  useAppSelector(({monprofil, sharedInfo}) => Number(monprofil.monprofil.entity || sharedInfo.entity))

/** Gives the way to the step that follows this one after an answer. */
export function useNextStep() {
  const navigation = useNavigation<Navigation>()
  const {name} = useRoute()
  const isMale = useEntity() === 1
  return (value?: Choice) => {
    const next = getNextStep(name, {isMale, isQuorisant: checkAppQuorisant(), value})
    // The steps of the graph are routes without parameters.
    if (next && navigation.isFocused()) navigation.navigate(next as 'Summary')
  }
}

/** The frame of a question. It saves the answer on the profile, and opens the next question once that is done. */
export function StepUpdateMyProfileScreen({answer, nameField, isYou, buttons, ...step}: StepUpdateMyProfileProps) {
  const store = useAppStore()
  const {getDico} = useDictionary()
  const goOn = useNextStep()
  const uuid = useAppSelector(({monprofil, sharedInfo}) => Number(monprofil.monprofil.uuid || sharedInfo.uuid))
  const [pressedTitle, setPressedTitle] = useState('')
  const saved = useRef<Choice>(undefined)
  const decline = getDico('keep_it_for_myself')

  useEffect(() => {
    const {monprofil, isFetching} = store.getState().monprofil
    if (uuid && !monprofil.uuid && !isFetching) store.dispatch(getMyProfile(uuid))
  }, [store, uuid])

  const send = useRequestOutcome('updatedProfil', {
    onSuccess() {
      setPressedTitle('')
      goOn(saved.current)
    },
    onFailure: () => setPressedTitle(''),
  })

  function save(title = '') {
    const value = title === decline ? VALUE_KEEP_ON_MYSELF : answer.value
    if (!uuid || !isGiven(value)) return
    saved.current = value
    setPressedTitle(title)
    const fields = {[nameField]: Array.isArray(value) && value.length === 1 ? value[0] : value}
    send(updateMyProfil(uuid, isYou ? {you: fields} : {me: fields}, 'success'))
    if (title === decline) answer.onChange(value)
  }

  const isAnswered = isGiven(answer.value) && answer.value !== VALUE_KEEP_ON_MYSELF
  const usual: StepButton = isAnswered
    ? {type: 'primary', title: getDico('continue')}
    : {type: 'secondary', title: decline}
  return (
    <Step
      {...step}
      // What is on the screen must stay what is being saved.
      styleBody={[step.styleBody, Boolean(pressedTitle) && {pointerEvents: 'none'}]}
      buttons={(buttons ?? [usual]).map(button => ({
        ...button,
        onPress: button.onPress ?? (() => save(button.title)),
        loading: button.title === pressedTitle,
        disabled: button.disabled || Boolean(pressedTitle),
      }))}
    />
  )
}
