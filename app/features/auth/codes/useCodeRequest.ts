import {useRef} from 'react'
import type {Action} from 'redux'
import {useDispatch, useRequestOutcome} from '#/app/hooks/appHooks'
import {displayError} from '#/core/store/actions/notices'
import {judgeTarget, type StorageKeys, saveDateAndIdRequest} from './codeRequests'

/** A code that was sent to a phone number or an e-mail address. */
export interface SentCode {
  target: string
  request_id: string
}

/** Requests codes, within the limits that are stored under `keys`. */
export function useCodeRequest(
  slice: 'requestForgotPasswordPhoneEmail' | 'checkPhoneNumberVerify',
  keys: StorageKeys,
  onSent: (sent: SentCode) => void,
) {
  const dispatch = useDispatch()
  /** The target of the request, because the form may have changed by the time of the answer. */
  const asked = useRef('')
  const last = useRef<SentCode>(undefined)

  const send = useRequestOutcome(slice, {
    onSuccess({data}) {
      last.current = {target: asked.current, request_id: data?.request_id ?? ''}
      saveDateAndIdRequest(keys, last.current.request_id)
      onSent(last.current)
    },
  })

  async function ask(target: string, request: Action) {
    const verdict = await judgeTarget(target, keys)
    if (verdict === 'refused') return void dispatch(displayError('can_change_three_times'))
    if (verdict === 'recent' && last.current?.target === target) return onSent(last.current)
    asked.current = target
    send(request)
  }

  /** Call it when the service has accepted the code, which can't be used again. */
  function forgetCode() {
    last.current = undefined
  }

  return {ask, forgetCode}
}
