/*
 * Builds the scripts once for both systems, then runs each through three starts on one disk: as a
 * visitor, through a sign-in, and with the session that the sign-in left behind. Errors of all
 * three starts gather in one list, which is compared with an empty one at the end, together with
 * the service's complaints.
 */
import type {RouteName} from '#/app/navigation/routeTypes'
import {aService, stopServices} from '#/service/testing'
import {paramsFor, screensFor} from '../../everyRoute'
import {type PhoneScript, runScript, type System} from './engine'
import {diskWith} from './expoParts'
import {buildScripts} from './scripts'

/** In milliseconds, on a very busy machine. */
const LONGEST_BUILD = 900_000

/** How many modules may run before the first picture. Each of them delays it. */
const MOST_MODULES = {visitor: 700, member: 1800}

let scripts: Record<System, string>
let phone: PhoneScript

beforeAll(async () => {
  scripts = await buildScripts()
}, LONGEST_BUILD)
afterEach(async () => {
  // A test that fails before its first start may leave `phone` undefined. The script ends before
  // the service that it talks to.
  phone?.end()
  await stopServices()
})

test.each<System>(['android', 'ios'])(
  'the script that stores get for %s opens every screen, signs a member in and finds the session again',
  async system => {
    const service = await aService()
    // The scripts are built before this service exists, so its environment reaches them through
    // the disk.
    const disk = await diskWith('envSet', JSON.stringify(service.environment()))
    const {email, password} = service.member('amina')
    const karim = {uuid: service.member('karim').id, name: 'Karim'}
    const params = paramsFor(karim)
    const errors: string[] = []
    // Works as a restart: what the script held in memory goes, while `disk` and `errors` carry
    // over.
    const start = () => {
      phone?.end()
      phone = runScript(scripts[system], system, disk, errors)
    }
    const openAll = async (routes: RouteName[]) => {
      for (const route of routes) await phone.open(route, params[route])
    }

    start()
    await phone.see('login-button')
    expect(phone.modulesRun.atPicture).toBeLessThan(MOST_MODULES.visitor)
    await openAll(screensFor.visitor)

    start()
    await phone.press('login-button')
    await phone.press('login-email')
    await phone.type('input-username', email)
    await phone.type('input-password', password)
    await phone.press('login')
    await phone.see('tab-messages')
    await openAll([...screensFor.member, ...screensFor.newcomer])
    await phone.open('Call', {name: karim.name, toId: karim.uuid})

    start()
    // Nothing is typed after this start, so the tabs can only come from the session on the disk.
    await phone.see('tab-messages')
    expect(phone.modulesRun.atPicture).toBeLessThan(MOST_MODULES.member)
    await phone.open('Messages')
    expect([errors, service.complaints]).toEqual([[], []])
  },
)
