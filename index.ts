// Must run before the first style is made.
import '#/app/boot/foreignRules'
// The library for gestures must load before all others.
import '#/app/boot/GestureRoot'
// Requests what the first picture needs, while the rest of the app loads.
import '#/app/boot/firstPicture'
import {registerRootComponent} from 'expo'
import {handleBackgroundMessage} from '#/app/boot/backgroundMessages'
import {installFatalErrorHandler} from '#/app/boot/fatalErrors'
// The root component's module asks for the permission to notify and sets the fonts of messages as it loads.
import {HeadlessCheck} from '#/app/boot/HeadlessCheck'
import {foregroundService} from '#/platform/sound/foregroundService'
import {push} from '#/platform/vendors/push'

push.setBackgroundHandler(handleBackgroundMessage)
installFatalErrorHandler()
foregroundService.register({alert: false, onError() {}})
registerRootComponent(HeadlessCheck)
