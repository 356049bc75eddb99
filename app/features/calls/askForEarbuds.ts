import {tryWithPermission} from '#/app/config/helpers/phone/permissions'

const goOn = () => {}

/** Asked together with the microphone. A member who refuses can call all the same, but earbuds stay silent. */
export const askForEarbuds = () => tryWithPermission('bluetooth', goOn, goOn)
