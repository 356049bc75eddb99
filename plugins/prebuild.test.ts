/*
 * Runs Expo's prebuild in a temporary clone of the project, with made-up keys or without, and
 * searches the native files it writes. Each test calls clone first: it sets the folder in which
 * the tool then runs and from which the files are read. The folder is removed after each test.
 */
import {execFile} from 'node:child_process'
import {cpSync, mkdirSync, mkdtempSync, readdirSync, readFileSync, rmSync, symlinkSync, writeFileSync} from 'node:fs'
import {tmpdir} from 'node:os'
import path from 'node:path'
import {promisify} from 'node:util'

const root = path.join(__dirname, '..')
/**
 * Copied rather than linked: Node follows a link to the real file, so a linked plugin would take
 * the real project for its own folder.
 */
const COPIED = [
  'app.config.js',
  'firebase.json',
  'package.json',
  'plugins',
  'react-native.config.js',
  'settings.js',
  'version.json',
]
// The icons take most of the time, and are drawn only once if Expo's cache stays.
const SHARED = ['.expo', 'assets', 'node_modules']

/**
 * The packages that may be linked only if their keys are given.
 */
const KITS = [
  '@batch.com/react-native-plugin',
  '@react-native-firebase/messaging',
  '@react-native-google-signin/google-signin',
  '@stripe/stripe-react-native',
  'react-native-adjust',
  'react-native-fbsdk-next',
]

const a = (count: number) => 'a'.repeat(count)

/**
 * The values only have the form of keys. "keys" is the folder that clone creates for Firebase's
 * files. The web addresses of both brands are present, so a build that took the other brand's host
 * would be noticed.
 */
const madeUpKeys = (BRAND: string) => ({
  [`${BRAND}_FIREBASE`]: 'keys',
  [`${BRAND}_BATCH`]: `android${a(25)}:iphone${a(26)}`,
  [`${BRAND}_FACEBOOK`]: `1234567890:${a(32)}`,
  [`EXPO_PUBLIC_${BRAND}_GOOGLE_CLIENT`]: `1-${a(32)}.apps.googleusercontent.com`,
  [`EXPO_PUBLIC_${BRAND}_STRIPE_TEST`]: `pk_test_${a(99)}`,
  EXPO_PUBLIC_ADJUST_ANDROID: a(12),
  EXPO_PUBLIC_VELUNORA_WEB_PROD: 'velunora.example.org',
  EXPO_PUBLIC_QUORISANT_WEB_PROD: 'quorisant.example.org',
  EXPO_PUBLIC_SHORT_LINKS: 'short.example.org',
})

let folder: string

/** A clone of what the native projects are made from, with these settings in its .env. */
function clone(values: Record<string, string>) {
  folder = mkdtempSync(path.join(tmpdir(), 'prebuild-'))
  // A fresh checkout may lack this folder, and the link to it would then lead nowhere.
  mkdirSync(path.join(root, '.expo'), {recursive: true})
  for (const name of COPIED) cpSync(path.join(root, name), path.join(folder, name), {recursive: true})
  for (const name of SHARED) symlinkSync(path.join(root, name), path.join(folder, name))
  mkdirSync(path.join(folder, 'keys'))
  const files = {
    '.env': Object.entries(values).reduce((text, [name, value]) => `${text}${name}=${value}\n`, ''),
    'keys/google-services.json': '{}',
    'keys/GoogleService-Info.plist':
      '<plist><dict><key>REVERSED_CLIENT_ID</key><string>com.googleusercontent.apps.1</string></dict></plist>',
  }
  for (const [name, text] of Object.entries(files)) writeFileSync(path.join(folder, name), text)
}

/**
 * The environment replaces the shell's own instead of adding to it, so settings of the developer's
 * machine can't change the result. The script comes from the real project, but works on the clone
 * because of cwd. A failing tool rejects, with its error output in the message.
 */
async function expo(tool: 'cli' | 'autolinking', ...words: string[]) {
  const env = {
    PATH: process.env.PATH,
    NODE_ENV: 'production',
    CI: '1',
    EXPO_OFFLINE: '1',
    EXPO_NO_TELEMETRY: '1',
  } as const
  const script = path.join(root, 'node_modules/expo/bin', tool)
  return (await promisify(execFile)(process.execPath, [script, ...words], {cwd: folder, env})).stdout
}

const read = (file: string) => readFileSync(path.join(folder, file), 'utf8')
/**
 * Gives the first group of each match, sorted, so that the order in the file doesn't matter.
 * Duplicates stay and would fail a comparison.
 */
const all = (text: string, pattern: RegExp) => [...text.matchAll(pattern)].map(([, found]) => found).sort()
/**
 * Reads up to the first closing array tag after the key. A key that is absent gives an empty list.
 */
const listOf = (plist: string, key: string) =>
  all(plist.split(`<key>${key}</key>`)[1]?.split('</array>')[0] ?? '', /<string>(.*?)</g)

// The linked folders are removed as links only; what they point to stays.
afterEach(() => rmSync(folder, {recursive: true}))

// Finding out what is linked takes long too, so each brand tests one system only.
test.each([
  ['Velunora', 'no', 'android', ['fr'], 'Pour prendre des photos'],
  ['Velunora', 'all', 'android', ['fr'], 'Pour prendre des photos'],
  ['Quorisant', 'no', 'ios', ['en', 'fr', 'nl'], 'To take photos'],
  ['Quorisant', 'all', 'ios', ['en', 'fr', 'nl'], 'To take photos'],
])('the native projects of %s with %s keys', async (name, keys, system, languages, cameraText) => {
  const brand = name.toLowerCase()
  const hasKeys = keys === 'all'
  // Sorted, because the lists found in the files are: "short" comes after "quorisant" but before
  // "velunora".
  const hosts = hasKeys ? [`${brand}.example.org`, 'short.example.org'].sort() : []
  clone({EXPO_PUBLIC_BRAND: brand, ...(hasKeys && madeUpKeys(name.toUpperCase()))})
  // One run writes the projects of both systems, so the checks of files below apply to every row.
  // Only the check of linked packages depends on the row's system.
  await expo('cli', 'prebuild', '--no-install')

  const manifest = read('android/app/src/main/AndroidManifest.xml')
  const gradle = read('android/app/build.gradle')
  const activity = read(`android/app/src/main/java/com/harnwick/${brand}/MainActivity.kt`)
  expect(gradle).toContain(`applicationId 'com.harnwick.${brand}'`)
  // The list is exact, so a permission gained or lost fails. Entries marked for removal are left
  // out, as they keep a permission away.
  expect(all(manifest, /<uses-permission android:name="[\w.]+\.(\w+)"(?! tools:node="remove")/g).join(' ')).toBe(
    'ACCESS_COARSE_LOCATION ACCESS_FINE_LOCATION ACCESS_NETWORK_STATE AD_ID BILLING BLUETOOTH BLUETOOTH_CONNECT ' +
      'CAMERA FOREGROUND_SERVICE FOREGROUND_SERVICE_MICROPHONE INTERNET MODIFY_AUDIO_SETTINGS READ_EXTERNAL_STORAGE ' +
      'RECORD_AUDIO VIBRATE WAKE_LOCK WRITE_EXTERNAL_STORAGE',
  )
  expect(all(manifest, /foregroundServiceType="(.*?)"/g)).toEqual(['microphone'])
  expect(manifest).toContain(`android:scheme="${brand}"`)
  expect(all(manifest, /autoVerify="true"[\s\S]*?android:host="(.*?)"/g)).toEqual(hosts)
  expect(manifest).toMatch(/messaging.default_notification_color".* tools:replace="android:resource"/)
  expect(activity).toMatch(/if \(isFinishing\) {\s*.*emitDeviceEvent\("onDestroyApp"\)/)
  // The order counts: the new intent must be stored before the super call hands it on.
  expect(activity).toMatch(
    /fun onNewIntent\(intent: [\w.]*Intent\) {\s*setIntent\(intent\)\s*super\.onNewIntent\(intent\)/,
  )
  // Android hands an old intent over again when it restores the activity or opens it from the
  // recent apps. It must be replaced before super.onCreate can use it.
  expect(activity).toMatch(
    /if \(savedInstanceState != null \|\| \(.*_FROM_HISTORY\) != 0\) {\s*setIntent\(.*\)\s*}\s*super\.onCreate\(/,
  )
  expect(activity).toMatch(/fun invokeDefaultOnBackPressed\(\) {\s*moveTaskToBack\(true\)\s*}/)
  expect(manifest).toMatch(/"\.MainActivity" android:configChanges=".*\bfontScale\|density\b/)
  expect(read('android/app/src/main/res/values/strings.xml')).toMatch(/supportsRTL".*>false</)
  expect(activity).not.toContain('Intent?')

  const info = read(`ios/${name}/Info.plist`)
  const appDelegate = read(`ios/${name}/AppDelegate.swift`)
  const privacy = read(`ios/${name}/PrivacyInfo.xcprivacy`)
  const entitlements = read(`ios/${name}/${name}.entitlements`)
  const translated = readdirSync(path.join(folder, `ios/${name}/Supporting`)).join(' ')
  expect(read(`ios/${name}.xcodeproj/project.pbxproj`)).toMatch(new RegExp(`IDENTIFIER = "?com.harnwick.${brand}"?;`))
  expect(all(info, /<key>NS(\w+)UsageDescription/g).join(' ')).toBe(
    'Camera LocationWhenInUse Microphone Motion PhotoLibrary UserTracking',
  )
  expect(info).toContain(cameraText)
  // Expo's default texts begin with this word, so finding it would mean that a permission has no
  // text of its own.
  expect(info).not.toContain('Allow ')
  expect(info).toMatch(/<key>ITSAppUsesNonExemptEncryption<\/key>\s*<false\/>/)
  expect(privacy).toMatch(/<key>NSPrivacyTracking<\/key>\s*<true\/>/)
  expect(listOf(privacy, 'NSPrivacyTrackingDomains')).toEqual(['consent.adjust.com'])
  expect(all(translated, /(\w+)\.lproj/g)).toEqual(languages)
  expect(info).toMatch(/<key>UISceneDelegateClassName<\/key>\s*<string>EXExpoAppSceneDelegate</)
  expect(appDelegate).toContain('ExpoReactNativeFactoryProvider')
  expect(appDelegate).not.toContain('startReactNative')
  expect(listOf(info, 'UIBackgroundModes')).toEqual(['audio', 'remote-notification'])
  expect(all(entitlements, /applinks:(.*?)</g)).toEqual(hosts)
  expect(entitlements).toMatch(/aps-environment[\s\S]*applesignin/)

  // Each sign must be true with the keys and false without them, and a failure shows the name of
  // the wrong one. The Podfile mentions the Facebook package only in a build without its key,
  // hence the negation there.
  const signs = {
    firebaseOnAndroid: gradle.includes('com.google.gms.google-services'),
    firebaseOnIos: appDelegate.includes('FirebaseApp.configure()'),
    batchOnAndroid: gradle.includes('"BATCH_API_KEY", "android') && activity.includes('Batch.onNewIntent'),
    batchOnIos: info.includes('<string>iphone'),
    facebookOnAndroid: manifest.includes('com.facebook.sdk.ApplicationId'),
    facebookOnIos: info.includes('<string>fb1234567890'),
    facebookPod: !read('ios/Podfile').includes('react-native-fbsdk-next'),
    googleOnIos: info.includes('com.googleusercontent.apps.1'),
    cardTheme: read('android/app/src/main/res/values/styles.xml').includes('Theme.MaterialComponents'),
  }
  expect(signs).toEqual(Object.fromEntries(Object.keys(signs).map(sign => [sign, hasKeys])))
  const linked = Object.keys(
    JSON.parse(await expo('autolinking', 'react-native-config', '-j', '-p', system)).dependencies,
  )
  // Filtering KITS, not the tool's list, keeps the order the same on both sides.
  expect(KITS.filter(kit => linked.includes(kit))).toEqual(hasKeys ? KITS : [])
  expect(linked).toContain('react-native-webrtc')
})

test.each(['STORE_BUILD', 'EXPO_PUBLIC_STORE_BUILD'])(
  'a build for the stores, named so by %s alone, does not start without a key, and names it',
  async name => {
    // The empty value comes after the made-up keys and replaces one of them. All the others are
    // present, so the error can only be about this one.
    clone({...madeUpKeys('VELUNORA'), VELUNORA_FACEBOOK: '', [name]: '1'})
    await expect(expo('cli', 'prebuild', '--no-install')).rejects.toThrow('VELUNORA_FACEBOOK is missing')
  },
)
