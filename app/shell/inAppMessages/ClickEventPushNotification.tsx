/*
 * Translates events of the in-app message library into store actions and reacts to what they lead
 * to. A shown message sets a flag in the store; a click stores its payload, whose deeplink is then
 * passed on for opening. Promotions that would open under a message wait until it has closed. A
 * loaded profile refreshes the member's attributes, and a survey answer in the store opens the
 * thanks.
 */
import {useEffect, useEffectEvent, useRef} from 'react'
import {getReferralLink} from '#/app/config/appConstants'
import {useAppSelector, useAppStore} from '#/app/hooks/store'
import {useAfter} from '#/app/hooks/useAfter'
import {hasSucceeded, useSliceChange} from '#/app/hooks/useSliceChange'
import {interrupt} from '#/app/navigation/interrupt'
import {useOpenPromotion} from '#/app/navigation/useOpenPromotion'
import {clearBatchSurveyQuestion} from '#/core/store/actions/campaigns'
import {clearModalQueue, setBatchLandingMessageShow} from '#/core/store/actions/notices'
import {
  clearPayloadBatchEvent,
  setDeeplinkPushNotification,
  setPayloadBatchEvent,
} from '#/core/store/actions/notifications'
import {type InAppMessageEvent, inAppMessages} from '#/platform/vendors/inAppMessages'
import {links} from '#/platform/web/links'
import {updateBatchInfo} from './batchInfo'
import {onGotoSalePromotion} from './promotions'
import {Step2SurveyBatch} from './Step2SurveyBatch'
import {usePendingDeeplink} from './usePendingDeeplink'

/**
 * Time left for a closed message to disappear before the waiting callback runs.
 */
const CLOSING_MS = 500

const ignore = () => {}

/**
 * Handles the events of in-app messages. Returns a function that runs a callback as soon as no message covers the app.
 */
function useMessageEvents() {
  const {dispatch, getState} = useAppStore()
  const after = useAfter()
  // Holds one callback at most: a later one replaces an earlier one that still waits.
  const deferred = useRef<() => void>(undefined)

  const close = useEffectEvent(() => {
    dispatch(setBatchLandingMessageShow(false))
    after(CLOSING_MS, () => {
      const run = deferred.current
      // Emptied before the call, so the callback runs once even if another close event follows.
      deferred.current = undefined
      run?.()
    })
  })
  const onBatchBtnClick = useEffectEvent(({payload}: InAppMessageEvent) => {
    dispatch(clearModalQueue())
    dispatch(setBatchLandingMessageShow(false))
    if (payload) dispatch(setPayloadBatchEvent(payload))
  })
  useSliceChange(
    'deepLinkState',
    ({payloadBatchEvent}) => {
      // Read first, because the payload is cleared next, whether or not it has a deeplink.
      const deeplink = payloadBatchEvent?.deeplink
      dispatch(clearPayloadBatchEvent())
      // The deeplink is followed only if a member's uuid is known. The dispatch goes through
      // interrupt instead of running directly.
      if (deeplink && getState().sharedInfo.uuid) interrupt(() => dispatch(setDeeplinkPushNotification(deeplink)))
    },
    (now, before) => Boolean(now.payloadBatchEvent) && now.payloadBatchEvent !== before.payloadBatchEvent,
  )
  // The arrow functions are needed because an effect event may be called from an effect but not
  // handed to other code.
  useEffect(() => {
    const stops = [
      inAppMessages.on('show', () => dispatch(setBatchLandingMessageShow(true))),
      inAppMessages.on('close', () => close()),
      inAppMessages.on('auto_close', () => close()),
      inAppMessages.on('click', event => onBatchBtnClick(event)),
    ]
    // Comes after the listeners are in place, so that a message let through now is not missed.
    inAppMessages.setDoNotDisturb(false)
    return () => {
      for (const stop of stops) stop()
    }
  }, [dispatch])

  return (run: () => void) => {
    // Reads the store at the time of the call, not of the render, so the answer is current.
    if (getState().batchLandingMessage.open) deferred.current = run
    else run()
  }
}

/**
 * Connects the marketing team's in-app messages to the app: their buttons, and the promotions and surveys that these
 * lead to.
 */
export function ClickEventPushNotification() {
  const store = useAppStore()
  const survey = useAppSelector(state => state.batchSurvey.data)
  const whenUncovered = useMessageEvents()
  usePendingDeeplink(useOpenPromotion(whenUncovered))

  useSliceChange(
    'monprofil',
    ({monprofil: member}, {monprofil: before}) => {
      updateBatchInfo(member)
      // The promotion is for members without premium, and is skipped if the previous profile
      // already had hasAndroidPromo.
      if (!member.premium && !before.hasAndroidPromo) onGotoSalePromotion(member)
    },
    hasSucceeded,
  )

  function onDismissStep2Survey() {
    // The survey constant still holds the answer of this render, so the next line can use it after
    // the store is cleared.
    store.dispatch(clearBatchSurveyQuestion())
    if (survey?.question.includes('review') && survey.chosen === 'yes') links.open(getReferralLink()).catch(ignore)
  }

  // The kind of survey is told by a word in its question; without a survey this is false.
  const isNightGame = Boolean(survey?.question.includes('night'))
  return (
    <Step2SurveyBatch
      visible={Boolean(survey)}
      isNightGame={isNightGame}
      // The thanks for a "yes" mention winners. A member who only agreed to write a review gets the plain thanks.
      isYesAnswer={survey?.chosen === 'yes' && !survey.question.includes('review')}
      message={survey?.message}
      onDismiss={onDismissStep2Survey}
    />
  )
}
