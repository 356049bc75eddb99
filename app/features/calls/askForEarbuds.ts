import {tryWithPermission} from '#/app/helpers/phone/permissions'

const goOn = () => {}

/**
 * Asks for the Bluetooth permission. Called together with the request for the microphone, or at the answer if the
 * microphone was already allowed for voice messages. Without the permission calls work, but not through earbuds.
 */
export const askForEarbuds = () => tryWithPermission('bluetooth', goOn, goOn)
