/**
 * Answers the billing calls of a store with nothing to sell and nothing bought: lists come back
 * empty and the listeners never hear an event. The helpers build a new mock per export, so a test
 * can override or count one without touching the others.
 */
const listen = () => jest.fn(() => ({remove() {}}))
const nothing = () => jest.fn(async () => [])

export const initConnection = jest.fn(async () => true)
export const endConnection = async () => true
export const getStorefront = async () => 'FR'
export const getReceiptDataIOS = jest.fn(async () => btoa('receipt of 7'))
export const requestReceiptRefreshIOS = jest.fn(async () => '')
export const fetchProducts = nothing()
export const requestPurchase = nothing()
export const finishTransaction = nothing()
export const getAvailablePurchases = nothing()
export const getPendingTransactionsIOS = nothing()
export const getAllTransactionsIOS = nothing()
export const purchaseUpdatedListener = listen()
export const purchaseErrorListener = listen()
export const userChoiceBillingListenerAndroid = listen()
