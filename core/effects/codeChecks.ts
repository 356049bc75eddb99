import {isExplained, refusal} from '#/core/api/outcome'
import {localTime} from '#/core/store/reducers/threadList'

interface SentCode {
  code: string
  request_id: string
}

/** Says how the checks of one kind of codes have failed. Only a verdict on the code counts as a try, and has a time. */
export function codeChecks() {
  /** The check of that code got no answer. The service may have taken it, and takes none twice. */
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
