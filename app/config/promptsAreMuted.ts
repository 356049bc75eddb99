import {deviceState} from '#/platform/simulation'

/**
 * Development builds only. Holds back the prompts that come by the hour, by what is unread or on a new phone,
 * which would cover the screen that a test is about. A test that wants them starts the app with `hasPrompts`.
 */
export const promptsAreMuted = deviceState('prompts.areMuted', false)
