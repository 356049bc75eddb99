import {useState} from 'react'
import {useSliceChange} from './useSliceChange'

interface Request {
  isFetching: boolean
}

/** Whether a screen shows its `LoadingOverlay`: while a purchase is restored or validated, or when it says so itself. */
export function usePurchaseOverlay() {
  const [isOverlayVisible, setVisibleOverlay] = useState(false)
  const follow = ({isFetching}: Request) => setVisibleOverlay(isFetching)
  const startsOrEnds = (now: Request, before: Request) => now.isFetching !== before.isFetching
  useSliceChange('restorePaymentIos', follow, startsOrEnds)
  useSliceChange('validatePurchaseAndroid', follow, startsOrEnds)
  return {isOverlayVisible, setVisibleOverlay}
}
