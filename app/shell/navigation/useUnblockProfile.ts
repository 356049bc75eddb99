import {useEffect} from 'react'
import {useDispatch, useSelector} from 'react-redux'
import {getContactRequestsRefused} from '#/core/store/actions/invitations'
import {clearRemoveBlocklist} from '#/core/store/actions/settings'
import type {RootState} from '#/core/store/rootReducer'

const MAN = 1
const WOMAN = 2

/** An invitation that a woman had refused is open to her again once its sender is no longer blocked. */
export function useUnblockProfile() {
  const dispatch = useDispatch()
  const unblocked = useSelector((state: RootState) => state.unblockPerson.data)
  const entity = useSelector((state: RootState) => state.sharedInfo.entity)
  useEffect(() => {
    if (Number(entity) === MAN || !unblocked) return
    dispatch(getContactRequestsRefused(0, WOMAN))
    dispatch(clearRemoveBlocklist())
  }, [dispatch, entity, unblocked])
}
