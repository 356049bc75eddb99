/*
 * Checks `chipsOf` one key at a time, through two tables: the first compares the texts of the
 * chips, the second their match marks. The helpers build answers with predictable names and a
 * source with metric units, and a fake translation echoes the text key with its values. An
 * expected text therefore shows which wording was chosen, which answers were kept and in which
 * order.
 */
import {DistanceUnit, LengthUnit} from '#/core/config/constants'
import {Answer} from '#/core/model/answers'
import type {ProfilInfo} from '#/core/model/profilInfo'
import {poseAs} from '#/platform/device'
import {type ChipKey, type ChipSource, chipsOf} from './chips'

// English has no space before a colon.
beforeAll(() => poseAs({brand: 'quorisant'}))

/**
 * The default name contains the id, so `a7` in an expected text stands for the answer with id 7.
 */
const one = (id: number, name = `a${id}`) => new Answer({id, name})
const some = (...ids: number[]) => ids.map(id => one(id))

/**
 * `more` is spread last, so a row can replace any default, even the data or the translation.
 */
const chips = (key: ChipKey, data: ProfilInfo, more?: Partial<ChipSource>) =>
  chipsOf([key], {
    data,
    lengthUnit: LengthUnit.Meter,
    distanceUnit: DistanceUnit.Kilometer,
    showsSect: false,
    // `trim` matters for texts without a number: `hasChild` passes an empty `num` for them, which
    // would otherwise leave a space after the key.
    translate: (text, values) => [text, ...Object.values(values ?? {})].join(' ').trim(),
    ...more,
  })

/**
 * Turns the same data from an answer about the member into a wish for the partner.
 */
const WISHED = {isYou: true}

test.each<[ChipKey, ProfilInfo, Partial<ChipSource>, string[]]>([
  ['distance', {}, {distance: 0}, ['you_are_same_city']],
  ['distance', {}, {distance: 0.4}, ['less_than_x 5\u00a0km']],
  ['distance', {}, {distance: '100'}, ['less_than_x 100\u00a0km']],
  ['distance', {}, {distance: 101}, ['less_than_x 110\u00a0km']],
  ['distance', {}, {distance: 50, distanceUnit: DistanceUnit.Miles}, ['less_than_x 35\u00a0miles']],
  ['distance', {}, {distance: 'far'}, []],
  ['tall', {tall: 175}, {lengthUnit: LengthUnit.Both}, ['1m75']],
  ['tall', {tall: 175}, {lengthUnit: LengthUnit.Feet}, ["5'9''"]],
  ['tallRange', {rangeTall: {min: 0, max: 180}}, WISHED, ['from_x_to_x 0m 1m80']],
  ['tallRange', {rangeTall: {min: 0, max: 0}}, WISHED, []],
  ['tallRange', {rangeTall: {max: 180}}, WISHED, []],
  ['ageRange', {ageMin: 18, ageMax: 99}, WISHED, []],
  ['ageRange', {ageMax: 40}, WISHED, ['from_x_to_x 18 40']],
  ['smoke', {smoke: [one(0), null, one(88), one(99), one(2, '-')]}, {}, ['a0']],
  ['degree', {degree: one(0)}, {}, []],
  ['job', {job: one(17)}, {}, []],
  ['convertReligion', {convertReligion: one(2)}, {}, []],
  ['convertReligion', {convertReligion: one(1)}, {isFemale: true}, ['description_edit_22_my_profile: a1']],
  ['convertReligion', {convertReligion: one(1)}, {isFemale: false}, ['description_edit_23_my_profile: a1']],
  ['convertReligion', {convertReligion: one(1)}, {...WISHED, isFemale: true}, ['description_edit_23_my_profile: a1']],
  ['sect', {sect: one(1)}, {}, []],
  ['sect', {sect: one(1)}, {showsSect: true}, ['a1']],
  ['hasChild', {hasChild: one(0)}, {}, ['i_have_children: no_child']],
  ['hasChild', {hasChild: some(1, 4, 5)}, WISHED, ['one_child', 'multi_child +3']],
  ...([true, false] as const).map((isFemale): [ChipKey, ProfilInfo, Partial<ChipSource>, string[]] => [
    'feelPartnerHasChildren',
    {feelPartnerHasChildren: one(1)},
    {isFemale},
    [`if_my_future_partner_has_children_i_would_be_${isFemale ? 'famale' : 'male'}: a1`],
  ]),
  ['veil', {veil: one(1)}, {}, ['i_wear: a1']],
  ['veil', {veil: some(0, 1)}, WISHED, ['door: a1']],
  ['origin', {origin: some(1, 2, 999)}, {}, []],
  ['origin', {origin: some(1, 2, 99)}, {}, ['i_am_originally_from: a1, a2, a99']],
  ['origin', {origin: one(1)}, WISHED, ['originally_from: a1']],
  ['interests', {interests: [one(2, 'books')], hobbies: some(2, 1)}, {}, ['a1', 'books', 'a2']],
  ['interests', {interests: some(1, 2), hobbies: some(3)}, WISHED, ['what_i_would_like_to_share: a1, a2']],
  ['interests', {hobbies: some(3, 4)}, WISHED, ['a3', 'a4']],
  ['characterTraits', {characterTraits: some(1, 2)}, {}, ['a1', 'a2']],
])('the chips for %s of %j with %j are %j', (key, data, more, texts) => {
  // Compares whole lists, so a missing, additional or reordered chip fails the row.
  expect(chips(key, data, more).map(({name}) => name)).toEqual(texts)
})

// The two rows for origin differ only in order: a joined chip takes its mark from its first
// answer, so 7 before 8 matches the criterion [7] and 8 before 7 doesn't.
test.each<[ChipKey, ProfilInfo, boolean[]]>([
  ['smoke', {smoke: some(0, 1)}, [true, false]],
  ['origin', {origin: some(7, 8)}, [true]],
  ['origin', {origin: some(8, 7)}, [false]],
  ['marital', {marital: one(1)}, [false]],
  ['ageRange', {ageMin: 30}, [true]],
])('the chips for the wish %s of %j are marked as matching: %j', (key, data, marks) => {
  // `marital` has the same id as the answer in its row and still isn't marked, because that field
  // isn't among those compared by id.
  const matchedCriteria = {smoke: 0, origin: [7], marital: 1, age: true}
  expect(chips(key, data, {...WISHED, matchedCriteria}).map(({match}) => match)).toEqual(marks)
  // The same wishes without any criteria must give no mark.
  expect(chips(key, data, WISHED).some(({match}) => match)).toBe(false)
})
