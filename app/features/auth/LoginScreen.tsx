/*
 * Shows the welcome page with its sign-in choices, and above it a sheet for the phone number or
 * e-mail form. The chosen login type is the centre of the state: it opens the sheet, selects the
 * rules for the entered values and decides where errors appear. Submitted values are checked here
 * first and then go to the sign-in hook, which also supplies the props of the Google, Apple and
 * Facebook buttons. Leaving for another screen first closes the sheet and then waits before
 * navigating.
 */
import {useEffect, useState} from 'react'
import {StatusBar, StyleSheet, useWindowDimensions, View} from 'react-native'
import Animated, {useAnimatedStyle} from 'react-native-reanimated'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {useDispatch} from 'react-redux'
import {ANALYTIC_EVENTS} from '#/app/config/analyticEvents'
import {capitalize} from '#/app/config/helpers/text/texts'
import {useAppStore} from '#/app/config/hooks/store'
import {useAfter} from '#/app/config/hooks/useAfter'
import {useDisableHardwareBackPress} from '#/app/config/hooks/useDisableHardwareBackPress'
import {LogService} from '#/app/config/LogService'
import {SPACING, STYLES} from '#/app/config/theme'
import {useDictionary} from '#/app/i18n/useDictionary'
import {HELP_CENTRE, openLinkInappbrowser} from '#/app/navigation/openLinkInappbrowser'
import type {ScreenProps} from '#/app/navigation/routes'
import {Icon} from '#/app/ui/icons/Icon'
import {useMovingValue} from '#/app/ui/kit/primitives/motion'
import {Touchable} from '#/app/ui/kit/primitives/Touchable'
import {StyledText} from '#/app/ui/kit/primitives/textStyles'
import {LinksInText} from '#/app/ui/kit/widgets/LinksInText'
import {ScrollView} from '#/app/ui/kit/widgets/ScrollView'
import type {Country} from '#/core/model/reference'
import {displayError} from '#/core/store/actions/notices'
import {getCountries, getOriginsList} from '#/core/store/actions/reference'
import {AppleButtonSignin} from './AppleButtonSignin'
import {FacebookButtonSignin} from './FacebookButtonSignin'
import {GoogleButtonSignin} from './GoogleButtonSignin'
import {LoginSheet} from './LoginSheet'
import {type LastSignIn, readLastSignIn} from './lastSignIn'
import {faultOf, type LoginFault, type LoginType, type LoginValues} from './loginRules'
import {NightPicture} from './night/NightPicture'
import {useLogin} from './useLogin'

/**
 * Half of this height is added to the top of the content to put the light of the picture behind
 * the middle of the logo. In a window 844 high the centred content starts at (844 - 590) / 2 =
 * 127, so the light is at 127 + 32 = 159. In a short window the top inset and padding are larger
 * than that start, and are used instead.
 */
const LOGO = 64
/** With its logo and its last line. */
const CONTENT = 590

/** The sheet leaves before the next screen comes. */
const LEAVING_MS = 1000

/** The ways to sign in. The password has its own sheet. */
export function LoginScreen({navigation}: ScreenProps<'Login'>) {
  const dispatch = useDispatch()
  const store = useAppStore()
  const {getDico} = useDictionary()
  const {top, bottom} = useSafeAreaInsets()
  const {height} = useWindowDimensions()
  const after = useAfter()
  // Undefined means that no form is open.
  const [type, setType] = useState<LoginType>()
  // Stays undefined until the storage has been read, so the sheet must be able to show without it.
  const [last, setLast] = useState<LastSignIn>()
  const [fault, setFault] = useState<LoginFault>()
  useDisableHardwareBackPress()

  useEffect(() => {
    readLastSignIn().then(setLast)
    // The lists are read once from the store without subscribing, so later changes to them don't
    // render this screen again. Each is requested only if it is empty and not already being
    // fetched, which avoids a second request for the same data.
    const {countries, origins} = store.getState()
    if (!countries.data?.length && !countries.isFetching) dispatch(getCountries())
    if (!origins.data?.length && !origins.isFetching) dispatch(getOriginsList())
  }, [dispatch, store])

  // Clearing the type closes the sheet at once, and `open` runs a second later. Navigation out of
  // the sheet has to go through here, or the next screen would come while the sheet is still
  // leaving.
  function leave(open: () => void) {
    setType(undefined)
    after(LEAVING_MS, open)
  }

  const {signIn, isSigningIn, isSignedIn, isBusy, buttonOf} = useLogin({
    navigation,
    leave,
    // With a form open, the error is shown in the sheet, next to what was entered. Without one, as
    // after a press on the Google button, it goes to the general notices.
    showError: error => (type ? setFault({error}) : dispatch(displayError(error))),
  })

  // A swipe back during the sign-in would leave a signed-in member on the welcome.
  useEffect(() => navigation.setOptions({gestureEnabled: !isBusy}), [navigation, isBusy])
  // Once the member is signed in, the choices fade from 1 to 0 within 300 ms. They stay mounted
  // meanwhile, so their pointer events are switched off as well. The logo is outside the faded
  // view and remains visible.
  const opacity = useMovingValue(isSignedIn ? 0 : 1, {duration: 300, always: true})
  const fading = useAnimatedStyle(() => ({opacity: opacity.get()}))

  // The values are checked before the service is asked. Storing the result even when it is
  // undefined removes the fault of the previous attempt, so a corrected form doesn't keep its old
  // message during the new request.
  function submit(values: LoginValues, country?: Country) {
    if (!type) return
    const found = faultOf(type, values, country)
    setFault(found)
    if (!found) signIn(type, values, country)
  }

  // Called without a type, this closes the sheet. The fault is cleared on both ways, so an error
  // from the phone number form can't appear in the e-mail form.
  function show(next?: LoginType) {
    setFault(undefined)
    setType(next)
  }

  // `leave` clears the type, but the callback still holds the value from the render in which it
  // was created. The next screen therefore receives the form that was open, although the state is
  // already undefined when it opens.
  function resetPassword(selectedCountryPhone?: Country) {
    leave(() => {
      LogService.sendLogAnalyticEvent(ANALYTIC_EVENTS.CLICK_FORGOT_PASSWORD_FROM_LOGIN)
      navigation.navigate('ForgotPassword', {loginType: type, selectedCountryPhone})
    })
  }

  // The label is a fixed, untranslated name, so the translated text is given as the hint. A plain
  // button has a transparent border instead of none, which keeps its size equal to that of the
  // others. While a sign-in is busy, the button is both disabled and dimmed.
  const way = (label: string, text: string, onPress: () => void, isPlain?: boolean) => (
    <Touchable
      accessibilityLabel={label}
      accessibilityHint={text}
      disabled={isBusy}
      onPress={onPress}
      style={[styles.way, isPlain && styles.plain, isBusy && styles.inert]}
    >
      <StyledText lineHeight={24} fontFamily={STYLES.FONT_WORKSANS_SB} textAlign="center">
        {capitalize(text)}
      </StyledText>
    </Touchable>
  )

  return (
    <View style={styles.ground}>
      <StatusBar barStyle="light-content" backgroundColor={STYLES.TRANSPARENT} translucent />
      <NightPicture light={Math.max(top + SPACING.SPACE_24, (height - CONTENT) / 2) + LOGO / 2} />
      <ScrollView
        contentContainerStyle={[
          styles.page,
          {minHeight: height, paddingTop: top + SPACING.SPACE_24, paddingBottom: bottom + SPACING.SPACE_24},
        ]}
      >
        <Icon name="IconLogoNoText" style={styles.logo} />
        <Animated.View pointerEvents={isSignedIn ? 'none' : 'auto'} style={[styles.content, fading]}>
          <StyledText
            role="heading"
            size={24}
            lineHeight={32}
            fontFamily={STYLES.FONT_RECIFEDISPLAY_SB}
            textAlign="center"
          >
            {getDico('i_have_account')}
          </StyledText>
          <View style={styles.ways}>
            <GoogleButtonSignin {...buttonOf('gmail')} />
            <AppleButtonSignin {...buttonOf('apple')} />
            <FacebookButtonSignin {...buttonOf('facebook')} />
          </View>
          <View style={styles.or}>
            <View style={styles.line} />
            <StyledText size={14} lineHeight={20} fontFamily={STYLES.FONT_WORKSANS_R}>
              {getDico('or_login_with')}
            </StyledText>
            <View style={styles.line} />
          </View>
          <View style={styles.ways}>
            {way('login-phone', getDico('continue_with_a_phone_number'), () => show('PHONE_NUMBER'))}
            {way('login-email', getDico('continue_with_my_email'), () => show('EMAIL'))}
            {way('back', getDico('back'), navigation.goBack, true)}
          </View>
          <View style={styles.help}>
            <Icon name="IconHelp" fill={STYLES.WHITE} />
            <LinksInText
              text={getDico('need_help_or_contact_us_for_any_assistance')}
              onPressLinks={[() => openLinkInappbrowser(HELP_CENTRE), () => navigation.navigate('Contact')]}
              textStyle={styles.helpText}
            />
          </View>
        </Animated.View>
      </ScrollView>
      <LoginSheet
        type={type}
        last={last}
        fault={fault}
        isSigningIn={isSigningIn}
        onSubmit={submit}
        onDismiss={() => show()}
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
  way: {
    minHeight: 48,
    alignItems: 'center',
    justifyContent: 'center',
    paddingVertical: SPACING.SPACE_8,
    paddingHorizontal: SPACING.SPACE_16,
    borderWidth: 1,
    borderColor: STYLES.PASTEL_GREEN_4,
    borderRadius: 1000,
  },
  plain: {borderColor: STYLES.TRANSPARENT},
  inert: {opacity: 0.5},
  or: {flexDirection: 'row', alignItems: 'center', gap: SPACING.SPACE_16},
  line: {flex: 1, height: 1, backgroundColor: STYLES.PASTEL_GREEN_30},
  help: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: SPACING.SPACE_8},
  helpText: {flexShrink: 1, fontFamily: STYLES.FONT_WORKSANS_R, fontSize: 12, lineHeight: 16, color: STYLES.WHITE},
})
