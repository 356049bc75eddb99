import {useState} from 'react'
import {useAppStore} from '#/app/config/appHooks'
import {ReportForm} from '#/app/ui/kit/uiKit'
import type {ContactRequest} from '#/core/model/member'
import {updateContactRequest} from '#/core/store/actions/invitations'
import {reportProfil} from '#/core/store/actions/memberProfile'
import {blockPerson} from '#/core/store/actions/settings'
import {InvitationAcceptModal} from '../answering/InvitationAcceptModal'
import {openConversation} from '../members'

/** Accepting, refusing, blocking and reporting from a list. The screen draws `dialogs`. */
export function useAnswering(onAnswered?: () => void) {
  const store = useAppStore()
  const [accepted, setAccepted] = useState<ContactRequest>()
  const [reported, setReported] = useState<ContactRequest>()

  function isBusy() {
    const state = store.getState()
    return state.updateContactRequests.isFetching || state.blockPerson.isFetching || state.reportedUser.isFetching
  }

  function accept(opensConversation: boolean) {
    if (!accepted) return
    setAccepted(undefined)
    store.dispatch(updateContactRequest(accepted, 1))
    onAnswered?.()
    if (opensConversation) openConversation(accepted)
  }

  function onRefuse(invitation: ContactRequest) {
    store.dispatch(updateContactRequest(invitation, 2))
    onAnswered?.()
  }

  function onBlock({from}: ContactRequest) {
    if (from?.uuid) store.dispatch(blockPerson(from.uuid))
  }

  const dialogs = (
    <>
      <InvitationAcceptModal
        visible={Boolean(accepted)}
        onDismiss={() => setAccepted(undefined)}
        onMessage={() => accept(true)}
        onLater={() => accept(false)}
      />
      <ReportForm
        visible={Boolean(reported)}
        onDismiss={() => setReported(undefined)}
        toRequest={report => {
          const to = Number(reported?.from?.uuid)
          return to ? reportProfil({...report, to}) : undefined
        }}
      />
    </>
  )

  return {dialogs, isBusy, onAccept: setAccepted, onRefuse, onBlock, onReport: setReported}
}
