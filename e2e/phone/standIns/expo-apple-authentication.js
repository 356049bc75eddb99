// Keeps the real package except for `signInAsync`, which succeeds with a fixed token.
module.exports = {
  ...jest.requireActual('expo-apple-authentication'),
  signInAsync: jest.fn(async () => ({identityToken: 'apple-token', user: 'apple-user'})),
}
