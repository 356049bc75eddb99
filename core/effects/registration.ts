/*
 * Creates an account from the sign-up form and leads the new member straight into a sign-in. A
 * registration action starts register, which reads the form from the store and hands it to
 * signUpWith. That builds the request from both sources: the form gives the personal data, the
 * action the circumstances. The success then chooses between reporting a check, reporting a
 * duplicate and signing in.
 */
import {call} from 'typed-redux-saga'
import type {Utilisateur} from '#/core/model/member'
import {getCountryCode} from '#/core/store/actions/reference'
import {getDeeplinkAuthGoogleApple, getSignin} from '#/core/store/actions/session'
import {
  type getRegistration,
  getRegistrationAttempt,
  getRegistrationCheckSuccess,
  getRegistrationDuplicateUser,
  getRegistrationError,
  getRegistrationSuccess,
  RegisterActionsTypes,
} from '#/core/store/actions/signUp'
import {request, usualFailure} from './request'
import {campaign, placeOf, type SignupFormValues, signupValues} from './signupForm'
import {latest, type Worker} from './watching'

/** The fields that the service creates an account from. */
const accountOf = (form: SignupFormValues, asked: ReturnType<typeof getRegistration>) => ({
  firstname: form.signUpLogin ?? '',
  email: form.signUpEmail ?? '',
  password: form.signUpPassword,
  affiliate: 1,
  mailing: 1,
  auth_id: asked.auth_id,
  checkonly: asked.checkonly,
  language: asked.language,
  phone_number: asked.phone_number,
  birthday: form.birthday ?? '',
  gender: Number(form.entity),
  origin: form.origin,
  checklogin: asked.checklogin ?? false,
  geoname_id: placeOf(form),
  ...(asked.deviceOS && {deviceOS: asked.deviceOS}),
})

/** Creates the account and signs the new member in, by the social account if there is no password. */
const signUpWith = (form: SignupFormValues): Worker<typeof RegisterActionsTypes.GET_REGISTRATION> =>
  request({
    attempt: () => getRegistrationAttempt(true),
    // A generator, because the stored campaign has to be read before the request can be put
    // together. Without a campaign the adwords field is left out altogether.
    *ask(client, action) {
      const adwords = yield* campaign()
      return yield* call([client, 'getRegistration'], {...accountOf(form, action), ...(adwords && {adwords})})
    },
    success(reply, {checkonly, auth_id}) {
      // Must come first: a check creates no account, so it may not reach the sign-in below. Its
      // reply is passed on whole, even if it names a duplicate user.
      if (checkonly) return [getCountryCode(), getRegistrationCheckSuccess(reply)]
      if ('duplicate_user' in reply && reply.duplicate_user) return getRegistrationDuplicateUser(reply.duplicate_user)
      const {signUpEmail: username = '', signUpPassword: password = ''} = form
      const member: Partial<Utilisateur> = 'uuid' in reply ? reply : {}
      const puk = member.authInformation?.puk
      // The sign-in by social account needs the id, the puk and the auth_id, and is chosen if the
      // form has no password. With the password "jasmin12" the usual sign-in follows, even if
      // there is an auth_id. The registration success is put before either of them.
      return [
        getRegistrationSuccess(member),
        member.uuid && !password && auth_id && puk
          ? getDeeplinkAuthGoogleApple(member.uuid, puk, auth_id)
          : getSignin({username, password}),
      ]
    },
    ...usualFailure(getRegistrationError, 'Username is already exist!'),
  })

function* register(action: ReturnType<typeof getRegistration>) {
  const form = yield* signupValues()
  // Without form values the registration ends here, before an attempt is put.
  if (form) yield* call(signUpWith(form), action)
}

export function* registerSaga() {
  yield* latest(RegisterActionsTypes.GET_REGISTRATION, register)
}
