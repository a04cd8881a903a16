import { perAccount } from '../world/perAccount'

/** Those whose comments somebody does not want to see. */
export const blockedBy = perAccount<Set<string>>(() => new Set())
