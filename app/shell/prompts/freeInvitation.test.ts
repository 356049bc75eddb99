/*
 * Checks how stored notes steer the greeting for free invitations: those of an earlier day are
 * removed, and a greeting can be claimed once. The code under test reads the clock itself, so the
 * table moves a faked date from the sign-up to the claim. Storage is emptied after each case, as
 * an old note would block the next greeting.
 */
import {poseAs} from '#/platform/device'
import {keyValueStore} from '#/platform/storage/keyValueStore'
import {checkDataStorageFreeInvitation, claimFreeInvitationGreeting, noteRegistration} from './freeInvitation'

const minutesAgo = (minutes: number) => new Date(Date.now() - minutes * 60_000 - 500)

test('yesterday’s notes are removed', async () => {
  await keyValueStore.setItem('noon_free_invitatiton', JSON.stringify(minutesAgo(24 * 60)))
  await keyValueStore.setItem('register_success_free_invitation', '{}')
  await keyValueStore.setItem('register_success_free_invitation_show_popup', JSON.stringify(new Date()))
  await checkDataStorageFreeInvitation()
  // The noon note is gone. The other two stay together, because the first key of their group holds
  // today.
  expect(await keyValueStore.getAllKeys()).toHaveLength(2)

  // A day that can't be parsed counts as over, and takes the second key of its group with it.
  await keyValueStore.setItem('register_success_free_invitation_show_popup', 'unreadable')
  await checkDataStorageFreeInvitation()
  expect(await keyValueStore.getAllKeys()).toEqual([])
})

describe('the greeting', () => {
  const at = (time: string) => jest.setSystemTime(new Date(`2026-03-10T${time}`))
  // The code needs only a faked date. The listed functions stay real so that awaited storage calls
  // can finish.
  beforeEach(() => jest.useFakeTimers({doNotFake: ['queueMicrotask', 'nextTick', 'setImmediate', 'setTimeout']}))
  afterEach(async () => {
    jest.useRealTimers()
    await keyValueStore.multiRemove(await keyValueStore.getAllKeys())
  })

  // At 12:00:59 no full minute has passed since noon, at 12:01:00 one has. With 14 left instead of
  // 15 an invitation is used, so no greeting is due.
  test.each([
    ['velunora', '12:00:59', 15, undefined, false],
    ['velunora', '12:01:00', 15, undefined, true],
    ['velunora', '15:00:00', 14, undefined, false],
    ['velunora', '15:00:00', 15, '09:00:00', true],
    ['velunora', '15:00:00', 15, '12:01:00', false],
    ['velunora', '10:00:00', 15, '09:00:00', false],
    ['quorisant', '10:00:00', 10, '09:00:00', true],
    ['quorisant', '10:00:00', 10, undefined, false],
  ] as const)(
    '%s at %s with %i left, signed up at %s: %s, and only once',
    async (brand, now, left, signedUp, isDue) => {
      poseAs({brand})
      // The first-day greeting needs this uuid to equal the one in the registration.
      await keyValueStore.setItem('uuid', '7')
      if (signedUp) {
        at(signedUp)
        await noteRegistration({uuid: 7, entity: 1})
      }
      at(now)
      expect(await claimFreeInvitationGreeting({invitations_remain: left})).toBe(isDue)
      expect(await claimFreeInvitationGreeting({invitations_remain: left})).toBe(false)
    },
  )
})
