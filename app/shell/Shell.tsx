import {QueryClientProvider} from '@tanstack/react-query'
import {useEffect, useState} from 'react'
import {StyleSheet} from 'react-native'
import {Provider} from 'react-redux'
import {GestureRoot} from '#/app/boot/GestureRoot'
import {meetLocalService} from '#/app/boot/localService'
import {runtimeConfiguration} from '#/app/boot/runtimeConfiguration'
import {queryClient} from '#/app/config/queryClient'
import {configureApplicationStore} from '#/core/store/configureApplicationStore'
import {Navigation} from './navigation/Navigation'
import {Rescue} from './start/Rescue'
import {StartScreen, type StartScreenProps} from './start/StartScreen'

type AppStore = ReturnType<typeof configureApplicationStore>['appStore']

/** The app with all that it needs: its configuration, the store with the effects, and the navigators. */
export function Shell(props: StartScreenProps) {
  const [store, setStore] = useState<AppStore>()

  useEffect(() => {
    meetLocalService()
      .then(runtimeConfiguration)
      .then(configuration => setStore(configureApplicationStore(configuration).appStore))
  }, [])

  if (!store) return null
  return (
    <QueryClientProvider client={queryClient}>
      <Provider store={store}>
        <GestureRoot style={styles.fill}>
          <Rescue onFail={props.onLeaveHome}>
            <Navigation>
              <StartScreen {...props} />
            </Navigation>
          </Rescue>
        </GestureRoot>
      </Provider>
    </QueryClientProvider>
  )
}

const styles = StyleSheet.create({fill: {flex: 1}})
