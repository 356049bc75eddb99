import {readFileSync} from 'node:fs'
import {createContext, runInContext} from 'node:vm'
import {version as nitroVersion} from 'react-native-nitro-modules/package.json'
import {until} from '#/core/testing/until'
import phoneLacks from '#/scripts/jest/phoneLacks'
import phoneWires from '#/scripts/jest/phoneWires'
import {type Disk, EVERY_KIT, expoOn} from './expoParts'
import {firebaseParts} from './firebaseParts'
import {everything, type Methods, nativeModules} from './nativeParts'
import {type Fiber, type View, viewsOf} from './views'

export type System = 'android' | 'ios'

interface Navigation {
  getRootState(): unknown
  getCurrentRoute(): {name: string} | undefined
  navigate(route: string, params?: object): void
}

const nothing = () => {}

/** Timers that can all be stopped permanently at once. An error in a timer goes to `onError`, as on a phone. */
function timersOf(onError: (error: unknown) => void) {
  const waiting = new Set<number>()
  let isOver = false
  const end = (id: number) => {
    clearTimeout(id)
    waiting.delete(id)
  }
  const start =
    (set: typeof setTimeout | typeof setInterval, repeats: boolean) =>
    (run: (...values: unknown[]) => void, milliseconds?: number, ...values: unknown[]) => {
      if (isOver) return 0
      const id = Number(
        set(() => {
          if (!repeats) waiting.delete(id)
          try {
            run(...values)
          } catch (error) {
            onError(error)
          }
        }, milliseconds),
      )
      waiting.add(id)
      return id
    }
  const clock = {
    setTimeout: start(setTimeout, false),
    setInterval: start(setInterval, true),
    clearTimeout: end,
    clearInterval: end,
  }
  function endAll() {
    isOver = true
    waiting.forEach(end)
  }
  return {clock, endAll}
}

type Define = (factory: (...parts: unknown[]) => void, ...more: unknown[]) => void

/** Calls `onRun` whenever a module runs. The script first sets `__d`, with which it then defines each of its modules. */
function countModules(engine: object, onRun: () => void) {
  let define: Define
  Object.defineProperty(engine, '__d', {
    configurable: true,
    get: () => define,
    set(original: Define) {
      define = (factory, ...more) =>
        original(
          (...parts) => {
            onRun()
            factory(...parts)
          },
          ...more,
        )
    },
  })
}

/**
 * Runs a production script as a phone does: in an engine without Node's globals and without anything that a phone's
 * engine lacks. Stand-ins replace what React Native, Expo and the worklets add from native code. Errors are added to
 * `errors`.
 */
export function runScript(file: string, system: System, disk: Disk, errors: string[]) {
  const fail = (error: unknown) => errors.push(String((error as Error)?.stack ?? error))
  const {clock, endAll} = timersOf(fail)
  const later = (run: () => void) => clock.setTimeout(run, 0)
  /** How many of the app's modules have run, and how many had when the first text was drawn. */
  const modulesRun = {now: 0, atPicture: 0}
  const views = viewsOf(later, () => {
    modulesRun.atPicture ||= modulesRun.now
  })
  const callable: Record<string, () => Record<string, (...values: unknown[]) => void>> = {}
  const emit = (name: string, event: unknown) => callable.RCTDeviceEventEmitter?.().emit?.(name, event)

  const standIns: Record<string, Methods> = {
    ...phoneWires({fetch, FormData, Blob, WebSocket: require('ws')}, system, emit),
    ...firebaseParts,
    NativeMicrotasksCxx: {queueMicrotask},
    NativeIdleCallbacksCxx: {
      requestIdleCallback: (run: (deadline: object) => void) =>
        clock.setTimeout(() => run({didTimeout: false, timeRemaining: () => 40}), 1),
      cancelIdleCallback: clock.clearTimeout,
    },
    Appearance: {getColorScheme: () => 'light'},
    AppState: {getCurrentAppState: (tell: (state: object) => void) => tell({app_state: 'active'})},
    AccessibilityInfo: {
      isReduceMotionEnabled: (tell: (is: boolean) => void) => tell(false),
      isTouchExplorationEnabled: (tell: (is: boolean) => void) => tell(false),
    },
    LinkingManager: {getInitialURL: async () => null},
    IntentAndroid: {getInitialURL: async () => null},
    WorkletsModule: {installTurboModule: () => true},
    ReanimatedModule: {installTurboModule: () => true},
  }
  const modules = nativeModules(standIns)

  const globals: Record<string, unknown> = {
    ...clock,
    requestAnimationFrame: (run: (time: number) => void) => clock.setTimeout(() => run(performance.now()), 16),
    cancelAnimationFrame: clock.clearTimeout,
    ...{Uint8Array, ArrayBuffer, TextEncoder, btoa, atob},
    HermesInternal: {hasPromise: () => true, getRuntimeProperties: () => ({}), enablePromiseRejectionTracker: nothing},
    console: everything(() => nothing),
    // If a vendor's kit fails, the app continues without it and only logs a warning.
    nativeLoggingHook(text: string) {
      if (EVERY_KIT.some(kit => text.startsWith(`${kit}: `))) fail(text)
    },
    nativePerformanceNow: () => performance.now(),
    nativeFabricUIManager: views.renderer,
    nativeRuntimeScheduler: {
      unstable_scheduleCallback(_priority: number, run: (isLate: boolean) => unknown) {
        const task = {run: run as unknown}
        later(() => {
          while (typeof task.run === 'function') task.run = task.run(false)
        })
        return task
      },
      unstable_cancelCallback(task: {run: unknown}) {
        task.run = undefined
      },
      unstable_shouldYield: () => false,
      unstable_requestPaint: nothing,
      unstable_now: () => performance.now(),
      unstable_getCurrentPriorityLevel: () => 3,
      unstable_ImmediatePriority: 1,
      unstable_UserBlockingPriority: 2,
      unstable_NormalPriority: 3,
      unstable_LowPriority: 4,
      unstable_IdlePriority: 5,
    },
    __turboModuleProxy: (name: string) => modules[name],
    nativeModuleProxy: modules,
    RN$Bridgeless: true,
    RN$useAlwaysAvailableJSErrorHandling: true,
    RN$isRuntimeReady: () => true,
    RN$registerCallableModule(name: string, make: (typeof callable)[string]) {
      callable[name] = make
    },
    RN$registerExceptionListener: nothing,
    RN$hasHandledFatalException: () => false,
    RN$notifyOfFatalException: nothing,
    RN$inExceptionHandler: () => false,
    RN$handleException: (error: unknown) => {
      fail(error)
      return true
    },
    RN$LegacyInterop_UIManager_getConstants: () => ({ViewManagerNames: [], LazyViewManagersEnabled: true}),
    RN$LegacyInterop_UIManager_getConstantsForViewManager: () => ({}),
    RN$LegacyInterop_UIManager_getDefaultEventTypes: () => [],
    __RUNTIME_KIND: 1,
    __workletsModuleProxy: everything(() => () => ({})),
    __reanimatedModuleProxy: everything(() => () => ({}), {getSettledUpdates: () => []}),
    _getAnimationTimestamp: () => performance.now(),
    // The face check waits for a camera.
    NitroModulesProxy: everything(
      () => () => everything(() => () => ({}), {createDeviceFactory: () => new Promise(nothing)}),
      {version: nitroVersion, isHybridObject: () => false, box: (value: unknown) => ({unbox: () => value})},
    ),
    expo: expoOn(disk),
  }

  const context = createContext({})
  const engine = runInContext('globalThis', context)
  phoneLacks(engine)
  Object.assign(engine, globals, {global: engine})
  countModules(engine, () => {
    modulesRun.now += 1
  })
  runInContext(readFileSync(file, 'utf8'), context, {filename: file})
  callable.AppRegistry!().runApplication!('main', {rootTag: 11, initialProps: {}, fabric: true}, 1)

  const inVain = (wanted: string) => () => {
    throw new Error(`${wanted} is not among: ${[...views.texts(), ...errors].join(' · ')}`)
  }
  const see = (words: string) => until(() => views.find(words)).catch(inVain(`"${words}"`))

  let navigation: Navigation | undefined
  /** A production build doesn't expose its navigation. So it is found through the components around the drawn views. */
  function findNavigation() {
    for (const view of views.all()) {
      for (let fiber: Fiber | null = view.fiber; fiber && !navigation; fiber = fiber.return) {
        const held = fiber.ref?.current as Navigation | undefined
        if (held?.getRootState) navigation = held
      }
    }
    return navigation
  }

  return {
    modulesRun,
    see,
    /** Opens a screen and waits until it shows a new text. A screen that leads on by itself is opened again. */
    async open(route: string, params?: object) {
      let before: string | undefined
      await until(() => {
        if (errors.length) return true
        const shown = findNavigation()?.getCurrentRoute()?.name
        if (shown === route) return views.texts().join() !== before
        if (!shown) return false
        before ??= views.texts().join()
        navigation?.navigate(route, params)
      }).catch(inVain(`The screen ${route}`))
      if (errors.length) throw new Error(`${route} fails:\n${errors.join('\n')}`)
    },
    async press(words: string) {
      const view = await see(words)
      // Nothing is laid out, so every view gets a place of its own. At the same place this would be a double tap.
      const touch = {identifier: 1, target: view.tag, pageX: 50 * view.tag, pageY: 50, timestamp: performance.now()}
      const finger = {...touch, changedTouches: [touch], targetTouches: []}
      views.tell(view, 'topTouchStart', {...finger, touches: [touch]})
      // A shorter touch would be taken for the beginning of a scroll.
      await new Promise(resolve => setTimeout(resolve, 150))
      views.tell(view, 'topTouchEnd', {...finger, touches: []})
    },
    async type(words: string, text: string) {
      const view: View = await see(words)
      views.tell(view, 'topFocus', {})
      views.tell(view, 'topChange', {text, eventCount: 1})
    },
    end: endAll,
  }
}

export type PhoneScript = ReturnType<typeof runScript>
