/*
 * Hosts the settings menu with its dialogs and controls which one is visible. Menu reports a name
 * through onOpen, that name goes into open, and the dialog helper turns it into visible and
 * onDismiss for each modal. A hash in the route's params can open the same dialogs from a link.
 * Logging out and closing the account both end in isLeaving, which disables the menu and brings up
 * the loading overlay.
 */
import {useEffect, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {useRestore} from '#/app/features/purchases/billing/useRestore'
import {ANALYTIC_EVENTS, capitalize, checkAppQuorisant, getOnlineStateStyle, inSentence} from '#/app/helpers/appUtils'
import {useAppSelector, useAppStore, useDictionary, useOnForegroundBackground} from '#/app/hooks/appHooks'
import {leave, type ScreenProps} from '#/app/navigation/appNavigation'
import {
  CaptionText,
  DefaultHeader,
  Icon,
  IconHelpModal,
  LoadingOverlay,
  ScrollView,
  SPACING,
  STYLES,
} from '#/app/ui/kit/uiKit'
import {OwnProfileFailure} from '#/app/ui/member/OwnProfileFailure'
import {getMySubscription} from '#/core/store/actions/membership'
import {openContactServicePopup} from '#/core/store/actions/myProfile'
import {getMyProfilePreferences} from '#/core/store/actions/settings'
import {device} from '#/platform/device'
import {ChangePassword} from '../account/ChangePassword'
import {Blacklist} from '../blacklist/Blacklist'
import {SwitchLanguage} from '../choosers/SwitchLanguage'
import {AccountClosureModal} from '../closure/AccountClosureModal'
import {AgeFilterConfig} from '../filters/AgeFilterConfig'
import {FilterInfoModal} from '../filters/FilterInfoModal'
import {GlobalMeetingInfoModal} from '../filters/GlobalMeetingInfoModal'
import {SubscriptionInfoForm} from '../subscription/SubscriptionInfoForm'
import {ConfirmLogout} from './ConfirmLogout'
import {type Dialog, Menu} from './Menu'
import {shortVersion} from './menuRules'

export function Settings({navigation, route}: ScreenProps<'Settings'>) {
  const {getDico} = useDictionary()
  const store = useAppStore()
  const {dispatch} = store
  // Added to the bottom padding of the list so that the version line can be scrolled clear of the
  // system's bottom bar.
  const {bottom} = useSafeAreaInsets()
  // Without a known sign-in method there is nothing to remind the member of, so the logout row
  // then skips the dialog and calls logOut directly.
  const connectBy = useAppSelector(state => state.monprofil.monprofil.connectBy)
  const isConnected = useAppSelector(state => state.signin.isConnectedInRealTime)
  const {isRestoring, restore} = useRestore({clickEvent: ANALYTIC_EVENTS.CLICK_MYACCOUNT_RESTORE})
  // One name instead of a flag for each dialog: opening one replaces the other, and undefined
  // means that none is open.
  const [open, setOpen] = useState<Dialog>()
  // Set through leave during a logout and by onClosed after a suspension or deletion.
  const [isLeaving, setLeaving] = useState(false)
  const {params} = route

  useEffect(() => {
    dispatch(getMyProfilePreferences())
    dispatch(getMySubscription())
  }, [dispatch])

  // The member may have confirmed the end of the pass in an e-mail, or cancelled it in its store.
  useOnForegroundBackground(() => dispatch(getMySubscription()))

  // Depends on `params`, not on the hash: when the same link is followed twice, only the object changes.
  useEffect(() => {
    // 'change-email' leads to a screen, 'contact-service' to a popup in the store, and the other
    // two to dialogs here. An unknown or missing hash changes nothing.
    const hash = params?.hash
    if (hash === 'change-email') navigation.navigate('ChangeEmail')
    if (hash === 'change-password') setOpen('password')
    if (hash === 'blacklist') setOpen('blacklist')
    if (hash === 'contact-service') dispatch(openContactServicePopup())
  }, [params, navigation, dispatch])

  // The dialog has to close first, because the overlay for leaving stays hidden as long as open
  // holds a name.
  function logOut() {
    setOpen(undefined)
    leave(store, setLeaving)
  }

  // Closes only the dialog itself: it may do so after an answer, when another one is already open.
  const dialog = (name: Dialog) => ({
    visible: open === name,
    // The function form reads the value at the time of the call, not the one from the render that
    // created the callback. If 'password' is dismissed while 'logout' is open, 'logout' stays.
    onDismiss: () => setOpen(shown => (shown === name ? undefined : shown)),
  })

  // Suspension and deletion share one modal, told apart by isDeletedAccount. After onClosed the
  // overlay still waits until that dialog is dismissed, so it doesn't cover the dialog's last
  // message; a restore shows it regardless of open.
  return (
    <View style={styles.screen}>
      <DefaultHeader
        title={capitalize(inSentence(getDico('my_settings')))}
        right={
          <IconHelpModal
            icon={<Icon name="IconHelp" isFullBackground fill={STYLES.PASTEL_GREEN_2} />}
            loading={isLeaving}
            styleButton={styles.help}
          />
        }
      />
      <ScrollView
        showsVerticalScrollIndicator={false}
        contentContainerStyle={[styles.content, {paddingBottom: SPACING.SPACE_24 + bottom}]}
      >
        <OwnProfileFailure />
        <Menu
          disabled={isLeaving}
          onOpen={setOpen}
          onRestore={restore}
          onLogout={connectBy ? () => setOpen('logout') : logOut}
        />
        <View style={styles.foot}>
          <View style={[getOnlineStateStyle(isConnected), styles.dot]} />
          <CaptionText color={STYLES.GRAY_TEXT}>{`Version ${shortVersion(device.appVersion())}`}</CaptionText>
        </View>
      </ScrollView>
      <ChangePassword {...dialog('password')} />
      {checkAppQuorisant() && <SwitchLanguage {...dialog('language')} />}
      <Blacklist {...dialog('blacklist')} />
      <AgeFilterConfig {...dialog('ageFilter')} />
      <FilterInfoModal {...dialog('photoFilter')} filter="photo" />
      <GlobalMeetingInfoModal {...dialog('international')} />
      <SubscriptionInfoForm {...dialog('subscription')} />
      <AccountClosureModal {...dialog('suspension')} onClosed={() => setLeaving(true)} />
      <AccountClosureModal {...dialog('deletion')} onClosed={() => setLeaving(true)} isDeletedAccount />
      <ConfirmLogout {...dialog('logout')} onLogout={logOut} disabled={isLeaving} />
      <LoadingOverlay visible={isRestoring || (isLeaving && !open)} />
    </View>
  )
}

/**
 * The dot style comes after the online state style in its array, so its marginLeft of 0 wins over
 * a margin set there.
 */
const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: STYLES.PASTEL_GREEN_6},
  help: {width: 20, height: 20},
  content: {gap: SPACING.SPACE_24, padding: SPACING.SPACE_16},
  foot: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: SPACING.SPACE_8},
  dot: {marginLeft: 0},
})
