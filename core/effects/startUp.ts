/*
 * Restores the app's state from the device when it opens. `startUp` reads the stored session,
 * requests the reference lists and, if the session is usable and no link takes over, lets
 * `restore` request the member's data and fill the summary; the real-time status is put last. The
 * plain start runs inside `firstThingsFirst`, which stops the queue until the member's own profile
 * has come or failed. The variant runs `startUp` directly, without this stop.
 */
import {call, delay, fork, put, select, take} from 'typed-redux-saga'
import {canWait, canWaitLong, stopLine} from '#/core/api/requestQueue'
import {VelunoraClient} from '#/core/api/VelunoraClient'
import {clientStorage} from '#/core/config/clientConfiguration'
import type {DeviceKey} from '#/core/config/deviceKeyTable'
import {getCanExpressPay} from '#/core/store/actions/cardPayments'
import {getHighlightedInvitations} from '#/core/store/actions/invitations'
import {getMessages} from '#/core/store/actions/messages'
import {getMyPictures, getMyProfile, MyProfileActionsTypes} from '#/core/store/actions/myProfile'
import {getCountries, getLanguagesList, getMeasurementSystem, getOriginsList} from '#/core/store/actions/reference'
import {
  connectToRealTime,
  disconnectToRealTime,
  getSigninXmpp,
  reconnectToRealTime,
  type SharedInfo,
  StartUpActionsTypes,
  saveSharedInfo,
  type startUpRJ,
  type startUpRN,
} from '#/core/store/actions/session'
import {getMyProfilePreferences} from '#/core/store/actions/settings'
import type {RootState} from '#/core/store/rootReducer'
import {guarded} from './guarded'
import {restoreEdits} from './unsavedEdits'
import {latest} from './watching'

/** In milliseconds. */
const MOMENT = 100

/**
 * This and the next are minimum lengths: a longer text passes too, and the content isn't looked
 * at.
 */
const TOKEN_LENGTH = 40
const PUK_LENGTH = 21

const sessionKeys = [
  'token',
  'puk',
  'uuid',
  'entity',
  'premium',
  'emailOk',
  'thumbnail',
  'pushOnlineMessage',
  'requestedValidateEmail',
  'country',
  'isHijab',
  'phoneNumber',
] satisfies DeviceKey[]

type StoredSession = Record<(typeof sessionKeys)[number], string | null>

function* storedSession() {
  // Texts are matched to keys by position, so the one at place 2 belongs to 'uuid'.
  const texts = yield* call([clientStorage(), 'multiGet'], sessionKeys)
  return Object.fromEntries(sessionKeys.map((key, place) => [key, texts[place]])) as StoredSession
}

const isUsable = ({token, puk}: StoredSession) =>
  Boolean(token && puk && token.length >= TOKEN_LENGTH && puk.length >= PUK_LENGTH)

/** Null if nothing is stored, since the value is unknown then. */
const flag = (text: string | null | undefined, ...yes: string[]) => (text ? ['true', ...yes].includes(text) : null)

/**
 * Some fields keep unknown and false apart: a stored 'false' for `premium` gives false, nothing
 * stored gives null. `isHijab` and `requestedValidateEmail` have no unknown state and fall back to
 * false.
 */
function sharedInfoOf(session: StoredSession): Partial<SharedInfo> {
  return {
    uuid: session.uuid ? Number(session.uuid) : null,
    entity: session.entity ? Number(session.entity) : null,
    emailOk: flag(session.emailOk),
    requestedValidateEmail: session.requestedValidateEmail === 'true',
    premium: flag(session.premium),
    pushOnlineMessage: flag(session.pushOnlineMessage, '1'),
    thumbnail: session.thumbnail || '',
    country: session.country || 'France',
    isHijab: session.isHijab === 'true',
    ...(session.phoneNumber && {phoneNumber: session.phoneNumber}),
  }
}

/** Restores a stored session. Doesn't ask the service whether it is still valid: the first request shows that. */
function* restore(session: StoredSession, isThread = false) {
  const {monprofil, isFetching} = yield* select((state: RootState) => state.monprofil)
  // A profile that is loaded or on its way isn't requested again, so a repeated start doesn't load
  // it twice.
  if (session.uuid && !monprofil.uuid && !isFetching) {
    yield* put(getMyProfile(Number(session.uuid)))
    yield* put(getMyPictures(Number(session.uuid)))
  }
  // This is forked so that a slow restoring of edits doesn't hold up the requests below.
  yield* fork(guarded, restoreEdits)
  yield* put(getSigninXmpp())
  if (!isThread) yield* put(getMessages())
  yield* put(canWait(getMyProfilePreferences()))
  yield* put(canWait(getHighlightedInvitations(Number(session.entity))))
  yield* put(saveSharedInfo(sharedInfoOf(session)))
}

function* showRealTimeStatus() {
  // A missing client counts as offline. A status other than the three named below is shown as
  // reconnecting.
  const status = VelunoraClient.getInstance().getXmppClient()?.status ?? 'offline'
  if (status === 'offline') yield* put(disconnectToRealTime())
  else if (status === 'online' || status === 'open') yield* put(connectToRealTime())
  else yield* put(reconnectToRealTime())
}

/**
 * Nothing that can wait is requested before the first face and the member's own profile. The counters and the first
 * member's profile are requested a moment after these.
 */
function* firstThingsFirst(start: () => Generator) {
  const goOn = stopLine()
  try {
    yield* start()
    // The state is read after `start` has run, so a profile request that `restore` has just set
    // off counts. If none is under way, as when nobody is signed in, the early return still passes
    // through `finally`.
    const {isFetching} = yield* select(({monprofil}: RootState) => monprofil)
    if (!isFetching) return
    // The failure has to be awaited too, or a profile that can't be loaded would keep the queue
    // stopped.
    yield* take([MyProfileActionsTypes.GET_MYPROFILE_SUCCESS, MyProfileActionsTypes.GET_MYPROFILE_FAIL])
    yield* delay(MOMENT)
  } finally {
    // This also runs when `start` throws or when `latest` cancels this start for a newer one, so
    // the stop doesn't outlast the worker that made it.
    goOn()
  }
}

/** The variant is for a host where a link may bring a session of its own, and payment is offered at once. */
function* startUp({type, params}: ReturnType<typeof startUpRN | typeof startUpRJ>) {
  const isVariant = type === StartUpActionsTypes.START_UP_RJ
  const session = yield* storedSession()
  yield* put(canWaitLong(getOriginsList()))
  yield* put(canWaitLong(getLanguagesList()))
  if (!isVariant) yield* put(canWaitLong(getCountries()))
  yield* put(canWait(getMeasurementSystem()))
  // The check comes after the lists, since these are requested with or without a session.
  if (!isUsable(session) || params?.isDeeplink) return
  yield* restore(session, params?.isThread)
  // A missing value counts as no membership here, because only the text 'true' prevents the
  // request.
  if (isVariant && session.premium !== 'true') yield* put(getCanExpressPay())
  yield* showRealTimeStatus()
}

export function* startUpRNSaga() {
  yield* latest(StartUpActionsTypes.START_UP_RN, action => firstThingsFirst(() => startUp(action)))
}

export function* startUpRJSaga() {
  yield* latest(StartUpActionsTypes.START_UP_RJ, startUp)
}
