/*
 * Walks the way to a new password as a visitor, then verifies a phone number and an account as a
 * member. The codes are taken from the service, which knows what it sent, and typed into the
 * boxes. The verification popups are opened through the store's actions instead of the screens
 * that normally lead to them.
 */
import {StatusBar} from 'react-native'
import {closeDialogs, goTo, phone, press, screen, see, signIn, type} from '../phone'

/**
 * Matches the label that ends in "1/4", the first of the four boxes. The whole code is typed into
 * it.
 */
const FIRST_BOX = /1\/4$/

/**
 * Reads the style of each mounted status bar, so the check covers screens that lie beneath the
 * current one too.
 */
const statusBars = () => screen.UNSAFE_getAllByType(StatusBar).map(bar => bar.props.barStyle)

test('the way to a new password is drawn', async () => {
  await press('login-button')
  await see('login-email')
  expect(statusBars()).toContain('light-content')
  await goTo('ForgotPassword', {loginType: 'PHONE_NUMBER'})
  await see('+33')
  expect(statusBars()).not.toContain('light-content')
  await press('try-another-way')
  await type('input-email', 'amina@velunora.test')
  await press('btn-send-code')
  await see('Mon code')
  // Without a sent code an empty text is typed, and the test then fails at the next screen.
  await type(FIRST_BOX, phone.service.codeFor('amina@velunora.test') ?? '')
  await see('Changer mon mot de passe')
  await goTo('ChangeNewPasswordSuccess')
  await see('Votre mot de passe a été modifié')
})

test('a number and an account are verified', async () => {
  const {openOAuthVerificationPopup, openVerifyPhonePopup} = await import('#/core/store/actions')
  await signIn('amina')
  phone.store.dispatch(openVerifyPhonePopup())
  await press('Vérifier')
  await see('+33')
  const {changeForm} = await import('#/core/store/actions/forms')
  // Written as a member would type it. With the area code, "06 12 34 56 78" becomes +33612345678:
  // the spaces and the leading zero go, and the code is looked up under that form.
  const number = {countryCode: 'FR', areaCode: '+33', valueInput: '06 12 34 56 78'}
  phone.store.dispatch(changeForm('editPhoneNumberForm', 'phoneNumber', number))
  await press('Envoyer le code')
  await see('Mon code')
  await type(FIRST_BOX, phone.service.codeFor('+33612345678') ?? '')
  await press('Continuer')
  await closeDialogs()

  phone.store.dispatch(openOAuthVerificationPopup())
  await press('Vérifier')
  await see('Continuer avec Gmail')
  await press('icon-back')
})
