import type { ReactNode } from 'react'
import { FadingIn } from './FadingIn'
import { SkeletonWhen } from './SkeletonWhen'
import { useArrival } from './useArrival'

interface RevealProps {
  ready: boolean
  skeleton?: ReactNode
  children?: ReactNode
}

/** Shows a skeleton until the content is ready. Content that had to load fades in. */
export function Reveal({ ready, skeleton, children }: RevealProps) {
  const hasArrived = useArrival(ready)
  if (!ready) return skeleton ? <SkeletonWhen when>{skeleton}</SkeletonWhen> : null
  return hasArrived ? <FadingIn>{children}</FadingIn> : children
}
