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
    // The reporter itself has failed. The error must still reach the previous handler.
  }
}

/**
 * Reports an uncaught script error and passes it to the previous handler. It ends the process only if the error is
 * fatal.
 */
export function fatalErrorHandler(previous?: ErrorHandler): ErrorHandler {
  return (error, isFatal) => {
    attempt(() => report(error))
    previous?.(error, isFatal)
    if (isFatal) attempt(() => crashReporter.crash())
  }
}

/**
 * Only phones have the framework's global error handler. In a browser, uncaught errors are events; the framework's
 * handler there is also called for every file that is about to be loaded.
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
