import {useState} from 'react'

/**
 * State that starts as the given value and is set to it again whenever it changes. Lists are compared by their
 * contents.
 */
export function useFollowing<Value>(value: Value) {
  const content = JSON.stringify(value)
  const [own, setOwn] = useState(value)
  const [followed, setFollowed] = useState(content)
  if (followed !== content) {
    setFollowed(content)
    setOwn(value)
  }
  return [own, setOwn] as const
}
