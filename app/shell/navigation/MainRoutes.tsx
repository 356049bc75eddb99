import {areaOf} from '#/app/navigation/findRoute'
import {registerRoutes} from '#/app/navigation/routeTypes'
import {AppStack} from './AppStack'
import {appScreens} from './allRoutes'

registerRoutes(appScreens)

export type Area = 'Home' | 'Main' | 'RegisterInfo'

/** The areas of the app. Changing the area closes the previous one completely. `defaultScreen` is read only once. */
export const MainRoutes = ({defaultScreen = 'Home'}: {defaultScreen?: Area}) => (
  <AppStack name="Root" initialRouteName={areaOf(defaultScreen)} />
)
