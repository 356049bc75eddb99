import {useRef} from 'react'
import {useAppStore} from '#/app/hooks/appHooks'
import {displayTryAgain} from '#/core/store/actions/notices'

/**
 * Shows a general message for a request that failed without a reason. If the service gives a reason, the effects have
 * already shown it.
 */
export function useFailureNotice() {
  const store = useAppStore()
  const before = useRef<unknown>(undefined)
  return {
    begin() {
      before.current = store.getState().showMessage
    },
    tellUnlessTold() {
      const toast = store.getState().showMessage
      const isTold = toast !== before.current && toast.message && toast.type === 'error'
      if (!isTold) store.dispatch(displayTryAgain())
    },
  }
}
