import type { AppleIdentity, AppleSignInSheet } from './types'

let identity: AppleIdentity | null | undefined

export const appleSignInSheet: AppleSignInSheet = {
  isAvailable: async () => identity !== undefined,
  signIn: async () => identity ?? null,
}

/** Sets what signing in returns. Undefined makes the sheet unavailable. */
export const setAppleIdentity = (next: AppleIdentity | null | undefined) => void (identity = next)
