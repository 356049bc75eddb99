import {useDispatch} from 'react-redux'
import {ClientConfiguration} from '#/core/config/clientConfiguration'
import {deviceStorage} from '#/core/config/deviceStorage'
import {getCountries, getLanguagesList, getOriginsList} from '#/core/store/actions/reference'
import {setLanguage} from './language'

/** The choice of a language before anyone has signed in. */
export function useConfigApp() {
  const dispatch = useDispatch()

  async function onChangeLanguageConfig(language: string) {
    if ((await deviceStorage.getItem('language')) === language) return
    await setLanguage(language)
    await deviceStorage.setItem('language', language)
    ClientConfiguration.getInstance().setConfigs({language})
    // The service names countries, origins and languages in the language that it was asked in.
    dispatch(getCountries())
    dispatch(getOriginsList())
    dispatch(getLanguagesList())
  }

  return {onChangeLanguageConfig}
}
