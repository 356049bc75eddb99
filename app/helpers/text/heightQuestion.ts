import {getDico} from '#/app/i18n/getDico'
import {MAX_TALL, MIN_TALL} from '#/core/config/constants'

/** The question how tall the partner should be. Its dictionary text has X and Y for the limits. */
export function heightQuestion() {
  const bounds = getDico('description_edit_47_my_profile')
    .replace(/\bX\b/, String(MIN_TALL))
    .replace(/\bY\b/, String(MAX_TALL))
  return `${getDico('description_edit_46_my_profile')} ${bounds}`
}
