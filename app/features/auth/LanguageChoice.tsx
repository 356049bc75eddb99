/*
 * Shows the current language as a pill with a flag and opens the sheet for choosing another. On
 * mounting it also brings the app back to the device's language if nobody is signed in.
 */
import {Image} from 'expo-image'
import {useEffect, useState} from 'react'
import {StyleSheet} from 'react-native'
import {useDispatch, useSelector} from 'react-redux'
import {checkLocale, valueLocal} from '#/app/i18n/language'
import {translator} from '#/app/i18n/translator'
import {useConfigApp} from '#/app/i18n/useConfigApp'
import {useLocale} from '#/app/i18n/useDictionary'
import {mapLanguageFlag} from '#/core/config/constants'
import {displayError} from '#/core/store/actions/notices'
import type {RootState} from '#/core/store/rootReducer'
import {keyValueStore} from '#/platform/keyValueStore'
import {ChangeLanguageModal} from './ChangeLanguageModal'
import {LanguagePill} from './LanguagePill'

/** Until somebody has signed in and chosen, the app speaks the language of the device. A log-out leads back to it. */
async function followDevice() {
  // The two reads don't depend on each other, so neither waits for the other.
  const [language, token] = await Promise.all([valueLocal(), keyValueStore.getItem('token')])
  if (language !== translator.locale && !token) await checkLocale()
}

/** The language of the app, and the sheet on which another one is chosen. */
export function LanguageChoice() {
  const dispatch = useDispatch()
  const locale = useLocale()
  const {onChangeLanguageConfig} = useConfigApp()
  const countries = useSelector((state: RootState) => state.countries.data)
  const [visible, setVisible] = useState(false)

  useEffect(() => {
    // Nobody asked for this change, so a failure stays silent and the app keeps its language. A
    // failed choice, in contrast, shows a notice.
    followDevice().catch(() => {})
  }, [])

  // Undefined until the countries have loaded, or if none matches; the pill then has no flag
  // picture.
  const country = countries?.find(({id}) => mapLanguageFlag(locale, id))
  const refuse = () => dispatch(displayError('error_invalid_response_object'))

  function choose(code: string) {
    // Closes the sheet first, so that it doesn't stay open during the change. Choosing the current
    // language only closes it.
    setVisible(false)
    if (code !== locale) onChangeLanguageConfig(code).catch(refuse)
  }

  return (
    <>
      <LanguagePill
        flag={<Image source={country?.flag_url_circle} aria-hidden style={styles.flag} />}
        isOpen={visible}
        onPress={() => setVisible(true)}
      />
      <ChangeLanguageModal
        visible={visible}
        onDismiss={() => setVisible(false)}
        setDataSelectedLanguage={choose}
        languageCurrent={locale}
      />
    </>
  )
}

/**
 * The radius is half of the side, which makes the flag a circle.
 */
const styles = StyleSheet.create({flag: {width: 11, height: 11, borderRadius: 5.5}})
