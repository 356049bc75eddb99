import {useIsFocused} from '@react-navigation/native'
import {createContext, type ReactNode, useContext, useMemo, useState} from 'react'
import {useOnForegroundBackground} from '#/app/config/appHooks'

interface Turns {
  /** The one player that sounds; empty for none. */
  playingVoiceUuid: string
  setPlayingVoiceUuid: (uuid: string) => void
}

const TurnsContext = createContext<Turns>({playingVoiceUuid: '', setPlayingVoiceUuid() {}})

export const useVoiceTurns = () => useContext(TurnsContext)

/** Lets one voice message of the conversation play at a time, and none while the member is elsewhere. */
export function VoiceTurns({isSilenced, children}: {isSilenced: boolean; children: ReactNode}) {
  const [playingVoiceUuid, setPlayingVoiceUuid] = useState('')
  const isFocused = useIsFocused()
  const {visible} = useOnForegroundBackground()
  if (playingVoiceUuid && (isSilenced || !isFocused || visible !== 'active')) setPlayingVoiceUuid('')
  const turns = useMemo(() => ({playingVoiceUuid, setPlayingVoiceUuid}), [playingVoiceUuid])
  return <TurnsContext value={turns}>{children}</TurnsContext>
}
