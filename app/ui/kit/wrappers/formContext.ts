import {createContext} from 'react'
import type {FormErrors} from '#/core/store/forms'

/** What a form passes to its fields. */
export const FormContext = createContext<{
  form: string
  errors: FormErrors
  /** The names of the fields on screen. */
  fields: Set<string>
} | null>(null)
