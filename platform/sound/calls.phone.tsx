// biome-ignore lint/correctness/useReactNativePlatformComponents: an iPhone must be seen not to ask.
import {AppState, NativeModules, PermissionsAndroid, Platform} from 'react-native'
import InCallManager from 'react-native-incall-manager'
import notifications from 'react-native-notify-kit'
import {permissions} from '../permissions'
import {foregroundService} from './foregroundService'
import {inCallAudio} from './inCallAudio'

const ios = Platform.OS === 'ios'
/**
 * How often a call that only Android gets is expected: never on an iPhone, once on Android.
 */
const once = ios ? 0 : 1
const NOTICE = {id: 1, title: 'Velunora', message: 'Appel…', importance: 'low', serviceType: 'microphone'} as const

beforeAll(() => {
  // Android asks for BLUETOOTH_CONNECT at run time only from API level 31, so the Bluetooth test
  // needs a version above that.
  jest.spyOn(Platform, 'Version', 'get').mockReturnValue(34)
})
afterEach(() => {
  // The service test moves the app to the background. If it fails there, the later tests still
  // start on screen.
  AppState.currentState = 'active'
})

test('only Android runs a service for a call, starts it only on screen, and stops it only if it runs', async () => {
  // The service doesn't know at first whether it runs, so the first `stopAll` looks for its
  // notice. An empty list settles that as not running.
  jest.mocked(notifications.getDisplayedNotifications).mockResolvedValue([])
  const {displayNotification, stopForegroundService} = notifications
  await foregroundService.stopAll()
  AppState.currentState = 'background'
  await foregroundService.start(NOTICE)
  await foregroundService.stopAll()
  expect(displayNotification).not.toHaveBeenCalled()
  expect(stopForegroundService).not.toHaveBeenCalled()

  AppState.currentState = 'active'
  await foregroundService.start(NOTICE)
  // The second start finds the service running and shows nothing, hence one notice for two starts.
  await foregroundService.start(NOTICE)
  expect(displayNotification).toHaveBeenCalledTimes(once)
  // Android would load a large icon first, and might then find the app gone from the screen.
  for (const [notice] of jest.mocked(displayNotification).mock.calls) {
    expect(notice.android).not.toHaveProperty('largeIcon')
  }
  await foregroundService.stopAll()
  await foregroundService.stopAll()
  expect(stopForegroundService).toHaveBeenCalledTimes(once)
})

test('Android is asked for Bluetooth, and after a refusal not again', async () => {
  const check = jest.spyOn(PermissionsAndroid, 'check').mockResolvedValue(false)
  const request = jest.spyOn(PermissionsAndroid, 'request').mockResolvedValue('denied')
  const grants = [await permissions.check('bluetooth'), await permissions.request('bluetooth')]
  // Android's own check only tells granted from not granted, so the last "blocked" has to come
  // from the remembered refusal. An iPhone answers "granted" each time without asking Android's
  // API.
  expect([...grants, await permissions.check('bluetooth')]).toEqual(
    ios ? ['granted', 'granted', 'granted'] : ['denied', 'blocked', 'blocked'],
  )
  expect(request.mock.calls).toEqual(ios ? [] : [['android.permission.BLUETOOTH_CONNECT']])
  expect(check).toHaveBeenCalledTimes(ios ? 0 : 2)
})

test('nothing takes the sound from the loudspeaker again', () => {
  // Watches the native module beneath the package, so it counts what really reaches the phone.
  const route = jest.spyOn(NativeModules.InCallManager, 'setSpeakerphoneOn')
  inCallAudio.setSpeakerphoneOn(true)
  expect(route.mock.calls).toEqual(ios ? [] : [[true]])
})

test('turning the loudspeaker off lets the earbuds have the sound again', () => {
  const force = jest.spyOn(InCallManager, 'setForceSpeakerphoneOn')
  inCallAudio.setForceSpeakerphoneOn(true)
  // The code passes `on || null`, so true goes through unchanged and false arrives as null, on
  // both systems.
  inCallAudio.setForceSpeakerphoneOn(false)
  // False would choose the phone's own earpiece.
  expect(force.mock.calls).toEqual([[true], [null]])
})
