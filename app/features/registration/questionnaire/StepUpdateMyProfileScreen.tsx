import {useNavigation, useRoute} from '@react-navigation/native'
import {useEffect, useRef, useState} from 'react'
import {checkAppQuorisant, getNextStep, isGiven} from '#/app/helpers/appUtils'
import {useAppSelector, useAppStore, useDictionary, useRequestOutcome} from '#/app/hooks/appHooks'
import type {Navigation} from '#/app/navigation/appNavigation'
import {type Choice, Step, type StepButton, type StepProps} from '#/app/ui/kit/uiKit'
import {VALUE_KEEP_ON_MYSELF} from '#/core/model/answerTables'
import {getMyProfile, updateMyProfil} from '#/core/store/actions/myProfile'

interface StepUpdateMyProfileProps extends Omit<StepProps, 'buttons'> {
  /** The field of the form that contains the answer. */
  answer: {value: Choice; onChange: (value: Choice) => void}
  /** The field of the profile in which the answer is saved. */
  nameField: string
  /** The answer describes the partner whom the member is looking for. */
  isYou?: boolean
  /** Replaces "continue" or "keep it for myself". A button without `onPress` saves the answer. */
  buttons?: StepButton[]
}

/** 1 for a man, 2 for a woman. Taken from the sign-in until the profile is loaded. */
export const useEntity = () =>
  useAppSelector(({monprofil, sharedInfo}) => Number(monprofil.monprofil.entity || sharedInfo.entity))

/** Returns the function that opens the next step, which depends on the answer. */
export function useNextStep() {
  const navigation = useNavigation<Navigation>()
  const {name} = useRoute()
  const isMale = useEntity() === 1
  return (value?: Choice) => {
    const next = getNextStep(name, {isMale, isQuorisant: checkAppQuorisant(), value})
    // All steps are routes without parameters.
    if (next && navigation.isFocused()) navigation.navigate(next as 'Summary')
  }
}

/** The layout of a question. Saves the answer in the profile, and then opens the next question. */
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
      // Prevents changes while the answer is being saved.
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
