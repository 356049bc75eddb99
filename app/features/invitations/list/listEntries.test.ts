import dayjs from 'dayjs'
import type {Translate} from '#/app/i18n/getDico'
import {ContactRequest, Utilisateur} from '#/core/model/member'
import {type Entry, hasRecentRefusal, invitationEntries, isHeader, refusalEntries} from './listEntries'

const keyOf = ((key: string) => key) as Translate
const daysAgo = (days: number) => dayjs().subtract(days, 'day').format('YYYY-MM-DD HH:mm:ss')
const [MARCH_11, MARCH_12] = ['2020-03-11 09:00:00', '2020-03-12 23:59:00']

const at = (id: number, time?: string, more: Partial<ContactRequest> = {}) =>
  new ContactRequest({id, from: new Utilisateur({uuid: id}), dateCreated: time, dateUpdated: time, ...more})
const shown = (entries: Entry[]) => entries.map(entry => (isHeader(entry) ? entry.title : entry.id))

test.each([
  [
    'super invitations come first, in their order',
    true,
    [at(1, daysAgo(0), {isSuper: true}), at(2, daysAgo(0)), at(3, MARCH_11, {isSuper: 1}), at(4, MARCH_11)],
    ['super_invitation_request_title', 1, 3, 'today', 2, '11/03/2020', 4],
  ],
  [
    'a man receives Super Likes, and his own super invitation is listed under its day',
    false,
    [at(1, MARCH_12, {isSuper: true, initBy: 1}), at(2, MARCH_11, {isSuper: true, initBy: 2})],
    ['super_like_request_title', 2, '12/03/2020', 1],
  ],
  [
    'a day that appears twice has two headers',
    true,
    [at(1, MARCH_12), at(2, MARCH_11), at(3, MARCH_12)],
    ['12/03/2020', 1, '11/03/2020', 2, '12/03/2020', 3],
  ],
  ['invitations without a date or a sender are left out', true, [at(1), at(2, MARCH_11, {from: undefined})], []],
])('%s', (_, isWoman, invitations, expected) => {
  const entries = invitationEntries(invitations, isWoman, keyOf)
  expect(shown(entries)).toEqual(expected)
  expect(new Set(entries.map(({id}) => id)).size).toBe(entries.length)
})

test('only the first five refusals are listed, grouped by day', () => {
  const refused = [at(1, MARCH_11), at(2, daysAgo(0)), at(3), at(4, MARCH_11), at(5, MARCH_12), at(6, MARCH_12)]
  expect(shown(refusalEntries(refused, keyOf))).toEqual(['11/03/2020', 1, 4, 'today', 2, '12/03/2020', 5])
})

test.each([
  [daysAgo(30), true],
  [daysAgo(32), false],
  ['no date', false],
  [undefined, false],
])('a refusal of %s is recent: %s', (time, isRecent) => {
  expect(hasRecentRefusal([at(1, time)])).toBe(isRecent)
})
