import type { AppleIdentity, AppleSheet } from './types'

let answer: AppleIdentity | null | undefined

export const appleSheet: AppleSheet = {
  isAvailable: async () => answer !== undefined,
  signIn: async () => answer ?? null,
}

/** Sets what signing in returns. Undefined makes the sheet unavailable. */
export const setAppleIdentity = (next: AppleIdentity | null | undefined) => void (answer = next)
