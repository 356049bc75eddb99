import {useDispatch} from 'react-redux'
import {ClientConfiguration} from '#/core/config/clientConfiguration'
import {deviceStorage} from '#/core/config/deviceStorage'
import {getCountries, getLanguagesList, getOriginsList} from '#/core/store/actions/reference'
import {setLanguage} from './language'

/** Changes the language before anyone has signed in. */
export function useConfigApp() {
  const dispatch = useDispatch()

  async function onChangeLanguageConfig(language: string) {
    if ((await deviceStorage.getItem('language')) === language) return
    await setLanguage(language)
    await deviceStorage.setItem('language', language)
    ClientConfiguration.getInstance().setConfigs({language})
    // The service sends the names of countries, origins and languages in the language of the request.
    dispatch(getCountries())
    dispatch(getOriginsList())
    dispatch(getLanguagesList())
  }

  return {onChangeLanguageConfig}
}
