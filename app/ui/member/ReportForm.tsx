import {useState} from 'react'
import {required} from '#/app/config/helpers/input/validation'
import {useAppSelector} from '#/app/config/hooks/store'
import {CenterModal} from '#/app/ui/kit/modals/CenterModal'
import {useForm} from '#/app/ui/kit/wrappers/useForm'
import type {AbuseReport} from '#/core/store/actions/memberProfile'
import {ReportDescriptionStep} from './ReportDescriptionStep'
import {ReportReasonStep} from './ReportReasonStep'

interface ReportFormProps {
  visible: boolean
  /** The form closes, with or without a report. */
  onDismiss: () => void
  /** The host adds whom it is about, and sends it. */
  onReport: (report: Omit<AbuseReport, 'to'>) => void
}

type Values = Partial<Pick<AbuseReport, 'type' | 'description'>>

const FORM = 'reportAbuse'
const NO_VALUES: Values = {}

const validate = ({type, description}: Values) => ({
  ...(!required(type) && {type: 'report_abuse_type_is_required'}),
  ...(!required(description) && {description: 'message_cannot_be_empty'}),
})

/** Reports a member in two steps: a reason, then what happened. */
export function ReportForm({visible, onDismiss, onReport}: ReportFormProps) {
  const [step, setStep] = useState<1 | 2>(1)
  return (
    <CenterModal
      visible={visible}
      onDismiss={onDismiss}
      onModalHide={() => setStep(1)}
      fullScreen={step === 2}
      listInModal
    >
      <Steps {...{step, setStep, onDismiss, onReport}} />
    </CenterModal>
  )
}

/** Mounted only while the form shows, so that nothing written about one member turns up in the report of another. */
function Steps(props: Omit<ReportFormProps, 'visible'> & {step: 1 | 2; setStep: (step: 1 | 2) => void}) {
  const {step, setStep, onDismiss} = props
  const {change} = useForm({form: FORM, initialValues: {blacklist: 1}}, props).inputs
  const values: Values = useAppSelector(state => state.form[FORM]?.values ?? NO_VALUES)
  const {type, description = ''} = values

  function submit() {
    if (Object.keys(validate(values)).length) return
    props.onReport({blacklist: 1, type: type!, description})
    onDismiss()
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
      onChange={text => change('description', text)}
      onBack={() => setStep(1)}
      onLeave={onDismiss}
      onSubmit={submit}
    />
  )
}
