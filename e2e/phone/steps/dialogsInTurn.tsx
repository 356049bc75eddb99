/*
 * Checks the order in which dialogs open, given that an iPhone refuses one while its window
 * already shows something. The tests ask for a dialog while another thing is open, free the
 * window, and wait for the dialog's text. Two of them provoke a refusal and allow its console
 * error, because the app can then recover only by mounting the dialog anew. phoneWindow is shared
 * with the simulated Modal, so what a test puts there blocks dialogs until it is cleared.
 */
import {type ReactElement, useEffect} from 'react'
import {Modal, Text} from 'react-native'
import {allowTrouble, draw, fireEvent, goTo, phone, press, screen, see, signIn, until} from '../phone'
import {phoneWindow} from '../window'

/**
 * Matches the error that the simulated Modal writes to the console, so the two texts must agree.
 */
const REFUSED = /^console: An iPhone refused a dialog/

test('dialogs that follow another one wait until it has gone', async () => {
  const {ConfirmModal} = await import('#/app/ui/kit/dialogs/ConfirmModal')
  const {ReportForm} = await import('#/app/ui/member/ReportForm')
  const {ChooseCountryFilter} = await import('#/app/features/my-profile/desires/ChooseCountryFilter')
  const {ProfileEvolveModal} = await import('#/app/features/my-profile/evolve/ProfileEvolveModal')
  const {AlertDeletePhoto} = await import('#/app/features/my-profile/photos/editorModals')
  const {UploadOptionsModal} = await import('#/app/features/registration/photos/UploadOptionsModal')

  const nothing = () => undefined
  const shown = {visible: true, onDismiss: nothing}
  // Each key is a text that shows that its dialog has become visible.
  const dialogs = {
    Insultes: <ReportForm {...shown} toRequest={nothing} />,
    'Sélectionnez les pays de votre choix': (
      <ChooseCountryFilter {...shown} setEnableFilterPay={nothing} setDataCountryFilter={nothing} />
    ),
    'Je le garde pour moi': <ProfileEvolveModal {...shown} />,
    'Vous ne pouvez pas supprimer votre photo de profil': <AlertDeletePhoto {...shown} />,
    'Prendre une photo': <UploadOptionsModal isUploadOptionShow closeUploadOption={nothing} previewPhoto={nothing} />,
  }
  // Both dialogs sit side by side under the same window, so the second can be asked for while the
  // first is still open.
  const drawAfter = (isOpen: boolean, next?: ReactElement) =>
    draw(
      <>
        <ConfirmModal visible={isOpen} textHeader="Le premier" />
        {next}
      </>,
    )

  Object.assign(phone.service.member('amina'), {me: {}})
  await signIn('amina')
  for (const [words, dialog] of Object.entries(dialogs)) {
    await drawAfter(true)
    await see('Le premier')
    // The next dialog is asked for while the first is open, and only then is the first closed.
    // This test allows no refusal, so the app itself has to hold the dialog back.
    await drawAfter(true, dialog)
    await drawAfter(false, dialog)
    await see(words)
  }
})

test('the tooltip of the star opens once the menu has closed that was opened just before, and so do later dialogs', async () => {
  const {ProfileActionBar} = await import('#/app/features/profile/contact/ProfileActionBar')
  allowTrouble(REFUSED)
  await signIn('karim')
  await goTo('Profile', {uuid: 2001})
  await see('Je recherche')
  await press('menu')
  const option = await see('Signaler ce membre')
  await draw(<ProfileActionBar buttons={[{type: 'super_invitation'}]} isSuperInvitationTooltipShow />)
  // Two mounted modals mean that the tooltip has been asked for while the menu is still open.
  await until(() => screen.UNSAFE_queryAllByType(Modal).length === 2)
  // Asks the menu to close, as the system would: the event climbs from the option to the handler
  // of the dialog around it.
  fireEvent(option, 'requestClose')
  await see('Super invitation :')

  // After the refusal an ordinary sequence must still work: the menu opens, and the report form
  // follows it.
  await draw(<ProfileActionBar buttons={[{type: 'super_invitation'}]} />)
  await press('menu')
  await press('Signaler ce membre')
  await see('Insultes')
})

test('a dialog opens once the system shows nothing more over the app, unless it has been closed before', async () => {
  const {ConfirmModal} = await import('#/app/ui/kit/dialogs/ConfirmModal')
  const {modalFlag} = await import('#/app/navigation/modalFlag')
  allowTrouble(REFUSED)
  const isMounted = () => screen.UNSAFE_queryAllByType(Modal).length > 0
  // Any value will do, because the simulated Modal only tests whether something is set.
  phoneWindow.shows = 'the photo library'
  await draw(<ConfirmModal visible textHeader="Le premier" />)
  await until(isMounted)
  await draw(<ConfirmModal visible={false} textHeader="Le premier" />)
  // The first dialog is closed before it could be seen. Waiting for the flag as well makes sure
  // that it leaves no hold behind that would keep the next one back.
  await until(() => !isMounted() && !modalFlag.get())
  await draw(<ConfirmModal visible textHeader="Le deuxième" />)
  await until(isMounted)
  // On an iPhone the second dialog was refused while the window was taken. Freeing the window
  // isn't enough, so it appears only if the app mounts it anew.
  phoneWindow.shows = undefined
  await see('Le deuxième')
})

/** Keeps the phone busy for longer than a dialog waits for the report that it is shown. */
function Busy({onOpen}: {onOpen: () => void}) {
  useEffect(() => {
    onOpen()
    // Once the dialog's own effects have run, and it waits.
    queueMicrotask(() => {
      // Blocks the thread for 1100 ms without yielding, so timers that fall due meanwhile, such as
      // the report that the dialog is shown, run late.
      const end = performance.now() + 1100
      while (performance.now() < end);
    })
  }, [onOpen])
  return <Text>Un texte</Text>
}

test('a dialog that a busy phone reports late as shown is not opened anew', async () => {
  const {ConfirmModal} = await import('#/app/ui/kit/dialogs/ConfirmModal')
  const onOpen = jest.fn()
  const dialog = (
    <ConfirmModal visible>
      <Busy onOpen={onOpen} />
    </ConfirmModal>
  )
  await draw(dialog)
  // The report and the end of the pause are both due, and come before a new timer.
  await new Promise(resolve => setTimeout(resolve))
  await draw(dialog)
  await see('Un texte')
  // The effect runs once per mount, as onOpen stays the same function. A second call would mean
  // that the dialog had been mounted anew.
  expect(onOpen).toHaveBeenCalledTimes(1)
})
