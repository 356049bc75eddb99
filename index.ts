// Must run before the first style is made.
import '#/app/boot/foreignRules'
// Keeps the splash screen until the first picture. Later the system has already taken it away.
import '#/platform/appControl'
// Sets the system and the size of the window, which many modules read as they load.
import '#/platform/device'
// Asks the system whether the member wants less motion. The answer must be there before the first movement.
import '#/app/ui/kit/primitives/reducedMotion'
// Requests what the first picture needs, while the rest of the app loads.
import '#/app/boot/firstPicture'
import {registerRootComponent} from 'expo'
import {handleBackgroundMessage} from '#/app/boot/backgroundMessages'
import {installFatalErrorHandler} from '#/app/boot/fatalErrors'
// The root component's module asks for the permission to notify and sets the fonts of messages as it loads.
import {HeadlessCheck} from '#/app/boot/HeadlessCheck'
import {foregroundService} from '#/platform/sound/foregroundService'
import {push} from '#/platform/vendors/push'

// Otherwise the console would lack the services that the app hasn't used yet.
if (__DEV__) require('#/platform/console')

push.setBackgroundHandler(handleBackgroundMessage)
installFatalErrorHandler()
foregroundService.register({alert: false, onError() {}})
registerRootComponent(HeadlessCheck)
