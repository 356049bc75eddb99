import {useEffect} from 'react'
import {useDispatch} from 'react-redux'
import {useAppSelector} from '#/app/config/hooks/store'
import {clearRemoveBlocklist} from '#/core/store/actions/blocking'
import {getContactRequestsRefused} from '#/core/store/actions/invitations'

const MAN = 1
const WOMAN = 2

/** An invitation that a woman had refused is open to her again once its sender is no longer blocked. */
export function useUnblockProfile() {
  const dispatch = useDispatch()
  const unblocked = useAppSelector(state => state.unblockPerson.data)
  const entity = useAppSelector(state => state.sharedInfo.entity)
  useEffect(() => {
    if (Number(entity) === MAN || !unblocked) return
    dispatch(getContactRequestsRefused(0, WOMAN))
    dispatch(clearRemoveBlocklist())
  }, [dispatch, entity, unblocked])
}
