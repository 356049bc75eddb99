import {CommonActions, StackActions} from '@react-navigation/native'
import {useEffect, useLayoutEffect, useState} from 'react'
import {formatTimeCall, getAppname, getDico} from '#/app/helpers/appUtils'
import {useAppStore, useOnForegroundBackground, useSliceChange} from '#/app/hooks/appHooks'
import type {ScreenProps} from '#/app/navigation/appNavigation'
import {network} from '#/platform/network'
import {foregroundService} from '#/platform/sound/foregroundService'
import {inCallAudio} from '#/platform/sound/inCallAudio'
import type {CallStore} from '../media/line'
import type {CallFeedbackRouteParams} from '../routes'
import {NOT_STARTED, type VoiceCall, voiceCall} from './voiceCall'

/** In milliseconds. After a shorter call the member isn't asked how it went. */
const WORTH_FEEDBACK = 60_000
const ignore = () => {}
const stopService = () => void foregroundService.stopAll().catch(ignore)

/** Runs a foreground service during the call. Without one Android ends the call when the app goes to the background. */
function keepAlive(store: CallStore) {
  // Android also crashes an app whose service uses the microphone before the permission is granted.
  if (!store.getState().localTrack) return stopService()
  const notice = {id: 1234, title: getAppname(), message: `${getDico('ongoing_call')}...`}
  // With a higher importance the notification would make a sound and cover the call.
  foregroundService.start({...notice, importance: 'low', serviceType: 'microphone'}).catch(ignore)
}

/** Keeps the call going while the member is in another app. */
function useBackgroundLife(store: CallStore, call: VoiceCall) {
  useSliceChange('localTrack', () => keepAlive(store))
  useOnForegroundBackground(() => {
    keepAlive(store)
    call.updateTime()
  })
  useEffect(() => {
    keepAlive(store)
    const stops = [
      foregroundService.onDestroyApp(() => {
        stopService()
        call.onDestroyApp()
      }),
      stopService,
    ]
    return () => {
      for (const stop of stops) stop()
    }
  }, [store, call])
}

/** Connects the call of this screen to the store, the device and the navigator. */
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
        // Closes this screen, even if another one was opened over it.
        navigation.dispatch({...action, source: route.key, target: navigation.getState().key})
      },
    }),
  )

  useSliceChange('currentCall', ({data}) => call.hear(data))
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
