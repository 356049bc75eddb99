/*
 * Checks the seeded members and the history built from them against what the client can display.
 * The first tests go through the static profiles and render a few photos; the last group builds
 * one world with silent outputs and only reads from it, so its tests can share it. Most checks
 * gather offenders or compare whole values, so that a failure shows what is wrong.
 */
import sharp from 'sharp'
import {members} from './members'
import {photoJpeg} from './pictures'
import {languageId, originId} from './places'
import {questions} from './questions'
import type {Member, Photo} from './types'
import {World} from './world'

const upTo = (last: number) => Array.from({length: last}, (_, index) => index + 1)

/** The ids that the client has a text for. */
const known: Record<string, number[]> = {
  aim: upTo(4),
  body: [1, 7, 8, 9],
  degree: upTo(6),
  job: upTo(17),
  marital: [1, 3, 4, 5],
  hasChild: [0, 1, 2, 4],
  shallChild: upTo(3),
  hobbies: [12, 4, 27, 24, 31, 16, 18, 6, 32, 33, 11, 13, 29, 34, 35, 8, 30, 36, 37, 38, 39, 10, 40, 19, 25, 41],
  sporty: upTo(5),
  religious: [0, 1],
  religious_commitment: upTo(3),
  religious_practice: upTo(5),
  practiceSalat: [0, 1, 3],
  sect: upTo(5),
  residence: upTo(5),
  smoke: [0, 4, 5],
  alcohol: [0, 1],
  eatHalal: [0, 1, 2],
  veil: [0, 1, 2, 3],
  hairiness: upTo(4),
  weddingProject: upTo(4),
  character_traits: upTo(19),
  interests: upTo(22),
  readyMarry: [1, 2],
  convertReligion: [0, 1],
  pilgrimage: upTo(3),
  feel_partner_has_children: upTo(3),
  has_child_with_partner: upTo(4),
  think_family_non_marriage: upTo(4),
  think_family_economics: upTo(3),
  think_wife_job: upTo(4),
  first_dating_fantasy: [1, 2],
  work_after_marriage: upTo(3),
}

/**
 * The face must have a real area and lie wholly within the picture; touching the right or bottom
 * edge is allowed.
 */
const isInside = ({width, height, face: {x, y, w, h}}: Photo) =>
  x >= 0 && y >= 0 && w > 0 && h > 0 && x + w <= width && y + h <= height

/** Lists the answers that the client couldn't show, or wouldn't accept from a member. */
function faultsOf({handle, me: {tall = 0, ...answers}, origin, languages, says = [], words, photos}: Member) {
  // Wraps a single id in a list, so that both forms pass the same check. An answer whose name is
  // missing from `known` counts as strange, because the lookup then gives undefined.
  const strange = Object.entries(answers).filter(([name, ids]) => ![ids].flat().every(id => known[name]?.includes(id)))
  // Strange answers come in with their ids as values, the other checks with true or false. A
  // missing height defaults to 0 and so fails the lower limit of 140.
  const faults = {
    ...Object.fromEntries(strange),
    tall: tall < 140 || tall > 210,
    origin: !origin.every(originId),
    languages: !languages.every(languageId),
    says: !says.every(({question}) => questions.some(({id}) => id === question)),
    words: words.length < 60 || words.length > 500,
    photos: photos.length < 2 || !photos.every(isInside),
  }
  // Compares with false instead of testing for truth, because a strange id may be 0 and must still
  // be reported. Each fault becomes a line such as "amina: photos".
  return Object.entries(faults).flatMap(([name, fault]) => (fault === false ? [] : [`${handle}: ${name}`]))
}

test('every key by which a seeded member is found is unique', () => {
  for (const key of ['id', 'handle', 'login', 'email', 'words'] as const) {
    // A set drops duplicates, so its size falls below the number of members as soon as two share a
    // value.
    expect(new Set(members.map(member => member[key])).size).toBe(members.length)
  }
  expect(members.every(({id}) => Number.isInteger(id) && id > 1000)).toBe(true)
})

test('every profile is one that the client can show', () => {
  // Expecting an empty list rather than a count makes a failure print the handles and the faulty
  // fields.
  expect(members.flatMap(faultsOf)).toEqual([])
})

describe('a photo', () => {
  const photo = members[0]!.photos[1]!

  test('has the size that was promised, or the width that was asked for', async () => {
    const {width, height} = photo
    expect(await sharp(await photoJpeg(photo.file)).metadata()).toMatchObject({format: 'jpeg', width, height})
    // Height is left unchecked here, since only a width was asked for.
    expect(await sharp(await photoJpeg(photo.file, {width: 80, blurred: true})).metadata()).toMatchObject({width: 80})
  })

  test('that does not exist is refused, whatever its name', async () => {
    await expect(photoJpeg('amina-99.jpg')).rejects.toThrow('Nobody has a photo')
    // A name that leads out of the folder must fail with the same message as a photo number nobody
    // has.
    await expect(photoJpeg('../../package.json')).rejects.toThrow('Nobody has a photo')
  })
})

describe('what happened before the service starts', () => {
  // Stands in for the outputs that a world reports to. Each does nothing, and profile returns an
  // empty object.
  const silence = {chat: () => {}, call: () => {}, event: () => {}, letter: () => {}, profile: () => ({})}
  const world = new World(silence)
  const {contacts, conversations, notices} = world
  const [amina, sarah, karim, youssef] = ['amina', 'sarah', 'karim', 'youssef'].map(handle => world.member(handle))

  test('lies in the past, between a man and a woman who have a contact', () => {
    for (const {members: pair, messages, id} of conversations.threads) {
      const sexes = pair.map(member => world.member(member).sex)
      // Two different values among the pair's sexes mean one of each.
      expect(new Set(sexes).size).toBe(2)
      // Ties both records together: the contact of the pair must be accepted and point back to
      // this very thread.
      expect(contacts.between(...pair)).toMatchObject({status: 'accepted', thread: id})
      const times = messages.map(({at}) => at)
      // toSorted returns a copy, so the original order is compared with the sorted one. Equal
      // times are allowed.
      expect(times).toEqual(times.toSorted((a, b) => a - b))
      expect(times.every(at => at < Date.now())).toBe(true)
    }
  })

  test('was written only by those who may write', () => {
    const writers = conversations.threads.flatMap(({messages}) => messages.map(({from}) => world.member(from)))
    // Men without a membership may not write, so none may appear as the sender of a message.
    expect(writers.filter(({sex, membership}) => sex === 'man' && membership === 'none')).toEqual([])
  })

  test('fills more than a page of every list', () => {
    // The exact numbers don't matter, only that the lists exceed 20 entries and one thread exceeds
    // 60 messages.
    expect(conversations.listOf(karim!).length).toBeGreaterThan(20)
    expect(conversations.threads.some(({messages}) => messages.length > 60)).toBe(true)
    expect(contacts.listOf(sarah!).length).toBeGreaterThan(20)
    expect(notices.listOf(amina!).length).toBeGreaterThan(20)
    expect(contacts.listOf(youssef!, {unread: true}).length).toBeGreaterThan(0)
  })
})
