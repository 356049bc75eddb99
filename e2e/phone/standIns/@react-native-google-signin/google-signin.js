/**
 * Lets each Google sign-in end as cancelled, unless a test overrides `signIn`.
 */
export const GoogleSignin = {
  configure() {},
  hasPlayServices: async () => true,
  hasPreviousSignIn: () => false,
  signIn: jest.fn(async () => ({type: 'cancelled', data: null})),
  signOut: async () => null,
}
