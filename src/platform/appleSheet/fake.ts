import type { AppleIdentity, AppleSheet } from './types'

let answer: AppleIdentity | null | undefined

export const appleSheet: AppleSheet = {
  isAvailable: async () => answer !== undefined,
  ask: async () => answer ?? null,
}

/** Gives the device a sheet and says what comes of it; undefined takes the sheet away. */
export const answerApple = (next: AppleIdentity | null | undefined) => void (answer = next)
