import type { AppleSheet } from './types'

/** Never available: on Android and in browsers, the app opens Apple's sign-in page instead. */
export const appleSheet: AppleSheet = {
  isAvailable: async () => false,
  signIn: () => Promise.reject(new Error('This device has no sheet to sign in with Apple.')),
}
