import {type ComponentType, useState} from 'react'
import {View} from 'react-native'
import {useAppSelector} from '#/app/config/hooks/store'
import {SPACING, STYLES} from '#/app/config/theme'
import {displayXmppMessage} from '#/app/i18n/getDico'
import {ItemCountry, ItemLanguageApp} from '#/app/ui/fields/country/countryItems'
import {InputBordered} from '#/app/ui/fields/InputBordered'
import {InputTextOutline} from '#/app/ui/fields/InputTextOutline'
import {InputCode} from '#/app/ui/fields/phone/InputCode'
import {InputPhone} from '#/app/ui/fields/phone/InputPhone'
import {TextInput} from '#/app/ui/fields/TextInput'
import {Icon} from '#/app/ui/icons/Icon'
import {BtnDefault, BtnText} from '#/app/ui/kit/primitives/styledPrimitives'
import type {FieldBinding} from '#/app/ui/kit/wrappers/Field'
import type {Country} from '#/core/model/reference'

interface HeldProps {
  first?: unknown
  error?: string
}

/** Holds a field's value as a form does. */
function held<Props>(Control: ComponentType<Props>) {
  return function Held({first = '', error = '', ...props}: HeldProps & Omit<Props, keyof FieldBinding>) {
    const [value, onChange] = useState(first)
    const binding = {input: {name: 'field', value, onChange}, meta: {touched: Boolean(error), error}}
    return <Control {...(props as unknown as Props)} {...binding} />
  }
}

const Bordered = held(InputBordered)
const Outline = held(InputTextOutline)
const Phone = held(InputPhone)
const Code = held(InputCode)

const CODES = 'InputCode'
const ERROR = 'error_email_can_not_be_empty'
const email = {type: 'email', placeholder: 'E-mail', IconStart: <Icon name="IconEmail" />} as const
const password = {
  type: 'password',
  placeholder: 'Mot de passe',
  secureEye: true,
  IconStart: <Icon name="IconLock" />,
} as const

export function TextFields() {
  return (
    <>
      <Bordered {...email} />
      <Bordered {...email} first="amina@example.org" isClearable />
      <Bordered {...email} error={ERROR} />
      <Bordered {...email} first="amina@example.org" textInputProps={{editable: false}} />
      <Bordered {...password} first="secret" />
      <Bordered {...password} first="secret" isCheckPassWord getDico={displayXmppMessage} />
      <Bordered label="Prénom" first="Amina" isClearable />
      <Bordered placeholder="Plusieurs lignes" multiline inputStyle={{height: 96}} />
      <Outline label="Outline" isDark />
      <Outline label="Outline" isDark first="Amina" error={ERROR} />
      <TextInput placeholder="outline" left={<Icon name="IconSearch" color={STYLES.GRAY_COLOR_2} />} />
      <TextInput placeholder="underline" mode="underline" />
      <TextInput placeholder="error" error />
    </>
  )
}

const LANGUAGES = [
  {id: 'fr', name: 'French', franceName: 'Français'},
  {id: 'en', name: 'English', franceName: 'Anglais'},
]

const FRANCE: Country = {id: 'FR', name: 'France', phonePrefix: '33'}

export function SignInFields() {
  const countries = useAppSelector(state => state.countries.data)
  const [hasCodes, setCodes] = useState(false)
  const [chosen, setCountry] = useState<Country>()
  const country = chosen ?? countries?.find(({id}) => id === 'FR') ?? FRANCE
  const phone = {
    countryCode: country.id,
    areaCode: country.phonePrefix,
    flag_url: country.flag_url_circle,
    onSelectedCountry: setCountry,
    blackTheme: true,
  }
  const number = {countryCode: 'FR', areaCode: '+33', valueInput: '06 12 34 56 78'}
  return (
    <>
      <Phone {...phone} labelField="Numéro de téléphone" description="Votre numéro reste caché." />
      <Phone {...phone} first={number} />
      <Phone {...phone} first={number} error="please_enter_a_valid_phone_number" alwaysShowError />
      {/* They take the focus as they appear. */}
      {hasCodes ? (
        <>
          <Code blackTheme />
          <Code error={ERROR} />
        </>
      ) : (
        <BtnDefault onPress={() => setCodes(true)}>
          <BtnText>{CODES}</BtnText>
        </BtnDefault>
      )}
      <View style={{gap: SPACING.SPACE_8}}>
        <ItemCountry data={country} />
        <ItemCountry data={{id: 'BE', name: 'Belgique'}} blockOnclick />
      </View>
      <View>
        {LANGUAGES.map((language, index) => (
          <ItemLanguageApp key={language.id} data={language} index={index} dataLength={2} checked={!index} />
        ))}
      </View>
    </>
  )
}

export const FieldsOnDark = () => (
  <>
    <Phone areaCode="33" labelField="Numéro de téléphone" description="Votre numéro reste caché." />
    <Outline label="Outline" />
  </>
)
