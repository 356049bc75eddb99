import {call, put} from 'typed-redux-saga'
import {profilPhotoChanged} from '#/core/store/actions/profiles'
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
