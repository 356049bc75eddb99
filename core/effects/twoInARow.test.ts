/*
 * Checks that two requests of one kind, made in quick succession, both get through and that both
 * outcomes are shown. The cases table gives each situation an endpoint, two actions and the type
 * of the success action; the tests take a case, hold the first answer at the service and count
 * what the phone has dispatched. Some cases run with a first request that hangs, and the last
 * block runs the whole table, once with good answers and once with a fault. One test stands apart:
 * it checks that an answer about one man leaves another man's conversation alone.
 */
import type {Action} from 'redux'
import {CallRequestState} from '#/core/model/call'
import {Utilisateur} from '#/core/model/member'
import * as actions from '#/core/store/actions'
import {displayError} from '#/core/store/actions/notices'
import {type Phone, signedIn} from '#/core/testing/phone'
import {until} from '#/core/testing/until'
import type {EndpointName} from '#/service'
import {hanging} from './watching'

/** A member can make the second request before the first has its answer. */
interface Case {
  as?: string
  endpoint: EndpointName
  /** Two requests that the service would accept. */
  asked(phone: Phone): Action[]
  /** The action with which each of them succeeds. */
  done: string
}

const [AMINA, SARAH, KARIM, MEHDI] = [2001, 2002, 3001, 3004]
const ABUSE: EndpointName = 'POST /api/link/report/{{threadId}}.json'
const abuse = (to: number) => ({to, type: 1, description: 'Il insiste.', blacklist: 1}) as const
/**
 * The sender is fixed, so a case built on this has to run as amina, without an as.
 */
const about = (id_to: number) => ({id_from: AMINA, id_to, id_thread: 1})
const listed = (uuid: number) => ({profil: new Utilisateur({uuid}), time: new Date()})
const photosOf = ({service}: Phone) => service.member(AMINA).photos.map(({id}) => Number(id))
/**
 * Gives the two actions in a fixed order, KARIM before MEHDI, so the held request is the one about
 * KARIM.
 */
const forBoth = (ask: (man: number) => Action) => () => [KARIM, MEHDI].map(ask)

const cases: Record<string, Case> = {
  'two men blocked': {
    endpoint: 'POST /api/v4/blacklist/ban/{{uuid}}',
    asked: forBoth(actions.blockPerson),
    done: 'GET_BLOCKPERSON_SUCCESS',
  },
  'two men unblocked': {
    endpoint: 'DELETE /api/v4/users/bans',
    asked: forBoth(man => actions.removeBlocklist(listed(man))),
    done: 'REMOVE_BLOCKLIST_SUCCESS',
  },
  'two men liked': {
    endpoint: 'POST /api/v4/reaction/{{uuid}}/{{type}}',
    asked: ({service}) =>
      ['lukas', 'imran'].map(man => actions.likeProfile({user: new Utilisateur({uuid: service.member(man).id})})),
    done: 'LIKE_PROFILE_SUCCESS',
  },
  'two women invited': {
    as: 'karim',
    endpoint: 'POST /api/v4/invitation/classic',
    asked: ({service}) =>
      ['djamila', 'salma'].map(woman => actions.requestContact(service.member(woman).id, 'Bonjour')),
    done: 'REQUEST_CONTACT_SUCCESS',
  },
  'two connections deleted': {
    endpoint: 'POST /api/v4/profile/revert/{{uuid}}',
    asked: forBoth(man => actions.revertProfile(man)),
    done: 'REVERT_PROFILE_SUCCESS',
  },
  'two profiles reported': {
    endpoint: ABUSE,
    asked: forBoth(man => actions.reportProfil(abuse(man))),
    done: 'REPORT_PROFIL_SUCCESS',
  },
  'two conversations reported': {
    endpoint: ABUSE,
    asked: forBoth(man => actions.reportMessage(1, abuse(man))),
    done: 'REPORT_MESSAGE_SUCCESS',
  },
  'two voice messages reported': {
    endpoint: 'POST /api/v3/reportVoiceMessage',
    asked: forBoth(man => actions.reportVoiceMessage({...about(man), voice_uuid: '7'})),
    done: 'REPORT_VOICE_MESSAGE_SUCCESS',
  },
  'two photos reported': {
    endpoint: 'POST /api/v3/ephemeralPicReport',
    asked: forBoth(man => actions.reportPicture({...about(man), id_ephemeral: '7'})),
    done: 'REPORT_PICTURE_SUCCESS',
  },
  'two answers reported': {
    endpoint: 'POST /api/v4/profile/report/content',
    asked: forBoth(man => actions.reportProfileContent(man, 3)),
    done: 'REPORT_PROFILE_CONTENT_SUCCESS',
  },
  'photos hidden from two men': {
    endpoint: 'POST /api/v4/reveal-photo/{{uuid}}',
    asked: forBoth(man => actions.setRevealPhoto(man, 'off')),
    done: 'SET_REVEAL_PHOTO_SUCCESS',
  },
  'two women asked for the permission to call': {
    as: 'karim',
    endpoint: 'POST /api/v4/call/verify/{{toUserId}}',
    asked: ({service}) =>
      [AMINA, SARAH].map(woman => {
        // The call status is set on the service before either action is dispatched, so both
        // requests start from 'none' whatever the conversations held before.
        service.world.conversations.open(KARIM, woman).calls.status = 'none'
        return actions.requestCall(woman, {state: CallRequestState.ask})
      }),
    done: 'REQUEST_CALL_SUCCESS',
  },
  'answers saved twice': {
    endpoint: 'POST /api/v4/profile-questions/answer',
    // The second action isn't a repeat: it has the same question but a longer answer, so dropping
    // it as a duplicate would lose words.
    asked: () => [
      actions.postProfileAnswer([{question_id: 1, content: 'Lire.'}]),
      actions.postProfileAnswer([{question_id: 1, content: 'Lire et marcher.'}]),
    ],
    done: 'POST_PROFILE_ANSWER_SUCCESS',
  },
  'the range of ages set twice': {
    endpoint: 'POST /api/v3/ageFilter',
    asked: () => [actions.postAgeFilter(1, 30, 40), actions.postAgeFilter(1, 30, 45)],
    done: 'POST_AGE_FILTER_SUCCESS',
  },
  'the countries chosen twice': {
    endpoint: 'POST /api/v4/pays-filter',
    asked: () => [actions.postCountryFilter(1, ['FR']), actions.postCountryFilter(1, ['FR', 'BE'])],
    done: 'POST_COUNTRY_FILTER_SUCCESS',
  },
  'two searches deleted': {
    endpoint: 'DELETE /api/v4/filters/{{pseudo}}/{{time}}',
    asked({service}) {
      const titles = ['Lyon', 'Lille']
      // The index serves as time: 'Lyon' gets '0' and 'Lille' gets '1' on the service, as text,
      // and the actions name the same searches with the numbers 0 and 1.
      service.member(AMINA).searches = titles.map((title, time) => ({time: `${time}`, title, parameters: {}}))
      return titles.map((title, time) => actions.deleteFilter({title, time, criterias: {}}))
    },
    done: 'DELETE_FILTER_SUCCESS',
  },
  'two photos deleted': {
    endpoint: 'DELETE /api/v4/photos/single/{{pictureId}}',
    // The second and third photos, at indexes 1 and 2, so the member needs at least three; the
    // first isn't asked for.
    asked: phone => photosOf(phone).slice(1, 3).map(actions.deletePicture),
    done: 'DELETE_PICTURE_SUCCESS',
  },
  'the main photo changed twice': {
    endpoint: 'PUT /api/v4/photos/main/{{pictureId}}',
    asked: phone => photosOf(phone).slice(1, 3).map(actions.setDefaultPicture),
    done: 'SET_DEFAULT_PICTURE_SUCCESS',
  },
}

test.each([
  ['block', actions.blockPerson(KARIM)],
  ['unblocking', actions.removeBlocklist(listed(KARIM))],
  ['hidden photo', actions.setRevealPhoto(KARIM, 'off')],
])('the answer to a %s leaves the permissions of the conversation that she has opened since', async (_, asked) => {
  const phone = await signedIn('amina')
  phone.showChat(MEHDI)
  // Puts MEHDI's permissions in the store first, so that an answer about KARIM that overwrote them
  // would show in the uuid below.
  await phone.answersTo(actions.getCanSendMessage(MEHDI))
  await phone.answersTo(asked)
  expect(phone.state.messageDetail.canSend.uuid).toBe(MEHDI)
})

test.each([
  'two men blocked',
  'two men liked',
  'two women invited',
  'two connections deleted',
  'two voice messages reported',
  'two photos reported',
  'two answers reported',
])('%s: the second is sent even while the first hangs, and the phone shows both', async name => {
  // Makes a held request count as hanging soon, so the test doesn't sit through the normal wait.
  // The object is shared with the watching module, hence the restore at the end.
  const patience = jest.replaceProperty(hanging, 'after', 20)
  const {as = 'amina', endpoint, asked, done} = cases[name]!
  const phone = await signedIn(as)
  const slow = phone.service.hold(endpoint)
  for (const action of asked(phone)) phone.dispatch(action)
  // The first answer is still held, so this success must belong to the second request. If the
  // second waited for the first, the test would get no further than this line.
  await until(() => phone.actions.some(({type}) => type === done))
  slow.release()
  await phone.atRest()
  expect(phone.actions.filter(({type}) => type === done)).toHaveLength(2)
  patience.restore()
})

test.each(['two men liked', 'two women invited'])('%s: a second press waits while the first hangs', async name => {
  const patience = jest.replaceProperty(hanging, 'after', 20)
  const {as = 'amina', endpoint, asked, done} = cases[name]!
  const phone = await signedIn(as)
  const [first, other] = asked(phone) as [Action, Action]
  const slow = phone.service.hold(endpoint, {drop: 'answer'})
  for (const action of [first, first, other]) phone.dispatch(action)
  await until(() => phone.actions.some(({type}) => type === done))
  // Three presses, two requests: the repeated press isn't sent while the first request hangs, but
  // the one about the other person is.
  expect(phone.service.requestsTo(endpoint)).toHaveLength(2)
  slow.release()
  await phone.atRest()
  patience.restore()
})

describe.each(Object.entries(cases))('%s, one right after the other', (_, {as = 'amina', endpoint, asked, done}) => {
  async function press(fault?: {error: string}) {
    const phone = await signedIn(as)
    const [first, second] = asked(phone) as [Action, Action]
    const slow = phone.service.hold(endpoint, fault)
    phone.dispatch(first)
    // The second action is dispatched after the first request has reached the service and before
    // its answer is released, so the two surely overlap.
    await slow.arrived
    phone.dispatch(second)
    slow.release()
    await phone.atRest()
    const count = (wanted: string) => phone.actions.filter(({type}) => type === wanted).length
    return {done: count(done), failed: count(displayError('').type)}
  }

  test('are both done, and the phone shows both', async () => {
    expect(await press()).toEqual({done: 2, failed: 0})
  })

  test('are one done and one failed, and the member is told', async () => {
    // The fault belongs to the held request alone: the first fails with one message, and the
    // second succeeds.
    expect(await press({error: 'not_this_time'})).toEqual({done: 1, failed: 1})
  })
})
