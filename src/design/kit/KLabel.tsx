import type { ReactNode } from 'react'

/** A label without a style of its own, so it only renders its children. */
export const KLabel = ({ children }: { children?: ReactNode }) => children
