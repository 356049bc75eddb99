import {useCallback} from 'react'
import {useSyncedRef} from '#/app/hooks/useSyncedRef'
import {keyboard} from '#/platform/keyboard'

/**
 * Handles the tap on an option. The function never changes, so that a choice renders two rows again and not all of
 * them. It closes the keyboard of a search, which hid the chips and the button that stores the choice.
 */
export function useTap<Tapped>(handle: (tapped: Tapped) => void) {
  const latest = useSyncedRef(handle)
  return useCallback(
    (tapped: Tapped) => {
      keyboard.dismiss()
      latest.current(tapped)
    },
    [latest],
  )
}
