import {useEffect, useLayoutEffect, useMemo, useRef} from 'react'
import {useDispatch} from 'react-redux'
import type {Dispatch} from 'redux'
import {useAppSelector, useAppStore} from '#/app/hooks/store'
import {useSliceChange} from '#/app/hooks/useSliceChange'
import {useSyncedRef} from '#/app/hooks/useSyncedRef'
import {changeForm, discardForms, type FormValues, fillForm, resetForm, touchForm} from '#/core/store/actions/forms'
import {sameData} from '#/core/store/collections'
import type {FormErrors} from '#/core/store/forms'
import {banner} from '../../banners/banner'

export interface FormOptions<Props> {
  /** The name under which the store keeps the form. */
  form: string
  /** Alternatively the screen gets them as a prop. */
  initialValues?: FormValues
  /** Returns a text or a dictionary key for each field with an error. Called at each change. */
  validate?: (values: FormValues, props: Props) => FormErrors
  onChange?: (values: FormValues, dispatch: Dispatch, props: Props) => void
  /** New initial values replace what the member typed. */
  enableReinitialize?: boolean
  /** False: the values are kept when the screen closes. */
  destroyOnUnmount?: boolean
}

/** What the form's screen receives beside its own props. */
export interface FormInputs {
  /**
   * Returns a press handler, which calls `action` with the values if no field on screen has an error. Otherwise the
   * fields show their errors from now on, and `refused` is called with them.
   */
  handleSubmit: <Values extends object = FormValues>(
    action: (values: Values) => void,
    refused?: (errors: FormErrors) => void,
  ) => () => void
  change: (field: string, value: unknown) => void
  initialize: (values: FormValues) => void
  initialized: boolean
  reset: () => void
  /** Removes whole forms from the store, this one or others. */
  destroy: (...forms: string[]) => void
}

/**
 * How many mounted screens use each form. A screen can open before the previous one has closed, which must not delete
 * the values.
 */
const holders = new Map<string, number>()

function hold(form: string, by: 1 | -1) {
  const count = (holders.get(form) ?? 0) + by
  holders.set(form, count)
  return count
}

/** Returns the earlier value while the new one has the same content. */
function useSettled<Value>(value: Value) {
  const settled = useRef(value)
  if (!sameData(settled.current, value)) settled.current = value
  return settled.current
}

/** Fills the form when its screen opens, and removes it when the last screen that uses it closes. */
function useLife<Props>({form, enableReinitialize, destroyOnUnmount = true}: FormOptions<Props>, first?: FormValues) {
  const store = useAppStore()
  const initialValues = useSettled(first)

  const isOpen = useRef(false)
  useLayoutEffect(() => {
    const isNew = !store.getState().form[form]
    if (isNew || (isOpen.current && enableReinitialize)) store.dispatch(fillForm(form, initialValues ?? {}))
    isOpen.current = true
  }, [store, form, initialValues, enableReinitialize])

  useEffect(() => {
    hold(form, 1)
    return () => {
      if (!hold(form, -1) && destroyOnUnmount) store.dispatch(discardForms(form))
    }
  }, [store, form, destroyOnUnmount])
}

export function useForm<Props>(options: FormOptions<Props>, props: Props, initialValues = options.initialValues) {
  const {form: name, validate} = options
  const store = useAppStore()
  const dispatch = useDispatch()
  const form = useAppSelector(state => state.form[name])
  const fields = useRef(new Set<string>()).current
  const latest = useSyncedRef(props)
  const refusedAt = useRef(Number.POSITIVE_INFINITY)
  useLife(options, initialValues)

  useSliceChange('form', ({[name]: now}, {[name]: before}) => {
    if (now && before && now.values !== before.values) options.onChange?.(now.values, dispatch, props)
  })

  const inputs = useMemo(() => {
    const handleSubmit: FormInputs['handleSubmit'] = (action, refused) => () => {
      const values = store.getState().form[name]?.values ?? {}
      const errors = validate?.(values, latest.current) ?? {}
      const isRefused = [...fields].some(field => errors[field])
      dispatch(touchForm(name, [...fields], isRefused))
      if (isRefused) {
        refusedAt.current = Date.now()
        return refused?.(errors)
      }
      banner.makeUpFor(refusedAt.current, Date.now())
      action(values as Parameters<typeof action>[0])
    }
    return {
      handleSubmit,
      change: (field, value) => dispatch(changeForm(name, field, value)),
      initialize: values => dispatch(fillForm(name, values)),
      reset: () => dispatch(resetForm(name)),
      destroy: (...forms) => dispatch(discardForms(...forms)),
    } satisfies Omit<FormInputs, 'initialized'>
  }, [store, dispatch, name, validate, latest, fields])

  const errors = useSettled((form && validate?.(form.values, props)) ?? {})
  const context = useMemo(() => ({form: name, errors, fields}), [name, errors, fields])
  return {context, inputs, initialized: Boolean(form)}
}
