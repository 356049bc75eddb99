import {useAppSelector} from '#/app/hooks/store'
import type {MemberFields} from '#/core/model/member'
import {hasShutOut} from '#/core/store/reducers/blocking'

/**
 * 1 if the member is online, 2 if they were recently, otherwise 0. Always 0 for a blocked member or a closed account.
 */
export function usePresence({uuid, online, link}: Pick<MemberFields, 'uuid' | 'online' | 'link'>) {
  const isShutOut = useAppSelector(state => hasShutOut(state, uuid)) || link === 'IGNORE'
  return isShutOut ? 0 : Number(online) || 0
}
