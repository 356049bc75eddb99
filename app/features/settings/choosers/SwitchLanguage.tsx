/*
 * Offers the available languages in a dialog and changes nothing until the member confirms.
 * Confirming sends the choice; a successful answer then stores the language code, switches the app
 * to it, renews the token and closes the dialog, in that order. A failure drops the choice and
 * leaves the dialog open.
 */
import {useState} from 'react'
import {setItemStorage, setLanguage} from '#/app/helpers/appUtils'
import {
  useAppSelector,
  useDictionary,
  useDispatch,
  useLocale,
  useNeededList,
  useRequestOutcome,
} from '#/app/hooks/appHooks'
import {LanguageList} from '#/app/ui/fields/country/LanguageList'
import {FullScreenModal, languagesWith, SmallText, TwoButtonSubmit} from '#/app/ui/kit/uiKit'
import {renewToken} from '#/core/store/actions/session'
import {updateUserLanguage} from '#/core/store/actions/settings'
import {Card, type DialogProps, SettingsPage} from '../SettingsPage'

/** Sends the new language to the service. After its answer the start screen restarts the app. */
export function SwitchLanguage({visible, onDismiss}: DialogProps) {
  const {getDico} = useDictionary()
  const dispatch = useDispatch()
  const locale = useLocale()
  const languages = languagesWith(useNeededList('countries').data)
  const isSaving = useAppSelector(state => state.updateUserLanguage.isFetching)
  // Undefined until a language is pressed, and meanwhile the list marks the current locale.
  const [chosen, setChosen] = useState<string>()

  const send = useRequestOutcome('updateUserLanguage', {
    onSuccess({data}) {
      // Taken from the answer and not from `chosen`, so the app switches to the language that the
      // service reports. Without a code nothing is stored and the dialog stays open.
      const code = data?.CONTENT?.params?.language_code
      if (!code) return
      setItemStorage('language', code)
      setLanguage(code)
      dispatch(renewToken())
      onDismiss()
    },
    onFailure: () => setChosen(undefined),
  })
  // Confirming without a change sends nothing: if the locale is 'fr', pressing 'fr' or nothing at
  // all just closes the dialog.
  const validate = () => (chosen && chosen !== locale ? send(updateUserLanguage(chosen)) : onDismiss())

  return (
    <FullScreenModal visible={visible} onDismiss={onDismiss} animateFrom="left">
      <SettingsPage
        icon="IconLanguageMyProfile"
        title={getDico('select_you_language')}
        onBack={onDismiss}
        footer={<TwoButtonSubmit loading={isSaving} onPressLeftButton={onDismiss} onPressRightButton={validate} />}
      >
        <Card style={{padding: 0, overflow: 'hidden'}}>
          <LanguageList languages={languages} chosen={chosen ?? locale} onChoose={setChosen} />
        </Card>
        <SmallText textAlign="center">{getDico('more_languages_will_be_available_over_time')}</SmallText>
      </SettingsPage>
    </FullScreenModal>
  )
}
