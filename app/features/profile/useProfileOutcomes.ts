/*
 * Watches slices of the store and brings the open profile up to date when one of them reports
 * something about the member shown. A handler first compares the member named in the slice with
 * `uuid`, then refetches the profile, changes the loaded one through `setProfile`, or adjusts the
 * route's parameters. Blocking and unblocking work as a pair: a ref carries what the first took
 * away to the second.
 */
import {useNavigation} from '@react-navigation/native'
import {useRef} from 'react'
import {hasNewData, hasSucceeded, useSliceChange} from '#/app/hooks/appHooks'
import {ContactRequestStatus} from '#/core/model/member'
import {sameId} from '#/core/store/collections'
import {withAcceptedContact} from './contact/contactRules'
import type {ProfileDetailProps} from './profileDetailProps'
import type {ProfileRouteParams} from './routes'

/** The member has hidden, revealed or changed photos. */
const PHOTO_NEWS = ['reveal_photo', 'profile_photo_changed']

/** Updates a profile after actions that concern its member, on this screen or any other. */
export function useProfileOutcomes(props: ProfileDetailProps) {
  const {uuid, profile, fromScreen, refetchProfile} = props
  const navigation = useNavigation()
  const hasHiddenAnswer = useRef(false)
  const setParams = (params: ProfileRouteParams) => navigation.setParams(params as never)
  // False if either id is missing or 0, so a slice that names no member reloads nothing.
  const isShown = (member?: number | string | null) => Boolean(uuid && member && sameId(member, uuid))
  const reloadIfShown = (member?: number | string | null) => isShown(member) && refetchProfile?.()

  useSliceChange('likeProfile', like => reloadIfShown(like.uuid), hasNewData)
  useSliceChange('sendSuperInvitation', ({data}) => reloadIfShown(data?.uuid), hasSucceeded)
  useSliceChange('requestedContact', ({data}) => reloadIfShown(data?.uuid), hasNewData)

  /** Not in the feed, which has moved on to another member. */
  const refetchIfStaying = () => fromScreen !== 'search' && refetchProfile?.()

  function blocked(member?: number | string | null) {
    if (!isShown(member)) return
    if (props.showAnswerInvitation) {
      hasHiddenAnswer.current = true
      setParams({showAnswerInvitation: false})
    }
    refetchIfStaying()
  }
  useSliceChange('blockPerson', block => blocked(block.uuid), hasNewData)

  // The offer to answer returns only if `blocked` withdrew it here, and the ref is then cleared so
  // that a later unblocking doesn't bring it back again. Unlike `blocked`, this refetches in the
  // feed too.
  function unblocked(member?: number | string | null) {
    if (!isShown(member)) return
    if (hasHiddenAnswer.current) setParams({showAnswerInvitation: true})
    if (props.isBlockedUser) setParams({isBlocked: false})
    hasHiddenAnswer.current = false
    refetchProfile?.()
  }
  useSliceChange('unblockPerson', unblock => unblocked(unblock.uuid), hasSucceeded)

  useSliceChange(
    'reportedUser',
    ({data}) => {
      if (isShown(data?.params.to)) refetchIfStaying()
    },
    hasNewData,
  )

  // Without a thread, or before the profile has loaded, only a refetch can show the new state. A
  // notification lacking `id_thread` gets there as well: `Number(undefined)` is `NaN`, which is
  // falsy.
  function contactChanged(openedThread?: number) {
    if (openedThread && profile) props.setProfile?.(withAcceptedContact(profile, openedThread))
    else refetchProfile?.()
  }

  // The member sends an invitation or a like, or accepts one, while the profile is open.
  useSliceChange(
    'xmppNotification',
    ({notification: news}) => isShown(news?.id_from) && contactChanged(Number(news?.id_thread)),
    ({notification: news}, before) => news !== before.notification && news?.type === 'contact_request',
  )

  // Shares its slice with the subscription above, but their types don't overlap, so one
  // notification sets off at most one of them.
  useSliceChange(
    'xmppNotification',
    ({notification: news}) => isShown(news?.id_from) && refetchProfile?.(true),
    ({notification: news}, before) => news !== before.notification && PHOTO_NEWS.includes(news?.type ?? ''),
  )

  useSliceChange(
    'updateContactRequests',
    ({data, status}) => {
      if (!isShown(data?.from?.uuid)) return
      const isAccepted = status === ContactRequestStatus.accepted
      // Any status other than accepted passes no thread and therefore refetches.
      contactChanged(isAccepted ? data?.threadId : undefined)
      if (isAccepted) setParams({showAnswerInvitation: false, hideAction: false})
    },
    hasSucceeded,
  )
}
