import type { AppleSheet } from './types'

/** Neither Android nor a browser has one: Apple's page does the same there. */
export const appleSheet: AppleSheet = {
  isAvailable: async () => false,
  ask: () => Promise.reject(new Error('This device has no sheet to sign in with Apple.')),
}
