import {isExplained, refusal} from '#/core/api/outcome'
import {localTime} from '#/core/store/reducers/threadList'

interface SentCode {
  code: string
  request_id: string
}

/** Turns the failed check of a code into an error. Only a verdict on the code counts as an attempt, and has a time. */
export function codeChecks() {
  /** The code whose check got no answer. The service may have accepted it, and accepts no code twice. */
  let unheard = ''
  const nameOf = ({code, request_id}: SentCode) => `${request_id} ${code}`

  function isUnheard(sent: SentCode, error: string): [error: string, time?: string] {
    unheard = nameOf(sent)
    return [error]
  }

  function isRefused(sent: SentCode, message: string): [error: string, time?: string] {
    if (!isExplained(refusal(message))) return isUnheard(sent, message)
    return [nameOf(sent) === unheard ? 'invalid_token' : message, localTime()]
  }

  return {isUnheard, isRefused}
}
