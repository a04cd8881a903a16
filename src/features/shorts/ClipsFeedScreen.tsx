import { useState } from 'react'
import { useVorda } from '@/client/useVorda'
import { Shorts } from './parts/Shorts'

interface ClipsFeedScreenProps {
  /** The clip that the feed begins with. */
  start?: string
  onClose?: () => void
  /** The page begins to leave by a swipe. */
  onDropStart?: () => void
}

/** Shorts, one a page. Another person, language or beginning starts a feed of its own. */
export function ClipsFeedScreen({ start, onClose, onDropStart }: ClipsFeedScreenProps) {
  const { viewer, locale } = useVorda()
  const [restarts, setRestarts] = useState(0)
  return (
    <Shorts
      key={[viewer?.id ?? 'guest', locale, restarts].join(':')}
      start={restarts === 0 ? start : undefined}
      onClose={onClose}
      onDropStart={onDropStart}
      onRestart={() => setRestarts(restarts + 1)}
    />
  )
}
