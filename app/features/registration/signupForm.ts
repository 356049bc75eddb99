import {useAppSelector, useDispatch} from '#/app/hooks/appHooks'
import {changeForm} from '#/core/store/actions/forms'
import {fieldOf} from '#/core/store/forms'

/**
 * The name of the form with the answers of the sign-up. It is kept when a step closes, so that going back loses
 * nothing.
 */
export const SIGNUP = 'signup'

/** A field of the sign-up's form, as props for a control. Its value is '' until it is answered. */
export function useAnswer<Value = string>(name: string) {
  const dispatch = useDispatch()
  const value = useAppSelector(state => fieldOf(state.form[SIGNUP], name).value) as Value | ''
  return {name, value, onChange: (next: Value | '') => void dispatch(changeForm(SIGNUP, name, next))}
}
