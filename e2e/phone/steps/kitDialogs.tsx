/*
 * Opens the kit's dialogs and turns its carousels on the demo components alone, with no member
 * signed in. Each row of the table pairs the label of an opener with a text that its dialog must
 * show. The carousel tests press the photo they expect and read the demo's report of that press,
 * so they check which photo answers.
 */
import {draw, press, screen, see} from '../phone'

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

test('a flick turns a carousel, however short it was', async () => {
  const {GestureDetector} = await import('react-native-gesture-handler')
  const {fireGestureHandler} = await import('react-native-gesture-handler/jest-utils')
  const {Carousels} = await import('#/app/shell/dev/KitPagers')
  await draw(<Carousels />)
  // Photo 0 has to be there first, since the flick is expected to lead from it to Photo 1.
  await see('Photo 0')
  // 40 points to the left is a short way, but 900 points a second is fast, so the speed has to
  // turn the page. The two empty events before it let the gesture begin without movement.
  const flick = {translationX: -40, velocityX: -900}
  fireGestureHandler(screen.UNSAFE_getAllByType(GestureDetector)[0]!.props.gesture, [{}, {}, flick, flick])
  await press('Photo 1')
  await see('Pressed: Photo 1')
})
