/*
 * Remembers whom the composer was opened for, and moves on when the store reports a success for
 * that same member. Each opening overwrites the ref, so an answer about an earlier recipient is
 * ignored.
 */
import {useRef} from 'react'
import {hasSucceeded, useSliceChange} from '#/app/hooks/appHooks'
import {NavigationService} from '#/app/navigation/appNavigation'
import {guestOf} from '#/app/ui/kit/uiKit'
import type {MemberFields} from '#/core/model/member'

/** Opens the composer of a super invitation, and calls `onNext` once that invitation has been sent. */
export function useSuperInvitation({onNext, sendSource}: {onNext?: () => void; sendSource?: boolean}) {
  const recipient = useRef<number>(undefined)

  useSliceChange('sendSuperInvitation', (now, before) => {
    const hasArrived = hasSucceeded(now, before)
    // The ref is empty before the first opening and after a success, so one opening calls `onNext`
    // at most once.
    if (!hasArrived || !recipient.current || now.data?.uuid !== recipient.current) return
    recipient.current = undefined
    onNext?.()
  })

  return (profile: MemberFields) => {
    recipient.current = profile.uuid
    NavigationService.navigate('SendSuperInvitation', {profile: guestOf(profile), sendSource})
  }
}
