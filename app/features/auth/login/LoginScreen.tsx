/*
 * Shows the social buttons and the two buttons that open the password sheet over a night picture.
 * `type` is the centre of the state: it says which identifier the sheet asks for, and undefined
 * means that the sheet is closed. A submit from the sheet is checked here, and either becomes a
 * `fault` that is handed back to the sheet or goes on to `signIn`. Before another screen replaces
 * an open sheet, `leave` closes it and waits. `isBusy` blocks the other ways out meanwhile, and
 * `isSignedIn` fades the content.
 */
import {useFocusEffect} from '@react-navigation/native'
import {useCallback, useEffect, useState} from 'react'
import {StyleSheet, useWindowDimensions, View} from 'react-native'
import Animated, {useAnimatedStyle} from 'react-native-reanimated'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {ANALYTIC_EVENTS, LogService} from '#/app/helpers/appUtils'
import {useAfter, useDictionary, useDisableHardwareBackPress, useDispatch, useNeededList} from '#/app/hooks/appHooks'
import type {ScreenProps} from '#/app/navigation/appNavigation'
import {Icon, OrLine, ScrollView, SPACING, STYLES, TitleText, useMovingValue} from '#/app/ui/kit/uiKit'
import type {Country} from '#/core/model/reference'
import {displayError} from '#/core/store/actions/notices'
import {sameData} from '#/core/store/collections'
import {NightPicture} from '../night/NightPicture'
import {NightStatusBar} from '../night/NightStatusBar'
import {AppleButtonSignin} from '../social/AppleButtonSignin'
import {FacebookButtonSignin} from '../social/FacebookButtonSignin'
import {GoogleButtonSignin} from '../social/GoogleButtonSignin'
import {LoginSheet} from './LoginSheet'
import {HelpLine, WayButton} from './LoginWays'
import {type LastSignIn, readLastSignIn} from './lastSignIn'
import {faultOf, type LoginFault, type LoginType, type LoginValues} from './loginRules'
import {useLogin} from './useLogin'

/**
 * Included in `CONTENT_HEIGHT`. Both serve to find the middle of the logo and have to be adapted
 * when the layout changes.
 */
const LOGO_HEIGHT = 64
/** The height from the top of the logo to the last line. */
const CONTENT_HEIGHT = 590
/** The time that the sheet needs to close before the next screen opens. */
const LEAVING_MS = 1000
/**
 * Shorter than `LEAVING_MS`, so the content has faded before a screen opened through `leave`
 * appears.
 */
const FADING_MS = 300

/** The ways to sign in. Signing in by password opens a sheet. */
export function LoginScreen({navigation}: ScreenProps<'Login'>) {
  const dispatch = useDispatch()
  const {getDico} = useDictionary()
  const {top, bottom} = useSafeAreaInsets()
  const {height} = useWindowDimensions()
  const after = useAfter()
  const [type, setType] = useState<LoginType>()
  const [last, setLast] = useState<LastSignIn>()
  // Belongs to the last submit. A new submit, or opening or closing the sheet through `showSheet`,
  // replaces it.
  const [fault, setFault] = useState<LoginFault>()
  useDisableHardwareBackPress()

  useNeededList('countries')
  useNeededList('origins')

  // Read at each focus, because the member may return with a new password.
  useFocusEffect(
    useCallback(() => {
      // Keeps the held object if the data is equal. The sheet compares `last` by identity to
      // decide whether to fill in its form, so a new object with the same data would overwrite
      // typed values when the member returns.
      readLastSignIn().then(now => setLast(held => (sameData(held, now) ? held : now)))
    }, []),
  )

  /** Closes the sheet, and then opens the next screen. */
  function leave(open: () => void) {
    // Leaves `fault` as it is and doesn't go through the sheet's own dismissal, which would make
    // the sheet forget that it has been filled in.
    setType(undefined)
    after(LEAVING_MS, open)
  }

  const {signIn, isSigningIn, isSignedIn, isBusy, buttonOf} = useLogin({
    navigation,
    leave,
    // With an open sheet the error becomes a fault without a field. Such a fault stands whatever
    // is typed, until the next submit or `showSheet`. Without a sheet, as after a social button,
    // there is no place for it and it is shown as a message.
    showError: error => (type ? setFault({error}) : dispatch(displayError(error))),
  })

  // A swipe back during the sign-in would leave a signed-in member on the welcome screen.
  useEffect(() => navigation.setOptions({gestureEnabled: !isBusy}), [navigation, isBusy])

  // Goes from 1 to 0 once the member is signed in. The content also stops taking touches then, so
  // an invisible button can't be pressed.
  const opacity = useMovingValue(isSignedIn ? 0 : 1, {duration: FADING_MS, always: true})
  // Read inside the animated style, so the fading doesn't need a render for each frame.
  const fading = useAnimatedStyle(() => ({opacity: opacity.get()}))

  function submit(values: LoginValues, country?: Country) {
    if (!type) return
    const found = faultOf(type, values, country)
    // Also clears the fault of the previous submit when nothing is found, before the service is
    // asked.
    setFault(found)
    if (!found) signIn(type, values, country)
  }

  // Called without a type it closes the sheet. The fault is cleared either way, so a sheet for a
  // phone number doesn't open with an error about an e-mail address.
  function showSheet(next?: LoginType) {
    setFault(undefined)
    setType(next)
  }

  function resetPassword(selectedCountryPhone?: Country) {
    leave(() => {
      LogService.sendLogAnalyticEvent(ANALYTIC_EVENTS.CLICK_FORGOT_PASSWORD_FROM_LOGIN)
      // `type` is still the value from the render in which the link was pressed, although `leave`
      // has set the state to undefined by now. The callback must therefore not read it from newer
      // state.
      navigation.navigate('ForgotPassword', {loginType: type, selectedCountryPhone})
    })
  }

  // Where the light of the picture has to be. At a height of 800 the free space above the content
  // is (800 - 590) / 2 = 105, and the middle of the logo is at 105 + 32 = 137. At 600 only 5 would
  // be left, so the top padding of the page decides instead.
  const logoMiddle = Math.max(top + SPACING.SPACE_24, (height - CONTENT_HEIGHT) / 2) + LOGO_HEIGHT / 2
  return (
    <View style={styles.ground}>
      <NightStatusBar />
      <NightPicture light={logoMiddle} />
      <ScrollView
        contentContainerStyle={[
          styles.page,
          {minHeight: height, paddingTop: top + SPACING.SPACE_24, paddingBottom: bottom + SPACING.SPACE_24},
        ]}
      >
        <Icon name="IconLogoNoText" style={styles.logo} />
        <Animated.View pointerEvents={isSignedIn ? 'none' : 'auto'} style={[styles.content, fading]}>
          <TitleText
            size={24}
            lineHeight={32}
            fontFamily={STYLES.FONT_RECIFEDISPLAY_SB}
            color={STYLES.WHITE}
            textAlign="center"
          >
            {getDico('i_have_account')}
          </TitleText>
          <View style={styles.ways}>
            <GoogleButtonSignin {...buttonOf('gmail')} />
            <AppleButtonSignin {...buttonOf('apple')} />
            <FacebookButtonSignin {...buttonOf('facebook')} />
          </View>
          <OrLine text={getDico('or_login_with')} isOnDark />
          <View style={styles.ways}>
            <WayButton
              label="login-phone"
              text={getDico('continue_with_a_phone_number')}
              disabled={isBusy}
              onPress={() => showSheet('PHONE_NUMBER')}
            />
            <WayButton
              label="login-email"
              text={getDico('continue_with_my_email')}
              disabled={isBusy}
              onPress={() => showSheet('EMAIL')}
            />
            <WayButton label="back" text={getDico('back')} disabled={isBusy} isPlain onPress={navigation.goBack} />
          </View>
          <HelpLine onContact={() => navigation.navigate('Contact')} />
        </Animated.View>
      </ScrollView>
      <LoginSheet
        type={type}
        last={last}
        fault={fault}
        isSigningIn={isSigningIn}
        onSubmit={submit}
        onDismiss={() => showSheet()}
        onForgotPassword={resetPassword}
        onRegister={() => leave(() => navigation.navigate('EntityForm'))}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  ground: {flex: 1, backgroundColor: STYLES.PASTEL_GREEN_9},
  page: {justifyContent: 'center', gap: SPACING.SPACE_16, paddingHorizontal: SPACING.SPACE_32},
  logo: {alignSelf: 'center'},
  content: {gap: SPACING.SPACE_24},
  ways: {gap: SPACING.SPACE_16},
})
