/*
 * Runs `onChangeLanguageConfig` with a real store and configuration, and checks its effects: the
 * language on screen, the stored choice, the configuration, and the lists requested again. The
 * reducer does nothing but record the type of each action in `asked`.
 */
import {act, renderHook} from '@testing-library/react'
import type {ReactNode} from 'react'
import {Provider} from 'react-redux'
import {type Action, legacy_createStore as createStore} from 'redux'
import {ClientConfiguration} from '#/core/config/clientConfiguration'
import {poseAs} from '#/platform/device'
import {keyValueStore} from '#/platform/storage/keyValueStore'
import {getDico} from './getDico'
import {useConfigApp} from './useConfigApp'

test('a language chosen before signing in is used, stored and sent to the service', async () => {
  poseAs({brand: 'quorisant'})
  const configuration = ClientConfiguration.getInstance()
  configuration.load(keyValueStore, {} as never, {appname: 'Quorisant', language: 'en'}, () => {})
  const asked: string[] = []
  const store = createStore((_: unknown, {type}: Action<string>) => asked.push(type))
  // Redux dispatches an action of its own when a store is created, which would otherwise be in the
  // list.
  asked.length = 0

  const wrapper = ({children}: {children: ReactNode}) => <Provider store={store}>{children}</Provider>
  const {onChangeLanguageConfig} = renderHook(() => useConfigApp(), {wrapper}).result.current
  await act(() => onChangeLanguageConfig('nl'))
  // The language is stored by now, so this call returns early and the three requests aren't
  // repeated.
  await act(() => onChangeLanguageConfig('nl'))

  expect(getDico('yes')).toBe('Ja')
  expect(await keyValueStore.getItem('language')).toBe('nl')
  expect(configuration.getConfigs()?.language).toBe('nl')
  expect(asked).toEqual(['GET_COUNTRIES', 'GET_ORIGINS_LIST', 'GET_LANGUAGES_LIST'])
})
