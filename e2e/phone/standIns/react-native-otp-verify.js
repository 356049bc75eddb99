/**
 * Accepts the request to listen for a code, but never delivers one to a listener.
 */
export const getOtp = jest.fn(async () => true)
export const addListener = jest.fn(() => ({remove() {}}))
