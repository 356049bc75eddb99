/*
 * Runs short series of actions through `requestSlice` and compares the record they leave. The
 * table covers the default behaviour and then single options; the tests after it cover another
 * initial record, several action types for one outcome, and identity.
 */
import {initialRequestApiState, type RequestState, requestSlice, type Slice} from './requestSlice'

const family = {attempt: 'ASK', success: 'GOT', failure: 'FAILED', clear: 'CLEAR'}
/**
 * The false flag is ignored unless `attemptFlagFromAction` is set, so the other cases can still
 * expect a running request.
 */
const ask = {type: 'ASK', isFetching: false}
/**
 * Has two payload fields, so that `resultFrom: 'subscription'` gives 'monthly' where the default
 * gives 'news'.
 */
const got = {type: 'GOT', data: 'news', subscription: 'monthly'}
const failed = {type: 'FAILED', error: 'refused'}

const running = {...initialRequestApiState, isFetching: true}
/**
 * `reduce` also passes an index and the array, which the slice ignores.
 */
const after = (slice: Slice<RequestState>, ...actions: {type: string}[]) =>
  actions.reduce(slice, initialRequestApiState)

test.each([
  ['an attempt leaves the last result in sight', {}, [got, ask], {...running, data: 'news'}],
  ['a success clears the error', {}, [failed, got], {...initialRequestApiState, data: 'news'}],
  ['a failure keeps the last result', {}, [got, failed], {...initialRequestApiState, data: 'news', error: 'refused'}],
  ['failure empties the result', {failureLeaves: []}, [got, failed], {data: [], error: 'refused'}],
  ['success keeps the error', {successKeepsError: true}, [failed, got], {data: 'news', error: 'refused'}],
  ['success flag, raised', {successFlag: true}, [failed, got], {success: true, error: ''}],
  ['success flag, lowered by an attempt', {successFlag: true}, [got, failed, ask], {success: false, error: ''}],
  ['success flag, lowered by a failure', {successFlag: true}, [got, failed], {success: false, error: 'refused'}],
  ['attempt clears the error', {attemptClearsError: true}, [failed, ask], running],
  ['attempt says whether it runs', {attemptFlagFromAction: true}, [ask], {isFetching: false}],
  ['named result', {resultFrom: 'subscription'}, [got], {data: 'monthly'}],
] as const)('%s', (_, variant, actions, expected) => {
  // `toMatchObject` checks only the fields listed, so a short expectation says nothing about the
  // others.
  expect(after(requestSlice({...family, ...variant}), ...actions)).toMatchObject(expected)
})

test('the result can have another field name, in another initial record', () => {
  const initial = {isFetching: false, categories: [] as string[] | null, error: ''}
  const slice = requestSlice({...family, initial, resultIn: 'categories', failureLeaves: null})
  // An undefined state makes the slice start from `initial`, as at the first call by Redux.
  expect(slice(undefined, got)).toEqual({isFetching: false, categories: 'news', error: ''})
  expect(slice(undefined, failed)).toEqual({isFetching: false, categories: null, error: 'refused'})
})

test('several requests can use the same slice', () => {
  const slice = requestSlice({...family, success: ['GOT', 'GOT_OTHERWISE']})
  expect(after(slice, ask, {...got, type: 'GOT_OTHERWISE'})).toMatchObject({isFetching: false, data: 'news'})
})

test('a cleared slice is the initial record itself, and an unknown action changes nothing', () => {
  const slice = requestSlice(family)
  // `toBe` compares identity: an equal copy would look like a change to whoever compares by
  // reference.
  expect(after(slice, got, {type: 'CLEAR'})).toBe(initialRequestApiState)
  const held = after(slice, got)
  expect(slice(held, {type: 'OTHER'})).toBe(held)
})
