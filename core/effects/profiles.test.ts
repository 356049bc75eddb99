import {ClientConfiguration} from '#/core/config/clientConfiguration'
import {Utilisateur} from '#/core/model/member'
import {getContactRequests, getContactRequestsRefused} from '#/core/store/actions/invitations'
import {
  getListProfileQuestion,
  getListProfileQuestionError,
  getProfil,
  getProfilError,
  getProfilSuccess,
  postProfileAnswer,
  postProfileAnswerError,
  preloadProfile,
  preloadProfileAttempt,
  preloadProfileError,
  reportProfil,
  reportProfilError,
  reportProfileContent,
  reportProfileContentFail,
  sendProfileReaction,
  sendProfileReactionFail,
} from '#/core/store/actions/memberProfile'
import {addModalQueue} from '#/core/store/actions/modals'
import {getMyProfile} from '#/core/store/actions/myProfile'
import {catchError, displayError, displaySuccess, limitVisitProfile} from '#/core/store/actions/notices'
import {getPictures, getPicturesError, getPicturesSuccess} from '#/core/store/actions/pictures'
import {signedIn} from '#/core/testing/phone'
import {until} from '#/core/testing/until'
import type {EndpointName, Fault} from '#/service/index'

const [amina, karim, youssef] = [2001, 3001, 3002]
const profileOf: EndpointName = 'GET /api/v4/profile/{{uuid}}'
const photosOf: EndpointName = 'GET /api/v4/photos/{{uuid}}'

describe('another member’s profile', () => {
  test('opens with its photos; the way back to it also brings the member’s own counters up to date', async () => {
    const phone = await signedIn('amina')
    phone.dispatch(getPictures(karim))
    const answers = await phone.answersTo(getProfil({uuid: karim, isBack: true}))

    expect(phone.state.profil).toMatchObject({isFetching: false, isFetchingMedias: false, profil: {name: 'Karim'}})
    expect(phone.state.profil.photos).toHaveLength(phone.service.member('karim').photos.length)
    expect(answers).toContainEqual(getMyProfile(amina))
  })

  const failed = 'Error occured while fetching Myprofile Info'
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
  ])('stays shut when %s', async (_, fault, answers) => {
    const phone = await signedIn('amina')
    phone.service.failNext(profileOf, fault)
    expect((await phone.answersTo(getProfil({uuid: karim}))).slice(1)).toEqual(answers)
  })

  test.each<[string, Fault]>([
    ['come late', {delay: 50}],
    ['fail late', {delay: 50, status: 500}],
  ])('of a member loaded ahead stays when the profile and photos of the one before %s', async (_, fault) => {
    const phone = await signedIn('amina')
    await phone.answersTo(preloadProfile(youssef))
    const {photos = [], ...next} = phone.state.preloadProfile.data!
    phone.service.failNext(profileOf, fault)
    phone.service.failNext(photosOf, fault)
    phone.dispatch(getProfil({uuid: karim}))
    phone.dispatch(getPictures(karim))

    phone.dispatch(getProfilSuccess(new Utilisateur(next)))
    phone.dispatch(getPicturesSuccess(photos))
    await phone.atRest()
    expect(phone.state.profil).toMatchObject({profil: {uuid: youssef}, error: '', isFetching: false})
    expect(phone.state.profil.photos).toEqual(photos)
  })

  const notAhead = preloadProfileError('Error ocured while fethcing profile & Medias information')
  test.each<[string, EndpointName, Fault, unknown[]]>([
    ['profile', profileOf, {status: 200}, [notAhead]],
    ['profile', profileOf, {status: 409, message: 'invalid_profile'}, [notAhead, catchError()]],
    ['photos', photosOf, {status: 500}, [notAhead, catchError()]],
  ])('is not held ahead without its %s', async (_, endpoint, fault, answers) => {
    const phone = await signedIn('amina')
    phone.service.failNext(endpoint, fault)
    expect(await phone.answersTo(preloadProfile(karim, 'recommend'))).toEqual([preloadProfileAttempt(), ...answers])
  })
})

test('photos that don’t come are no failure of the profile', async () => {
  const phone = await signedIn('amina')
  phone.service.failNext(photosOf, {status: 500})
  const failure = getPicturesError('Error ocured while fethcing My profile Medias information')
  expect((await phone.answersTo(getPictures(karim))).slice(1)).toEqual([failure, catchError()])
})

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

test.each([
  ['stays among the invitations', 0 as const],
  ['leaves them when also blocked', 1 as const],
])('a reported member %s', async (_, blacklist) => {
  const phone = await signedIn('amina')
  await phone.answersTo(getContactRequests(0, 2))
  await phone.answersTo(getContactRequestsRefused(0, 2))
  const {state} = phone
  const reported = [state.contactRequests.data![0]!, state.refusedContactRequests.data![0]!]
  for (const {from} of reported) {
    const report = {type: 1, description: 'Insistant.', blacklist, to: from!.uuid!}
    expect(await phone.answersTo(reportProfil(report))).toContainEqual(displaySuccess('abuse_reported'))
    expect(phone.state.reportedUser.data?.params).toEqual(report)
  }
  const held = [phone.state.contactRequests, phone.state.refusedContactRequests].flatMap(({data}) => data ?? [])
  expect(reported.filter(invitation => held.includes(invitation))).toEqual(blacklist ? [] : reported)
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
  test('is confirmed, and a refusal told in the service’s words, if it has any', async () => {
    const phone = await signedIn('amina')
    expect((await phone.answersTo(asked))[1]).toMatchObject({type: `${asked.type}_SUCCESS`})

    phone.service.failNext(endpoint, {error: 'error_try_again'})
    const told = [failure('error_try_again'), displayError('error_try_again')]
    expect((await phone.answersTo(asked)).slice(1)).toEqual(told)

    phone.service.failNext(endpoint, {error: ''})
    expect((await phone.answersTo(asked)).slice(1)).toEqual([failure(text), displayError('error_try_again')])
  })
})

test('the own answers come back with the own profile', async () => {
  const phone = await signedIn('amina')
  await phone.answersTo(getListProfileQuestion())
  const question_id = phone.state.listProfilQuestion.data![0]!.id
  const answers = await phone.answersTo(postProfileAnswer([{question_id, content: 'Le pain chaud.'}]))
  expect(phone.service.member('amina').says).toEqual([{question: question_id, words: 'Le pain chaud.'}])
  expect(answers[2]).toEqual(getMyProfile(amina))
})

test('on iOS a refused answer is told once the dialog has settled', async () => {
  const phone = await signedIn('amina')
  ClientConfiguration.getInstance().setConfigs({deviceOS: 'ios'})
  phone.service.failNext('POST /api/v4/profile-questions/answer', {error: 'error_try_again'})
  phone.dispatch(postProfileAnswer([]))
  await until(() => !phone.state.postProfilAnswer.isFetching)
  expect(phone.actions.at(-1)).toEqual(postProfileAnswerError('error_try_again'))
  await phone.atRest()
  expect(phone.actions.at(-1)).toEqual(displayError('error_try_again'))
})

test('without the questions nothing is toasted', async () => {
  const phone = await signedIn('amina')
  phone.service.failNext('GET /api/v4/profile-questions', {error: 'error_try_again'})
  expect((await phone.answersTo(getListProfileQuestion())).slice(1)).toEqual([
    getListProfileQuestionError('error_try_again'),
  ])
})
