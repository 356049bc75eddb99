import {useIsFocused} from '@react-navigation/native'
import {useEffect, useState} from 'react'
import {getItemStorage, setItemStorage} from '#/app/helpers/appUtils'
import {useAppSelector} from '#/app/hooks/appHooks'

/**
 * Whether to offer super invitations. New members see them only once they have had one or have looked at enough
 * profiles.
 */
export function useSuperInvitationAvailable(uuid: number) {
  const isFocused = useIsFocused()
  const remaining = useAppSelector(state => state.monprofil.monprofil.superInvitationRemain)
  const [isAvailable, setAvailable] = useState(false)

  useEffect(() => {
    if (!isFocused || !uuid || isAvailable) return
    if (remaining) {
      setAvailable(true)
      setItemStorage('canShowSuperInvitation', 'true')
    } else getItemStorage('canShowSuperInvitation').then(stored => stored === 'true' && setAvailable(true))
  }, [isFocused, uuid, remaining, isAvailable])

  return isAvailable
}
