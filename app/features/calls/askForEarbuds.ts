import {tryWithPermission} from '#/app/config/helpers/phone/permissions'

const goOn = () => {}

/**
 * Asked together with the microphone, or at the answer of a member who gave that for voice messages. Whoever refuses can
 * call all the same, but earbuds stay silent.
 */
export const askForEarbuds = () => tryWithPermission('bluetooth', goOn, goOn)
