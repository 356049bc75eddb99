/*
 * Opens the whole app as a member whose photos have been emptied on the service, and checks where
 * the notification button leads.
 */
import {fireEvent, screen} from '@testing-library/react'
import {selectLacksRequiredPhoto} from '#/app/config/selectors'
import {openApp, until} from '#/app/testing/renderInApp'

test('a member without a required photo gets the photo editor in place of the notifications', async () => {
  const app = await openApp({
    as: 'amina',
    at: ['MyAccount'],
    prepare: service => Object.assign(service.member('amina'), {photos: []}),
  })
  // Pressed earlier, the button would act before the app knows that the photo is lacking.
  await until(() => selectLacksRequiredPhoto(app.state))
  fireEvent.click((await screen.findAllByLabelText('notification-btn')).at(-1)!)
  await until(() => app.route() === 'BlurPhoto')
})
