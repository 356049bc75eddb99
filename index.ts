// Before the first style.
import '#/app/boot/foreignRules'
// Of all libraries the gestures come first.
import '#/app/boot/GestureRoot'
// What the first picture waits for is on its way while the rest of the app wakes up.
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
