import {useCallback} from 'react'
import {useSyncedRef} from '#/app/config/hooks/useSyncedRef'
import {keyboard} from '#/platform/keyboard'

/**
 * For the tap on an option. It stays the same function, so that a choice draws two rows again and not all. The keyboard
 * of a search goes: what was chosen and the button that stores it have left it their room.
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
