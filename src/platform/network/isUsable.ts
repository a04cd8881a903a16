import type { Reachability } from './types'

/** What nobody knows to be out of reach is worth a try. */
export const isUsable = ({ connected, reachable }: Reachability) => connected && reachable !== false
