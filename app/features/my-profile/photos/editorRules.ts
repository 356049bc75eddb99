interface Edit {
  /** The switch. */
  isBlur: boolean
  /** The profile, as the service has it. */
  isPrivate: boolean
  storedCount: number
  pickCount: number
}

/** What an edit calls for. Blurring is confirmed first, and needs a photo; to end it takes none. */
export function whatIsDue({isBlur, isPrivate, storedCount, pickCount}: Edit): 'conditions' | 'upload' | 'nothing' {
  const hasPhotos = storedCount + pickCount > 0
  if (isBlur && !isPrivate) return hasPhotos ? 'conditions' : 'nothing'
  return pickCount || isBlur !== isPrivate ? 'upload' : 'nothing'
}
