const NEW_FOR_MS = 10 * 60_000

/** Whether the sign-in that just ended has created the account. */
export function isNewAccount(createdAt: Date | string | null | undefined, now: number): boolean {
  const age = createdAt ? now - new Date(createdAt).getTime() : Infinity
  return age >= 0 && age < NEW_FOR_MS
}
