import type { AppleSheet } from './types'

/** Android and browsers have no such sheet. The app opens Apple's sign-in page there. */
export const appleSheet: AppleSheet = {
  isAvailable: async () => false,
  signIn: () => Promise.reject(new Error('This device has no sheet to sign in with Apple.')),
}
