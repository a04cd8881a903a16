const NEW_FOR_MS = 10 * 60_000

/**
 * True when the account was created in the last ten minutes. The sign-in that just ended has then most likely
 * created it.
 */
export function isNewAccount(createdAt: Date | string | null | undefined, now: number): boolean {
  const age = createdAt ? now - new Date(createdAt).getTime() : Infinity
  return age >= 0 && age < NEW_FOR_MS
}
