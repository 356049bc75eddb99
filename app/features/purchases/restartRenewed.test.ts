/*
 * Holds a renewal open with beginRenewal and checks that restartRenewed waits for it to end, then
 * restarts the app once.
 */
import {beginRenewal} from '#/core/api/renewals'
import {appControl} from '#/platform/appControl'
import {restartRenewed} from './restartRenewed'

test('the app doesn’t restart before the session is renewed', async () => {
  const restart = jest.spyOn(appControl, 'restart').mockImplementation(() => {})
  const end = beginRenewal()
  const restarted = restartRenewed()
  // Ten milliseconds are far below the 3000 after which the restart stops waiting.
  await new Promise(resolve => setTimeout(resolve, 10))
  expect(restart).not.toHaveBeenCalled()
  end('renewed')
  await restarted
  expect(restart).toHaveBeenCalledTimes(1)
})
