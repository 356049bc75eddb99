import {type ComponentType, useState} from 'react'
import {useAppSelector} from '#/app/hooks/store'

/** Few members ever see these popups, so each is loaded when it first opens. It then stays mounted. */
function OnceAsked({isOpen, load}: {isOpen: boolean; load: () => ComponentType}) {
  const [wasAsked, setAsked] = useState(false)
  if (isOpen && !wasAsked) setAsked(true)
  if (!wasAsked) return null
  const Popup = load()
  return <Popup />
}

/** Used as a key, so that the next member doesn't see what the previous one has typed. */
const useMember = () => useAppSelector(state => state.sharedInfo.uuid)

export function PhoneVerification() {
  const isOpen = useAppSelector(state => state.verifyPhonePopup.open)
  return <OnceAsked key={useMember()} isOpen={isOpen} load={() => require('./PhonePopup').PhonePopup} />
}

export function OAuthVerificationPopup() {
  const isOpen = useAppSelector(state => state.oAuthVerificationPopup.open)
  return <OnceAsked key={useMember()} isOpen={isOpen} load={() => require('./AccountPopup').AccountPopup} />
}
