import {useEffect, useEffectEvent, useState} from 'react'
import {useAppSelector, useDictionary, useDisableHardwareBackPress, useDispatch, useRetries} from '#/app/hooks/appHooks'
import {resetNavigation, type ScreenProps} from '#/app/navigation/appNavigation'
import {ButtonLoading, NoticePage} from '#/app/ui/kit/uiKit'
import {checkMaintenanceAction, clearMaintenanceData} from '#/core/store/actions/appVersion'
import {startUpRN} from '#/core/store/actions/session'
import {MaintenancePicture} from './MaintenancePicture'
import {nextStay, noteClosing} from './maintenanceStay'

/** Shown during a maintenance of the service. Returns to the previous screen as soon as the service answers again. */
export function MaintenanceScreen({navigation}: ScreenProps<'Maintenance'>) {
  const {getDico} = useDictionary()
  const dispatch = useDispatch()
  const {isFetching, error, data} = useAppSelector(state => state.checkMaintenance)
  const isSignedIn = useAppSelector(state => Boolean(state.sharedInfo.uuid))
  const hasProfile = useAppSelector(state => Boolean(state.monprofil.monprofil.uuid))
  const isOpenAgain = !isFetching && !error && Boolean(data)
  const [firstPause] = useState(nextStay)
  useDisableHardwareBackPress()

  useRetries(() => dispatch(checkMaintenanceAction(false)), {isDue: true, isBusy: isFetching, firstPause})

  const goBack = useEffectEvent(() => {
    noteClosing()
    dispatch(clearMaintenanceData())
    // The app was started during the maintenance, so its first requests have failed and are repeated.
    if (!hasProfile) dispatch(startUpRN())
    // The screen beneath is unchanged, for example a question of the sign-up.
    const area = navigation.getState().routes.at(-2)?.name
    const isStale = isSignedIn ? area === 'AuthStack' || (area === 'Main' && !hasProfile) : area === 'Main'
    if (area && !isStale) navigation.goBack()
    else resetNavigation(navigation, isSignedIn ? 'Main' : 'Home')
  })
  useEffect(() => {
    if (isOpenAgain) goBack()
  }, [isOpenAgain])

  return (
    <NoticePage
      picture={<MaintenancePicture />}
      title={getDico('subTitle_maintenance')}
      text={getDico('title_maintenance')}
    >
      <ButtonLoading
        textButton={getDico('refresh_maintenance')}
        textTransform="none"
        loading={isFetching}
        onPress={() => dispatch(checkMaintenanceAction(true))}
      />
    </NoticePage>
  )
}
