/**
 * Signs nobody in: the login resolves as cancelled and both tokens are null, unless a test
 * overrides these mocks.
 */
export const Settings = {initializeSDK() {}}
export const LoginManager = {logInWithPermissions: jest.fn(async () => ({isCancelled: true})), logOut() {}}
export const AccessToken = {getCurrentAccessToken: jest.fn(async () => null)}
export const AuthenticationToken = {getAuthenticationTokenIOS: jest.fn(async () => null)}
