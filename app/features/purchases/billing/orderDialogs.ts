import {listeners} from '#/platform/listeners'

/**
 * "pending": the payment is still awaited. "pending too": so is an earlier one, and both may be charged. "refused": the
 * service won't grant what was paid. The others: the store's account has the item already, for whom the name says.
 */
export type OrderDialogName = 'pending' | 'pending too' | 'refused' | 'own pass' | 'pass of another' | 'pack of another'

/** Heard by `OrderDialog`, which answers whether the member has pressed the button that goes on. */
export const orderDialogs = listeners<[name: OrderDialogName, answer: (goesOn: boolean) => void]>()

export const askAboutOrder = (name: OrderDialogName) =>
  new Promise<boolean>(resolve => orderDialogs.tell(name, resolve))
