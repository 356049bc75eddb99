import {deviceState} from '#/platform/simulation'

/**
 * For development builds only. Suppresses the prompts that depend on the time, on unread items or on a new phone, since
 * they would cover the screen under test. A test that needs them starts the app with `hasPrompts`.
 */
export const promptsAreMuted = deviceState('prompts.areMuted', false)
