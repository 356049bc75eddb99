interface Edit {
  /** The position of the switch. */
  isBlur: boolean
  /** Whether the photos are blurred in the saved profile. */
  isPrivate: boolean
  storedCount: number
  pickCount: number
}

/** The next step for an edit. Blurring needs a photo and a confirmation; unblurring needs neither. */
export function whatIsDue({isBlur, isPrivate, storedCount, pickCount}: Edit): 'conditions' | 'upload' | 'nothing' {
  const hasPhotos = storedCount + pickCount > 0
  if (isBlur && !isPrivate) return hasPhotos ? 'conditions' : 'nothing'
  return pickCount || isBlur !== isPrivate ? 'upload' : 'nothing'
}
