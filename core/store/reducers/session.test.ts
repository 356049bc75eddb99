/*
 * Plays sequences of session actions through the store and checks the sign-in, the real-time
 * connection, the shared data, the token renewal and what a logout leaves. Several cases put an
 * earlier outcome first, so that the later one has something to overwrite or to preserve.
 */
import {AuthInformation, Utilisateur} from '#/core/model/member'
import {getAppVersionSuccess} from '#/core/store/actions/appVersion'
import {setDeeplinkPushNotification} from '#/core/store/actions/notifications'
import {
  checkGoogleAppleSuccess,
  connectToRealTime,
  disconnectToRealTime,
  getDeeplinkSigninError,
  getDeeplinkSigninSuccess,
  getSigninAttempt,
  getSigninError,
  getSigninSuccess,
  logoutSuccess,
  onCancelXmpp,
  onClearCancelXmpp,
  reconnectToRealTime,
  renewTokenAttempt,
  renewTokenError,
  renewTokenSuccess,
  resetSharedInfo,
  saveSharedInfo,
  showRatingApp,
} from '#/core/store/actions/session'
import {checkServiceClientOpen} from '#/core/store/actions/support'
import {initialState} from '#/core/store/rootReducer'
import {stateAfter} from '#/core/testing/stateAfter'

const session = new AuthInformation({uuid: 1001, token: 'token', comeback_from: 'suspended'})

const amina = new Utilisateur({uuid: 1001, username: 'Amina', authInformation: session})

test('a sign-in stores the member; a sign-in by a link stores the session and the address', () => {
  expect(stateAfter(getSigninAttempt(true), getSigninSuccess(amina)).signin).toMatchObject({
    isFetching: false,
    error: '',
  })
  // The member is stored as the very object from the action. The sign-in by a link builds a new
  // object, which is why the next check compares by value.
  expect(stateAfter(getSigninSuccess(amina)).signin.signin).toBe(amina)
  expect(stateAfter(getDeeplinkSigninSuccess(amina)).signin.signin).toEqual({...session, email: amina.email})
})

test('a refused sign-in stores no member, and a flagged account is refused without a text', () => {
  // A member and the rating prompt are set first: the refusal must drop the one and leave the
  // other.
  const {signin} = stateAfter(
    getSigninSuccess(amina),
    showRatingApp(),
    getSigninAttempt(true),
    getSigninError('', true),
  )
  expect(signin).toMatchObject({signin: null, isFetching: false, error: '', fraud: true, showRatingApp: true})
  // The second refusal passes no flag, so fraud becomes undefined instead of keeping the earlier
  // true.
  const later = stateAfter(getSigninError('', true), getDeeplinkSigninError('wrong_password')).signin
  expect(later).toMatchObject({signin: null, error: 'wrong_password', fraud: undefined})
})

test('the real-time connection is connecting, open or closed', () => {
  expect(initialState.signin.isConnectedInRealTime).toBe(false)
  // Null stands for connecting, so code that only tests for a falsy value can't tell it from
  // closed.
  expect(stateAfter(reconnectToRealTime()).signin.isConnectedInRealTime).toBeNull()
  expect(stateAfter(reconnectToRealTime(), connectToRealTime()).signin.isConnectedInRealTime).toBe(true)
  expect(stateAfter(connectToRealTime(), disconnectToRealTime()).signin.isConnectedInRealTime).toBe(false)
})

test('data from the phone is added to that of the sign-in, until it is reset', () => {
  const fromSignIn = saveSharedInfo({uuid: 1001, name: 'Amina', email: 'amina@example.org'})
  const fromPhone = saveSharedInfo({uuid: 1001, country: 'Belgique', isHijab: true})
  const known = {uuid: 1001, name: 'Amina', email: 'amina@example.org', country: 'Belgique', isHijab: true}
  expect(stateAfter(fromSignIn, fromPhone).sharedInfo).toMatchObject(known)
  // The order doesn't matter here, because the two saves overlap only in uuid, where they agree.
  expect(stateAfter(fromPhone, fromSignIn).sharedInfo).toMatchObject(known)
  expect(stateAfter(fromPhone, resetSharedInfo()).sharedInfo.country).toBe('France')
})

test('only a refusal ends a session: a renewal without an answer is marked as temporary', () => {
  // The second argument of renewTokenError marks the failure as temporary. Both later checks
  // continue from this list, so they start with the mark already set.
  const unanswered = [renewTokenAttempt(true), renewTokenError('no answer', true)]
  expect(stateAfter(...unanswered).renewToken).toMatchObject({isFetching: false, error: 'no answer', isTemporary: true})
  expect(stateAfter(...unanswered, renewTokenAttempt(true), renewTokenError('bad token')).renewToken).toMatchObject({
    error: 'bad token',
    isTemporary: false,
  })
  const renewed = {USER: {login: 'Amina', email: 'amina@example.org', roles: ['premium']}}
  // The success carries no mark of its own, so the reducer has to take the old one away.
  expect(stateAfter(...unanswered, renewTokenSuccess(renewed)).renewToken).toMatchObject({
    data: renewed,
    error: '',
    isTemporary: false,
  })
})

test('a logout keeps the phone’s data, and nothing that signs the member in', () => {
  // The new name is needed: a constant called checkServiceClientOpen would shadow the imported
  // action creator, and the call below would reach it before its initialization. The same goes for
  // logoutSuccess, which is therefore read through others.
  const {
    appVersion,
    checkServiceClientOpen: handedOver,
    checkGoogleApple,
    deepLinkState,
    ...others
  } = stateAfter(
    getSigninSuccess(amina),
    getAppVersionSuccess({version: '3.1.0', isSync: false}),
    checkServiceClientOpen(true),
    checkGoogleAppleSuccess({user: {id: 1001, puk: 'puk'}, authid: 'apple'}),
    setDeeplinkPushNotification('AddPhoto'),
    logoutSuccess(),
    getSigninSuccess(amina),
  )
  expect(appVersion.data.version).toBe('3.1.0')
  expect(handedOver).toEqual({open: true, nameService: ''})
  expect(checkGoogleApple.data).toBeNull()
  expect(deepLinkState.data).toBeNull()
  // The member has signed in again after the logout, and the flag is still true: a sign-in doesn't
  // reset it.
  expect(others.logoutSuccess).toBe(true)
})

test('an undeliverable message is reported until the start screen has handled it', () => {
  expect(stateAfter(onCancelXmpp()).xmppCancel).toBe(true)
  expect(stateAfter(onCancelXmpp(), onClearCancelXmpp()).xmppCancel).toBe(false)
})
