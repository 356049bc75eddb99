import {createContext} from 'react'
import type {FormErrors} from '#/core/store/forms'

/** What a form tells its fields. */
export const FormContext = createContext<{
  form: string
  errors: FormErrors
  /** The names of those on screen. */
  fields: Set<string>
} | null>(null)
