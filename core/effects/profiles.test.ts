/*
 * Signs a member in on a test phone, dispatches profile actions and compares the actions that
 * follow, or the resulting state, with the expected ones. A fault is queued on the phone's service
 * before the action that is to meet it, so the order of these calls matters. The failure texts are
 * compared letter by letter: one changed in the sagas must be changed here too. Several tests cut
 * off the first answer, the attempt, and compare what comes after it.
 */
import {Utilisateur} from '#/core/model/member'
import {sendProfileReaction, sendProfileReactionFail} from '#/core/store/actions/invitations'
import {
  getMyProfile,
  getPictures,
  getPicturesSuccess,
  postProfileAnswer,
  postProfileAnswerError,
} from '#/core/store/actions/myProfile'
import {addModalQueue, catchError, displayError, limitVisitProfile} from '#/core/store/actions/notices'
import {
  getBioTranslation,
  getProfil,
  getProfilError,
  getProfilSuccess,
  preloadProfile,
  preloadProfileAttempt,
  preloadProfileError,
  reportProfil,
  reportProfilError,
  reportProfileContent,
  reportProfileContentFail,
} from '#/core/store/actions/profiles'
import {signedIn} from '#/core/testing/phone'
import type {EndpointName, Fault} from '#/service'

const [amina, karim, youssef] = [2001, 3001, 3002]

const profileOf: EndpointName = 'GET /api/v4/profile/{{uuid}}'

const photosOf: EndpointName = 'GET /api/v4/photos/{{uuid}}'

describe('another member’s profile', () => {
  test('opens with its photos; going back to it also updates the member’s own counters', async () => {
    const phone = await signedIn('amina')
    phone.dispatch(getPictures(karim))
    const answers = await phone.answersTo(getProfil({uuid: karim, isBack: true}))

    expect(phone.state.profil).toMatchObject({isFetching: false, isFetchingMedias: false, profil: {name: 'Karim'}})
    expect(phone.state.profil.photos).toHaveLength(phone.service.member('karim').photos.length)
    // The expected id is amina's, not karim's: isBack reloads the profile of the member who went
    // back, since it holds the credits. Answers of the photos request may stand among these, so
    // the place isn't checked.
    expect(answers).toContainEqual(getMyProfile(amina))
  })

  const failed = 'Error occured while fetching Myprofile Info'
  // A 409 counts as a verdict only with a message: then the text is shown and the stored error is
  // 'conflict'. Without one it is handled like a 500 or a lost answer. A 200 without a profile
  // isn't a thrown failure, so catchError is missing there.
  test.each<[string, Fault, unknown[]]>([
    [
      'the service says why it is closed',
      {status: 409, message: 'invalid_profile'},
      [displayError('invalid_profile'), getProfilError('conflict')],
    ],
    ['it is closed without a reason', {status: 409}, [getProfilError(failed), catchError()]],
    ['the service fails', {status: 500, message: 'out of order'}, [getProfilError(failed), catchError()]],
    ['the line breaks', {drop: 'answer'}, [getProfilError(failed), catchError()]],
    ['nothing comes', {status: 200}, [getProfilError(failed)]],
  ])('isn’t shown when %s', async (_, fault, answers) => {
    const phone = await signedIn('amina')
    phone.service.failNext(profileOf, fault)
    expect((await phone.answersTo(getProfil({uuid: karim}))).slice(1)).toEqual(answers)
  })

  test.each<[string, Fault]>([
    ['come late', {delay: 50}],
    ['fail late', {delay: 50, status: 500}],
  ])('that was preloaded stays when the profile and photos of the one before %s', async (_, fault) => {
    const phone = await signedIn('amina')
    // The preload must end before the faults are queued, or its own requests for youssef would use
    // them up.
    await phone.answersTo(preloadProfile(youssef))
    const {photos = [], ...next} = phone.state.preloadProfile.data!
    phone.service.failNext(profileOf, fault)
    phone.service.failNext(photosOf, fault)
    phone.dispatch(getProfil({uuid: karim}))
    phone.dispatch(getPictures(karim))

    // Both late requests for karim must end here: 3002 isn't the 3001 that the profile load asked
    // for, and a photos success ends the photos load whoever it belongs to.
    phone.dispatch(getProfilSuccess(new Utilisateur(next)))
    phone.dispatch(getPicturesSuccess(photos))
    await phone.atRest()
    expect(phone.state.profil).toMatchObject({profil: {uuid: youssef}, error: '', isFetching: false})
    expect(phone.state.profil.photos).toEqual(photos)
  })

  const notAhead = preloadProfileError('Error ocured while fethcing profile & Medias information')
  // An empty profile gives the preload error alone, while a thrown failure adds catchError. The
  // last row shows that a profile without photos isn't kept either.
  test.each<[string, EndpointName, Fault, unknown[]]>([
    ['profile', profileOf, {status: 200}, [notAhead]],
    ['profile', profileOf, {status: 409, message: 'invalid_profile'}, [notAhead, catchError()]],
    ['photos', photosOf, {status: 500}, [notAhead, catchError()]],
  ])('is not preloaded without its %s', async (_, endpoint, fault, answers) => {
    const phone = await signedIn('amina')
    phone.service.failNext(endpoint, fault)
    expect(await phone.answersTo(preloadProfile(karim, 'recommend'))).toEqual([preloadProfileAttempt(), ...answers])
  })
})

// The last row differs from the first in the visits and from the second in the score, so it takes
// both to be stopped: 10 visits and a score as low as 0.55.
test.each([
  ['opens for a member with a scant profile who has seen few today', 0.55, 9, true],
  ['opens for a member with a good profile, however many they have seen', 0.6, 10, true],
  ['asks a member with a scant profile who has seen many to complete it', 0.55, 10, false],
])('the next profile %s', async (_, profileScore, visits, opens) => {
  const phone = await signedIn('youssef')
  const visited = Array.from({length: visits}, (_, index) => String(2001 + index))
  await phone.storage.setItem('profileScore', String(profileScore))
  await phone.storage.setItem('visitedProfiles', JSON.stringify(visited))
  await phone.storage.setItem('lastLogin24', String(Date.now()))

  const open = jest.fn()
  const answers = await phone.answersTo(limitVisitProfile(open))
  expect(open).toHaveBeenCalledTimes(opens ? 1 : 0)
  expect(answers).toEqual(opens ? [] : [addModalQueue('limitVisitProfile')])
})

const refusals = [
  {
    asked: reportProfil({type: 1, description: '', blacklist: 0, to: karim}),
    endpoint: 'POST /api/link/report/{{threadId}}.json',
    failure: reportProfilError,
    text: 'Error occured while report user',
  },
  {
    asked: reportProfileContent(karim, 3),
    endpoint: 'POST /api/v4/profile/report/content',
    failure: reportProfileContentFail,
    text: 'Error occured while report profile content',
  },
  {
    asked: sendProfileReaction({uuid: karim, reactionType: 'clap', answerId: 3}),
    endpoint: 'POST /api/v4/reaction/{{uuid}}/{{type}}',
    failure: sendProfileReactionFail,
    text: 'Error occured while sending profile reaction',
  },
  {
    asked: postProfileAnswer([{question_id: 3, content: 'Le pain chaud.'}]),
    endpoint: 'POST /api/v4/profile-questions/answer',
    failure: postProfileAnswerError,
    text: 'Error occured while fetching List question Info',
  },
] as const

describe.each(refusals)('$asked.type', ({asked, endpoint, failure, text}) => {
  test('is confirmed, and a refusal shows the service’s text, if it has any', async () => {
    const phone = await signedIn('amina')
    // Index 1 is the answer after the attempt. Its type is built from the asked one, so a new row
    // needs an action whose success follows this pattern.
    expect((await phone.answersTo(asked))[1]).toMatchObject({type: `${asked.type}_SUCCESS`})

    phone.service.failNext(endpoint, {error: 'error_try_again'})
    const told = [failure('error_try_again'), displayError('error_try_again')]
    expect((await phone.answersTo(asked)).slice(1)).toEqual(told)

    // With an empty error the store and the toast part ways: the store gets the saga's text, the
    // toast error_try_again. failAlways keeps the fault for a repeated request too.
    phone.service.failAlways(endpoint, {error: ''})
    expect((await phone.answersTo(asked)).slice(1)).toEqual([failure(text), displayError('error_try_again')])
  })
})

test('a presentation is shown in the reader’s language', async () => {
  const phone = await signedIn('amina')
  const {id, words} = phone.service.member('karim')
  await phone.answersTo(getBioTranslation(id))
  expect(phone.state.bioTranslation).toMatchObject({uuid: id, data: {translation: expect.stringContaining(words)}})
})
