import {useRef, useState} from 'react'
import {useSyncedRef} from '#/app/hooks/useSyncedRef'
import {offsetOf, type RangeFieldValue, type Scale} from './ranges'

export interface ThumbsOptions extends Scale {
  isDouble?: boolean
  /** The values of the thumbs, which follow it when it changes. Without it they start at the ends. */
  value?: readonly number[]
  /** Called with the sorted values when a thumb is released. */
  onValueChange?(values: RangeFieldValue): void
}

const sorted = (values: number[]) => [...values].sort((a, b) => a - b)

/** The values of a slider's thumbs. The thumbs may meet and pass each other. */
export function useThumbs(options: ThumbsOptions) {
  const {min, max, isDouble} = options
  const given = [options.value?.[0] ?? min, options.value?.[1] ?? max].slice(0, isDouble ? 2 : 1)
  const [values, setValues] = useState(given)
  const [followed, setFollowed] = useState(String(given))
  if (followed !== String(given)) {
    setFollowed(String(given))
    // After a release the caller passes the values back sorted. They must not swap thumbs that have passed each other.
    if (String(sorted(values)) !== String(given)) setValues(given)
  }
  // A release may come before the last move was rendered.
  const latest = useRef(values)
  latest.current = values

  // These handlers never change, so that a drag doesn't render the other thumb again.
  const holder = useSyncedRef(options)
  const [handlers] = useState(() =>
    [0, 1].map(index => ({
      onMove(next: number) {
        if (next === latest.current[index]) return
        latest.current = latest.current.map((held, place) => (place === index ? next : held))
        setValues(latest.current)
      },
      onRelease: () => holder.current.onValueChange?.(sorted(latest.current)),
    })),
  )

  const thumbs = values.map((value, index) => ({
    key: index ? 'second' : 'first',
    value,
    offset: offsetOf(value, options),
    ...handlers[index]!,
  }))

  const offsets = thumbs.map(({offset}) => offset)
  /** The part of the bar that is chosen. */
  const span = {from: isDouble ? Math.min(...offsets) : 0, to: Math.max(...offsets)}
  return {thumbs, span}
}
