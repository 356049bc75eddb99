import {CommonActions} from '@react-navigation/native'
import {useEffect, useEffectEvent} from 'react'
import {StyleSheet, View} from 'react-native'
import {useDispatch, useSelector} from 'react-redux'
import {useDisableHardwareBackPress} from '#/app/config/hooks/useDisableHardwareBackPress'
import {SPACING, STYLES} from '#/app/config/theme'
import {useDictionary} from '#/app/i18n/useDictionary'
import {ButtonLoading} from '#/app/ui/kit/buttons/ButtonLoading'
import {HelpHeader} from '#/app/ui/kit/headers/HelpHeader'
import {PrimaryText} from '#/app/ui/kit/primitives/textStyles'
import {ScrollView} from '#/app/ui/kit/widgets/ScrollView'
import {checkMaintenanceAction, clearMaintenanceData} from '#/core/store/actions/registration'
import {startUpRN} from '#/core/store/actions/startUp'
import type {RootState} from '#/core/store/rootReducer'
import type {ScreenProps} from '../navigation/AppStack'
import {NavigationService} from '../navigation/NavigationService'
import {resetNavigation} from '../navigation/resetNavigation'
import {otherScreens, tabbarScreens} from '../navigation/routes'
import {MaintenancePicture} from './MaintenancePicture'

const mainScreens: readonly string[] = [...otherScreens, ...tabbarScreens]

/** Shown while the service is closed. Leads back to where the member was as soon as it answers again. */
export function MaintenanceScreen({navigation}: ScreenProps) {
  const {getDico} = useDictionary()
  const dispatch = useDispatch()
  const {isFetching, error, data} = useSelector((state: RootState) => state.checkMaintenance)
  const isSignedIn = useSelector((state: RootState) => Boolean(state.sharedInfo.uuid))
  const hasProfile = useSelector((state: RootState) => Boolean(state.monprofil.monprofil.uuid))
  const isOpenAgain = !isFetching && !error && Boolean(data)
  useDisableHardwareBackPress()

  const goBack = useEffectEvent(() => {
    dispatch(clearMaintenanceData())
    // The app was started in vain, and nothing that it asked for has come.
    if (!hasProfile) dispatch(startUpRN())
    if (isSignedIn && !hasProfile) return resetNavigation(navigation, 'Main')

    const last = NavigationService.getLastScreen()
    const home = isSignedIn ? 'Discovery' : 'Home'
    const target = mainScreens.includes(last) ? last : home
    NavigationService.changePageTracking(target)
    NavigationService.nestedNavigate(CommonActions.navigate(target))
  })
  useEffect(() => {
    if (isOpenAgain) goBack()
  }, [isOpenAgain])

  return (
    <HelpHeader>
      <ScrollView contentContainerStyle={styles.content}>
        <MaintenancePicture style={styles.picture} />
        <PrimaryText
          role="heading"
          size={24}
          lineHeight={32}
          fontFamily={STYLES.FONT_RECIFEDISPLAY_B}
          textAlign="center"
        >
          {getDico('subTitle_maintenance')}
        </PrimaryText>
        <PrimaryText lineHeight={24} textAlign="center">
          {getDico('title_maintenance')}
        </PrimaryText>
      </ScrollView>
      <View style={styles.foot}>
        <ButtonLoading
          textButton={getDico('refresh_maintenance')}
          textTransform="none"
          loading={isFetching}
          onPress={() => dispatch(checkMaintenanceAction(true))}
        />
      </View>
    </HelpHeader>
  )
}

const styles = StyleSheet.create({
  content: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: SPACING.SPACE_8,
    padding: SPACING.SPACE_32,
  },
  picture: {marginBottom: SPACING.SPACE_24},
  foot: {paddingHorizontal: SPACING.SPACE_24, paddingBottom: SPACING.SPACE_24},
})
