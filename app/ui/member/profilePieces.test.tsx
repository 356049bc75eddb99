/*
 * Tests the parts of a profile page: badge, score, contact button, summary and photos. The rules
 * that are plain functions are checked with tables of input and result, the rest by pressing
 * through the rendered app. Three photos in different states are shared by the gallery tests.
 */
import {fireEvent, screen} from '@testing-library/react'
import {renderInApp, until} from '#/app/testing/renderInApp'
import {ProfilPictures} from '#/app/ui/photos/ProfilPictures'
import {type Picture, Utilisateur} from '#/core/model/member'
import {badgeOf, percentageOf} from './membership'
import {contactButtonOf} from './ProfileButtons'
import {ProfilQuote} from './ProfilQuote'

// Without a premium subscription the elite flag has no effect, as the first row shows.
test.each([
  [false, 1, true, undefined],
  [true, 1, true, 'ridez'],
  [true, 1, false, 'plus'],
  [true, 2, true, 'premium'],
  [true, 2, false, undefined],
])('premium %s, sex %s and elite %s give the badge %s', (premium, entity, isRidez, badge) =>
  expect(badgeOf({premium, entity, isRidez})).toBe(badge),
)

// 0.857 is 85.7 percent and gives 85, and 0.999 gives 99, so 100 is kept for a complete profile.
test('a score is rounded down to whole percent', () =>
  expect([undefined, 0.58, 0.857, 0.999, 1].map(percentageOf)).toEqual([0, 58, 85, 99, 100]))

// Where there is no contact state, the viewer's subscription decides between writing and sending a
// request. toMatchObject compares only the fields listed, so a button may have more.
test.each([
  [{action: 2}, {entity: 2}, {text: 'answer_a_request'}],
  [{action: 0}, {entity: 1}, {text: 'request_sent', disabled: true}],
  [{action: 3, type: 'message'}, {entity: 1}, {text: 'write_message', isGreen: true}],
  [{action: 1}, {premium: true}, {text: 'send_a_request'}],
  [undefined, {premium: true}, {text: 'write_message', glyph: 'email-outline'}],
  [undefined, {premium: false}, {text: 'send_a_request'}],
])('the contact state %j offers %j the button %j', (myMessageButton, viewer, button) =>
  expect(contactButtonOf({myMessageButton}, viewer)).toMatchObject(button),
)

test('a long summary unfolds, and is translated by one request', async () => {
  const summary = 'a'.repeat(101)
  const app = await renderInApp(<ProfilQuote profil={{uuid: 3001, summary, summaryDetectLanguage: 'nl'}} />, {
    as: 'amina',
  })
  // A text of 101 characters is cut to 97 and three dots, which makes 100.
  screen.getByText(`${'a'.repeat(97)}...`)
  fireEvent.click(screen.getByText('Voir plus'))
  await screen.findByText(summary)
  fireEvent.click(screen.getByText('Voir la traduction'))
  fireEvent.click(await screen.findByText('Voir l’original'))
  // The second change to the translation must reuse the first answer, which the count of one
  // request below confirms.
  fireEvent.click(await screen.findByText('Voir la traduction'))
  await screen.findByText('Voir l’original')
  expect(screen.queryByText(summary)).toBeNull()
  expect(app.service.requestsTo('GET /api/v4/translate/bio/{{uuid}}')).toHaveLength(1)
})

const photos: Picture[] = [
  {id: 1, url: '1.jpg', state: 'DEFAULT'},
  {id: 2, url: '2.jpg', state: 'APPROVED'},
  {id: 3, url: '3.jpg', state: 'DELETED'},
]

// Two presses, one on the picture and one on the counter, give two calls, or none if the photos
// are private. The counter reads 3, so it includes photos of every state.
test.each([
  [true, 0],
  [false, 2],
])('private photos: %s; the picture and the counter open the gallery %s times', async (photoPrivate, times) => {
  const onShowGallery = jest.fn()
  const profil = new Utilisateur({photoPrivate})
  await renderInApp(<ProfilPictures profil={profil} photos={photos} onShowGallery={onShowGallery} />)
  fireEvent.click(screen.getByLabelText('my-profile-avatar'))
  fireEvent.click(screen.getByText('3'))
  expect(onShowGallery).toHaveBeenCalledTimes(times)
})

// Index 1 opens the gallery at the approved photo, the one expected in the callback.
test('in the member’s own gallery only approved photos can be deleted, and a refused one shows the rules', async () => {
  const onDeletePicture = jest.fn()
  const gallery = {isMyProfil: true, isShowGallery: true, initialPictureIndex: 1, photos, onDeletePicture}
  await renderInApp(<ProfilPictures profil={new Utilisateur()} {...gallery} />)
  await screen.findByText('Ces photos ne peuvent pas être acceptées :')
  fireEvent.click(screen.getByLabelText('Supprimer'))
  const submit = await screen.findByLabelText('submit')
  // The first press only asks for confirmation; the photo is handed over after submit.
  expect(onDeletePicture).not.toHaveBeenCalled()
  fireEvent.click(submit)
  await until(() => onDeletePicture.mock.calls.length)
  expect(onDeletePicture).toHaveBeenCalledWith(photos[1])
})
