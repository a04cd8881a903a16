import type { ReactNode } from 'react'

/** Renders only its children, as the kit has no style for labels. */
export const KLabel = ({ children }: { children?: ReactNode }) => children
