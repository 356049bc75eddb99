/*
 * This screen is a form for the servers, mode and language the app uses. It starts with the
 * environment in force, and choosing a mode refills it with the defaults of that mode. Submitting
 * converts the flat form values back to a record, stores it on the device and restarts the app.
 * The conversion and the validation live in environmentForm, whose field names must match those
 * used here.
 */
import {useEffect, useEffectEvent, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {type EnvConfig, environmentInForce} from '#/app/config/environment'
import {checkFieldInObjectConfig, getConfigs} from '#/app/helpers/appUtils'
import {useDispatch} from '#/app/hooks/appHooks'
import {Form, type FormInputs} from '#/app/ui/kit/higherOrderComponents'
import {
  CaptionText,
  DefaultHeader,
  Field,
  InputTextUnderline,
  KeyboardRoom,
  PickerField,
  RadioGroupField,
  ScrollOverFoot,
  SPACING,
  STYLES,
} from '#/app/ui/kit/uiKit'
import {getListLanguage} from '#/core/config/constants'
import {deviceStorage} from '#/core/config/deviceStorage'
import {displayTryAgain} from '#/core/store/actions/notices'
import {appControl} from '#/platform/appControl'
import {inAppMessages} from '#/platform/vendors/inAppMessages'
import {PageButton} from '../SettingsPage'
import {type EnvironmentValues, recordOf, validateEnvironment, valuesOf} from './environmentForm'

const MODES = [
  {id: 'dev', name: 'Dev'},
  {id: 'stage', name: 'Staging'},
  {id: 'preprod', name: 'Preprod'},
  {id: 'prod', name: 'Prod'},
]

/**
 * Each pair holds a field name and its label. The name must also be a key in valuesOf, recordOf
 * and validateEnvironment, or the field would be left unfilled, unsaved or unchecked.
 */
const SERVERS = [
  ['apiv2', 'Api v2 url'],
  ['apiv3', 'Api v3 url'],
  ['apiv3k8s', 'Api v3k8s url'],
  ['apiv4', 'Api v4 url'],
  ['mobile_payment', 'Mobile payment url'],
  ['prosody_domain', 'Prosody domain'],
  ['prosody_port', 'Prosody port'],
  ['prosody_protocol', 'Prosody protocol'],
] as const

/**
 * The empty id stands for no choice, and submitting then leaves the stored language as it is.
 */
const LANGUAGES = [{id: '', name: 'Default User Preference'}, ...getListLanguage()]

/** Lets testers connect the app to other servers. Its texts are not translated. */
function SecretScreen({handleSubmit, initialize}: FormInputs) {
  const dispatch = useDispatch()
  const {bottom} = useSafeAreaInsets()
  const [isSaving, setSaving] = useState(false)

  // Every field is replaced, so choosing a mode discards addresses typed before it.
  async function fill(record: EnvConfig) {
    // A failure to get the installation ID only leaves its field empty and doesn't stop the form
    // from being filled.
    const batch_install_id = await inAppMessages.installationId().catch(() => '')
    initialize({...valuesOf(record), batch_install_id})
  }

  // If the stored settings can't be read, the form starts with the defaults, so that saving repairs them.
  const open = useEffectEvent(() =>
    environmentInForce()
      .then(checkFieldInObjectConfig)
      .then(fill)
      .catch(() => fill(getConfigs())),
  )
  // An effect may not return a promise, so void discards it.
  useEffect(() => void open(), [])

  // The installation ID is in the form only to be read or copied, because recordOf leaves it out
  // of what is stored.
  const submit = handleSubmit<EnvironmentValues>(async values => {
    setSaving(true)
    try {
      await deviceStorage.setItem('envSet', JSON.stringify(recordOf(values)))
      if (values.language) await deviceStorage.setItem('language', values.language)
      // The restart waits for both writes, so it can't cut them short. If either fails, the app
      // isn't restarted and a notice is shown.
      appControl.restart()
    } catch {
      dispatch(displayTryAgain())
    }
    // This runs after a failure too, so the button can be pressed again.
    setSaving(false)
  })

  return (
    <KeyboardRoom style={styles.screen}>
      <DefaultHeader title="Secret Setup App" right={null} />
      <ScrollOverFoot
        foot={
          <View style={[styles.content, {paddingBottom: SPACING.SPACE_16 + bottom}]}>
            <PageButton title="Validate" loading={isSaving} onPress={submit} />
          </View>
        }
        contentContainerStyle={styles.content}
      >
        <Field
          name="mode"
          component={RadioGroupField}
          data={MODES}
          getDico={String}
          customOnChange={mode => fill(getConfigs(mode))}
          isBlack
        />
        {SERVERS.map(([name, label]) => (
          <Field key={name} name={name} component={InputTextUnderline} label={label} keyboardType="url" isDark />
        ))}
        <CaptionText>Language</CaptionText>
        <Field name="language" component={PickerField} data={LANGUAGES} placeholder="Language" isDark />
        <Field name="batch_install_id" component={InputTextUnderline} label="Batch install ID" isDark />
      </ScrollOverFoot>
    </KeyboardRoom>
  )
}

export const Secret = Form({form: 'SecretForm', validate: validateEnvironment})(SecretScreen)

const styles = StyleSheet.create({
  screen: {backgroundColor: STYLES.PASTEL_GREEN_6},
  content: {gap: SPACING.SPACE_8, paddingHorizontal: SPACING.SPACE_24, paddingVertical: SPACING.SPACE_16},
})
