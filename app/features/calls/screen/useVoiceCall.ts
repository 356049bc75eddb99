import {CommonActions, StackActions} from '@react-navigation/native'
import {useEffect, useLayoutEffect, useState} from 'react'
import {useAppStore, useOnForegroundBackground, useSliceChange} from '#/app/config/appHooks'
import {formatTimeCall, getAppname, getDico} from '#/app/config/appUtils'
import type {ScreenProps} from '#/app/navigation/appNavigation'
import {device} from '#/platform/device'
import {network} from '#/platform/network'
import {foregroundService} from '#/platform/sound/foregroundService'
import {inCallAudio} from '#/platform/sound/inCallAudio'
import type {CallStore} from '../media/line'
import type {CallFeedbackRouteParams} from '../routes'
import {NOT_STARTED, type VoiceCall, voiceCall} from './voiceCall'

/** In milliseconds: after a shorter call nobody is asked how it went. */
const WORTH_FEEDBACK = 60_000
/** From this Android on, a service may take the microphone only before the app has left the screen. */
const STRICT_API_LEVEL = 34

const ignore = () => {}
const stopService = () => void foregroundService.stopAll().catch(ignore)

function startService(store: CallStore) {
  // Android also pauses the app while it asks for the microphone, and crashes it for a service that has no leave yet.
  if (!store.getState().localTrack) return
  const notice = {id: 1234, title: getAppname(), message: `${getDico('ongoing_call')}...`}
  foregroundService.start({...notice, importance: 'high', serviceType: 'microphone'}).catch(ignore)
}

/** Keeps Android from ending the call while the member is in another app. */
function useBackgroundLife(store: CallStore, call: VoiceCall) {
  const isAndroid = device.os === 'android'
  const isStrict = (device.apiLevel ?? 0) >= STRICT_API_LEVEL
  useOnForegroundBackground(
    () => {
      stopService()
      call.updateTime()
    },
    () => isAndroid && !isStrict && startService(store),
  )
  useEffect(() => {
    if (!isAndroid) return
    const stops = [
      foregroundService.onPauseApp(() => isStrict && startService(store)),
      foregroundService.onDestroyApp(() => {
        stopService()
        call.onDestroyApp()
      }),
      stopService,
    ]
    return () => {
      for (const stop of stops) stop()
    }
  }, [store, call, isAndroid, isStrict])
}

/** The call of this screen, joined to the store, the device and the navigator. */
export function useVoiceCall({navigation, route}: ScreenProps<'Call'>) {
  const store = useAppStore()
  const [view, show] = useState(NOT_STARTED)
  const [call] = useState(() =>
    voiceCall(store, route.params, {
      show,
      leave({callId, callTime}) {
        const {name, photo, toId, byId} = route.params
        const feedback: CallFeedbackRouteParams | undefined =
          callId && callTime >= WORTH_FEEDBACK
            ? {callId, callTime: formatTimeCall(callTime), name, photo, youId: toId ?? byId}
            : undefined
        const action = feedback ? StackActions.replace('CallFeedback', feedback) : CommonActions.goBack()
        // This screen leaves, also from under one that was opened over it.
        navigation.dispatch({...action, source: route.key, target: navigation.getState().key})
      },
    }),
  )

  useSliceChange('currentCall', ({data}) => call.hear(data?.call))
  useSliceChange('localTrack', call.onStreamsChange)
  useSliceChange('remoteTrack', call.onStreamsChange)
  useBackgroundLife(store, call)
  useLayoutEffect(() => {
    call.start()
    network.fetch().then(call.onNetwork, ignore)
    const stops = [
      network.onChange(call.onNetwork),
      inCallAudio.onProximity(({isNear}) => isNear || call.updateTime()),
      call.close,
    ]
    return () => {
      for (const stop of stops) stop()
    }
  }, [call])

  return {view, call}
}
