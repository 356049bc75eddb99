/*
 * Draws the signed-in navigator, with the prompts and pack modals beside it rather than inside a
 * screen, so they outlast a change of screen.
 */
import {PackModals} from '#/app/features/purchases/packs/PackModals'
import {useAwaitedPlans} from '#/app/navigation/openPlans'
import type {ScreenProps} from '#/app/navigation/routeTypes'
import {Overlays} from '../Overlays'
import {MainPrompts} from '../prompts/MainPrompts'
import {AppStack} from './AppStack'
import {useInitAnalytics} from './useInitAnalytics'
import {useInitProfile} from './useInitProfile'

/** The signed-in area: the tabs, and the screens that open over them. */
export function MainStack(main: ScreenProps<'Main'>) {
  // These hooks belong to the area, not to a screen: they stay mounted while the member moves
  // around.
  useInitAnalytics()
  useInitProfile()
  useAwaitedPlans()
  return (
    <>
      <AppStack
        name="Main"
        initialRouteName="MainTab"
        screenOptions={{gestureEnabled: false, animationTypeForReplace: 'push'}}
      />
      <Overlays>
        <MainPrompts {...main} />
        <PackModals />
      </Overlays>
    </>
  )
}
