import {draw, press, see} from '../phone'

test.each([
  ['ConfirmModal', 'Bloquer Karim ?'],
  ['GeolocationModal', 'Plus tard'],
  ['NewDesignModal', 'Confirmez votre adresse'],
  ['NewDesignModal, full screen', 'Changez votre mot de passe'],
  ['FlatList', 'Row 9'],
  ['popup-bottom', 'Supprimer'],
])('%s opens', async (opener, text) => {
  const {Dialogs, Popups} = await import('#/app/shell/dev/KitDialogs')
  await draw(
    <>
      <Dialogs />
      <Popups />
    </>,
  )
  await press(opener)
  await see(text)
})

test('a carousel turns to the photo of a thumbnail', async () => {
  const {Carousels} = await import('#/app/shell/dev/KitPagers')
  await draw(<Carousels />)
  await press('thumbnail-2')
  await press('Photo 2')
  await see('Pressed: Photo 2')
})
