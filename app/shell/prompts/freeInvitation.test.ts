import {keyValueStore} from '#/platform/keyValueStore'
import {checkDataStorageFreeInvitation} from './freeInvitation'

const minutesAgo = (minutes: number) => new Date(Date.now() - minutes * 60_000 - 500)

test('the marks of yesterday are forgotten', async () => {
  await keyValueStore.setItem('noon_free_invitatiton', JSON.stringify(minutesAgo(24 * 60)))
  await keyValueStore.setItem('register_success_free_invitation', '{}')
  await keyValueStore.setItem('register_success_free_invitation_show_popup', JSON.stringify(new Date()))
  await checkDataStorageFreeInvitation()
  expect(await keyValueStore.getAllKeys()).toHaveLength(2)

  await keyValueStore.setItem('register_success_free_invitation_show_popup', 'unreadable')
  await checkDataStorageFreeInvitation()
  expect(await keyValueStore.getAllKeys()).toEqual([])
})
