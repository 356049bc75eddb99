export const appleAuthAndroid = {
  isSupported: true,
  ResponseType: {ALL: 'ALL'},
  Scope: {ALL: 'ALL'},
  configure() {},
  signIn: async () => ({id_token: 'apple-token'}),
}
