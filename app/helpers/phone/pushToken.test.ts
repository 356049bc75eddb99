/*
 * Signs a member out while pushes fail, then checks which address a later listener hears.
 */
import {logout} from '#/core/store/actions/session'
import {signedIn} from '#/core/testing/phone'
import {until} from '#/core/testing/until'
import {push, controls as pushes} from '#/platform/vendors/push'
import {fetchPushToken} from './pushToken'

// The failure switch is shared, so it is reset even if a test stops halfway.
afterEach(() => pushes.fails(false))

test('the push address of a member who has left is not reused, even if the phone reports it again', async () => {
  const phone = await signedIn('amina')
  const hers = await push.getToken()
  pushes.fails(true)
  await phone.answersTo(logout())

  const heard: string[] = []
  const stop = await fetchPushToken(token => heard.push(token))
  pushes.fails(false)
  // The reported address serves only as a signal: the listener ignores it and fetches a new one.
  pushes.givesToken(hers)
  await until(() => heard.length)
  stop?.()
  expect(heard).toEqual([await push.getToken()])
  expect(heard).not.toContain(hers)
})
