import {useIsFocused} from '@react-navigation/native'
import {useEffect, useRef} from 'react'
import {useAfter, useDispatch, useOnForegroundBackground} from '#/app/config/appHooks'
import {MessageType} from '#/core/model/conversation'
import {lineUps} from '#/core/realtime/line/line'
import {seenMessageXmpp} from '#/core/store/actions/messages'
import {updateStatistic} from '#/core/store/actions/notifications'
import {sameId} from '#/core/store/collections'
import {keyOf} from '../list/rowRules'
import type {Conversation} from './useConversation'

/** In milliseconds: the message is counted as unread first, by whoever hears it arrive. */
const STATISTIC_DELAY = 50

/** Tells the partner that their messages are read, whenever the member has the newest before their eyes. */
export function useReadStep({messages, partner, threadId}: Conversation, isAtNewest: boolean) {
  const dispatch = useDispatch()
  const after = useAfter()
  const isFocused = useIsFocused()
  const {visible} = useOnForegroundBackground()
  const newest = messages.find(({from, type}) => sameId(from, partner) && type !== MessageType.RevealPhoto)
  const isReading = Boolean(newest) && isAtNewest && isFocused && visible === 'active'
  const inSight = isReading && newest ? keyOf(newest) : ''
  const told = useRef('')

  // Not by `isRead`: the service sets that for every page that it hands out, also a lost one, and tells the partner nothing.
  useEffect(() => {
    if (!inSight || inSight === told.current) return
    told.current = inSight
    dispatch(seenMessageXmpp(threadId, partner))
    after(STATISTIC_DELAY, () => dispatch(updateStatistic('message', false, threadId)))
  }, [inSight, threadId, partner, dispatch, after])

  // A marker that found the line down is lost, and the partner would wait for their second tick.
  useEffect(() => {
    if (isReading) return lineUps.add(() => dispatch(seenMessageXmpp(threadId, partner)))
  }, [isReading, threadId, partner, dispatch])
}
