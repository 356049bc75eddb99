import {required} from '#/app/helpers/appUtils'
import {useAppSelector, useDispatch} from '#/app/hooks/appHooks'
import {changeForm} from '#/core/store/actions/forms'
import {fieldOf} from '#/core/store/forms'

/** The form that holds a newcomer's answers. It outlives the steps, so that going back loses nothing. */
export const SIGNUP = 'signup'

/** One field of that form, as the controls take it. Its value is "" until it is answered. */
export function useAnswer<Value = string>(name: string) {
  const dispatch = useDispatch()
  const value = useAppSelector(state => fieldOf(state.form[SIGNUP], name).value) as Value | ''
  return {name, value, onChange: (next: Value | '') => void dispatch(changeForm(SIGNUP, name, next))}
}

/** 0 is an answer; an empty list is none. */
export const isGiven = (value: unknown) => (Array.isArray(value) ? value.length > 0 : required(value))
