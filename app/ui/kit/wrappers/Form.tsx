import {type ComponentType, memo} from 'react'
import type {FormValues} from '#/core/store/actions/forms'
import {FormContext} from './formContext'
import {type FormInputs, type FormOptions, useForm} from './useForm'

export type {FormInputs} from './useForm'

type Outer<Props> = Omit<Props, keyof FormInputs> & {initialValues?: FormValues}

function formScreen<OwnProps, Props>(options: FormOptions<OwnProps>, Screen: ComponentType<Props>) {
  // Typing renders only the fields again, not the screen. The screen itself must stay a plain component: React 19.2
  // never updates the effect events of a memoised one, so its request handlers would always see the props of the first
  // render.
  const Plain = Screen as ComponentType<object>
  const Memoised = memo((props: object) => <Plain {...props} />)

  return function FormScreen(props: Outer<Props>) {
    const {context, inputs, initialized} = useForm(options, props as unknown as OwnProps, props.initialValues)
    return (
      <FormContext value={context}>
        <Memoised {...props} {...inputs} initialized={initialized} />
      </FormContext>
    )
  }
}

/**
 * Makes a screen a form. Its controls are drawn by `Field`.
 *
 *     export const Contact = Form({form: 'Contact', validate})(ContactScreen)
 */
export const Form =
  <OwnProps = object>(options: FormOptions<OwnProps>) =>
  <Props extends Partial<FormInputs>>(Screen: ComponentType<Props>) =>
    formScreen(options, Screen)
