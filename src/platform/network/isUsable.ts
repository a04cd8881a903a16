import type { Reachability } from './types'

/** Unknown reachability counts as online. */
export const isUsable = ({ connected, reachable }: Reachability) => connected && reachable !== false
