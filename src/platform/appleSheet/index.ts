import type { AppleSignInSheet } from './types'

/** Never available: on Android and in browsers, the app opens Apple's sign-in page instead. */
export const appleSignInSheet: AppleSignInSheet = {
  isAvailable: async () => false,
  signIn: () => Promise.reject(new Error('This device has no sheet to sign in with Apple.')),
}
