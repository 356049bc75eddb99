import {useIsFocused} from '@react-navigation/native'
import {createContext, type ReactNode, useContext, useMemo, useState} from 'react'
import {useOnForegroundBackground} from '#/app/hooks/appHooks'

interface Turns {
  /** The player that is playing; '' for none. */
  playingVoiceUuid: string
  setPlayingVoiceUuid: (uuid: string) => void
}

const TurnsContext = createContext<Turns>({playingVoiceUuid: '', setPlayingVoiceUuid() {}})

export const useVoiceTurns = () => useContext(TurnsContext)

/** Lets only one voice message of the conversation play at a time, and none while `isSilenced`. */
export function VoiceTurns({isSilenced, children}: {isSilenced: boolean; children: ReactNode}) {
  const [playingVoiceUuid, setPlayingVoiceUuid] = useState('')
  const isFocused = useIsFocused()
  const {visible} = useOnForegroundBackground()
  if (playingVoiceUuid && (isSilenced || !isFocused || visible !== 'active')) setPlayingVoiceUuid('')
  const turns = useMemo(() => ({playingVoiceUuid, setPlayingVoiceUuid}), [playingVoiceUuid])
  return <TurnsContext value={turns}>{children}</TurnsContext>
}
