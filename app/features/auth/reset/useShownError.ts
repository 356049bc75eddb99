import {useAppSelector} from '#/app/hooks/appHooks'
import type {FormValues} from '#/core/store/actions/forms'
import {type FormErrors, fieldOf} from '#/core/store/forms'

/** The first error of the fields, once the member has tried to submit the form. */
export const useShownError = (name: string, validate: (values: FormValues) => FormErrors, ...fields: string[]) =>
  useAppSelector(({form: {[name]: form}}) => {
    const errors = validate(form?.values ?? {})
    return fields.map(field => (fieldOf(form, field).touched ? errors[field] : '')).find(Boolean)
  })
