import {crashReporter} from '#/platform/vendors/crashReporter'

type ErrorHandler = (error: unknown, isFatal?: boolean) => void

const PREFIX = 'RN Fatal: '

function report(error: unknown) {
  const message = error instanceof Error ? error.message : String(error || 'Unknown')
  if (error instanceof Error) {
    crashReporter.setKey('stack', error.stack ?? '')
    crashReporter.setKey('message', message)
  }
  crashReporter.record(PREFIX + message)
  crashReporter.log(message)
}

function attempt(step: () => void) {
  try {
    step()
  } catch {
    // The reporter itself is in trouble; the error still has to reach the handler before this one.
  }
}

/** Reports an uncaught script error, hands it on, and ends the process only if the error did. */
export function fatalErrorHandler(previous?: ErrorHandler): ErrorHandler {
  return (error, isFatal) => {
    attempt(() => report(error))
    previous?.(error, isFatal)
    if (isFatal) attempt(() => crashReporter.crash())
  }
}

/**
 * The framework's global handler exists on phones. A browser tells of uncaught errors by events; the handler there also
 * hears of every file that is only about to be fetched.
 */
export function installFatalErrorHandler() {
  if (typeof document !== 'undefined') {
    const handle = fatalErrorHandler()
    window.addEventListener('error', event => handle(event.error ?? event.message, false))
    window.addEventListener('unhandledrejection', event => handle(event.reason, false))
    return
  }
  const {ErrorUtils} = globalThis as {
    ErrorUtils?: {getGlobalHandler(): ErrorHandler; setGlobalHandler(h: ErrorHandler): void}
  }
  ErrorUtils?.setGlobalHandler(fatalErrorHandler(ErrorUtils.getGlobalHandler()))
}
