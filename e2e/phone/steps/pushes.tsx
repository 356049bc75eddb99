/*
 * Signs two members in one after the other on the same phone and compares the push addresses that
 * the service received for them.
 */
import {phone, signIn, until} from '../phone'

/**
 * Reads the token out of each form-encoded request, in the order of arrival, so the first belongs
 * to amina and the second to karim.
 */
const addresses = () =>
  phone.service.requestsTo('POST /api/v4/notififer').map(({body}) => new URLSearchParams(body).get('token'))

test('the service gets the phone’s address for pushes at each sign-in, and each member another one', async () => {
  const {signOut} = await import('#/app/navigation/signOut')
  await signIn('amina')
  await until(() => addresses().length === 1)
  await signOut(phone.store.dispatch)
  await signIn('karim')
  await until(() => addresses().length === 2)
  const [hers, his] = addresses()
  expect([hers, his]).toEqual([expect.stringMatching(/^push-/), expect.stringMatching(/^push-/)])
  expect(his).not.toBe(hers)
})
