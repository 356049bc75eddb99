import {type ComponentType, useContext, useEffect, useMemo} from 'react'
import {useDispatch} from 'react-redux'
import {useAppSelector} from '#/app/hooks/store'
import {changeForm} from '#/core/store/actions/forms'
import {fieldOf} from '#/core/store/forms'
import {FormContext} from './formContext'

/** What a control receives from its form. */
export interface FieldBinding<Value = unknown> {
  /** `value` is "" until it is set. */
  input: {name: string; value: Value; onChange: (value: Value) => void}
  /** `error` is shown only while the field is touched: from the first submit on. */
  meta: {touched: boolean; error: string}
}

type FieldProps<Props> = {name: string; component: ComponentType<Props>} & Omit<Props, keyof FieldBinding>

/**
 * A control in a form: `<Field name="email" component={InputBordered} placeholder="…" />`. All other props go to the
 * control.
 */
export function Field<Props extends object>({name, component, ...props}: FieldProps<Props>) {
  const context = useContext(FormContext)
  if (!context) throw new Error(`The field ${name} stands in no form`)
  const {form, errors, fields} = context
  const dispatch = useDispatch()
  const value = useAppSelector(state => fieldOf(state.form[form], name).value)
  const touched = useAppSelector(state => fieldOf(state.form[form], name).touched)

  useEffect(() => {
    fields.add(name)
    return () => void fields.delete(name)
  }, [fields, name])

  const onChange = useMemo(() => (next: unknown) => dispatch(changeForm(form, name, next)), [dispatch, form, name])
  const binding: FieldBinding = {input: {name, value, onChange}, meta: {touched, error: errors[name] ?? ''}}
  const Control = component as ComponentType<object>
  return <Control {...props} {...binding} />
}
