/*
 * Lets a visitor send a message with name, e-mail address, subject and text. A valid submission is
 * packed by buildTicket and sent through useRequestOutcome, whose callbacks end the loading state.
 * The form works as a screen or inside a dialog, and goBack tells the two apart.
 */
import {useState} from 'react'
import {useAfter, useDictionary, useRequestOutcome} from '#/app/hooks/appHooks'
import {NavigationService, type ScreenProps} from '#/app/navigation/appNavigation'
import {Form, type FormInputs} from '#/app/ui/kit/higherOrderComponents'
import {DefaultHeader, Field, SPACING, TwoButtonSubmit} from '#/app/ui/kit/uiKit'
import {submitAnonymousCustomerService} from '#/core/store/actions/support'
import {Card, SettingsPage} from '../SettingsPage'
import {buildTicket, type TicketValues, validateVisitorTicket} from './ticket'
import {CategoryField, TicketInput, useCategories} from './ticketFields'

const LEAVE_MS = 1000

interface ContactProps extends ScreenProps<'Contact'>, FormInputs {
  /** Closes the dialog, if the form is in one. */
  goBack?: () => void
}

/** The form with which a visitor writes to the customer service. */
function ContactScreen({navigation, goBack, handleSubmit, initialize}: ContactProps) {
  const {getDico} = useDictionary()
  const after = useAfter()
  const categories = useCategories()
  const [isSending, setSending] = useState(false)
  // Leaving without sending closes the dialog or returns to the previous screen. After a success,
  // the screen goes to Home instead.
  const leave = goBack ?? (() => navigation.goBack())

  // A success replaces the sent values with a fresh form that has the first category selected,
  // then leaves after LEAVE_MS. A failure only ends the loading state, so the typed text remains
  // for another attempt.
  const send = useRequestOutcome('ticket', {
    onSuccess() {
      setSending(false)
      initialize({category: categories[0]?.id})
      after(LEAVE_MS, goBack ?? (() => NavigationService.navigate('Home')))
    },
    onFailure: () => setSending(false),
  })

  // Loading starts before the ticket is packed, because packing is asynchronous too. It isn't
  // ended here but in the callbacks above, once the outcome is known. Without a member argument,
  // the ticket has no screenshot or connection state.
  const submit = handleSubmit<TicketValues>(async values => {
    setSending(true)
    send(submitAnonymousCustomerService(await buildTicket(values, categories)))
  })

  return (
    <SettingsPage
      icon="IconServiceClient"
      title={getDico('write_to_us')}
      header={
        <DefaultHeader
          title={getDico('contact_us')}
          onBackPress={leave}
          right={null}
          containerStyle={{marginBottom: SPACING.SPACE_16}}
        />
      }
      footer={
        <TwoButtonSubmit
          textRight={getDico('send')}
          loading={isSending}
          onPressLeftButton={leave}
          onPressRightButton={submit}
        />
      }
    >
      <Card style={{padding: SPACING.SPACE_16}}>
        <Field name="login" component={TicketInput} placeholder={getDico('full_name')} />
        <Field name="email" component={TicketInput} placeholder={getDico('email')} type="email" />
        <CategoryField options={categories} />
        <Field name="body" component={TicketInput} placeholder={getDico('write_your_comment')} multiline />
      </Card>
    </SettingsPage>
  )
}

export const Contact = Form({form: 'Contact', validate: validateVisitorTicket})(ContactScreen)
