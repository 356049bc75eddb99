/*
 * Holds the table of settings, the code that reads it and the example file to one another, and
 * tests which faults `faultsOf` reports. The first two tests compare source text with the table,
 * so adding a setting means changing all three places. The others start from `goodValues`, a full
 * set of acceptable values, and take away or replace some to see that exactly the expected names
 * are reported. The second argument of `faultsOf` says whether the build is for the stores, which
 * makes it stricter about what is missing.
 */
import {readFileSync} from 'node:fs'
import {exampleFile, faultsOf, settings as table} from '../settings'

const names = Object.keys(table)

/** A value of the right form for each setting. */
function goodValues() {
  // The order matters: each setting gets the first sample that its form accepts. A setting whose
  // form accepts none gets `undefined`, so a new form may need a sample of its own here.
  const samples = ['velunora', 'api.example.org', 'https://help.example.org', '1234567890', 'abc123', 'abcdef123456']
  samples.push('1', 'contact@example.org', Array(6).fill('00000000000').join())
  const x = (count: number) => 'x'.repeat(count)
  samples.push(`12-${x(32)}.apps.googleusercontent.com`, `pk_live_${x(99)}`, `pk_test_${x(99)}`, x(32), x(80))
  samples.push(`${x(30)}:${x(30)}`, `1234567890:${'a'.repeat(32)}`)
  return Object.fromEntries(names.map(name => [name, samples.find(sample => table[name].form.test(sample))]))
}

test('the app reads every public setting of the table, and no other', () => {
  // The source is searched as text because the bundler replaces only names that are written out in
  // full; a name put together at run time would be found neither by it nor by this pattern.
  const reader = readFileSync(`${__dirname}/settings.ts`, 'utf8')
  const read = [...reader.matchAll(/process\.env\.(\w+)/g)].map(([, name]) => name)
  // Repeated names are not merged, so a setting that is read twice fails here just as a forgotten
  // one does.
  expect(read.sort()).toEqual(names.filter(name => name.startsWith('EXPO_PUBLIC_')).sort())
})

test('the example file is the table: `node settings.js > .env.example` writes it', () => {
  // The comparison is exact, down to spaces and line ends, so any change of the table that alters
  // the output requires writing the file again.
  expect(readFileSync(`${__dirname}/../.env.example`, 'utf8')).toBe(exampleFile())
})

test('a build without settings is fine, one for the stores needs them', () => {
  expect(faultsOf({}, false)).toEqual([])
  expect(faultsOf(goodValues(), true)).toEqual([])
  // Takes a single setting out of a full set, so the one fault expected shows both that it is
  // noticed and that nothing else is reported.
  const {EXPO_PUBLIC_API_V2_PROD: _, ...incomplete} = goodValues()
  expect(faultsOf(incomplete, true)).toEqual([expect.stringMatching(/^EXPO_PUBLIC_API_V2_PROD is missing: /)])
})

// The rows show that a store build needs the settings of its own brand but not this one of the
// sibling's, and that a build for other purposes does without `VELUNORA_BATCH` but not without
// `VELUNORA_FIREBASE`.
test.each([
  ['velunora', true, 'VELUNORA_FACEBOOK', ['VELUNORA_FACEBOOK']],
  ['velunora', true, 'QUORISANT_FACEBOOK', []],
  ['quorisant', true, 'QUORISANT_BATCH', ['QUORISANT_BATCH']],
  ['velunora', false, 'VELUNORA_BATCH', []],
  ['velunora', false, 'VELUNORA_FIREBASE', ['VELUNORA_FIREBASE']],
])('a build of %s (for the stores: %s) without %s reports as missing: %j', (brand, forStores, lacking, named) => {
  // The later entries win over the good values, and the empty string has to count as missing, just
  // like a name that isn't there.
  const faults = faultsOf({...goodValues(), EXPO_PUBLIC_BRAND: brand, [lacking]: ''}, forStores)
  // Cuts each message down to the name before ` is missing: `. A fault of another kind stays whole
  // and so fails the comparison.
  expect(faults.map((fault: string) => fault.split(' is missing: ')[0])).toEqual(named)
})

test.each([
  // Members can be asked to move to the sibling's app.
  ['velunora', 'QUORISANT', ['EXPO_PUBLIC_QUORISANT_APP_STORE_ID']],
  ['quorisant', 'VELUNORA', []],
])('a build of %s for the stores needs of the settings of %s: %j', (brand, other, needed) => {
  // Drops each setting whose name contains the other brand, with or without the public prefix, so
  // the faults show what a build still needs of its sibling.
  const own = Object.entries(goodValues()).filter(([name]) => !name.includes(other))
  const faults = faultsOf({...Object.fromEntries(own), EXPO_PUBLIC_BRAND: brand}, true)
  expect(faults.map((fault: string) => fault.split(' is missing: ')[0])).toEqual(needed)
})

// Near misses: an unknown brand, a host with a scheme or a path, and a Stripe key of the wrong
// kind. A test key in the live setting would take no real payments, and an `sk_` key is secret and
// must not get into an app.
test.each([
  ['EXPO_PUBLIC_BRAND', 'another'],
  ['EXPO_PUBLIC_API_V4_PROD', 'https://api.example.org'],
  ['EXPO_PUBLIC_API_V4_PROD', 'api.example.org/v4'],
  ['EXPO_PUBLIC_VELUNORA_STRIPE_LIVE', `pk_test_${'x'.repeat(99)}`],
  ['EXPO_PUBLIC_VELUNORA_STRIPE_LIVE', `sk_live_${'x'.repeat(99)}`],
])('%s refuses "%s"', (name, value) => {
  // Outside a store build the absent settings are no fault, so the wrong value has to be the only
  // one reported.
  expect(faultsOf({[name]: value}, false)).toEqual([expect.stringMatching(new RegExp(`^${name} is wrong: `))])
})
