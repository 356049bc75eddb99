/*
 * Wraps a component so that an exception recorded in the store leads to an alert while the phone
 * is offline. When the `catchError` slice changes to an error, the network is asked for its state.
 * Online, the error is acknowledged at once and nothing shows. Offline, a local flag opens the
 * alert, and the error stays in the store until `acknowledge` runs from the alert, the wrapped
 * component or `useNetworkReturn`.
 */
import {type ComponentType, useState} from 'react'
import {useDispatch} from 'react-redux'
import {useAppSelector} from '#/app/hooks/store'
import {useNetworkReturn} from '#/app/hooks/useNetworkReturn'
import {useSliceChange} from '#/app/hooks/useSliceChange'
import {useDictionary} from '#/app/i18n/useDictionary'
import {acknowledgeError} from '#/core/store/actions/notices'
import {network} from '#/platform/network'
import {SystemAlert} from '../modals/SystemAlert'

interface NetworkInputs {
  /** A request has thrown an exception. */
  error: boolean
  acknowledgeError: () => void
}

/** Tells the member when a request failed because the phone is offline. */
export const checkNetwork =
  () =>
  <Props extends object>(Component: ComponentType<Props>) =>
    function CheckNetwork(props: Omit<Props, keyof NetworkInputs>) {
      const dispatch = useDispatch()
      const error = useAppSelector(state => state.catchError.error)
      const {getDico} = useDictionary()
      const [isOffline, setOffline] = useState(false)

      // Clears both the local flag and the stored error, so that the alert and the slice can't
      // disagree.
      function acknowledge() {
        setOffline(false)
        dispatch(acknowledgeError())
      }
      useNetworkReturn(acknowledge)
      useSliceChange('catchError', async now => {
        if (!now.error) return
        // A lookup that itself fails counts as connected, so the error is then acknowledged
        // without an alert.
        const isConnected = await network.fetch().then(
          state => state.isConnected,
          () => true,
        )
        // The next exception may come while offline, and must set the flag again.
        if (isConnected) acknowledge()
        else setOffline(true)
      })

      return (
        <>
          <Component {...(props as Props)} error={error} acknowledgeError={acknowledge} />
          <SystemAlert
            visible={isOffline}
            title={getDico('network_error')}
            message={getDico('network_error_sentence')}
            onPress={acknowledge}
          />
        </>
      )
    }
