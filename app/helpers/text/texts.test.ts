/*
 * Checks the text helpers with input where a simple solution would go wrong: other alphabets,
 * emojis, odd spaces and incomplete markup. Most cases are plain pairs of input and result. Only
 * the capitalisation test changes shared state, namely the brand and the language.
 */
import {poseAs} from '#/platform/device'
import {
  beginningOf,
  capitalize,
  cutTo,
  detectDelimiter,
  normalize,
  replaceSpace,
  splitCampaignName,
  splitStringWithLinks,
  splitTitleBold,
  truncate,
} from './texts'

test('the first letter is capitalised by the rules of the language', async () => {
  expect(['élodie EL', 'stage', ''].map(capitalize)).toEqual(['Élodie EL', 'Stage', ''])
  poseAs({brand: 'quorisant'})
  const {translator} = await import('#/app/i18n/translator')
  await translator.setLocale('tr')
  expect(capitalize('iptal')).toBe('İptal')
})

// Lower-casing İ leaves an i with a separate dot, which is removed with the accents, while ı is
// mapped to i. A final ς becomes σ, so its place in the word doesn't matter.
test.each([
  ['SUPPRIMÉ', 'supprimé'],
  ['Œuvre', 'oeuvre'],
  ['İSTANBUL', 'ıstanbul'],
  ['ΔΙΑΓΡΑΦΉΣ', 'διαγραφης'],
])('"%s" and "%s" are the same word', (one, other) => {
  expect(normalize(one)).toBe(normalize(other))
})

test('a truncated name always ends in dots, even if it is short', () => {
  expect(['Amina', 'Ali', ''].map(name => truncate(name, 3))).toEqual(['Ami...', 'Ali...', ''])
})

// In a plain replacement text, $& would insert the matched space. A function as the replacement
// avoids that.
test('spaces of every kind are replaced, and the replacement is inserted literally', () => {
  expect(replaceSpace('12 34\u00a056', '')).toBe('123456')
  expect(replaceSpace('a b', '$&')).toBe('a$&b')
})

test('texts are split at their markup, with the marked parts at the odd indices', () => {
  expect(splitTitleBold('<b>New</b> today')).toEqual(['', 'New', ' today'])
  expect(splitStringWithLinks('See <a href="x">terms</a> and <a>privacy</a>.')).toEqual([
    'See ',
    'terms',
    ' and ',
    'privacy',
    '.',
  ])
  expect([splitTitleBold(''), splitStringWithLinks(undefined)]).toEqual([[], []])
})

// The first point or comma wins, then any character that is neither a digit nor a Latin letter.
// "12h30" has neither, so the comma is the default.
test.each([
  ['1.234,56', '.'],
  ['12:30', ':'],
  ['12h30', ','],
])('the delimiter of "%s" is "%s"', (text, delimiter) => {
  expect(detectDelimiter(text)).toBe(delimiter)
})

// Only the text between the first two opening brackets is read, so (43) is dropped. Empty brackets
// give 0, other words NaN.
test.each([
  ['Spring sale (42)', ['Spring sale', 42]],
  ['Spring (42) (43)', ['Spring', 42]],
  ['Spring ()', ['Spring', 0]],
  ['Spring (new)', ['Spring', Number.NaN]],
  ['Spring', ['', 0]],
  [undefined, ['', 0]],
])('the campaign name "%s" is split into %j', (name, parts) => {
  expect(splitCampaignName(name)).toEqual(parts)
})

// "Ami..." has six letters, one too many, so 5 - 3 = 2 are kept before the dots. An emoji counts
// as one letter.
test.each([
  ['Ami...', 'Am...'],
  ['Al...', 'Al...'],
  ['😍😍😍😍😍😍', '😍😍...'],
])('%s is cut to %s', (name, expected) => expect(cutTo(name, 5)).toBe(expected))

// A line break costs 30 of the 40 letters. "Un", a break and "Deux" use 36, so the second break no
// longer fits and the text ends before it.
test.each([
  ['Salam', 'Salam'],
  ['😍'.repeat(41), '😍'.repeat(40)],
  ['Un\nDeux\nTrois', 'Un\nDeux'],
  ['\u2028'.repeat(100_000), '\u2028'],
])('of %j, the room of forty letters holds %j', (text, beginning) => expect(beginningOf(text, 40)).toBe(beginning))
