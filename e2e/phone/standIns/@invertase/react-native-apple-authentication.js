export const appleAuthAndroid = {
  isSupported: true,
  ResponseType: {ALL: 'ALL'},
  Scope: {ALL: 'ALL'},
  // The native part reports these as messages, without an error code.
  Error: {SIGNIN_CANCELLED: 'E_SIGNIN_CANCELLED_ERROR', SIGNIN_FAILED: 'E_SIGNIN_FAILED_ERROR'},
  configure() {},
  signIn: jest.fn(async () => ({id_token: 'apple-token'})),
}
