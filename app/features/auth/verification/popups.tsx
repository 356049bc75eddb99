import {type ComponentType, useState} from 'react'
import {useAppSelector} from '#/app/config/hooks/store'

/** Few members ever see these popups, so each is loaded when it is first asked for. Then it stays. */
function OnceAsked({isOpen, load}: {isOpen: boolean; load: () => ComponentType}) {
  const [wasAsked, setAsked] = useState(false)
  if (isOpen && !wasAsked) setAsked(true)
  if (!wasAsked) return null
  const Popup = load()
  return <Popup />
}

/** As a key: what one member typed is not there for the next. */
const useMember = () => useAppSelector(state => state.sharedInfo.uuid)

export function PhoneVerification() {
  const isOpen = useAppSelector(state => state.verifyPhonePopup.open)
  return <OnceAsked key={useMember()} isOpen={isOpen} load={() => require('./PhonePopup').PhonePopup} />
}

export function OAuthVerificationPopup() {
  const isOpen = useAppSelector(state => state.oAuthVerificationPopup.open)
  return <OnceAsked key={useMember()} isOpen={isOpen} load={() => require('./AccountPopup').AccountPopup} />
}
