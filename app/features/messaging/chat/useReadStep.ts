import {useIsFocused} from '@react-navigation/native'
import {useEffect, useRef} from 'react'
import {useAfter, useDispatch, useOnForegroundBackground} from '#/app/hooks/appHooks'
import {MessageType} from '#/core/model/conversation'
import {lineUps} from '#/core/realtime/line/line'
import {seenMessageXmpp} from '#/core/store/actions/messages'
import {updateStatistic} from '#/core/store/actions/notifications'
import {sameId} from '#/core/store/collections'
import {keyOf} from '../list/rowRules'
import type {Conversation} from './useConversation'

/** In milliseconds. The counter is updated late, because the arrival of the message first counts it as unread. */
const STATISTIC_DELAY = 50

/** Tells the partner that their messages are read, whenever the newest one is visible to the member. */
export function useReadStep({messages, partner, threadId}: Conversation, isAtNewest: boolean) {
  const dispatch = useDispatch()
  const after = useAfter()
  const isFocused = useIsFocused()
  const {visible} = useOnForegroundBackground()
  const newest = messages.find(({from, type}) => sameId(from, partner) && type !== MessageType.RevealPhoto)
  const isReading = Boolean(newest) && isAtNewest && isFocused && visible === 'active'
  const inSight = isReading && newest ? keyOf(newest) : ''
  const told = useRef('')

  // `isRead` can't decide this: the service sets it for every page that it sends, even a lost one, without telling the
  // partner.
  useEffect(() => {
    if (!inSight || inSight === told.current) return
    told.current = inSight
    dispatch(seenMessageXmpp(threadId, partner))
    after(STATISTIC_DELAY, () => dispatch(updateStatistic('message', false, threadId)))
  }, [inSight, threadId, partner, dispatch, after])

  // Sent again after a reconnection: a marker sent while offline is lost, and the partner would never see the second
  // tick.
  useEffect(() => {
    if (isReading) return lineUps.add(() => dispatch(seenMessageXmpp(threadId, partner)))
  }, [isReading, threadId, partner, dispatch])
}
