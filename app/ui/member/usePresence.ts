import {useAppSelector} from '#/app/config/hooks/store'
import type {MemberFields} from '#/core/model/member'
import {hasShutOut} from '#/core/store/reducers/blocking'

/** 1: there now; 2: there of late. Of somebody who is shut out, or whose account is closed, nothing is told. */
export function usePresence({uuid, online, link}: Pick<MemberFields, 'uuid' | 'online' | 'link'>) {
  const isShutOut = useAppSelector(state => hasShutOut(state, uuid)) || link === 'IGNORE'
  return isShutOut ? 0 : Number(online) || 0
}
