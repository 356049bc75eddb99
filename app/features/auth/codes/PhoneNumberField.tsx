/*
 * Connects the phone number input to the surrounding form under the name `phoneNumber`. The
 * country is kept by the caller's `usePhoneCountry`: its id, prefix and flag go down to the input,
 * and a newly selected country comes back through `select`.
 */
import {useDictionary} from '#/app/hooks/appHooks'
import {Field, InputPhone, type usePhoneCountry} from '#/app/ui/kit/uiKit'

interface PhoneNumberFieldProps {
  choice: ReturnType<typeof usePhoneCountry>
  showError?: boolean
}

/** The field for the number to which a code is sent. */
export function PhoneNumberField({choice: {country, here, select}, showError}: PhoneNumberFieldProps) {
  const {getDico} = useDictionary()
  return (
    <Field
      name="phoneNumber"
      component={InputPhone}
      labelField={getDico('phone_number')}
      blackTheme
      countryCode={country?.id}
      areaCode={country?.phonePrefix}
      flag_url={country?.flag_url}
      onSelectedCountry={select}
      highlightCountry={here}
      showError={showError}
      accessibilityLabel="input-phone-number"
    />
  )
}
