import type {Answer} from './grantOf'

const granted = async (): Promise<Answer> => ({granted: true, canAskAgain: false})

/** The permission to use earbuds in a call. Only Android has it. */
export const bluetooth = {check: granted, request: granted}
