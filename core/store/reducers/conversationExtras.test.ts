/*
 * Runs actions through the root reducer and checks what surrounds a conversation: GIF search,
 * photos that are shown for some seconds, virtual dates, read markers, the banner and calls. Most
 * cases are about order and repetition, such as a page that overlaps the last one, a photo that
 * arrives after its viewer was closed, or an event that is told twice.
 */
import type {VirtualDate} from '#/core/model/virtualDate'
import {stateAfter} from '#/core/testing/stateAfter'
import {
  closeEphemeralPicture,
  createVirtualdateSuccess,
  displayXmppNotification,
  getEphemeralPictureSuccess,
  getVirtualdateFail,
  getVirtualdateSuccess,
  hideXmppNotification,
  openEphemeralPicture,
  setCurrentCall,
  setLocalTrack,
  updateTimeLeftEphemeralPicture,
  updateVirtualdateSuccess,
  xmppVirtualdateSuccess,
} from '../actions/conversationExtras'
import {
  type Gif,
  getGifList,
  getGifListError,
  getGifListSuccess,
  getGifsByIdSuccess,
  meSeenMessageSuccess,
  seenMessageAttempt,
} from '../actions/messages'
import {logoutSuccess} from '../actions/session'
import {rootReducer} from '../rootReducer'

const gif = (id: number, url = `${id}.gif`): Gif => ({id: `${id}`, images: {fixed_height_small: {url}}})
/**
 * The ids run on from the second argument: gifs(25, 20) gives 20 to 44.
 */
const gifs = (count: number, from = 0) => Array.from({length: count}, (_, place) => gif(from + place))

// Every search has a limit of 25. The offset moves by that limit and not by what came, so a page
// of 24 still leads to 25. Pages 0 to 24 and 20 to 44 share five GIFs, which leaves 45 in the list
// while the offset is 50. An error ends the paging but keeps the 25 GIFs already there.
test.each([
  ['a full page', [getGifListSuccess(gifs(25))], {offset: 25, hasMore: true, count: 25}],
  ['a page that is not full', [getGifListSuccess(gifs(24))], {offset: 25, hasMore: false, count: 24}],
  [
    'a page that repeats some',
    [getGifListSuccess(gifs(25)), getGifList(25, 25, 'cat'), getGifListSuccess(gifs(25, 20))],
    {offset: 50, hasMore: true, count: 45},
  ],
  ['no page', [getGifListSuccess(gifs(25)), getGifListError('no answer')], {offset: 25, hasMore: false, count: 25}],
  ['another search', [getGifListSuccess(gifs(25)), getGifList(25, 0, 'dog')], {offset: 0, hasMore: true, count: 0}],
])('GIFs are searched: %s', (_, actions, {count, ...expected}) => {
  // All cases begin with a search for "cat" from offset 0; the actions of the case follow it.
  const state = stateAfter(getGifList(25, 0, 'cat'), ...actions).gifs
  expect(state).toMatchObject(expected)
  expect(state.data).toHaveLength(count)
})

test('a known GIF stays as it is', () => {
  // GIF 1 comes a second time with another url, and the version that was held first wins.
  const {data} = stateAfter(getGifsByIdSuccess([gif(1)]), getGifsByIdSuccess([gif(1, 'other.gif'), gif(2)])).gifsById
  expect(data).toEqual([gif(1), gif(2)])
})

describe('a photo to be seen for some seconds', () => {
  const open = openEphemeralPicture(2, 12, 'photo', 'photo', 5, 'a minute ago')
  const photo = {
    content: 'data:',
    ephemeral: 'photo',
    ephemeral_delay: 5,
    send_at: 'a minute ago',
    threadId: 2,
    uuid: 12,
  }

  test('is shown while its time runs', () => {
    const {ephemeralPicture} = stateAfter(open, getEphemeralPictureSuccess(photo), updateTimeLeftEphemeralPicture(4))
    expect(ephemeralPicture).toMatchObject({open: true, data: photo, timeLeft: 4})
  })

  test('that comes after the viewer was closed waits for the next tap, and is not shown in place of another', () => {
    // The photo arrives when no viewer is open for it, so it may only be stored for later.
    const late = stateAfter(open, closeEphemeralPicture(), getEphemeralPictureSuccess(photo))
    const other = openEphemeralPicture(2, 12, 'other', 'other', 5, 'a minute ago')
    // The viewer for the other photo must open empty, although a photo is waiting.
    expect(rootReducer(late, other).ephemeralPicture).toMatchObject({open: true, data: null})
    // Opened again for the right photo, it has the data at once, without another request.
    expect(rootReducer(late, open).ephemeralPicture).toMatchObject({open: true, data: photo})
  })
})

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

  // A date that changes is taken out and added at the end, so accepting date 1 turns [1, 2] into
  // [2, 1], and hearing it twice gives the same. A refused date disappears. An answer without a
  // date changes nothing. After a failure the list is null, and the new date 3 starts it afresh.
  test.each([
    ['accepted', [updateVirtualdateSuccess({data: date(1, 'accepted')})], [2, 1]],
    ['accepted, told twice', Array(2).fill(xmppVirtualdateSuccess(date(1, 'accepted'), 1)), [2, 1]],
    ['refused', [xmppVirtualdateSuccess(date(1, 'refused'), 1)], [2]],
    ['an answer without a date', [createVirtualdateSuccess({success: {}})], [1, 2]],
    ['the first after a failure', [getVirtualdateFail(''), createVirtualdateSuccess({data: date(3, 'created')})], [3]],
  ])('%s', (_, actions, expected) => {
    expect(stateAfter(listed, ...actions).virtualdate.data?.map(({id}) => id)).toEqual(expected)
  })
})

test('a read marker ends, whether or not it went out', () => {
  // No failure action exists for the marker; its success carries the thread and both members,
  // which become the data.
  const {seenMessage} = stateAfter(seenMessageAttempt(), meSeenMessageSuccess(2, '7', 12))
  expect(seenMessage).toMatchObject({isFetching: false, data: {threadId: 2, from: '7', to: 12}})
})

test('the banner shows the last event, until it took it', () => {
  // There is no queue: the message replaces the smile that was not hidden yet.
  const shown = [displayXmppNotification({type: 'smile'}), displayXmppNotification({type: 'message', body: 'Salut'})]
  expect(stateAfter(...shown).xmppNotification.notification).toEqual({type: 'message', body: 'Salut'})
  expect(stateAfter(...shown, hideXmppNotification()).xmppNotification.notification).toBeNull()
})

test('a call outlives the logout: its microphone has to be switched off', () => {
  const microphone = {} as MediaStream
  const call = setCurrentCall({from: 12, call: {id: 5, action: 'new'}})
  const {currentCall, localTrack} = stateAfter(call, setLocalTrack(microphone), logoutSuccess())
  expect(currentCall.data?.call?.id).toBe(5)
  // It must be the same object, since only the real stream can be stopped.
  expect(localTrack).toBe(microphone)
  expect(stateAfter(setLocalTrack(microphone), setLocalTrack(null)).localTrack).toBeNull()
})
