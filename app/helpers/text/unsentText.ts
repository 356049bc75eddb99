import {changeForm, discardForms} from '#/core/store/actions/forms'
import {fieldOf} from '#/core/store/forms'
import type {RootState} from '#/core/store/rootReducer'

const FIELD = 'text'

const formOf = (partner: number) => `chat-${partner}`

/** What the member has written to a partner and not sent. It waits in their conversation until the sign-out. */
export const unsentTextFor = ({form}: RootState, partner: number) => String(fieldOf(form[formOf(partner)], FIELD).value)

export const keepUnsentText = (partner: number, text: string) =>
  text.trim() ? changeForm(formOf(partner), FIELD, text) : discardForms(formOf(partner))
