import {useFocusEffect} from '@react-navigation/native'
import {useQuery} from '@tanstack/react-query'
import {useCallback, useEffect, useRef, useState} from 'react'
import {useAppSelector, useAppStore, useRequestOutcome, useSliceChange, useSyncedRef} from '#/app/hooks/appHooks'
import {NavigationService, type ScreenProps} from '#/app/navigation/appNavigation'
import {banner} from '#/app/ui/banners/banner'
import {isFromConversation} from '#/app/ui/banners/followNews'
import {VelunoraClient} from '#/core/api/VelunoraClient'
import type {MessageDetail} from '#/core/model/conversation'
import type {MemberFields} from '#/core/model/member'
import {
  getCanSendMessage,
  getMessageDetail,
  refreshMessageDetail,
  resetXmppNewMessage,
} from '#/core/store/actions/messages'
import {getMyProfile} from '#/core/store/actions/myProfile'
import {updateStatistic} from '#/core/store/actions/notifications'
import {getInsultWords} from '#/core/store/actions/reference'
import {sameId} from '#/core/store/collections'
import {permissionsFor} from '#/core/store/reducers/canSend'
import type {RootState} from '#/core/store/rootReducer'

export type Conversation = ReturnType<typeof useConversation>

/** A page with fewer messages is the last one. */
const SHORT_PAGE = 5
const NO_MESSAGES: MessageDetail[] = []

const heldOf = ({cache}: RootState, partner: number) => cache.precacheMessageDetail[partner]

/** The conversation that the member has just opened by accepting the partner's invitation. */
function acceptedThread({updateContactRequests: {data: accepted}}: RootState, partner: number) {
  return (sameId(accepted?.from?.uuid, partner) && Number(accepted?.threadId)) || 0
}

/**
 * The conversation's id, 0 without one. Two members get one with their first message, or when an invitation is
 * accepted.
 */
function useThreadId({route, navigation}: ScreenProps<'Chat'>, partner: number) {
  const given = Number(route.params?.threadId) || 0
  const learnt = useAppSelector(state => Number(heldOf(state, partner)?.id) || acceptedThread(state, partner))
  useEffect(() => {
    if (learnt && !given) navigation.setParams({threadId: learnt})
  }, [learnt, given, navigation])
  return given || learnt
}

/** The partner, from the loaded page, else from the screen that opened the conversation, else from their profile. */
function usePartner(partner: number, guest: MemberFields | null | undefined, hasPage: boolean) {
  const held = useAppSelector(state => heldOf(state, partner)?.you)
  const isPartner = (known?: MemberFields | null) => sameId(known?.uuid, partner)
  // Not through the profile in the Redux store: the feed uses that, and goes on loading members beneath this screen.
  const profile = useQuery({
    queryKey: ['partner', partner],
    queryFn: () => VelunoraClient.getInstance().getProfil({uuid: partner, preload: true}),
    enabled: hasPage && ![held, guest].some(isPartner),
    gcTime: 0,
  })
  // Kept because the store removes a partner who deletes the connection, while the member may be writing a report.
  const last = useRef<MemberFields>(undefined)
  const you = [held, profile.data, guest, last.current].find(isPartner) ?? undefined
  last.current = you
  const isUnknown = !you && profile.isFetched && !profile.isFetching
  return {you, isUnknown, askAgain: profile.refetch}
}

/**
 * Opens the conversation and loads its pages. The messages are kept in the store, not in the screen, so that changes
 * arrive even while the screen is closed.
 */
export function useConversation(screen: ScreenProps<'Chat'>) {
  const store = useAppStore()
  const {dispatch} = store
  const partner = Number(screen.route.params?.uuid) || 0
  const threadId = useThreadId(screen, partner)
  const held = useAppSelector(state => heldOf(state, partner)?.messages)
  const canSend = useAppSelector(state => permissionsFor(partner, state.messageDetail.canSend))
  const [page, setPage] = useState<'first' | 'failed' | 'older' | 'olderFailed' | 'none'>(() => {
    if (!partner) return 'failed'
    return heldOf(store.getState(), partner)?.messages.length ? 'none' : 'first'
  })
  /** The id of the oldest message of the conversation, once it is known. */
  const [beginning, setBeginning] = useState<number>()
  const hasPage = Boolean(held) && page !== 'first' && page !== 'failed'
  const {you, isUnknown, askAgain} = usePartner(partner, screen.route.params?.guest, hasPage)
  const messages = held ?? NO_MESSAGES

  const request = useRequestOutcome('messageDetail', {
    onSuccess({data}) {
      if ((data?.messages.length ?? 0) < SHORT_PAGE)
        setBeginning(heldOf(store.getState(), partner)?.messages.at(-1)?.id)
      if (page === 'first') dispatch(updateStatistic('message', false, threadId || data?.id))
      setPage('none')
    },
    onFailure: () => setPage(page === 'first' ? 'failed' : 'olderFailed'),
  })

  function loadFirstPage() {
    setPage('first')
    request(getMessageDetail(threadId, partner))
  }

  function loadOlder() {
    if (!hasPage || page === 'older' || messages.length < SHORT_PAGE || messages.at(-1)?.id === beginning) return
    setPage('older')
    request(getMessageDetail(threadId, partner, messages.length))
  }

  /** Called at every focus, because another screen may have loaded another conversation or other permissions. */
  function open() {
    const {sharedInfo, insultWords} = store.getState()
    if (threadId) dispatch(updateStatistic('message', false, threadId))
    if (!partner) return
    NavigationService.setActiveChat(partner)
    // It may have appeared on the screen before, or during a maintenance.
    banner.forgetNews(news => isFromConversation(news, partner))
    if (!hasPage) loadFirstPage()
    else {
      setPage('none')
      // The stored messages may lack those that the member has sent from another device.
      if (threadId) dispatch(refreshMessageDetail(threadId, partner))
    }
    dispatch(getCanSendMessage(partner))
    if (!insultWords.data) dispatch(getInsultWords())
    const awaitsEmail = sharedInfo.emailOk === false && sharedInfo.requestedValidateEmail
    if (awaitsEmail && sharedInfo.uuid) dispatch(getMyProfile(sharedInfo.uuid))
  }

  const opening = useSyncedRef(open)
  useFocusEffect(useCallback(() => opening.current(), [opening]))

  // The conversation may open before the service has accepted the invitation. Its page then lacks his message.
  const accepted = useAppSelector(state => acceptedThread(state, partner))
  const acceptedBefore = useRef(accepted)
  useEffect(() => {
    // It is 0 again after the next acceptance and after a sign-out.
    if (accepted && accepted !== acceptedBefore.current) opening.current()
    acceptedBefore.current = accepted
  }, [accepted, opening])

  // The conversation stays the active one under the partner's profile, so that it is still refreshed after an absence.
  useEffect(
    () => () => {
      if (NavigationService.getActiveChat() === partner) NavigationService.setActiveChat(0)
    },
    [partner],
  )

  useSliceChange(
    'messageDetail',
    () => dispatch(resetXmppNewMessage()),
    ({newMessage}, before) =>
      newMessage !== before.newMessage && typeof newMessage?.from === 'object' && sameId(newMessage.from.uuid, partner),
  )

  // The service allows voice messages, photos and calls only after the first message, so the permissions are loaded
  // again after the first two.
  const firstWords = messages.length <= 2 ? messages.filter(({options}) => !options?.sending).length : 0
  const lacksVoice = canSend.voice === false
  useEffect(() => {
    if (firstWords && lacksVoice) dispatch(getCanSendMessage(partner))
  }, [firstWords, lacksVoice, partner, dispatch])

  const status = page === 'failed' || isUnknown ? 'failed' : hasPage && you ? 'ready' : 'loading'
  return {
    partner,
    threadId,
    you,
    canSend,
    /** Newest first. */
    messages,
    status,
    isLoadingOlder: page === 'older',
    hasOlderFailed: page === 'olderFailed',
    loadOlder,
    retry() {
      if (isUnknown) askAgain()
      open()
    },
  } as const
}
