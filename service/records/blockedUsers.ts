import { perAccount } from '../world/perAccount'

/** Ids of the people whom an account has blocked. Their comments are not shown to this account. */
export const blockedUsers = perAccount<Set<string>>(() => new Set())
