import type { AppleIdentity, AppleSignInSheet } from './types'

let answer: AppleIdentity | null | undefined

export const appleSignInSheet: AppleSignInSheet = {
  isAvailable: async () => answer !== undefined,
  signIn: async () => answer ?? null,
}

/** Sets what signing in returns. Undefined makes the sheet unavailable. */
export const setAppleIdentity = (next: AppleIdentity | null | undefined) => void (answer = next)
