import {useEffect, useState} from 'react'
import {useSyncedRef} from '#/app/hooks/useSyncedRef'
import type {FieldBinding} from '../kit/wrappers/Field'

/** What a control needs from its form if it shows no errors. */
export interface Input<Value, Answer = Value> {
  name?: string
  value: Value
  onChange(answer: Answer): void
}

/** 0 counts as an answer. */
const isUnset = (value: unknown): value is undefined | null | '' =>
  value === undefined || value === null || value === ''

/** The error that a field shows now, or "". */
export const shownError = (meta?: Partial<FieldBinding['meta']>) => (meta?.touched && meta.error) || ''

/** Writes `first` into the field as soon as it is known, unless the field has a value by then. */
export function useFirstValue<Answer>(input: Input<unknown, Answer>, first: Answer | undefined) {
  const latest = useSyncedRef({input, first})
  // A form gets its initial values only after its fields were rendered once. Until then every field looks empty.
  const [isFilled, setFilled] = useState(false)
  useEffect(() => setFilled(true), [])

  const isDue = isFilled && first !== undefined
  useEffect(() => {
    const {input, first} = latest.current
    if (isDue && first !== undefined && isUnset(input.value)) input.onChange(first)
  }, [isDue, latest])
}
