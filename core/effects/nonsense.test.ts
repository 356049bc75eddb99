/*
 * Checks how actions end in the store when the service replies with nothing usable. Each row of
 * the table signs in one phone and tries six replies on it in turn. The four invalid ones have to
 * end in a failure, and the two empty ones as the row says. An outcome is read from the type of
 * the first closing action that follows.
 */
import type {Action} from 'redux'
import {Utilisateur} from '#/core/model/member'
import {removeBlocklist, revertProfile} from '#/core/store/actions/blocking'
import {unsubscribe} from '#/core/store/actions/membership'
import {deleteMessages, reportMessage, setRevealPhoto} from '#/core/store/actions/messages'
import {
  deletePicture,
  postProfileAnswer,
  setDefaultPicture,
  updateFirstname,
  uploadPictures,
} from '#/core/store/actions/myProfile'
import {submitChangePassword} from '#/core/store/actions/passwords'
import {reportProfileContent} from '#/core/store/actions/profiles'
import {restorePaymentIos} from '#/core/store/actions/purchases'
import {postLiveless} from '#/core/store/actions/verification'
import {signedIn} from '#/core/testing/phone'
import type {EndpointName, Fault} from '#/service/index'

/**
 * Unlike an empty record, these fail for each action in the table: `{}` may pass as done, but
 * `{nonsense: true}` and `{success: false}` may not.
 */
const NONSENSE: Fault[] = [
  {status: 200, page: '<html>Welcome</html>'},
  {body: ['nonsense']},
  {body: {nonsense: true}},
  {body: {success: false}},
]
/** Replies without any content. */
const EMPTY: Fault[] = [{body: {}}, {body: []}]

const blocked = {profil: new Utilisateur({uuid: 3011}), time: new Date()}
const report = {to: 3001, type: 1, description: '', blacklist: 0} as const

/** One of Amina's photos: a photo that doesn't exist would count as deleted. */
const SECOND_PHOTO = 20_011

// The third column holds for the empty replies only. Uploads, the face check and the restored
// purchase fail on those as well; the other twelve actions count them as done.
test.each<[EndpointName, Action, 'done' | 'failed']>([
  ['POST /api/medias/{{uuid}}.json', uploadPictures({}, '1'), 'failed'],
  ['POST /api/v3/face-verify', postLiveless({files: [], isBlink: true}), 'failed'],
  ['POST /api/restore.json', restorePaymentIos('receipt'), 'failed'],
  ['DELETE /api/v4/photos/single/{{pictureId}}', deletePicture(SECOND_PHOTO), 'done'],
  ['PUT /api/v4/photos/main/{{pictureId}}', setDefaultPicture(1), 'done'],
  ['POST /api/v4/account/username', updateFirstname('Mina'), 'done'],
  ['POST /api/v4/profile-questions/answer', postProfileAnswer([]), 'done'],
  ['POST /api/v4/account/password', submitChangePassword({passwd: 'velunora', new_data: 'Jasmin_2026'}), 'done'],
  ['DELETE /api/v4/users/bans', removeBlocklist(blocked), 'done'],
  ['POST /api/v4/account/unsub', unsubscribe(''), 'done'],
  ['DELETE /api/v4/thread', deleteMessages([{id: '500001', uuid: '3001'}]), 'done'],
  ['POST /api/link/report/{{threadId}}.json', reportMessage(500001, report), 'done'],
  ['POST /api/v4/profile/report/content', reportProfileContent(3001, 1), 'done'],
  ['POST /api/v4/reveal-photo/{{uuid}}', setRevealPhoto(3001, 'on'), 'done'],
  ['POST /api/v4/profile/revert/{{uuid}}', revertProfile(3001), 'done'],
])(
  '%s fails after an invalid reply; after an empty record it ends as given in the table',
  async (endpoint, asked, ifEmpty) => {
    const phone = await signedIn('amina')
    // Otherwise he would count as unblocked.
    phone.service.world.contacts.block(phone.member, phone.service.member('rachid'))
    // The fault is returned beside the outcome so that a failed comparison shows which reply
    // caused it.
    async function outcomeOf(fault: Fault) {
      // The loops below count on each call replacing the fault set before it.
      phone.service.failAlways(endpoint, fault)
      const end = (await phone.answersTo(asked)).find(({type}) => /_(SUCCESS|FAIL|ERROR)$/.test(type))
      // Without a closing action the outcome is undefined, which equals neither word, so a silent
      // action fails the test.
      return {fault, outcome: end && (end.type.endsWith('_SUCCESS') ? 'done' : 'failed')}
    }
    // One at a time, because the replies share the phone and the endpoint.
    for (const fault of NONSENSE) expect(await outcomeOf(fault)).toEqual({fault, outcome: 'failed'})
    for (const fault of EMPTY) expect(await outcomeOf(fault)).toEqual({fault, outcome: ifEmpty})
  },
)
