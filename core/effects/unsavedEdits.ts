import {call, put, select} from 'typed-redux-saga'
import {noteSession} from '#/core/api/deviceKeys'
import {clientStorage} from '#/core/config/clientConfiguration'
import {keysInUse} from '#/core/config/deviceStorage'
import {changeForm, FormActionTypes, type FormValues, fillForm} from '#/core/store/actions/forms'
import {CRITERIA_FORM, PROFILE_FORM} from '#/core/store/actions/myProfile'
import {ProfilActionsTypes} from '#/core/store/actions/profiles'
import {changedFields} from '#/core/store/forms'
import type {RootState} from '#/core/store/rootReducer'
import {stored} from './device'
import {inOrder} from './watching'

const FORMS: string[] = [PROFILE_FORM, CRITERIA_FORM]

const EDITS = 'unsavedEdits.'

function* keyOfMember() {
  return `${EDITS}${yield* stored('uuid')}` as const
}

interface Edits {
  values: FormValues
  /**
   * The values that the member has replaced. If the service's value differs from it by now, it was changed on another
   * phone, and is newer.
   */
  was: FormValues
}

type KeptEdits = Record<string, Partial<Edits> | undefined>

const parse = (text: string | null): KeptEdits => JSON.parse(text ?? '{}')

/**
 * The changes that weren't sent, or weren't accepted. The first name can be changed only once, so it is never sent
 * automatically.
 */
function unsavedIn({form: forms, postProfilAnswer}: RootState, name: string, kept?: Partial<Edits>): Edits | undefined {
  const form = forms[name]
  if (!form) return undefined
  const areAnswersSaved = !postProfilAnswer.isFetching && !postProfilAnswer.error
  const sent = Object.keys(form.fields).filter(field => field !== 'profileAnswer' || !areAnswersSaved)
  const changed = changedFields(form)
  const fields = [...sent, ...changed].filter(field => field !== 'firstname')
  if (!fields.length) return undefined
  // While a change is being sent, the form no longer has the earlier value.
  const earlier = {...Object.fromEntries(changed.map(field => [field, form.initial[field] ?? null])), ...kept?.was}
  const known = fields.filter(field => field in earlier)
  return {
    values: Object.fromEntries(fields.map(field => [field, form.values[field]])),
    was: Object.fromEntries(known.map(field => [field, earlier[field]])),
  }
}

function* keepEdits(action: {type: string; form?: string}) {
  if (action.form && !FORMS.includes(action.form)) return
  const keep = yield* call(noteSession, clientStorage())
  const key = yield* keyOfMember()
  const before = yield* stored(key)
  const state = yield* select((state: RootState) => state)
  const kept = parse(before)
  const edits = FORMS.map(name => [name, unsavedIn(state, name, kept[name])] as const)
  const text = edits.some(([, edit]) => edit) ? JSON.stringify(Object.fromEntries(edits)) : null
  if (text !== before) yield* call(keep, {[key]: text})
}

/**
 * Puts edits that an earlier run of the app couldn't save back into the form, to be sent once the profile is loaded.
 */
export function* restoreEdits() {
  const kept = parse(yield* stored(yield* keyOfMember()))
  const forms = yield* select((state: RootState) => state.form)
  // The start can also run again while the app is open. The forms are newer then.
  for (const name of FORMS) {
    const {values = {}, was = {}} = kept[name] ?? {}
    if (!Object.keys(values).length || forms[name]) continue
    yield* put(fillForm(name, was))
    for (const [field, value] of Object.entries(values)) yield* put(changeForm(name, field, value))
  }
}

/**
 * A member's edits are kept when their session ends. If the same member signs in next, the edits are restored. Those of
 * other members are deleted.
 */
export function* takeUpEdits() {
  const own = yield* keyOfMember()
  const keys = yield* call(keysInUse, clientStorage())
  const others = keys.filter(key => key.startsWith(EDITS) && key !== own)
  if (others.length) yield* call(() => clientStorage().multiRemove(others))
  yield* restoreEdits()
}

/** The device stores each edit of the profile until the service has it. */
export function* unsavedEditsSaga() {
  const {FILL_FORM, CHANGE_FORM, ACCEPT_FORM} = FormActionTypes
  yield* inOrder([FILL_FORM, CHANGE_FORM, ACCEPT_FORM, ProfilActionsTypes.POST_PROFILE_ANSWER_SUCCESS], keepEdits)
}
