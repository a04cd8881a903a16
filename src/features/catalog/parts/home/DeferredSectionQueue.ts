import { use, useEffect } from 'react'
import { useFirstContentShown } from '@/features/engagement/firstContent'
import { DeferredViewport } from './DeferredViewport'

const PAUSE_MS = 250

/** Lets the sections render one by one with pauses, so that taps are not delayed. Renders nothing itself. */
export function DeferredSectionQueue({ sections }: { sections: number }) {
  const viewport = use(DeferredViewport)
  const firstContentShown = useFirstContentShown()
  useEffect(() => {
    if (!viewport || !firstContentShown) return
    const timer = setInterval(() => {
      if (viewport.allowNext() >= sections) clearInterval(timer)
    }, PAUSE_MS)
    return () => clearInterval(timer)
  }, [viewport, firstContentShown, sections])
  return null
}
