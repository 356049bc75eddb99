// A store that sells nothing, to a member who has bought nothing.
const listen = () => ({remove() {}})
const none = async () => []

export const initConnection = async () => true
export const endConnection = async () => true
export const getStorefront = async () => 'FR'
export const fetchProducts = none
export const getAvailablePurchases = none
export const getAllTransactionsIOS = none
export const getPendingTransactionsIOS = none
export const purchaseUpdatedListener = listen
export const purchaseErrorListener = listen
export const userChoiceBillingListenerAndroid = listen
