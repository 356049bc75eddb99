export const FormActionTypes = {
  FILL_FORM: 'FILL_FORM',
  CHANGE_FORM: 'CHANGE_FORM',
  TOUCH_FORM: 'TOUCH_FORM',
  ACCEPT_FORM: 'ACCEPT_FORM',
  RESET_FORM: 'RESET_FORM',
  DISCARD_FORMS: 'DISCARD_FORMS',
} as const

export type FormValues = Readonly<Record<string, unknown>>

/** Starts or restarts a form with `values`. Later, "changed" is relative to them, and a reset returns to them. */
export const fillForm = (form: string, values: FormValues) => ({type: FormActionTypes.FILL_FORM, form, values}) as const
export const changeForm = (form: string, field: string, value: unknown) =>
  ({type: FormActionTypes.CHANGE_FORM, form, field, value}) as const
/** A submit. `fields` are the fields on screen, `refused` says whether one of them has an error. */
export const touchForm = (form: string, fields: readonly string[], refused: boolean) =>
  ({type: FormActionTypes.TOUCH_FORM, form, fields, refused}) as const
/** The service has saved these values: a field that was submitted with one of them is no longer touched. */
export const acceptForm = (form: string, values: FormValues) =>
  ({type: FormActionTypes.ACCEPT_FORM, form, values}) as const
export const resetForm = (form: string) => ({type: FormActionTypes.RESET_FORM, form}) as const
export const discardForms = (...forms: string[]) => ({type: FormActionTypes.DISCARD_FORMS, forms}) as const
