import type {Action} from 'redux'
import {changeForm, type FormValues, fillForm, touchForm} from '#/core/store/actions/forms'
import {sameData} from '#/core/store/collections'
import {changedFields, type FormState} from '#/core/store/forms'

// An edit stays in its form until the profile contains it. Before it is sent, it differs from the form's initial value.
// While it is being sent, it is the initial value itself, and its field is marked as touched until the service accepts
// it. Until then `core/effects/unsavedEdits` keeps a copy on the device.

const pick = (values: FormValues, fields: string[]) => Object.fromEntries(fields.map(field => [field, values[field]]))

/** Makes values comparable: the service may return a single id as a list or a text, and a list in a different order. */
const meaningOf = (value: unknown) =>
  [value ?? '']
    .flat()
    .map(part => (typeof part === 'object' ? JSON.stringify(part) : String(part)))
    .sort()

/** The fields edited in an earlier run of the app that the member has changed on another phone since. */
export const overtaken = (form: FormState, saved: FormValues) =>
  changedFields(form).filter(
    field => field in form.initial && !sameData(meaningOf(form.initial[field]), meaningOf(saved[field])),
  )

/** The actions that make the form count as unchanged while its edits are being sent. */
export const markSent = (name: string, form: FormState): Action[] => [
  fillForm(name, form.values),
  touchForm(name, [...Object.keys(form.fields), ...changedFields(form)], false),
]

/**
 * The actions that fill the form with the `saved` values and keep the member's edits. Once no request is under way,
 * edits that the profile still lacks count as unsent again, and are sent with the next save. A refused first name is
 * dropped instead.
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
