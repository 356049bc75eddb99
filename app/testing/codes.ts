import {getDico} from '#/app/i18n/getDico'
import {type} from './screenOnTop'

/** Enters the code into the first box, as pasting does. */
export const typeCode = (code = '') => type(`${getDico('verification_code')} 1/4`, code)

/** A wrong code that differs from the right one in every digit. Each `nth` gives another one. */
export const wrongCode = (right: string | undefined, nth: number) =>
  [...(right ?? '')].map(digit => (Number(digit) + nth) % 10).join('')
