/*
 * Shows that unsaved profile words outlive a logout on the device, come back for the member who
 * wrote them, and are deleted once someone else signs in.
 */
import {changeForm, fillForm} from '#/core/store/actions/forms'
import {PROFILE_FORM} from '#/core/store/actions/myProfile'
import {getSignin, logout} from '#/core/store/actions/session'
import {type Phone, signedIn} from '#/core/testing/phone'
import {until} from '#/core/testing/until'

const WORDS = 'Je cherche un homme qui aime la mer.'
const KEY = 'unsavedEdits.2001'

async function signIn(phone: Phone, handle: string) {
  const {email, password} = phone.service.member(handle)
  await phone.answersTo(getSignin({username: email, password}))
  return phone.state.form[PROFILE_FORM]?.values.presentation
}

test('edits left unsaved at the end of a session return when the same member signs in, and only then', async () => {
  const phone = await signedIn('amina')
  phone.dispatch(fillForm(PROFILE_FORM, {presentation: 'Salam'}))
  phone.dispatch(changeForm(PROFILE_FORM, 'presentation', WORDS))
  // Waits for the edit to reach storage, so the logout can't be what saves it.
  await until(() => phone.storage.getItem(KEY))
  await phone.answersTo(logout())
  // The form is gone by now, so the words found after the next sign-in were brought back, not left
  // over in the store.
  expect(phone.state.form).toEqual({})
  expect(await signIn(phone, 'amina')).toBe(WORDS)

  await phone.answersTo(logout())
  expect(await signIn(phone, 'karim')).toBeUndefined()
  expect(await phone.storage.getItem(KEY)).toBeNull()
})
