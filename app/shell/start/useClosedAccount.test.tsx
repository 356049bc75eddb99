/*
 * Checks what happens when the service closes an account but its answer never arrives. The app
 * must find out later from the member's profile, in the same run or the next, and then say
 * farewell and sign out. A hidden profile without such a request from this phone changes nothing.
 */
import {allowCutLine} from '#/app/testing/outages'
import {openApp, until} from '#/app/testing/renderInApp'
import {see} from '#/app/testing/screenOnTop'
import {getMyProfile} from '#/core/store/actions/myProfile'
import {deleteMyAccount, suspendMyAccount} from '#/core/store/actions/settings'

const OWN_PROFILE = 'GET /api/v4/profile/{{uuid}}'

describe.each([
  ['a suspension', suspendMyAccount(), 'POST /api/v4/account/suspend', 'suspension_success'],
  ['a deletion', deleteMyAccount(), 'DELETE /api/v4/account/unregister', 'delete_account_success'],
] as const)('after %s without an answer', (_name, asked, endpoint, farewell) => {
  test.each(['while the app stays open', 'at its next start'])('the member is told and signed out %s', async when => {
    let app = await openApp({as: 'sarah', at: ['Discovery']})
    await app.atRest()
    allowCutLine()
    app.service.failNext(endpoint, {drop: 'answer'})
    // Keeps the profile from revealing the closing until `recover`, so that each case decides when
    // the app learns of it.
    app.service.failAlways(OWN_PROFILE, {status: 500})
    app.dispatch(asked)
    await until(() => app.state.showMessage.message || app.state.suspendAccount.error || app.state.deletedAccount.error)
    await app.atRest()
    app.service.recover()
    if (when === 'at its next start') {
      // The phone's note of the request and the service's closed state are both handed to the next
      // start, which needs the two together.
      const closingAccount = (await app.storage.getItem('closingAccount'))!
      const {closed} = app.service.member('sarah')
      app = await openApp({
        as: 'sarah',
        stored: {closingAccount},
        prepare: service => Object.assign(service.member('sarah'), {closed}),
      })
    } else app.dispatch(getMyProfile(app.service.member('sarah').id))
    await see(farewell)
    expect([app.route(), await app.storage.getItem('token')]).toEqual(['Home', null])
  })
})

test('a member whose profile the team has hidden stays signed in', async () => {
  const app = await openApp({
    as: 'sarah',
    at: ['Discovery'],
    prepare: service => Object.assign(service.member('sarah'), {closed: 'suspended'}),
  })
  await app.atRest()
  // `vanish` alone doesn't sign out: no `closingAccount` was stored.
  expect([app.state.monprofil.monprofil.vanish, app.state.sharedInfo.uuid]).toEqual([1, app.service.member('sarah').id])
})
