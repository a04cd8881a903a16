import type { CoverableProps } from './types'

export type { CoverableProps } from './types'

/** The phone keeps a covered page out of reach by itself. */
export const Coverable = ({ children }: CoverableProps) => children
