/*
 * Connects the call handler to the store, the navigation and the banner. Changes of the current
 * call go to the handler, which reports back through `setRinging` who is ringing. The route then
 * decides what the member sees: the banner, the call screen or nothing. Blocking the caller,
 * signing out and unmounting end the call from here.
 */
import {useEffect, useState} from 'react'
import {useAppStore} from '#/app/hooks/store'
import {useSliceChange} from '#/app/hooks/useSliceChange'
import {NavigationService} from '#/app/navigation/NavigationService'
import {useCurrentRoute} from '#/app/navigation/useCurrentRoute'
import {Rescue} from '#/app/ui/kit/layouts/Rescue'
import {ECallEndType} from '#/core/model/call'
import {onMemberLeft} from '#/core/store/memberLeft'
import {hasShutOut} from '#/core/store/reducers/blocking'
import {line} from '../media/line'
import {CallBanner} from './CallBanner'
import {type Caller, incomingCalls, isIgnoredRoute} from './incomingCalls'

/**
 * Leaves out `entity`, which the banner needs for the avatar but the route doesn't get.
 */
const paramsOf = ({callId, name, photo, byId}: Caller) => ({callId, name, photo, byId})

/** Receives incoming calls on any screen. The start screen mounts it. */
export function IncomingCall() {
  const store = useAppStore()
  const route = useCurrentRoute()
  const [ringing, setRinging] = useState<Caller>()
  // Created once through the state initialiser, because the handler keeps the announced call, the
  // waiting call and the timer in its closure. A new one at each render would lose them.
  const [calls] = useState(() => incomingCalls(store, setRinging))
  useSliceChange('currentCall', (now, before) => calls.hear(now.data, before.data))

  useSliceChange('shutOut', () => {
    if (ringing && hasShutOut(store.getState(), ringing.byId)) calls.dismiss(ECallEndType.Deny)
  })

  useEffect(() => {
    // After a sign-out the service can't be told, but it notices that the connection is closed.
    function drop() {
      // Goes first because it drops a waiting call as well. Otherwise `hear` would put that call
      // back into the store as soon as the record is cleared.
      calls.forget()
      line.end(store)
    }
    const stop = onMemberLeft(drop)
    return () => {
      stop()
      drop()
    }
  }, [store, calls])

  useEffect(() => {
    if (route && isIgnoredRoute(route) && store.getState().currentCall.data) calls.dismiss()
    else if (ringing && route === 'Chat') {
      // Clears just the banner's caller, so that this effect doesn't navigate again. The handler
      // still knows the call, and its time limit keeps running until the call screen takes over.
      setRinging(undefined)
      NavigationService.navigate('Call', {...paramsOf(ringing), incoming: true})
    }
  }, [ringing, route, store, calls])

  function answer() {
    const {localTrack, remoteTrack} = store.getState()
    // Until both voices are connected a tap does nothing and the banner stays, so the member can
    // tap again.
    if (!ringing || !localTrack || !remoteTrack) return
    setRinging(undefined)
    NavigationService.navigate('Call', {...paramsOf(ringing), incoming: false, isAccept: true})
  }

  const refuse = () => calls.dismiss(ECallEndType.Deny)
  return (
    // Without its buttons a call would ring on.
    <Rescue of={ringing} onFail={refuse}>
      <CallBanner
        caller={route === 'Call' || route === 'Chat' ? undefined : ringing}
        onAnswer={answer}
        onRefuse={refuse}
      />
    </Rescue>
  )
}
