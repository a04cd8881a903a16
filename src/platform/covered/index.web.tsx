import { useLayoutEffect, useRef } from 'react'
import type { CoverableProps } from './types'

export type { CoverableProps } from './types'

/** The Tab key would otherwise walk through all pages below before it reaches the one on top. */
export function Coverable({ covered, children }: CoverableProps) {
  const page = useRef<HTMLDivElement>(null)

  /** Whoever comes back goes on from where they left. */
  useLayoutEffect(() => {
    if (!covered) return
    const { activeElement } = document
    const left =
      activeElement instanceof HTMLElement && page.current?.contains(activeElement) ? activeElement : null
    return () => {
      requestAnimationFrame(() => {
        if (document.activeElement === document.body) left?.focus({ preventScroll: true })
      })
    }
  }, [covered])

  return (
    <div ref={page} inert={covered} style={{ display: 'contents' }}>
      {children}
    </div>
  )
}
