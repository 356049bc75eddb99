import {call, put, select} from 'typed-redux-saga'
import {noteSession} from '#/core/api/deviceKeys'
import {changeForm, FormActionTypes, type FormValues} from '#/core/store/actions/forms'
import {ProfilActionsTypes} from '#/core/store/actions/memberProfile'
import {CRITERIA_FORM, PROFILE_FORM} from '#/core/store/actions/myProfile'
import {changedFields} from '#/core/store/forms'
import type {RootState} from '#/core/store/rootReducer'
import {deviceStore, stored} from './device'
import {inOrder} from './watching'

const FORMS: string[] = [PROFILE_FORM, CRITERIA_FORM]

function* keyOfMember() {
  return `unsavedEdits.${yield* stored('uuid')}` as const
}

/** What was changed and not sent, or sent and not accepted. The one change of the first name is never made unasked. */
function unsavedIn({form: forms, postProfilAnswer}: RootState, name: string): FormValues {
  const form = forms[name]
  if (!form) return {}
  const areAnswersSaved = !postProfilAnswer.isFetching && !postProfilAnswer.error
  const sent = Object.keys(form.fields).filter(field => field !== 'profileAnswer' || !areAnswersSaved)
  const fields = [...sent, ...changedFields(form)].filter(field => field !== 'firstname')
  return Object.fromEntries(fields.map(field => [field, form.values[field]]))
}

function* keepEdits(action: {type: string; form?: string}) {
  if (action.form && !FORMS.includes(action.form)) return
  const keep = yield* call(noteSession, deviceStore())
  const key = yield* keyOfMember()
  const before = yield* stored(key)
  const state = yield* select((state: RootState) => state)
  const edits = FORMS.map(name => [name, unsavedIn(state, name)] as const)
  const text = edits.some(([, values]) => Object.keys(values).length) ? JSON.stringify(Object.fromEntries(edits)) : null
  if (text !== before) yield* call(keep, {[key]: text})
}

/** Puts what an earlier run of the app could not save back into its form. It goes with the next save. */
export function* restoreEdits() {
  const edits: Record<string, FormValues> = JSON.parse((yield* stored(yield* keyOfMember())) ?? '{}')
  const forms = yield* select((state: RootState) => state.form)
  // A start is also made again while the app runs, whose forms are the newer ones.
  for (const name of FORMS.filter(name => !forms[name])) {
    for (const [field, value] of Object.entries(edits[name] ?? {})) yield* put(changeForm(name, field, value))
  }
}

/** The device keeps each edit of the profile until the service has it. */
export function* unsavedEditsSaga() {
  const {FILL_FORM, CHANGE_FORM, ACCEPT_FORM} = FormActionTypes
  yield* inOrder([FILL_FORM, CHANGE_FORM, ACCEPT_FORM, ProfilActionsTypes.POST_PROFILE_ANSWER_SUCCESS], keepEdits)
}
