import {useState} from 'react'

export interface EyeState {
  eyeOff: boolean
  secureTextEntry: boolean
}

const eyeOf = (isSecret: boolean): EyeState => ({eyeOff: !isSecret, secureTextEntry: isSecret})

/**
 * Whether a field's text is visible. With `follows`, a field whose `type` becomes "password" later hides its text then.
 */
export function usePasswordEye(type?: string, follows?: boolean) {
  const [eye, setEye] = useState(() => eyeOf(type === 'password'))
  const [known, setKnown] = useState(type)
  if (follows && type !== known) {
    setKnown(type)
    setEye({...eye, secureTextEntry: type === 'password'})
  }

  function toggle() {
    const next = {eyeOff: !eye.eyeOff, secureTextEntry: !eye.secureTextEntry}
    setEye(next)
    return next
  }
  return {...eye, toggle}
}
