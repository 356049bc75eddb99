import type {Action} from 'redux'
import {changeForm, type FormValues, fillForm, touchForm} from '#/core/store/actions/forms'
import {sameData} from '#/core/store/collections'
import {changedFields, type FormState} from '#/core/store/forms'

// An edit stays in its form until the profile has it. Before it is sent it differs from the form's initial value;
// on its way it is an initial value itself, and its field is marked as touched, as by any submit, until the service
// accepts it. Meanwhile `core/effects/unsavedEdits` keeps a copy on the device.

const pick = (values: FormValues, fields: string[]) => Object.fromEntries(fields.map(field => [field, values[field]]))

/** The service gives one id back as a list or as a text, and a list in an order of its own. */
const meaningOf = (value: unknown) =>
  [value ?? '']
    .flat()
    .map(part => (typeof part === 'object' ? JSON.stringify(part) : String(part)))
    .sort()

/** The edits of an earlier run of the app which the member has overtaken on another phone. */
export const overtaken = (form: FormState, saved: FormValues) =>
  changedFields(form).filter(
    field => field in form.initial && !sameData(meaningOf(form.initial[field]), meaningOf(saved[field])),
  )

/** What makes the form count as unchanged while its edits are on their way. */
export const markSent = (name: string, form: FormState): Action[] => [
  fillForm(name, form.values),
  touchForm(name, [...Object.keys(form.fields), ...changedFields(form)], false),
]

/**
 * What fills the form with the `saved` values, around the member's edits. Once nothing is on its way, an edit that the
 * profile still lacks counts as unsent again, and goes with the next save. A first name that was refused does not.
 */
export function refill(name: string, form: FormState | undefined, saved: FormValues, isUnderWay: boolean): Action[] {
  if (!form) return [fillForm(name, saved)]
  const sent = Object.keys(form.fields)
  const keep = (field: string) => changeForm(name, field, form.values[field])
  if (isUnderWay) {
    const expected = {...saved, ...pick(form.initial, sent)}
    return [fillForm(name, expected), touchForm(name, sent, false), ...changedFields(form).map(keep)]
  }
  const edited = new Set([...sent.filter(field => field !== 'firstname'), ...changedFields(form)])
  const lacking = [...edited].filter(field => !sameData(meaningOf(form.values[field]), meaningOf(saved[field])))
  return [fillForm(name, saved), ...lacking.map(keep)]
}
