import app from '../version.json'
import {type PhoneWindow, showAsPhone} from './phoneWindow'
import {settings} from './settings'
import {deviceState, simulate} from './simulation'
import {keptValue} from './storage/pageStorage'

export interface Device {
  /** The client knows two systems; a browser poses as one of them. */
  os: 'ios' | 'android'
  /** False in a browser. */
  native: boolean
  /** The maker of the phone. */
  brand: string
  model: string
  systemName: string
  systemVersion: string
  /** Android only. */
  apiLevel?: number
  /** The identifier that the app is installed under. It shows which of the two brands is running. */
  bundleId(): string
  appName(): string
  appVersion(): string
  uniqueId(): Promise<string>
  /** Empty where the phone gives none, or the dummy that it gives to every app. */
  macAddress(): Promise<string>
  userAgent(): Promise<string>
  /** In milliseconds since 1970. */
  firstInstallTime(): Promise<number>
  /** The member's languages, the preferred one first. */
  locales(): {languageCode: string; languageTag: string; countryCode: string}[]
  timeZone(): string
  hasNotch(): boolean
  /** Includes the system's bars. */
  windowHeight(): number
}

type Brand = keyof typeof BRANDS

/** What a browser pretends to be. What is left out comes from the build's settings and from the browser. */
export interface Pose {
  os?: Device['os']
  brand?: Brand
  languages?: string[]
  window?: PhoneWindow | 'full'
}

const BRANDS = {
  velunora: {name: 'Velunora', bundleId: 'com.harnwick.velunora', ground: '#2A4B55'},
  quorisant: {name: 'Quorisant', bundleId: 'com.harnwick.quorisant', ground: '#192D33'},
}

const PHONES = {
  ios: {os: 'ios', brand: 'Apple', model: 'iPhone14,7', systemName: 'iOS', systemVersion: '18.5', apiLevel: undefined},
  android: {os: 'android', brand: 'google', model: 'Pixel 8', systemName: 'Android', systemVersion: '15', apiLevel: 35},
} as const

const pose = deviceState<Pose>('pose', {})
const failing = deviceState('phone.failing', false)
const installation = keptValue('localStorage', 'installation', {id: randomIdentifier(), time: Date.now()})
installation.set(installation.get())

const phone = () => PHONES[pose.get().os ?? 'android']
const brand = () => BRANDS[pose.get().brand ?? (settings.brand as Brand)]

export const device: Device = {
  ...phone(),
  native: false,
  bundleId: () => brand().bundleId,
  appName: () => brand().name,
  appVersion: () => app.version,
  uniqueId: () => information(() => installation.get().id),
  macAddress: () => information(() => ''),
  userAgent: () => information(() => globalThis.navigator?.userAgent ?? 'Node'),
  firstInstallTime: () => information(() => installation.get().time),
  locales: () => (pose.get().languages ?? globalThis.navigator?.languages ?? ['en-GB']).flatMap(readLocale),
  // `Intl` loads all its rules for dates first, which delays the first requests.
  timeZone: () => globalThis.Temporal?.Now.timeZoneId() ?? Intl.DateTimeFormat().resolvedOptions().timeZone,
  hasNotch: () => false,
  windowHeight: () => (typeof window === 'undefined' ? 844 : (window.visualViewport?.height ?? window.innerHeight)),
}

async function information<T>(read: () => T): Promise<T> {
  if (failing.get()) throw new Error('The device gives no information')
  return read()
}

function randomIdentifier() {
  return Array.from(crypto.getRandomValues(new Uint8Array(16)), byte => byte.toString(16).padStart(2, '0')).join('')
}

function readLocale(tag: string) {
  try {
    const {language, region = ''} = new Intl.Locale(tag).maximize()
    return [{languageCode: language, languageTag: tag, countryCode: region}]
  } catch {
    return []
  }
}

/** Poses as another device. It replaces the earlier pose completely: `poseAs({})` restores the build's own device. */
export function poseAs(next: Pose) {
  pose.set(next)
  Object.assign(device, phone())
}

/** `?os=ios&brand=quorisant&lang=en&window=390x844`. What an address leaves out stays as the tab had it. */
function readPose(address: string): Pose {
  const named = new URLSearchParams(address)
  const [os, brand, languages, size = ''] = ['os', 'brand', 'lang', 'window'].map(name => named.get(name) ?? '')
  const [, width, height] = size.match(/^(\d+)x(\d+)$/) ?? []
  return {
    ...((os === 'ios' || os === 'android') && {os}),
    ...(brand && Object.hasOwn(BRANDS, brand) && {brand: brand as Brand}),
    ...(languages && {languages: languages.split(',')}),
    ...(size === 'full' && {window: size}),
    ...(width && height && {window: {width: Number(width), height: Number(height)}}),
  }
}

// Many modules ask for the system or the size of the window while they load, so both must be set first.
if (typeof document !== 'undefined') {
  poseAs({...pose.get(), ...readPose(document.location.search)})
  showAsPhone(brand().ground, pose.get().window)
}

export const controls = simulate('phone', {
  /** In a browser it takes full effect at the next reload: modules keep what they read while loading. */
  poseAs,
  failsToInform: failing.set,
})
