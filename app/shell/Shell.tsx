import {useEffect, useState} from 'react'
import {meetLocalService} from '#/app/boot/localService'
import {runtimeConfiguration} from '#/app/boot/runtimeConfiguration'
import {Rescue} from '#/app/ui/kit/layouts/Rescue'
import {configureApplicationStore} from '#/core/store/configureApplicationStore'
import {appControl} from '#/platform/appControl'
import {FailedPage} from './navigation/FailedPage'
// Registers the routes, which links and pushes need before anything is drawn.
import './navigation/MainRoutes'
import {Navigation} from './navigation/Navigation'
import {type AppStore, Providers} from './Providers'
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
      <Rescue onFail={props.onLeaveHome} otherwise={() => <FailedPage onRetry={appControl.restart} />}>
        <Navigation>
          <StartScreen {...props} />
        </Navigation>
      </Rescue>
    </Providers>
  )
}
