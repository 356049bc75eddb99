import type {ReactElement} from 'react'
import {draw, phone, see, signIn} from '../phone'

test('dialogs that follow another one wait until it has gone', async () => {
  const {ConfirmModal} = await import('#/app/ui/kit/dialogs/ConfirmModal')
  const {ReportForm} = await import('#/app/ui/member/ReportForm')
  const {ChooseCountryFilter} = await import('#/app/features/my-profile/desires/ChooseCountryFilter')
  const {ProfileEvolveModal} = await import('#/app/features/my-profile/evolve/ProfileEvolveModal')
  const {AlertDeletePhoto} = await import('#/app/features/my-profile/photos/editorModals')
  const {UploadOptionsModal} = await import('#/app/features/registration/photos/UploadOptionsModal')

  const nothing = () => undefined
  const shown = {visible: true, onDismiss: nothing}
  const dialogs = {
    Insultes: <ReportForm {...shown} toRequest={nothing} />,
    'Sélectionnez les pays de votre choix': (
      <ChooseCountryFilter {...shown} setEnableFilterPay={nothing} setDataCountryFilter={nothing} />
    ),
    'Je le garde pour moi': <ProfileEvolveModal {...shown} />,
    'Vous ne pouvez pas supprimer votre photo de profil': <AlertDeletePhoto {...shown} />,
    'Prendre une photo': <UploadOptionsModal isUploadOptionShow closeUploadOption={nothing} previewPhoto={nothing} />,
  }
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
    await drawAfter(true, dialog)
    await drawAfter(false, dialog)
    await see(words)
  }
})
