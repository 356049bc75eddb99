/*
 * Checks that creating the store leaves its state at the initial one and fills the shared
 * `ClientConfiguration`, whose dispatch then leads to this very store.
 */
import {ClientConfiguration} from '#/core/config/clientConfiguration'
import {getCountries} from '#/core/store/actions/reference'
import {configureApplicationStore} from './configureApplicationStore'
import {initialState} from './rootReducer'

test('requests can use the configuration as soon as the store exists', () => {
  const api = {v2: 'http://a', v3: 'http://b', v3k8s: 'http://c', v4: 'http://d', mobilePayment: 'http://e'}
  const Configs = {appname: 'as the phone names it', language: 'fr'}
  const {appStore} = configureApplicationStore({api, Configs})

  expect(appStore.getState()).toEqual(initialState)
  const configuration = ClientConfiguration.getInstance()
  // The app's name is replaced by the brand's, while the other settings pass through unchanged.
  expect(configuration.getConfigs()).toEqual({appname: 'Velunora', language: 'fr'})
  expect(configuration.getProxy()).toBe(api)
  // The reducer runs synchronously, so the loading flag can be read straight after the dispatch.
  configuration.getDispatch()(getCountries())
  expect(appStore.getState().countries.isFetching).toBe(true)
})
