/*
 * Shows the provider buttons and the two consents, and starts the creation of the account. A press
 * passes through the form's validation first: if a consent is missing, useMissingConsent names it,
 * otherwise the button asks the provider and reports to useAccountCreation. While pendingProvider
 * is set, further presses and all ways back are blocked. The answers of the earlier steps come
 * from the same stored form, and the screen can't be used without them.
 */
import {useFocusEffect} from '@react-navigation/native'
import {useCallback, useEffect, useRef} from 'react'
import {StyleSheet, View} from 'react-native'
import {AppleButtonSignin} from '#/app/features/auth/social/AppleButtonSignin'
import {FacebookButtonSignin} from '#/app/features/auth/social/FacebookButtonSignin'
import {GoogleButtonSignin} from '#/app/features/auth/social/GoogleButtonSignin'
import type {Provider} from '#/app/features/auth/social/SocialButton'
import {getAppname, isGiven, LEGAL_LINKS} from '#/app/helpers/appUtils'
import {useAppStore, useDictionary, useDisableHardwareBackPress, useSliceChange} from '#/app/hooks/appHooks'
import {openLinkInappbrowser, type ScreenProps} from '#/app/navigation/appNavigation'
import {Form, type FormInputs} from '#/app/ui/kit/higherOrderComponents'
import {CheckboxField, Field, InlineLink, OrLine, SmallText, SPACING, StepForm} from '#/app/ui/kit/uiKit'
import type {FormValues} from '#/core/store/actions/forms'
import {displayError} from '#/core/store/actions/notices'
import {device} from '#/platform/device'
import {SIGNUP} from '../signupForm'
import {useAccountCreation} from './useAccountCreation'

/**
 * Region and postal code are left out, because a sign-up uses one or the other depending on the
 * country. The city is needed in both cases.
 */
const NEEDED_FOR_ACCOUNT = ['entity', 'signUpLogin', 'birthday', 'origin', 'city']

/**
 * The order matters: useMissingConsent shows only the first entry, so the terms are asked for
 * before the privacy agreement.
 */
const validate = (values: FormValues) => ({
  ...(!values.signUpAcceptPolicy && {signUpAcceptPolicy: 'cgu_required'}),
  ...(!values.signUpAcceptUse && {signUpAcceptUse: 'convention_privacy_required'}),
})

/**
 * The visible label is an element with a link inside, so the accessibility label is built
 * separately from the two plain strings.
 */
function Consent({name, text, link, address}: {name: string; text: string; link: string; address: string}) {
  return (
    <Field
      name={name}
      component={CheckboxField}
      large
      isDark
      isDisplayCheckBoxError
      accessibilityLabel={text + link}
      checkboxStyle={styles.consent}
      labelAsElement={
        <SmallText>
          {text}
          <InlineLink onPress={() => openLinkInappbrowser(address)}>{link}</InlineLink>
        </SmallText>
      }
    />
  )
}

/**
 * Returns the handler for a refused submit. After a refusal, each change of the form shows which consent is still
 * missing.
 */
function useMissingConsent() {
  const store = useAppStore()
  const isRefused = useRef(false)

  // With both boxes empty this shows "cgu_required". Ticking the first changes it to
  // "convention_privacy_required". Ticking the second leaves nothing missing, which resets
  // isRefused, and later changes stay silent until the next refused submit.
  function tell() {
    const [missing] = Object.values(validate(store.getState().form[SIGNUP]?.values ?? {}))
    isRefused.current = Boolean(missing)
    if (missing) store.dispatch(displayError(missing))
  }

  // Comparing the values, not the whole form, avoids repeating the message when only other form
  // state has changed.
  useSliceChange('form', tell, (now, before) => isRefused.current && now[SIGNUP]?.values !== before[SIGNUP]?.values)
  useFocusEffect(
    useCallback(
      () => () => {
        // Runs when the screen loses focus, so that changes made on other steps of the same form
        // don't bring up a consent message.
        isRefused.current = false
      },
      [],
    ),
  )
  return tell
}

/** The last step before the account exists: two consents, and a sign-in with Apple, Google or Facebook. */
function SocialAuthScreen({navigation, handleSubmit}: ScreenProps<'GoogleApplePage'> & FormInputs) {
  const store = useAppStore()
  const {getDico} = useDictionary()
  const {pendingProvider, onClickButton, forgetLocationCheck} = useAccountCreation(navigation)
  const tellMissingConsent = useMissingConsent()
  const isBusy = Boolean(pendingProvider)
  const isIos = device.os === 'ios'

  // A refusal because of fraud deletes the answers. Going back from it leads here, so the questions start again.
  useFocusEffect(
    useCallback(() => {
      const values = store.getState().form[SIGNUP]?.values
      if (!NEEDED_FOR_ACCOUNT.every(field => isGiven(values?.[field]))) navigation.popTo('EntityForm')
    }, [store, navigation]),
  )

  // Leaving during an attempt would let its result navigate from another screen. The location
  // check is dropped only when the member really goes back.
  function goBack() {
    if (isBusy) return
    navigation.goBack()
    forgetLocationCheck()
  }
  useDisableHardwareBackPress(goBack)
  // The swipe doesn't pass through goBack, so it has to be switched off separately during an
  // attempt.
  useEffect(() => navigation.setOptions({gestureEnabled: !isBusy}), [navigation, isBusy])

  const buttonOf = (provider: Provider) => ({
    register: true,
    onClickButton,
    // During an attempt the handler does nothing, which prevents a second request from any of the
    // buttons. Otherwise ask runs only if validate finds no error.
    onSubmit: (ask: (values?: object) => void) => (isBusy ? () => {} : handleSubmit(ask, tellMissingConsent)),
    loading: pendingProvider === provider,
    customStyle: [styles.button, isBusy && pendingProvider !== provider && styles.waiting],
  })

  return (
    <StepForm goBack={goBack} title={getDico('register_title')} loading={isBusy}>
      <View style={styles.page}>
        {isIos && <AppleButtonSignin {...buttonOf('apple')} />}
        <GoogleButtonSignin
          {...buttonOf('gmail')}
          label={isIos ? getDico('continue_with_special_service', {name: 'Gmail'}) : undefined}
        />
        {isIos && <OrLine text={getDico('or_register_with')} />}
        <FacebookButtonSignin {...buttonOf('facebook')} />
        <View style={styles.consents}>
          <Consent
            name="signUpAcceptPolicy"
            text={getDico('major_and_agree_to')}
            link={getDico('cgu')}
            address={LEGAL_LINKS.terms}
          />
          <Consent
            name="signUpAcceptUse"
            text={`${getDico('convention_description', {app_name: getAppname()})} `}
            link={getDico('private_convention')}
            address={LEGAL_LINKS.privacy}
          />
        </View>
      </View>
    </StepForm>
  )
}

/**
 * The form is shared with the earlier steps. With destroyOnUnmount it would lose their answers as
 * soon as this screen is closed.
 */
export const SocialAuth = Form({form: SIGNUP, validate, destroyOnUnmount: false})(SocialAuthScreen)

const styles = StyleSheet.create({
  page: {gap: SPACING.SPACE_16, paddingHorizontal: SPACING.SPACE_32, paddingBottom: SPACING.SPACE_24},
  button: {minHeight: 48},
  waiting: {opacity: 0.5},
  consents: {marginTop: SPACING.SPACE_8},
  consent: {alignItems: 'flex-start', borderBottomWidth: 0},
})
