import {getDico} from '#/app/i18n/getDico'
import {type} from './screenOnTop'

/** Into the first box, as a pasted code is. */
export const typeCode = (code = '') => type(`${getDico('verification_code')} 1/4`, code)

/** Differs from the right code in every place, and from the other wrong ones. */
export const wrongCode = (right: string | undefined, nth: number) =>
  [...(right ?? '')].map(digit => (Number(digit) + nth) % 10).join('')
