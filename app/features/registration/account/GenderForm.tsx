/*
 * Asks for the gender while isSuspected runs in the background. Pressing the button only records
 * the wish to go on; the second effect moves on once the check is done too, whichever comes first.
 * If the check refuses the connection, the VPN screen replaces this one.
 */
import {useEffect, useEffectEvent, useState} from 'react'
import {isSuspected} from '#/app/features/auth/social/isSuspected'
import {LogService, required} from '#/app/helpers/appUtils'
import type {ScreenProps} from '#/app/navigation/appNavigation'
import {type OptionId, SelectBox} from '#/app/ui/kit/uiKit'
import {useAnswer} from '../signupForm'
import {SignUpStep} from './SignUpStep'

const TILES = [
  {id: 1, name: 'a_man', icon: '\u{1F9D4}\u{1F3FB}\u200D\u2642\uFE0F'},
  {id: 2, name: 'a_woman', icon: '\u{1F9D5}\u{1F3FC}'},
]

/**
 * The first question of the sign-up. Meanwhile the connection is checked, because a sign-up through a VPN is not
 * allowed.
 */
export function GenderForm({navigation}: ScreenProps<'EntityForm'>) {
  const entity = useAnswer<OptionId>('entity')
  const [vpnCheckDone, setVpnCheckDone] = useState(false)
  const [continuePending, setContinuePending] = useState(false)

  useEffect(() => {
    // Cleared when the screen is unmounted, so that a late answer neither navigates nor sets
    // state.
    let isOpen = true
    isSuspected()
      // A failed check doesn't prevent the sign-up.
      .catch(() => false)
      .then(isRefused => {
        if (!isOpen) return
        if (isRefused) navigation.replace('VPN', {referrer: 'signup'})
        else setVpnCheckDone(true)
      })
    return () => {
      isOpen = false
    }
  }, [navigation])

  // An effect event reads the latest answer without making the effect run again at each new
  // choice.
  const proceed = useEffectEvent(() => {
    LogService.noteRegistrationGender(Number(entity.value))
    // Must be reset: if the member comes back, the next press has to change it to true again for
    // the effect to run.
    setContinuePending(false)
    navigation.navigate('AddFirstnameSpecial')
  })
  useEffect(() => {
    if (vpnCheckDone && continuePending) proceed()
  }, [vpnCheckDone, continuePending])

  // The spinner shows only if the member pressed before the check ended.
  const button = {onPress: () => setContinuePending(true), loading: continuePending && !vpnCheckDone}
  return (
    <SignUpStep step="EntityForm" title="i_am" button={required(entity.value) ? button : undefined}>
      <SelectBox data={TILES} value={entity.value} onChange={entity.onChange} />
    </SignUpStep>
  )
}
