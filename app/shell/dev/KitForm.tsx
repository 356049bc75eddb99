import type {ComponentProps, ReactNode} from 'react'
import {View} from 'react-native'
import {SPACING, STYLES} from '#/app/config/theme'
import {BtnDefault, BtnText, PrimaryText} from '#/app/ui/kit/uiKit'
import {Field, type FieldBinding} from '#/app/ui/kit/wrappers/Field'
import {Form, type FormInputs} from '#/app/ui/kit/wrappers/Form'
import type {FormValues} from '#/core/store/actions/forms'

const SUBMIT = 'Submit'

function Value({input, color}: Pick<FieldBinding, 'input'> & {color: string}) {
  const line = `${input.name} = ${JSON.stringify(input.value)}`
  return (
    <PrimaryText testID={`value-${input.name}`} size={12} color={color}>
      {line}
    </PrimaryText>
  )
}

/** A field, with the value that the form holds for it below. */
export function Live<Props extends object>(props: ComponentProps<typeof Field<Props>>) {
  return (
    <View style={{gap: SPACING.SPACE_4}}>
      <Field<Props> {...props} />
      <Field name={props.name} component={Value} color={STYLES.PASTEL_GREEN_18} />
    </View>
  )
}

/** A form of the kit page. With `required` fields it also has a button that shows the errors of the empty ones. */
export function kitForm(form: string, initialValues: FormValues, required: string[] = []) {
  const validate = (values: FormValues) =>
    Object.fromEntries(required.map(name => [name, values[name] || values[name] === 0 ? '' : 'error_input_is_empty']))
  return Form({form, initialValues, validate})(
    ({children, handleSubmit}: {children: ReactNode} & Pick<FormInputs, 'handleSubmit'>) => (
      <>
        {children}
        {required.length > 0 && (
          <BtnDefault accessibilityLabel={`submit-${form}`} onPress={handleSubmit(() => {})}>
            <BtnText>{SUBMIT}</BtnText>
          </BtnDefault>
        )}
      </>
    ),
  )
}
