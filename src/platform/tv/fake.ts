import type { TvSender } from './types'

export type { TvClient, TvSender, TvSession } from './types'

/** The tests' phone reaches no TV. */
export const tv: TvSender | null = null
