import {useLayoutEffect, useRef, useState} from 'react'
import {useAppStore, useRequestOutcome} from '#/app/hooks/appHooks'
import {ReportForm} from '#/app/ui/kit/uiKit'
import type {ContactRequest} from '#/core/model/member'
import {blockPerson} from '#/core/store/actions/blocking'
import {type InvitationAnswer, updateContactRequest} from '#/core/store/actions/invitations'
import {reportProfil} from '#/core/store/actions/profiles'
import {sameId} from '#/core/store/collections'
import {InvitationAcceptModal} from '../answering/InvitationAcceptModal'
import {openConversation} from '../members'

type Rows = readonly ContactRequest[] | null

/**
 * In milliseconds. A press within this time after a change may be meant for the row that was there before. It needn't be
 * the second of a double tap: the list also changes by itself, when an invitation arrives or is withdrawn.
 */
const LATE_PRESS = 400

/** Returns a function that says whether rows have just moved, for example because the one above was answered. */
function useMoving(rows: Rows) {
  const before = useRef(rows)
  const movedAt = useRef(Number.NEGATIVE_INFINITY)
  useLayoutEffect(() => {
    const hasMoved = before.current?.some(({id}, place) => !sameId(id, rows?.[place]?.id))
    if (hasMoved) movedAt.current = performance.now()
    before.current = rows
  }, [rows])
  return () => performance.now() < movedAt.current + LATE_PRESS
}

/**
 * The actions that accept, refuse, block and report from a list of `rows`. The screen has to render `dialogs`. `onLast` is
 * called when every row has been answered.
 */
export function useAnswering(rows: Rows, onLast?: () => void) {
  const store = useAppStore()
  const isMoving = useMoving(rows)
  const [accepted, setAccepted] = useState<ContactRequest>()
  const [reported, setReported] = useState<ContactRequest>()

  /** Their answers are on the way, one after another. Until then their rows stay. */
  const answered = useRef<ContactRequest[]>([])
  const onEnd = () => answered.current.shift()
  const send = useRequestOutcome('updateContactRequests', {onSuccess: onEnd, onFailure: onEnd})

  const isAnswered = ({id}: ContactRequest) => answered.current.some(other => sameId(other.id, id))

  function answer(invitation: ContactRequest, status: InvitationAnswer) {
    answered.current.push(invitation)
    send(updateContactRequest(invitation, status))
    if (answered.current.length === rows?.length) onLast?.()
  }

  function onAccept(invitation: ContactRequest) {
    if (!isMoving()) setAccepted(invitation)
  }

  function accept(opensConversation: boolean) {
    if (!accepted) return
    setAccepted(undefined)
    answer(accepted, 1)
    if (opensConversation) openConversation(accepted)
  }

  function onRefuse(invitation: ContactRequest) {
    if (!isMoving()) answer(invitation, 2)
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
        about={reported?.from?.uuid}
        onDismiss={() => setReported(undefined)}
        toRequest={report => {
          const to = Number(reported?.from?.uuid)
          return to ? reportProfil({...report, to}) : undefined
        }}
      />
    </>
  )

  return {dialogs, isAnswered, onAccept, onRefuse, onBlock, onReport: setReported}
}
