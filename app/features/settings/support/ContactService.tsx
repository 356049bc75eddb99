import {useEffect, useRef, useState} from 'react'
import {getItemStorage, removeItemStorage, setItemStorage} from '#/app/helpers/phone/storage'
import {useAppSelector, useAppStore} from '#/app/hooks/store'
import {useRequestOutcome} from '#/app/hooks/useRequestOutcome'
import {useTurn} from '#/app/navigation/modalFlag'
import {FullScreenModal} from '#/app/ui/kit/modals/FullScreenModal'
import {UNSENT_TICKET} from '#/core/config/deviceKeyTable'
import {closeContactServicePopup} from '#/core/store/actions/myProfile'
import {displayError} from '#/core/store/actions/notices'
import {submitCustomerService} from '#/core/store/actions/support'
import {onMemberLeft} from '#/core/store/memberLeft'
import type {PickedPhoto} from '#/platform/photos/photoPicker'
import {pictures} from '#/platform/photos/pictures'
import type {TicketValues} from './ticket'

/** The popup is mounted from the app's start, but its form is loaded only when it first opens. */
const loadForm = (): typeof import('./ContactServiceForm') => require('./ContactServiceForm')

/**
 * The popup with which a member writes to the customer service. It closes at once on sending. If the message fails to
 * arrive, it is in the form again at the next opening.
 */
export function ContactService() {
  const store = useAppStore()
  const isOpen = useAppSelector(state => state.contactServicePopup.open)
  const member = useAppSelector(state => Number(state.sharedInfo.uuid))
  const place = `${UNSENT_TICKET}${member}` as const
  const [screenshot, setScreenshot] = useState<PickedPhoto>()
  const [unsent, setUnsent] = useState<TicketValues>()
  const sent = useRef<{values: TicketValues; screenshot?: PickedPhoto}>(undefined)

  useEffect(
    () =>
      onMemberLeft(() => {
        sent.current = undefined
        setScreenshot(undefined)
        setUnsent(undefined)
      }),
    [],
  )

  // A stored message means that the app was closed, or the session ended, before the service answered.
  useEffect(() => {
    let isHere = Boolean(member)
    async function restore() {
      const text = isHere && (await getItemStorage(place))
      if (!text || !isHere) return
      const {screenshot: kept, ...values} = JSON.parse(text)
      setUnsent(values)
      store.dispatch(displayError('support_message_waits'))
      // The phone may have deleted the file.
      const uri = kept && (await pictures.lastingAddress(kept.uri).catch(() => undefined))
      if (uri && isHere) setScreenshot({...kept, uri})
    }
    restore()
    return () => {
      isHere = false
    }
  }, [store, member, place])

  const send = useRequestOutcome('ticket', {
    onSuccess: () => removeItemStorage(place),
    onFailure() {
      setUnsent(sent.current?.values)
      setScreenshot(chosen => chosen ?? sent.current?.screenshot)
    },
  })

  // The message with which the popup opened. If another one fails while it is open, that one is kept for the next
  // opening.
  const offered = useRef<TicketValues>(undefined)
  function noteOffered() {
    offered.current = unsent
  }

  function close() {
    if (unsent === offered.current) {
      setUnsent(undefined)
      removeItemStorage(place)
    }
    store.dispatch(closeContactServicePopup())
  }

  async function submit(ticket: FormData, values: TicketValues) {
    sent.current = {values, screenshot}
    setScreenshot(undefined)
    close()
    const uri = screenshot && (await pictures.lastingAddress(screenshot.uri).catch(() => undefined))
    await setItemStorage(place, JSON.stringify({...values, ...(uri && {screenshot: {...screenshot, uri}})}))
    send(submitCustomerService(ticket))
  }

  const Form = isOpen && loadForm().ContactServiceForm
  return (
    <FullScreenModal visible={useTurn(isOpen)} onDismiss={close} onModalWillShow={noteOffered}>
      {Form && (
        <Form
          initialValues={unsent}
          screenshot={screenshot}
          onScreenshot={setScreenshot}
          onSubmit={submit}
          onDismiss={close}
        />
      )}
    </FullScreenModal>
  )
}
