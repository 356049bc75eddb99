/*
 * Checks how the browser's device takes its pose from the address and what survives a reload. Each
 * load evaluates the module afresh while the page's storage carries over, so the order of the
 * addresses matters.
 */
import {Dimensions} from 'react-native'

/** The device as a page at this address finds it. */
function deviceAt(address: string) {
  history.replaceState(null, '', address)
  let loaded: typeof import('./device') | undefined
  jest.isolateModules(() => {
    loaded = require('./device')
  })
  return loaded!.device
}

test('an address chooses system, brand and language, and the tab keeps the choice', () => {
  expect(deviceAt('/').os).toBe('android')

  // The second address names no pose and the third only unknown values, so both must keep the
  // first one. "toString" is among them because every plain object inherits that name.
  for (const address of ['/?os=ios&brand=quorisant&lang=fr-CA', '/after/a/restart', '/?os=beos&brand=toString']) {
    const device = deviceAt(address)
    expect(device.os).toBe('ios')
    expect(device.bundleId()).toBe('com.harnwick.quorisant')
    expect(device.locales()).toEqual([{languageCode: 'fr', languageTag: 'fr-CA', countryCode: 'CA'}])
  }
})

test('a wide window shows the app as large as a phone', () => {
  deviceAt('/?window=375x812')
  expect(Dimensions.get('window')).toMatchObject({width: 375, height: 812})
})

test('an installation keeps its identifier', async () => {
  expect(await deviceAt('/').uniqueId()).toBe(await deviceAt('/').uniqueId())
})
