export const StartUpActionsTypes = {
  START_UP_RN: 'START_UP_RN',
  START_UP_RJ: 'START_UP_RJ',
} as const

interface StartUpWish {
  /** The app opens on a conversation, which loads the thread list itself. */
  isThread?: boolean
  /** A link decides who is signed in. Only the start-up for hosts with such links reads this. */
  isDeeplink?: boolean
}

/** Put once, as the app starts. */
export const startUpRN = (params?: StartUpWish) => ({type: StartUpActionsTypes.START_UP_RN, params}) as const
export const startUpRJ = (params?: StartUpWish) => ({type: StartUpActionsTypes.START_UP_RJ, params}) as const
