import {useState} from 'react'
import {ANALYTIC_EVENTS, delay, LogService} from '#/app/helpers/appUtils'
import {useAppStore, useRequestOutcome} from '#/app/hooks/appHooks'
import {endAccount, openLinkInappbrowser, showWelcome} from '#/app/navigation/appNavigation'
import {FullScreenModal} from '#/app/ui/kit/uiKit'
import {deleteMyAccount, suspendMyAccount} from '#/core/store/actions/settings'
import {AFTER_DIALOG_MS, type DialogProps} from '../SettingsPage'
import {type SubscriptionStore, selectChargingStore} from '../subscription/stopRules'
import {DeletedPage, DeletionPage, SuspendedPage, SuspensionPage} from './closurePages'
import {DeleteAccountConfirmModal} from './DeleteAccountConfirmModal'
import {feedbackAddress} from './feedbackAddress'

const AFTER_BROWSER_MS = 1000

/** The data of a closed account that the farewell pages need. */
interface Closure {
  isDeleted: boolean
  uuid: number
  security?: string
  /** The store that continues to charge for the member's pass. */
  store?: SubscriptionStore
  signedOut: Promise<void>
}

interface AccountClosureModalProps extends DialogProps {
  isDeletedAccount?: boolean
  /** Called when the sign-out starts. The screen beneath must ignore presses from then on. */
  onClosed: () => void
}

/**
 * Suspends or deletes the account. The member is signed out at once, and sees a farewell page before the welcome
 * screen.
 */
export function AccountClosureModal({visible, onDismiss, isDeletedAccount, onClosed}: AccountClosureModalProps) {
  const store = useAppStore()
  const [prefersBreak, setPrefersBreak] = useState(false)
  const [isConfirming, setConfirming] = useState(false)
  const [closure, setClosure] = useState<Closure>()

  function close(isDeleted: boolean, security?: string) {
    LogService.sendLogAnalyticEvent(
      isDeleted ? ANALYTIC_EVENTS.DELETION_VALIDATED : ANALYTIC_EVENTS.SUSPENSION_VALIDATED,
    )
    const uuid = Number(store.getState().sharedInfo.uuid)
    const passStore = selectChargingStore(store.getState())
    onClosed()
    setClosure({isDeleted, uuid, security, store: passStore, signedOut: endAccount(store.dispatch)})
  }
  const sendSuspension = useRequestOutcome('suspendAccount', {onSuccess: () => close(false)})
  const sendDeletion = useRequestOutcome('deletedAccount', {
    onSuccess: ({data}) => close(true, data?.META?.params?.security),
  })

  /** Can't close the dialog during a request, because only the dialog handles the answer and signs the member out. */
  function cancel() {
    const {suspendAccount, deletedAccount} = store.getState()
    if (suspendAccount.isFetching || deletedAccount.isFetching) return
    setPrefersBreak(false)
    onDismiss()
  }

  async function goHome({signedOut}: Closure, wait = AFTER_DIALOG_MS) {
    onDismiss()
    await Promise.all([signedOut, delay(wait)])
    showWelcome()
  }

  async function giveFeedback(closed: Closure) {
    onDismiss()
    await delay(AFTER_DIALOG_MS)
    // Errors are ignored: if the page doesn't open, the member must still get from the settings to the welcome screen.
    await feedbackAddress(closed.uuid, closed.security ?? '').then(openLinkInappbrowser, () => {})
    goHome(closed, AFTER_BROWSER_MS)
  }

  function preferBreak() {
    LogService.sendLogAnalyticEvent(ANALYTIC_EVENTS.CLICK_SUSPEND_MY_ACCOUNT_DELETION)
    setPrefersBreak(true)
  }

  function confirmDeletion() {
    setConfirming(false)
    sendDeletion(deleteMyAccount())
  }

  function page() {
    if (closure?.isDeleted) {
      const onFeedback = closure.uuid && closure.security ? () => giveFeedback(closure) : undefined
      return <DeletedPage store={closure.store} onLeave={() => goHome(closure)} onFeedback={onFeedback} />
    }
    if (closure) return <SuspendedPage store={closure.store} onLeave={() => goHome(closure)} />
    if (!isDeletedAccount || prefersBreak) {
      return <SuspensionPage onLeave={cancel} onSuspend={() => sendSuspension(suspendMyAccount())} />
    }
    return (
      <>
        <DeletionPage onLeave={cancel} onSuspend={preferBreak} onDelete={() => setConfirming(true)} />
        <DeleteAccountConfirmModal
          visible={isConfirming}
          onDismiss={() => setConfirming(false)}
          onSubmit={confirmDeletion}
        />
      </>
    )
  }

  return (
    <FullScreenModal visible={visible} onDismiss={() => closure || cancel()} animateFrom="left">
      {page()}
    </FullScreenModal>
  )
}
