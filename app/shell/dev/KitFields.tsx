/*
 * Draws samples of the kit's form fields in seven groups, each in a form of its own. `kitForm`
 * gets the form's name, the starting values and a list of field names, and `Live` puts a component
 * under a field's `name`, so the names have to match between the two. Components that don't take
 * the form's `input` object as it is go through a small wrapper whose name begins with `Bound`.
 * The countries come from the store, and `useCountries` requests them if the list is empty.
 */
import {useEffect, useMemo, useState} from 'react'
import {View} from 'react-native'
import {useDispatch} from 'react-redux'
import {SPACING, STYLES} from '#/app/config/theme'
import {formatCountryData} from '#/app/helpers/choices/countries'
import {useAppSelector} from '#/app/hooks/store'
import {displayXmppMessage} from '#/app/i18n/getDico'
import type {Input} from '#/app/ui/fields/binding'
import {Icon} from '#/app/ui/icons/Icon'
import * as kit from '#/app/ui/kit/uiKit'
import {INTERESTS, SPORT} from '#/core/model/answerTables'
import type {Country} from '#/core/model/reference'
import {getCountries} from '#/core/store/actions/reference'
import {kitForm, Live} from './KitForm'

const {BtnText, InputBordered, InputPhone, InputTextOutline, InputTextUnderline, TextInput} = kit

/**
 * `as const` keeps `type` as the literal 'email', where a plain object would widen it to string.
 */
const email = {type: 'email', placeholder: 'E-mail', IconStart: <Icon name="IconEmail" />} as const
const password = {type: 'password', placeholder: 'Mot de passe', secureEye: true} as const
const boxed = {isDark: true, newDesign: true, bordered: true, showErrorSpecial: true}
const lock = <Icon name="IconLock" />

/**
 * `secret` and `rated` start with the same text, so a difference between these two fields comes
 * from their props. The same holds for `filled` and `locked`.
 */
const TextForm = kitForm(
  'KitTexts',
  {filled: 'amina@example.org', locked: 'amina@example.org', secret: 'secret', rated: 'secret', valid: 'Amina'},
  ['email', 'outline', 'boxed', 'expiry'],
)

export const TextFields = () => (
  <TextForm>
    <Live name="email" component={InputBordered} {...email} />
    <Live name="filled" component={InputBordered} label="E-mail" isClearable />
    <Live name="locked" component={InputBordered} {...email} textInputProps={{editable: false}} />
    <Live name="secret" component={InputBordered} {...password} IconStart={lock} />
    <Live name="rated" component={InputBordered} {...password} isCheckPassWord getDico={displayXmppMessage} />
    <Live name="lines" component={InputBordered} placeholder="Plusieurs lignes" multiline inputStyle={{height: 96}} />
    <Live name="outline" component={InputTextOutline} label="Outline" isDark />
    <Live name="boxed" component={InputTextUnderline} {...password} {...boxed} isNewEye leftComponent={lock} />
    <Live name="valid" component={InputTextUnderline} {...boxed} label="Prénom" isDislayCheckIcon />
    <Live
      name="expiry"
      component={kit.InputTextUnderlineMask}
      label="MM/AA"
      options={{mask: '99/99'}}
      getRawText
      isDark
    />
    <TextInput placeholder="outline" left={<Icon name="IconSearch" color={STYLES.GRAY_COLOR_2} />} />
    <TextInput placeholder="underline" mode="underline" />
    <TextInput placeholder="error" error />
  </TextForm>
)

const LANGUAGES = [
  {id: 'fr', name: 'French', franceName: 'Français'},
  {id: 'en', name: 'English', franceName: 'Anglais'},
]
const FRANCE: Country = {id: 'FR', name: 'France', phonePrefix: '33'}
const CODES = 'InputCode'
const phoneTexts = {labelField: 'Numéro de téléphone', description: 'Votre numéro reste caché.'}

const SignInForm = kitForm('KitSignIn', {number: {countryCode: 'FR', areaCode: '+33', valueInput: '06 12 34 56 78'}}, [
  'phone',
  'code',
])

/**
 * The country is the chosen one, else France from the store, else the constant. With an empty list
 * and no choice that is `FRANCE`, with the prefix 33. Both phone fields share this state, so
 * choosing a country in one changes the other too.
 */
export function SignInFields() {
  const countries = useAppSelector(state => state.countries.data)
  const [hasCode, setCode] = useState(false)
  const [chosen, setCountry] = useState<Country>()
  const country = chosen ?? countries.find(({id}) => id === 'FR') ?? FRANCE
  const phone = {
    countryCode: country.id,
    areaCode: country.phonePrefix,
    flag_url: country.flag_url,
    onSelectedCountry: setCountry,
    blackTheme: true,
  }
  return (
    <SignInForm>
      <Live name="phone" component={InputPhone} {...phone} {...phoneTexts} alwaysShowError />
      <Live name="number" component={InputPhone} {...phone} />
      {/* The field takes the focus when it is mounted. */}
      {hasCode ? (
        <Live name="code" component={kit.InputCode} blackTheme />
      ) : (
        <kit.BtnDefault onPress={() => setCode(true)}>
          <BtnText>{CODES}</BtnText>
        </kit.BtnDefault>
      )}
      <View style={{gap: SPACING.SPACE_8}}>
        <kit.ItemCountry data={country} />
        <kit.ItemCountry data={{id: 'BE', name: 'Belgique'}} blockOnclick />
      </View>
      <View>
        {LANGUAGES.map((language, index) => (
          <kit.ItemLanguageApp key={language.id} data={language} index={index} dataLength={2} checked={!index} />
        ))}
      </View>
    </SignInForm>
  )
}

/**
 * The first id is 0, which is falsy: code that tests the value, instead of comparing it with
 * undefined, would take this choice for none.
 */
const SUBJECTS = [
  {id: 0, name: 'Mon compte'},
  {id: 1, name: 'Mon abonnement'},
  {id: 2, name: 'Un signalement'},
]
/**
 * The prompt is an entry of its own, in front. Its id is a string and those of the subjects are
 * numbers, so they can't be confused. Its text, like those of `TERMS` and `keepPrivate`, is looked
 * up once, when the module loads.
 */
const PROMPTED = [{id: 'default', name: displayXmppMessage('label_choose_option_contact_service')}, ...SUBJECTS]
const TERMS = <BtnText>{displayXmppMessage('accept')}</BtnText>

/**
 * Hands the contents of `input` to the switch as separate props. The wrapper stays at module
 * level: defined inside a component, it would be a new type at each render and would be mounted
 * again.
 */
const BoundSwitch = ({input}: {input: Input<boolean>}) => (
  <kit.Switcher label="En ligne" content="Les membres connectés seulement" border="bottom" {...input} />
)

const ToggleForm = kitForm('KitToggles', {}, ['terms', 'radio', 'select'])

export const Toggles = () => (
  <ToggleForm>
    <Live
      name="terms"
      component={kit.CheckboxField}
      accessibilityLabel="terms"
      labelAsElement={TERMS}
      large
      isDark
      isDisplayCheckBoxError
      showValidation
    />
    <Live name="news" component={kit.CheckboxField} label="Recevoir les nouvelles" borderStyle isDark />
    <Live name="online" component={BoundSwitch} />
    <Live name="radio" component={kit.RadioGroupField} data={LANGUAGES} isBlack />
    <Live
      name="select"
      component={kit.PickerField}
      data={SUBJECTS}
      placeholder="Sujet"
      accessibilityLabel="select"
      isDark
    />
    <Live name="bordered" component={kit.PickerBordered} data={SUBJECTS} accessibilityLabel="bordered" />
    <Live name="subject" component={kit.PickerBordered} data={PROMPTED} newModal />
  </ToggleForm>
)

/**
 * Formats the countries of the store, and does so again only when the list or `section` changes.
 * `Pickers` passes true for `section`, and `ChoiceFields` false.
 */
function useCountries(section: boolean) {
  const dispatch = useDispatch()
  const countries = useAppSelector(state => state.countries.data)
  // The effect depends on this boolean and not on the list. If a request leaves the list empty,
  // the boolean stays true, and the effect doesn't dispatch again until the next mount.
  const isMissing = !countries.length
  useEffect(() => {
    if (isMissing) dispatch(getCountries())
  }, [dispatch, isMissing])
  // The service sends the member's country and its neighbours twice.
  return useMemo(() => formatCountryData(countries, {section}), [countries, section])
}

/**
 * Keeps the ids between 1 and 4, so 0 and 5 are out. The id 99 of `keepPrivate` lies outside this
 * range and can't clash with a row.
 */
const HABITS = SPORT.filter(({id}) => id > 0 && id < 5)
const TILES = [
  {id: 0, name: 'by_birth', icon: '🌙'},
  {id: 1, name: 'converted', icon: '🤲'},
]
const keepPrivate = {id: 99, title: displayXmppMessage('keep_it_for_myself')}
const asked = (label: string, icon = <Icon name="IconSearch" size={20} />) => ({
  label,
  title: label,
  titleScreen: 'Mon profil',
  renderLeftFilterItem: icon,
})

/**
 * The shape of a starting value follows its picker: ids in an array for a multiple choice, two
 * numbers for a range, and a bare number for the range with `isSingle`. The 168 lies between that
 * picker's `min` of 140 and `max` of 250.
 */
const PickerForm = kitForm('KitPickers', {countries: ['DZ', 'MA'], interests: [1, 3], ages: [25, 40], tall: 168})

/**
 * `useCountries` is a hook, although it is called among the props. It must run on each render, so
 * that call can't be put behind a condition.
 */
export function Pickers() {
  const Picker = kit.UpdateFieldMyProfile
  return (
    <PickerForm>
      <Live name="sport" component={Picker} {...asked('Sport')} data={HABITS} bottomOption={keepPrivate} isMe />
      <Live
        name="countries"
        component={Picker}
        {...asked('Pays')}
        data={useCountries(true)}
        maxChoice={4}
        multiple
        canSearch
        isShowSelected
        isFlagItem
        isImageItem
      />
      <Live
        name="interests"
        component={Picker}
        type="ChipList"
        {...asked('Loisirs')}
        data={INTERESTS}
        multiple
        canSearch
        isMe
      />
      <Live name="converted" component={Picker} type="CheckBox" {...asked('Religion')} data={TILES} isMe />
      <Live
        name="ages"
        component={Picker}
        type="Range"
        {...asked('Âge')}
        unit={displayXmppMessage('years_old')}
        isYou
      />
      <Live
        name="tall"
        component={Picker}
        type="Range"
        {...asked('Taille')}
        min={140}
        max={250}
        unit="both"
        sizeWith={4}
        isSingle
        isVertical
        isCenterSlider
        isMe
      />
      <Live
        name="about"
        component={kit.ListInputModal}
        {...asked('À propos')}
        min={10}
        maxInput={500}
        minText="characters_min"
        limitTextLength={40}
        multiline
        isMe
        isLastItem
      />
    </PickerForm>
  )
}

type BoundRange = {input: Input<kit.RangeFieldValue>; isDouble?: boolean; min: number; max: number; unit: string}

/**
 * Draws nothing while the field has no value, because the slider gets its position as
 * `defaultValue`. Its changes go to the form through `onChange`. Both fields that use it have a
 * value in `SliderForm`: [50] between 5 and 250, and [30, 36] between 18 and 99.
 */
const BoundSlider = ({input, ...slider}: BoundRange) =>
  input.value && (
    <kit.RangeSliderNew
      {...slider}
      accessibilityLabel={input.name}
      size={260}
      defaultValue={input.value}
      onValueChange={input.onChange}
      wrapperStyle={{justifyContent: 'center', marginVertical: SPACING.SPACE_16}}
    />
  )

const SliderForm = kitForm('KitSliders', {distance: [50], contactAges: [30, 36]})
/**
 * Holds the component too, so spreading it gives `Live` both the field and its bounds. The two
 * fields that use it start from `defaultValue` and have no value in `SliderForm`.
 */
const heights = {component: kit.RangeSliderField, min: 140, max: 250}

export const Sliders = () => (
  <SliderForm>
    <Live name="heights" {...heights} accessibilityLabel="heights" unit="meter" defaultValue={[160, 185]} />
    <Live
      name="height"
      {...heights}
      accessibilityLabel="height"
      unit="cm"
      defaultValue={[160]}
      isSingle
      isVertical
      isShowIcon
    />
    <Live name="distance" component={BoundSlider} min={5} max={250} unit="km" />
    <Live name="contactAges" component={BoundSlider} min={18} max={99} unit="ans" isDouble />
  </SliderForm>
)

const BoundList = ({input}: {input: Input<kit.Choice>}) => <kit.CheckList data={HABITS} {...input} />
const BoundChips = ({input}: {input: Input<kit.Choice>}) => <kit.ChipList data={INTERESTS.slice(0, 5)} {...input} />
const BoundTiles = ({input}: {input: Input<kit.Choice>}) => <kit.SelectBox data={TILES} {...input} />

/**
 * A single choice is a bare id, and a multiple one an array of ids: `habit` starts at 2, which the
 * filter of `HABITS` lets through, and `chips` at [2].
 */
const ChoiceForm = kitForm('KitChoices', {habit: 2, chips: [2]})

export function ChoiceFields() {
  return (
    <ChoiceForm>
      <Live name="habit" component={BoundList} />
      <Live name="chips" component={BoundChips} />
      <Live name="tile" component={BoundTiles} />
      <Live
        name="country"
        component={kit.ListItemSelectCustom}
        // The page scrolls, so the list must be short.
        data={useCountries(false).slice(0, 12)}
        placeholder={displayXmppMessage('search_country')}
        propFlatlist={{style: {maxHeight: 240}}}
        showValidate={false}
        canSearch
        showSelected
        hasBorder
      />
    </ChoiceForm>
  )
}

const DarkForm = kitForm('KitDark', {login: 'Amina Lina'}, ['password'])
/**
 * `func` returns true for a text without a blank. The starting value 'Amina Lina' of `login` has
 * one, so the check gives false before anything is typed.
 */
const noBlanks = {func: (text: string) => !text.includes(' '), message: 'Sans espace'}

export const FieldsOnDark = () => (
  <DarkForm>
    <Live name="darkPhone" component={InputPhone} areaCode="33" {...phoneTexts} />
    <Live name="darkOutline" component={InputTextOutline} label="Outline" />
    <Live name="login" component={InputTextUnderline} label="Pseudo" warning={noBlanks} />
    <Live name="password" component={InputTextUnderline} label="Mot de passe" type="password" secureEye />
    <Live name="remember" component={kit.CheckboxField} label="Rester connecté" />
    <Live name="language" component={kit.PickerField} data={LANGUAGES} accessibilityLabel="language" />
  </DarkForm>
)
