import {call, put, select} from 'typed-redux-saga'
import type {Message} from '#/core/model/conversation'
import {Utilisateur} from '#/core/model/member'
import {updateThreadList} from '#/core/store/actions/messages'
import {sameId} from '#/core/store/collections'
import {changeThreads} from '#/core/store/reducers/threadList'
import type {RootState} from '#/core/store/rootReducer'
import {threadWith} from './partners'
import {profileOf} from './strangers'

/**
 * Shows in the list of conversations the photo that the service has of that member now, which may be none. Returns the
 * profile if the list had another photo.
 */
export function* reloadPhotoOf(member: number) {
  const profile = yield* call(profileOf, member)
  const thread = yield* threadWith(member)
  if (!profile || !thread) return undefined
  const {thumbnail = ''} = profile
  if (thumbnail === (thread.user.thumbnail ?? '')) return undefined
  const {data} = yield* select(({messages}: RootState) => messages)
  const isTheirs = ({user}: Message) => sameId(user.uuid, member)
  yield* put(
    updateThreadList(changeThreads(data, isTheirs, ({user}) => ({user: new Utilisateur({...user, thumbnail})}))),
  )
  return profile
}
