import type { ReactNode } from 'react'

/** Its children as they are. */
export const KLabel = ({ children }: { children?: ReactNode }) => children
