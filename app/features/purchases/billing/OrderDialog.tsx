/*
 * Shows one question at a time on behalf of code elsewhere that asks through `orderDialogs` and
 * waits for a yes or no. `name` selects the texts and `answer` holds the asker's callback until
 * `close` calls it. A dialog about a pending payment also closes by itself, with a no, when the
 * list of awaited purchases gets shorter.
 */
import {useEffect, useRef, useState} from 'react'
import {ANALYTIC_EVENTS, type TextKey} from '#/app/helpers/appUtils'
import {useDictionary, useDispatch, useSliceChange} from '#/app/hooks/appHooks'
import {interrupt, NavigationService} from '#/app/navigation/appNavigation'
import {BodyText, ConfirmModal, LoadingOverlay} from '#/app/ui/kit/uiKit'
import {openContactServicePopup} from '#/core/store/actions/myProfile'
import {type OrderDialogName, orderDialogs} from './orderDialogs'
import {useRestore} from './useRestore'

/** `goOn` is the label of the button that continues. Without it the dialog has only "OK". */
const DIALOGS: Record<OrderDialogName, {title: TextKey; text: TextKey; goOn?: TextKey}> = {
  pending: {title: 'payment_awaited_title', text: 'payment_awaited'},
  'pending too': {title: 'payment_awaited_title', text: 'payment_awaited_too', goOn: 'buy_all_the_same'},
  refused: {title: 'store_already_owned', text: 'paid_refused', goOn: 'contact_us'},
  'own pass': {title: 'store_already_owned', text: 'store_owned_pass', goOn: 'restore'},
  'own pass too': {title: 'store_already_owned', text: 'store_owned_pass_too', goOn: 'buy_all_the_same'},
  'pass of another': {title: 'store_already_owned', text: 'store_owned_pass_of_another'},
  'pack of another': {title: 'store_already_owned', text: 'store_owned_pack'},
}

/** The dialogs about an order in the phone's store: notices, and questions that the member answers. */
export function OrderDialog() {
  const {getDico} = useDictionary()
  const dispatch = useDispatch()
  const [name, setName] = useState<OrderDialogName>()
  // A ref, because the listener below is registered once and must still find the callback of the
  // latest question. A state setter would also call a function passed to it instead of storing it.
  const answer = useRef<(goesOn: boolean) => void>(undefined)
  const {restore, isRestoring} = useRestore({clickEvent: ANALYTIC_EVENTS.CLICK_RESTORE})

  useEffect(
    () =>
      orderDialogs.add((asked, hearAnswer) => {
        // No dialog opens over this screen. The asker gets a no at once, so it isn't left waiting.
        if (NavigationService.getCurrentScreen() === 'Call') return hearAnswer(false)
        interrupt(() => {
          // A question that is still open is answered with a no before the new one takes its
          // place, otherwise its asker would never hear back.
          answer.current?.(false)
          answer.current = hearAnswer
          setName(asked)
        })
      }),
    [],
  )

  // Clearing `answer` keeps a second call from answering twice. `name` is still this render's
  // value after `setName`, so the last two lines can tell which dialog was closed: a yes to "own
  // pass" first reaches the asker and then starts the restore.
  function close(goesOn: boolean) {
    setName(undefined)
    answer.current?.(goesOn)
    answer.current = undefined
    if (goesOn && name === 'own pass') restore()
    if (goesOn && name === 'refused') dispatch(openContactServicePopup())
  }

  // The payment has arrived or failed, so the dialog is no longer true.
  useSliceChange(
    'awaitedPurchases',
    () => close(false),
    (now, before) => Boolean(name?.startsWith('pending')) && now.length < before.length,
  )

  const {title, text, goOn} = DIALOGS[name ?? 'pending']
  return (
    <>
      <ConfirmModal
        visible={Boolean(name)}
        verticalBtn
        textHeader={getDico(title)}
        submitBtnText={goOn && getDico(goOn)}
        cancelBtnText={goOn ? undefined : ''}
        onSubmit={() => close(true)}
        onDismiss={() => close(false)}
      >
        <BodyText textAlign="center">{getDico(text)}</BodyText>
      </ConfirmModal>
      <LoadingOverlay visible={isRestoring} />
    </>
  )
}
