/*
 * Tests the queue and the retries of orderedStore over shelves in memory that can refuse changes.
 * A refused change must show in the store that took it, but not on the shelf below, until a later
 * change carries it there.
 */
import {memoryShelf, orderedStore} from './orderedStore'

/** A store on a phone that takes no change as long as `isFull`, and one that reads what is really on the phone. */
function aWornPhone() {
  const shelf = memoryShelf()
  const phone = {isFull: false}
  const unlessFull =
    <Given extends unknown[]>(change: (...given: Given) => Promise<void>) =>
    async (...given: Given) => {
      if (phone.isFull) throw new Error('disk I/O error')
      await change(...given)
    }
  const worn = {...shelf, write: unlessFull(shelf.write), remove: unlessFull(shelf.remove)}
  // Both stores share the texts, but each has its own list of unsaved changes, so "afterRestart"
  // sees only what was really saved.
  return Object.assign(phone, {store: orderedStore(async () => worn), afterRestart: orderedStore(async () => shelf)})
}

test('a change that the phone refuses holds until the app ends, and is saved as soon as it can be', async () => {
  const phone = aWornPhone()
  const {store, afterRestart} = phone
  await Promise.all([store.setItem('token', 'old'), store.setItem('uuid', '7')])
  phone.isFull = true
  await Promise.all([store.setItem('token', 'new'), store.setItem('puk', 'mine'), store.removeItem('uuid')])
  expect(await store.multiGet(['token', 'puk', 'uuid', 'name'])).toEqual(['new', 'mine', null, null])
  expect((await store.getAllKeys()).sort()).toEqual(['puk', 'token'])
  expect(await afterRestart.multiGet(['token', 'uuid'])).toEqual(['old', '7'])

  phone.isFull = false
  // Any change retries all that is pending: first the removal of "uuid", then "token" and "puk"
  // along with "name".
  await store.setItem('name', 'Amina')
  expect(await afterRestart.multiGet(['token', 'puk', 'uuid', 'name'])).toEqual(['new', 'mine', null, 'Amina'])
})

test('a text that is too long for the phone does not prevent others from being saved', async () => {
  const shelf = memoryShelf()
  const write = async (key: string, text: string) => {
    if (text.length > 9) throw new Error('too long')
    await shelf.write(key, text)
  }
  const store = orderedStore(async () => ({...shelf, write}))
  // With 11 characters this exceeds the limit of 9 and stays pending. Each text is written in its
  // own attempt, so "token" still gets through.
  await store.setItem('origins', 'a long list')
  await store.setItem('token', 'mine')
  expect(await shelf.read(['origins', 'token'])).toEqual([null, 'mine'])
  expect(await store.getItem('origins')).toBe('a long list')
})
