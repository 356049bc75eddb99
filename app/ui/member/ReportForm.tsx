import {useEffect, useState} from 'react'
import type {Action} from 'redux'
import {required} from '#/app/helpers/input/validation'
import {getItemStorage, removeItemStorage, setItemStorage} from '#/app/helpers/phone/storage'
import {useAppSelector} from '#/app/hooks/store'
import {useRequestOutcome} from '#/app/hooks/useRequestOutcome'
import {useTurn} from '#/app/navigation/modalFlag'
import {CenterModal} from '#/app/ui/kit/modals/CenterModal'
import {useForm} from '#/app/ui/kit/wrappers/useForm'
import type {DeviceKey} from '#/core/config/deviceKeyTable'
import type {FormValues} from '#/core/store/actions/forms'
import type {AbuseReport} from '#/core/store/actions/profiles'
import {type Id, sameId} from '#/core/store/collections'
import {ReportDescriptionStep} from './ReportDescriptionStep'
import {ReportReasonStep} from './ReportReasonStep'

interface ReportFormProps {
  visible: boolean
  /** The member who is reported. */
  about?: Id
  /** Closes the form: the report was accepted, or there is none. */
  onDismiss: () => void
  /** Returns the request for a report. The caller adds the reported member; without one there is no request. */
  toRequest: (report: Omit<AbuseReport, 'to'>) => Action | undefined
  /** The slice of the store that follows the request. */
  slice?: 'reportedUser' | 'reportMessage'
}

type Values = Partial<Pick<AbuseReport, 'type' | 'description'>>

const FORM = 'reportAbuse'
const NO_VALUES: Values = {}

const EMPTY_REPORT: FormValues = {blacklist: 1}

/**
 * What the form opens with; undefined until the device has answered. A report that the service hasn't confirmed is
 * there again at the next opening for the same member, even after a maintenance or a restart. Closing the form without
 * sending discards it.
 */
function useFirstValues(place: DeviceKey, isOpen: boolean, about?: Id) {
  const [values, setValues] = useState<FormValues>()
  useEffect(() => {
    if (!isOpen) return
    let isWanted = true
    getItemStorage(place).then(text => {
      if (!isWanted) return
      removeItemStorage(place)
      const {about: whom, ...report} = JSON.parse(text ?? '{}')
      setValues(whom && sameId(whom, about) ? report : EMPTY_REPORT)
    })
    return () => {
      isWanted = false
      setValues(undefined)
    }
  }, [place, isOpen, about])
  return values
}

const validate = ({type, description}: Values) => ({
  ...(!required(type) && {type: 'report_abuse_type_is_required'}),
  ...(!required(description) && {description: 'message_cannot_be_empty'}),
})

/**
 * Whether a report is being written. Its screen must stay open even if the reported member deletes the connection
 * meanwhile: otherwise they could escape the report.
 */
export const useIsReporting = () => useAppSelector(state => Boolean(state.form[FORM]))

/** Reports a member in two steps: a reason, then a description. The text is kept until the service has confirmed it. */
export function ReportForm({visible, about, onDismiss, toRequest, slice = 'reportedUser'}: ReportFormProps) {
  const [step, setStep] = useState<1 | 2>(1)
  const isSending = useAppSelector(state => state[slice].isFetching)
  const place = useAppSelector(({sharedInfo}) => `unsentReport.${sharedInfo.uuid}` as const)
  const firstValues = useFirstValues(place, visible, about)
  const send = useRequestOutcome(slice, {
    onSuccess() {
      removeItemStorage(place)
      onDismiss()
    },
  })
  function report(told: Omit<AbuseReport, 'to'>) {
    const request = toRequest(told)
    if (!request) return onDismiss()
    setItemStorage(place, JSON.stringify({...told, about}))
    send(request)
  }

  return (
    <CenterModal
      visible={useTurn(visible && Boolean(firstValues))}
      onDismiss={onDismiss}
      onModalHide={() => setStep(1)}
      fullScreen={step === 2}
      listInModal
    >
      <Steps {...{step, setStep, onDismiss, isSending, firstValues}} onReport={report} />
    </CenterModal>
  )
}

interface StepsProps {
  step: 1 | 2
  setStep: (step: 1 | 2) => void
  isSending: boolean
  firstValues?: FormValues
  onDismiss: () => void
  onReport: (report: Omit<AbuseReport, 'to'>) => void
}

/** Mounted only while the form is open, so that no text about one member appears in the report of another. */
function Steps(props: StepsProps) {
  const {step, setStep, onDismiss} = props
  const {change} = useForm({form: FORM, initialValues: props.firstValues}, props).inputs
  const values: Values = useAppSelector(state => state.form[FORM]?.values ?? NO_VALUES)
  const {type, description = ''} = values

  function submit() {
    if (Object.keys(validate(values)).length) return
    props.onReport({blacklist: 1, type: type!, description})
  }

  return step === 1 ? (
    <ReportReasonStep
      chosen={type}
      onChoose={id => change('type', id)}
      onCancel={onDismiss}
      onNext={() => setStep(2)}
    />
  ) : (
    <ReportDescriptionStep
      description={description}
      isSending={props.isSending}
      onChange={text => change('description', text)}
      onBack={() => setStep(1)}
      onLeave={onDismiss}
      onSubmit={submit}
    />
  )
}
