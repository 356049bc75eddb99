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

test('a sign-in leaves the member, one by a link the session and the address', () => {
  expect(stateAfter(getSigninAttempt(true), getSigninSuccess(amina)).signin).toMatchObject({
    isFetching: false,
    error: '',
  })
  expect(stateAfter(getSigninSuccess(amina)).signin.signin).toBe(amina)
  expect(stateAfter(getDeeplinkSigninSuccess(amina)).signin.signin).toEqual({...session, email: amina.email})
})

test('a refused sign-in leaves nobody, and a flagged account is refused without a text', () => {
  const {signin} = stateAfter(
    getSigninSuccess(amina),
    showRatingApp(),
    getSigninAttempt(true),
    getSigninError('', true),
  )
  expect(signin).toMatchObject({signin: null, isFetching: false, error: '', fraud: true, showRatingApp: true})
  const later = stateAfter(getSigninError('', true), getDeeplinkSigninError('wrong_password')).signin
  expect(later).toMatchObject({signin: null, error: 'wrong_password', fraud: undefined})
})

test('the connection is made, there or gone', () => {
  expect(initialState.signin.isConnectedInRealTime).toBe(false)
  expect(stateAfter(reconnectToRealTime()).signin.isConnectedInRealTime).toBeNull()
  expect(stateAfter(reconnectToRealTime(), connectToRealTime()).signin.isConnectedInRealTime).toBe(true)
  expect(stateAfter(connectToRealTime(), disconnectToRealTime()).signin.isConnectedInRealTime).toBe(false)
})

test('what the phone kept of a member adds to what the sign-in told, until it is forgotten', () => {
  const fromSignIn = saveSharedInfo({uuid: 1001, name: 'Amina', email: 'amina@example.org'})
  const fromPhone = saveSharedInfo({uuid: 1001, country: 'Belgique', isHijab: true})
  const known = {uuid: 1001, name: 'Amina', email: 'amina@example.org', country: 'Belgique', isHijab: true}
  expect(stateAfter(fromSignIn, fromPhone).sharedInfo).toMatchObject(known)
  expect(stateAfter(fromPhone, fromSignIn).sharedInfo).toMatchObject(known)
  expect(stateAfter(fromPhone, resetSharedInfo()).sharedInfo.country).toBe('France')
})

test('only a refusal ends a session: a renewal without an answer says that it was none', () => {
  const unanswered = [renewTokenAttempt(true), renewTokenError('no answer', true)]
  expect(stateAfter(...unanswered).renewToken).toMatchObject({isFetching: false, error: 'no answer', isTemporary: true})
  expect(stateAfter(...unanswered, renewTokenAttempt(true), renewTokenError('bad token')).renewToken).toMatchObject({
    error: 'bad token',
    isTemporary: false,
  })
  const renewed = {USER: {login: 'Amina', email: 'amina@example.org', roles: ['premium']}}
  expect(stateAfter(...unanswered, renewTokenSuccess(renewed)).renewToken).toMatchObject({
    data: renewed,
    error: '',
    isTemporary: false,
  })
})

test('the phone keeps its own when the member leaves, and nothing that signs them in', () => {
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
  expect(others.logoutSuccess).toBe(true)
})

test('a message that came back is told until the start screen has seen it', () => {
  expect(stateAfter(onCancelXmpp()).xmppCancel).toBe(true)
  expect(stateAfter(onCancelXmpp(), onClearCancelXmpp()).xmppCancel).toBe(false)
})
