import type { Reachability } from './types'

/** Unknown reachability counts as online. */
export const countsAsOnline = ({ connected, reachable }: Reachability) => connected && reachable !== false
