import {FormActionTypes, type FormValues} from './actions/forms'
import type {ActionsOf} from './actionsOf'
import {sameData} from './collections'

type Action = ActionsOf<typeof import('./actions/forms')>

export interface FormState {
  /** The values that the form was started with. */
  initial: FormValues
  values: FormValues
  /** The fields that were on screen at a submit. From then on they show their errors. */
  fields: Readonly<Record<string, {touched: true}>>
  /** The last submit found an error. */
  submitFailed: boolean
}

/** The forms by name. A form exists from its first value until it is discarded. */
export type FormsState = Readonly<Record<string, FormState | undefined>>

const emptyForm: FormState = {initial: {}, values: {}, fields: {}, submitFailed: false}
const noForms: FormsState = {}

const filledWith = (values: FormValues): FormState => ({...emptyForm, initial: values, values})

export function FormReducer(state = noForms, action: Action): FormsState {
  switch (action.type) {
    case FormActionTypes.FILL_FORM:
      return {...state, [action.form]: filledWith(action.values)}
    case FormActionTypes.CHANGE_FORM: {
      const form = state[action.form] ?? emptyForm
      return {...state, [action.form]: {...form, values: {...form.values, [action.field]: action.value}}}
    }
    case FormActionTypes.TOUCH_FORM: {
      const form = state[action.form] ?? emptyForm
      const touched = Object.fromEntries(action.fields.map(field => [field, {touched: true} as const]))
      const fields = {...form.fields, ...touched}
      return {...state, [action.form]: {...form, fields, submitFailed: action.refused}}
    }
    case FormActionTypes.ACCEPT_FORM: {
      const form = state[action.form]
      if (!form) return state
      const open = Object.entries(form.fields).filter(([field]) => !sameData(form.initial[field], action.values[field]))
      return {...state, [action.form]: {...form, fields: Object.fromEntries(open)}}
    }
    case FormActionTypes.RESET_FORM: {
      const form = state[action.form]
      return form ? {...state, [action.form]: filledWith(form.initial)} : state
    }
    case FormActionTypes.DISCARD_FORMS:
      return action.forms.some(name => state[name])
        ? Object.fromEntries(Object.entries(state).filter(([name]) => !action.forms.includes(name)))
        : state
    default:
      return state
  }
}

/** The result of a screen's validator: for each invalid field a text or a dictionary key. */
export type FormErrors<Field extends string = string> = {readonly [Name in Field]?: string}

/** A field as its control needs it. The value of a field that was never set is "". */
export const fieldOf = (form: FormState | undefined, name: string, errors: FormErrors = {}) => ({
  value: form?.values[name] ?? '',
  touched: Boolean(form?.fields[name]),
  error: errors[name] ?? '',
})

/** The fields whose values differ from those that the form was started with. */
export const changedFields = ({initial, values}: FormState) =>
  Object.keys({...initial, ...values}).filter(name => !sameData(initial[name] ?? '', values[name] ?? ''))

/** Whether the member has changed anything since the form was started. */
export function isChanged(form: FormState | undefined): boolean {
  if (!form || form.values === form.initial) return false
  return changedFields(form).length > 0
}
