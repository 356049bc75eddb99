/*
 * Supplies the flag and the language sheet that the welcome screen can't build without a store.
 * `languagesOf` wraps each in its own provider, so both also work where no provider is above them.
 * A choice closes the sheet and then changes the app's configuration, and a failed change is
 * reported as a notice.
 */
import {useEffect} from 'react'
import {Provider} from 'react-redux'
import type {Store} from 'redux'
import {checkLocale, translator, valueLocal} from '#/app/helpers/appUtils'
import {useAppSelector, useConfigApp, useDispatch, useLocale} from '#/app/hooks/appHooks'
import {Flag} from '#/app/ui/fields/country/Flag'
import {hurry} from '#/core/api/requestQueue'
import {mapLanguageFlag} from '#/core/config/constants'
import {deviceStorage} from '#/core/config/deviceStorage'
import {displayError} from '#/core/store/actions/notices'
import {getCountries} from '#/core/store/actions/reference'
import type {RootState} from '#/core/store/rootReducer'
import {ChangeLanguageModal} from './ChangeLanguageModal'
import type {Languages, SheetProps} from './greeting'

/** Without a signed-in member the app uses the language of the device, also after a sign-out. */
async function followDevice() {
  // A stored token means that a member is signed in, whose language must not be replaced by the
  // device's.
  const [language, token] = await Promise.all([valueLocal(), deviceStorage.getItem('token')])
  if (language !== translator.locale && !token) await checkLocale()
}

/** The flag of the app's language. */
function LanguageFlag() {
  const locale = useLocale()
  const country = useAppSelector(state => state.countries.data.find(({id}) => mapLanguageFlag(locale, id)))
  useEffect(() => hurry(getCountries().type), [])
  return <Flag url={country?.flag_url} size={15} />
}

/** The sheet for choosing another language. */
function LanguageSheet({visible, onDismiss}: SheetProps) {
  const dispatch = useDispatch()
  const locale = useLocale()
  const {onChangeLanguageConfig} = useConfigApp()

  useEffect(() => {
    // A failure is ignored, because the visitor can still choose a language by hand.
    followDevice().catch(() => {})
  }, [])

  const refuse = () => dispatch(displayError('error_invalid_response_object'))

  // Closes the sheet even if the current language is pressed, which then starts no change.
  function choose(code: string) {
    onDismiss()
    if (code !== locale) onChangeLanguageConfig(code).catch(refuse)
  }

  return (
    <ChangeLanguageModal
      visible={visible}
      onDismiss={onDismiss}
      setDataSelectedLanguage={choose}
      languageCurrent={locale}
    />
  )
}

/** For both welcome screens, including the one outside the store's provider. */
export const languagesOf = (store: Store<RootState>): Languages => ({
  flag: (
    <Provider store={store}>
      <LanguageFlag />
    </Provider>
  ),
  // A function, unlike the flag, because the welcome screen holds the state that opens and closes
  // the sheet.
  sheet: props => (
    <Provider store={store}>
      <LanguageSheet {...props} />
    </Provider>
  ),
})
