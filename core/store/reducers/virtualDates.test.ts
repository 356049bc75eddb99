/*
 * Checks which dates are listed, and in what order, after answers and live messages, starting from
 * dates 1 and 2.
 */
import type {VirtualDate} from '#/core/model/virtualDate'
import {
  createVirtualdateSuccess,
  getVirtualdateFail,
  getVirtualdateSuccess,
  updateVirtualdateSuccess,
  xmppVirtualdateSuccess,
} from '#/core/store/actions/virtualDates'
import {stateAfter} from '#/core/testing/stateAfter'

describe('virtual dates', () => {
  const date = (id: number, status: string): VirtualDate => ({
    id,
    status,
    from: 12,
    to: 7,
    thread: 2,
    timeLeft: 0,
    cancelBy: 0,
  })
  const listed = getVirtualdateSuccess([date(1, 'created'), date(2, 'created')])

  // A changed date moves to the end: [1, 2] with date 1 accepted becomes [2, 1], and telling it
  // twice adds no copy.
  test.each([
    ['accepted', [updateVirtualdateSuccess({data: date(1, 'accepted')})], [2, 1]],
    ['accepted, told twice', Array(2).fill(xmppVirtualdateSuccess(date(1, 'accepted'), 1)), [2, 1]],
    ['refused', [xmppVirtualdateSuccess(date(1, 'refused'), 1)], [2]],
    ['an answer without a date', [createVirtualdateSuccess({success: {}})], [1, 2]],
    ['the first after a failure', [getVirtualdateFail(''), createVirtualdateSuccess({data: date(3, 'created')})], [3]],
  ])('%s', (_, actions, expected) => {
    // `data` can be null after a failure, hence the optional access.
    expect(stateAfter(listed, ...actions).virtualdate.data?.map(({id}) => id)).toEqual(expected)
  })
})
