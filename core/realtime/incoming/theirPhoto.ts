import {call, fork, put} from 'typed-redux-saga'
import {guarded} from '#/core/effects/guarded'
import {profilPhotoChanged} from '#/core/store/actions/profiles'
import {askSeldom} from './askSeldom'
import {threadWith} from './partners'
import {profileOf} from './strangers'

/**
 * Shows the photo that the service has of that member now, which may be none, in every list. Returns the profile if the
 * list of conversations had another photo.
 */
export function* reloadPhotoOf(member: number) {
  const profile = yield* call(profileOf, member)
  if (!profile) return undefined
  const {thumbnail = ''} = profile
  const thread = yield* threadWith(member)
  yield* put(profilPhotoChanged(member, thumbnail))
  return thread && thumbnail !== (thread.user.thumbnail ?? '') ? profile : undefined
}

/** The same, without keeping the messages waiting that came after the news of it. */
export const followPhotoOf = (member: number) =>
  fork(guarded, askSeldom, 'new photo', member, () => reloadPhotoOf(member))
