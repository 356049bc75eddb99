/*
 * Carries out what arrives in a chat stanza but is no message or call. `obey` picks the store
 * actions by the type of `said`, and takes from the chat whom they concern: `self` for the
 * member's own profile, `partner` for a captured photo. `forgetHider` can also be used without a
 * stanza.
 */
import {put} from 'typed-redux-saga'
import {ClientConfiguration} from '#/core/config/clientConfiguration'
import {convertTimeLocale} from '#/core/config/formatting'
import {forgetPartner} from '#/core/effects/parting'
import {addReceivedRevert} from '#/core/store/actions/blocking'
import {updateMessageDetailOptionsCache} from '#/core/store/actions/messages'
import {getMyProfile} from '#/core/store/actions/myProfile'
import {clearApiError, displaySuccess, updateApiError} from '#/core/store/actions/notices'
import {renewToken} from '#/core/store/actions/session'
import type {Said, Words} from './chatContent'
import type {ReceivedChat} from './gate'
import {takeVirtualDate} from './virtualDates'

/** Removes everything about a member who has hidden this one, or has left. */
export function* forgetHider(self: number, hider: number, threadId?: number) {
  yield* put(getMyProfile(self))
  yield* put(addReceivedRevert([hider]))
  yield* forgetPartner(hider, threadId)
}

/** Carries out what the service sends besides messages. */
export function* obey(said: Exclude<Said, Words>, {self, partner, news}: ReceivedChat) {
  switch (said.type) {
    case 'force_logout':
      // An older error that is still shown must not hide this one.
      yield* put(clearApiError())
      yield* put(updateApiError({error: 401, message: 'reconnect'}))
      return
    case 'reset_token':
      if (said.notice) yield* put(displaySuccess(said.notice))
      // The notice goes along only when the app is to reload. Otherwise it has just been shown
      // above, if there was one.
      yield* put(renewToken(said.isReload ? {reloadapp: true, message: said.notice} : null))
      return
    case 'reload_profile':
      // Without a reload the token stays as it is, and just the profile is requested again.
      yield* put(said.isReload ? renewToken({reloadapp: true}) : getMyProfile(self))
      return
    case 'invisible_profile':
      yield* forgetHider(self, said.hider, said.threadId)
      return
    case 'virtualdate':
    case 'autocancel_virtualdate':
      // Where the configuration has no virtual dates, the stanza is dropped without a banner.
      if (ClientConfiguration.getInstance().hasVirtualDates())
        yield* takeVirtualDate(said.date, convertTimeLocale(said.date.updatedAt), news)
      return
    case 'ephemeral_capture':
      yield* put(updateMessageDetailOptionsCache(partner, said.options))
      return
    case 'news':
      return
    default:
      // Does nothing when it runs. It stops the build when `Said` gets a type that has no case
      // here.
      said satisfies never
  }
}
