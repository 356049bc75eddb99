/*
 * Checks the answer tables through the lookups and lists that the app uses. Most cases are rows of
 * arguments and expected labels or ids, so a changed table or exclusion shows up as a different
 * list. The last test reads the app's text files from disk and compares them with the raw tables.
 */
import {readdirSync, readFileSync} from 'node:fs'
import * as answers from './answers'
import * as tables from './answerTables'

const {Alcohol, Body, Child, EatHalal, Marital, Origin, Religious, Residence, Smoke, SportActivity, Veil} = answers
/**
 * Keeps the order, so the comparisons below also check the sequence in which the choices are
 * shown.
 */
const ids = (rows: readonly {id: number}[]) => rows.map(({id}) => id)

// An expected `undefined` stands for an answer that wasn't found: the lookup gives null and
// `?.name` turns that into undefined. Ids and sexes are passed both as numbers and as texts.
test.each([
  [Body.get(7, 2), 'athletic'],
  [Body.get(7, '1'), 'body_2_entity_man'],
  [Body.get(8, 1), 'body_3_entity_woman'],
  [Body.get(7), 'body_2_entity_man'],
  [Marital.get('1', 2), 'marital_1_entity_woman'],
  [Marital.get(2, 1), undefined],
  [Child.get(0, true, false), 'you_shall_child_0_pid'],
  [Religious.getForMe(0, 1), 'religious_no_entity_man'],
  [Religious.getForMe('', 1), undefined],
  [Residence.get(3, 2), 'residence_5_entity_woman'],
  [Alcohol.get(1, true), 'that_bothers_me'],
  [Alcohol.get(99, true), undefined],
  [EatHalal.get(99, true), 'keep_it_for_myself'],
  [EatHalal.get(99), 'keep_it_for_myself'],
  [SportActivity.get(99, true), undefined],
  [answers.ReligiousCommitment.get(1, 1), 'religious_commitment_1_pid'],
  [answers.ReligiousCommitment.get(1, 2), 'religious_commitment_4_pid'],
  [answers.ReadyMarry.get(1, 2, false), 'she_is_ready_to_move'],
  [answers.Pilgrimage.get(1, true), 'already_done_the_hajj'],
])('the label of an answer depends on its id, sex and side (%#)', (answer, name) => {
  expect(answer?.name).toBe(name)
})

test('a list keeps its order, with null for an unknown id; unknown sports are left out', () => {
  expect(Marital.gets([4, 2, 1], 2).map(answer => answer && String(answer))).toEqual([
    'marital_4_entity_woman',
    null,
    'marital_1_entity_woman',
  ])
  // A missing list gives an empty one, not an error.
  expect(Marital.gets(null, 1)).toEqual([])
  // 99 is in the table but has no side, and 500 isn't in it at all; both are dropped.
  expect(ids(SportActivity.gets([12, 99, 500], true))).toEqual([12])
})

// Each row holds a title, the resulting list and the expected ids in order. In "Child, partner"
// the ids start as 0, 1, 2, 4, 5, 88; 5 goes because of its label, while 0 stays. In "Marital of
// nobody" no row has the sex 0, so nothing is left.
test.each([
  ['Body', Body.getAll([99], 2), [1, 7, 8, 9]],
  ['Child, own wish', Child.getAllbyOptions(true, true, true), [1, 2, 3, 99]],
  ['Child, partner', Child.getAllbyOptions(false, false, false, true), [0, 1, 2, 4, 88]],
  ['Child, wished', Child.getAllbyOptions(true, false, false, true), [1, 2, 5]],
  ['Child, search', Child.getAllForSearch(), [0, 1, 2, 4]],
  ['Marital, own', Marital.getAllByGender(1, true), [1, 3, 4, 5, 99]],
  ['Marital, wished', Marital.getAllByGender(1), [1, 3, 4, 5, 88]],
  ['Marital of nobody', Marital.getAllByGenderForMyProfil(0), []],
  ['Religious, wished', Religious.getAllByGender(2, false, true), [0, 1, 88]],
  ['Religious, own', Religious.getAllByGender(2, true), [0, 1, 99]],
  ['Alcohol, wished', Alcohol.getAll([99], true), [1, 0]],
  ['EatHalal, own', EatHalal.getAll([99]), [2, 1, 0]],
  ['Veil', Veil.getAll(), [1, 2, 3, 0, 99]],
  ['Veil, wished', Veil.getAll([88, 99], false), [1, 2, 3, 0]],
  ['Smoke, search', Smoke.getAllForSearch(), [4, 5]],
  ['Origin', Origin.getAllByGender(1, false), [0, 1, 2, 3, 4]],
  ['Origin, search', Origin.getAllForSearch(), [1, 2, 3, 4]],
  ['Aim, own', answers.Aim.getAll(true), [1, 2, 3, 4]],
  ['Aim, wished', answers.Aim.getAll(false, true), [1, 2, 3, 4, 88]],
  ['Degree', answers.Degree.getAllForMyProfil(), [1, 2, 3, 4, 5, 6]],
  ['PracticeSalat, own', answers.PracticeSalat.getAll([99, 88, 2]), [1, 3, 0]],
  ['PracticeSalat, wished', answers.PracticeSalat.getAll([99, 2]), [1, 3, 0, 88]],
  ['ConvertReligion', answers.ConvertReligion.getAll([2, 88, 99], 2), [0, 1]],
  ['Sect', answers.Sect.getAll([99, 6]), [1, 2, 3, 4, 5]],
  ['WeddingProject', answers.WeddingProject.getAll(), [1, 2, 3, 4]],
  ['Pilgrimage, wished', answers.Pilgrimage.getAll([99], true), [1, 2, 88]],
])('the answers that can be chosen: %s', (_, offered, expected) => {
  expect(ids(offered)).toEqual(expected)
})

test('the private answer has a label in every question about the member', () => {
  const own = {
    age: answers.ChildrenAge,
    wedding: answers.WeddingProject,
    job: answers.Job,
    traits: answers.CharacterTraits,
  }
  for (const table of Object.values(own)) expect(table.get(99)?.name).toBe('keep_it_for_myself')
})

test('callers can change an answer without changing the table', () => {
  const answer = answers.Job.get(4)
  // `?? {}` is needed for the types, since a lookup may return null.
  Object.assign(answer ?? {}, {name: 'changed'})
  expect(answers.Job.get(4)?.name).toBe('job_4_pid')
})

test('every answer has texts in both languages', () => {
  const folder = `${__dirname}/../../app/i18n/texts`
  // Merges all files into one map; if two files have the same key, the one read later wins.
  const texts = Object.assign(
    {},
    ...readdirSync(folder).map(file => JSON.parse(readFileSync(`${folder}/${file}`, 'utf8'))),
  )
  // The exported constants that aren't arrays, such as 88 and 99, are skipped.
  const names = Object.values(tables).flatMap(table => (Array.isArray(table) ? table.map(({name}) => name) : []))
  // Without this, an empty list of names would let the next check pass.
  expect(names.length).toBeGreaterThan(250)
  // Collects the failing keys so that a failure names them. A French text containing {{ fails as
  // well.
  expect(names.filter(name => !texts[name]?.fr || !texts[name].en || /{{/.test(texts[name].fr))).toEqual([])
})
