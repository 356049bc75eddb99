import {useEffect, useState} from 'react'
import {meetLocalService} from '#/app/boot/localService'
import {runtimeConfiguration} from '#/app/boot/runtimeConfiguration'
import {configureApplicationStore} from '#/core/store/configureApplicationStore'
// Registers the routes, which links and pushes need before anything is drawn.
import './navigation/MainRoutes'
import {Navigation} from './navigation/Navigation'
import {type AppStore, Providers} from './Providers'
import {Rescue} from './start/Rescue'
import {StartScreen, type StartScreenProps} from './start/StartScreen'

/** The app with its configuration, the store with its effects, and the navigators. */
export function Shell(props: StartScreenProps) {
  const [store, setStore] = useState<AppStore>()

  useEffect(() => {
    meetLocalService()
      .then(runtimeConfiguration)
      .then(configuration => setStore(configureApplicationStore(configuration).appStore))
  }, [])

  if (!store) return null
  return (
    <Providers store={store}>
      <Rescue onFail={props.onLeaveHome}>
        <Navigation>
          <StartScreen {...props} />
        </Navigation>
      </Rescue>
    </Providers>
  )
}
