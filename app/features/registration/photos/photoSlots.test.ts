/*
 * Checks the pure functions of the photo grid on small grids written as strings, where each letter
 * is one photo and the first is the main one. The results are turned back into such strings, so
 * that an order can be compared at a glance.
 */
import {holdsPhoto, type Photos, uploadMapOf, withMainPhoto, withoutPhoto, withPhoto} from './photoSlots'

const photo = (name: string) => ({name, uri: `file:///${name}`, hash: name})
const grid = (names: string) => [...names].map(photo)
const namesOf = (photos: Photos) => photos.map(({name}) => name).join('')

test.each([
  ['a photo for a far slot takes the first free one', withPhoto(grid('AB'), 5, photo('X')), 'ABX'],
  ['a photo for a filled slot replaces it', withPhoto(grid('ABCD'), 2, photo('X')), 'ABXD'],
  ['a deletion closes the gap', withoutPhoto(grid('ABCDEF'), 1), 'ACDEF'],
  ['a new main photo leaves the others in order', withMainPhoto(grid('ABCD'), 2), 'CABD'],
])('%s', (_, photos, names) => expect(namesOf(photos)).toBe(names))

// The main photo is entered first, but JavaScript lists whole-number keys such as 1 and 2 before
// others, and '-1' counts as an ordinary string.
test('the main photo is sent last, under -1', () => {
  const sent = Object.entries(uploadMapOf(grid('ABC')))
  expect(sent.map(([key, file]) => `${key} ${file?.name}`)).toEqual(['1 B', '2 C', '-1 A'])
})

test('a photo is recognised by its digest, and one without a digest is always new', () => {
  expect(holdsPhoto(grid('AB'), {...photo('X'), hash: 'B'})).toBe(true)
  expect(holdsPhoto([{...photo('A'), hash: ''}], {...photo('B'), hash: ''})).toBe(false)
})
