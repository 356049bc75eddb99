import {areaOf} from '#/app/navigation/findRoute'
import {registerRoutes} from '#/app/navigation/routes'
import {AppStack} from './AppStack'
import {appScreens} from './routes'

registerRoutes(appScreens)

export type Area = 'Home' | 'Main' | 'RegisterInfo'

/** The areas of the app. Each is left for another as a whole. `defaultScreen` is read once. */
export const MainRoutes = ({defaultScreen = 'Home'}: {defaultScreen?: Area}) => (
  <AppStack name="Root" initialRouteName={areaOf(defaultScreen)} />
)
