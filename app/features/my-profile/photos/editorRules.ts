interface Edit {
  /** The switch. */
  isBlur: boolean
  /** The profile, as the service has it. */
  isPrivate: boolean
  storedCount: number
  pickCount: number
}

/** What an edit calls for. Blurring is confirmed first, and needs a photo. */
export function whatIsDue({isBlur, isPrivate, storedCount, pickCount}: Edit): 'conditions' | 'upload' | 'nothing' {
  if (!storedCount && !pickCount) return 'nothing'
  if (isBlur && !isPrivate) return 'conditions'
  return pickCount || isBlur !== isPrivate ? 'upload' : 'nothing'
}
