/*
 * Lets the member ask whether the service answers again, and leaves the screen when it does. The
 * button dispatches a check, whose progress and result come back through the `checkMaintenance`
 * state. Once that state holds data, with no error and no request under way, `goBack` clears it,
 * loads what is lacking and chooses the next screen.
 */
import {CommonActions} from '@react-navigation/native'
import {useEffect, useEffectEvent} from 'react'
import {useDispatch, useSelector} from 'react-redux'
import {useDisableHardwareBackPress} from '#/app/config/hooks/useDisableHardwareBackPress'
import {useDictionary} from '#/app/i18n/useDictionary'
import {ButtonLoading} from '#/app/ui/kit/buttons/ButtonLoading'
import {NoticePage} from '#/app/ui/kit/layouts/NoticePage'
import {checkMaintenanceAction, clearMaintenanceData} from '#/core/store/actions/registration'
import {startUpRN} from '#/core/store/actions/startUp'
import type {RootState} from '#/core/store/rootReducer'
import type {ScreenProps} from '../navigation/AppStack'
import {NavigationService} from '../navigation/NavigationService'
import {resetNavigation} from '../navigation/resetNavigation'
import {otherScreens, tabbarScreens} from '../navigation/routes'
import {MaintenancePicture} from './MaintenancePicture'

/**
 * The screens that may be returned to. Any other last screen is replaced by a home screen.
 */
const mainScreens: readonly string[] = [...otherScreens, ...tabbarScreens]

/** Shown while the service is closed. Leads back to where the member was as soon as it answers again. */
export function MaintenanceScreen({navigation}: ScreenProps) {
  const {getDico} = useDictionary()
  const dispatch = useDispatch()
  const {isFetching, error, data} = useSelector((state: RootState) => state.checkMaintenance)
  const isSignedIn = useSelector((state: RootState) => Boolean(state.sharedInfo.uuid))
  const hasProfile = useSelector((state: RootState) => Boolean(state.monprofil.monprofil.uuid))
  // The data are tested too, since a state without request and error may just mean that nothing
  // has been asked yet.
  const isOpenAgain = !isFetching && !error && Boolean(data)
  useDisableHardwareBackPress()

  const goBack = useEffectEvent(() => {
    dispatch(clearMaintenanceData())
    // The app was started in vain, and nothing that it asked for has come.
    if (!hasProfile) dispatch(startUpRN())
    // Without a profile there is no earlier screen worth returning to, so the navigation begins
    // anew at 'Main'.
    if (isSignedIn && !hasProfile) return resetNavigation(navigation, 'Main')

    const last = NavigationService.getLastScreen()
    const home = isSignedIn ? 'Discovery' : 'Home'
    // For example, a visitor who isn't signed in and whose last screen isn't in the list goes to
    // 'Home'.
    const target = mainScreens.includes(last) ? last : home
    NavigationService.changePageTracking(target)
    NavigationService.nestedNavigate(CommonActions.navigate(target))
  })
  useEffect(() => {
    // Only a change of `isOpenAgain` runs this. As an effect event, `goBack` still reads the
    // latest profile and sign-in state without running again when they change.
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
