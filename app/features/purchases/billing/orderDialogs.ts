import {listeners} from '#/platform/listeners'

/**
 * "pending": the payment is still awaited. "pending too": an earlier payment is still awaited, and both may be charged.
 * "refused": the service won't grant what was paid. "own pass too": the store account has another pass, and both will be
 * charged. The others: the store account already has the item, and the name says which member it is for.
 */
export type OrderDialogName =
  'pending' | 'pending too' | 'refused' | 'own pass' | 'own pass too' | 'pass of another' | 'pack of another'

/** `OrderDialog` listens, and answers whether the member has pressed the button that continues. */
export const orderDialogs = listeners<[name: OrderDialogName, answer: (goesOn: boolean) => void]>()

export const askAboutOrder = (name: OrderDialogName) =>
  new Promise<boolean>(resolve => orderDialogs.tell(name, resolve))
