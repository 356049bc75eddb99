/*
 * Connects the navigation container with the rest of the app. Once it is ready, `start` hands it
 * to `NavigationService` with the first screen. After that, `follow` reports the screen at each
 * change of state, and both bring the browser's history up to date. Actions that no navigator
 * takes come back to `findElsewhere`.
 */
import {
  DefaultTheme,
  type NavigationAction,
  NavigationContainer,
  type NavigationContainerRef,
  type ParamListBase,
} from '@react-navigation/native'
import {type ReactNode, useEffect, useRef} from 'react'
import {STYLES} from '#/app/config/theme'
import {navigateTo, waysBack} from '#/app/navigation/findRoute'
import {NavigationService} from '#/app/navigation/NavigationService'
import {getAppname} from '#/core/config/brand'
import {backButton} from '#/platform/backButton'
import {simulate} from '#/platform/simulation'
import {followHistory} from './browserHistory'

const theme = {...DefaultTheme, colors: {...DefaultTheme.colors, background: STYLES.GRAY_COLOR_5}}
const title = {formatter: getAppname}

/**
 * The container of all navigators. It reports the current screen to `NavigationService`, and handles the back button if
 * nothing else does.
 */
export function Navigation({children}: {children: ReactNode}) {
  const ref = useRef<NavigationContainerRef<ParamListBase>>(null)
  const current = () => ref.current?.getCurrentRoute()?.name
  // Empty until the effect below has run. The container's own effects run before it, so `start`
  // may find nothing here yet.
  const history = useRef<ReturnType<typeof followHistory>>(undefined)

  function start() {
    const screen = current()
    if (!ref.current || !screen) return
    NavigationService.setTopLevelNavigator(ref.current)
    NavigationService.setCurrentScreen(screen)
    simulate('navigation', {open: ref.current.navigate, current: ref.current.getCurrentRoute})
    history.current?.update()
  }

  function follow() {
    const screen = current()
    if (screen) NavigationService.changePageTracking(screen)
    history.current?.update()
  }

  /** A navigator passes an unknown route only to the navigators around it. This finds the route anywhere in the app. */
  function findElsewhere({type, payload, target}: NavigationAction) {
    // Some actions have no payload, such as GO_BACK.
    const {name, params} = (payload ?? {}) as {name?: string; params?: object}
    // An action with a target was meant for one particular navigator, so it isn't sent elsewhere.
    // Going back with nothing behind is normal and isn't logged.
    if (name && !target) ref.current?.dispatch(navigateTo(ref.current.getRootState(), name, params))
    else if (__DEV__ && type !== 'GO_BACK') console.error(`No navigator takes ${type} ${name ?? ''}`)
  }

  useEffect(
    () =>
      backButton.add(() => {
        // False says that the press wasn't handled, as on the first screen, where there is no way
        // back.
        if (!ref.current?.canGoBack()) return false
        ref.current.goBack()
        return true
      }),
    [],
  )

  useEffect(() => {
    // Tells the history how many steps back the app has. Before the first state there are none.
    const followed = followHistory(() => {
      const state = ref.current?.getRootState()
      return state ? waysBack(state) : 0
    })
    history.current = followed
    return followed.stop
  }, [])

  return (
    <NavigationContainer
      ref={ref}
      theme={theme}
      documentTitle={title}
      onReady={start}
      onStateChange={follow}
      onUnhandledAction={findElsewhere}
    >
      {children}
    </NavigationContainer>
  )
}
