import {useDispatch} from 'react-redux'
import {getItemStorage} from '#/app/helpers/phone/storage'
import {useSliceChange} from '#/app/hooks/useSliceChange'
import {endAccount, showWelcome} from '#/app/navigation/signOut'
import {displaySuccess} from '#/core/store/actions/notices'
import type {RootState} from '#/core/store/rootReducer'

const FAREWELLS = new Map([
  ['suspended', 'suspension_success'],
  ['deleted', 'delete_account_success'],
  ['closed', 'account_disabled'],
])

const isClosed = ({monprofil}: RootState['monprofil']) => Number(monprofil.vanish) > 0

/**
 * Signs out a member who closed their account on this phone, if the service's answer was lost. That may have happened
 * in an earlier run of the app.
 */
export function useClosedAccount() {
  const dispatch = useDispatch()
  useSliceChange(
    'monprofil',
    async () => {
      const farewell = FAREWELLS.get((await getItemStorage('closingAccount')) ?? '')
      if (!farewell) return
      await endAccount(dispatch)
      showWelcome()
      dispatch(displaySuccess(farewell))
    },
    (now, before) => isClosed(now) && !isClosed(before),
  )
}
