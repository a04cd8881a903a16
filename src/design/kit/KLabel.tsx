import type { ReactNode } from 'react'

/** Renders its children unchanged. */
export const KLabel = ({ children }: { children?: ReactNode }) => children
