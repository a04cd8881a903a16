import { useIsFocused } from 'expo-router'
import { useState } from 'react'
import { useVorda } from '@/client/useVorda'
import { Shorts } from './parts/Shorts'
import type { ClipTalk } from './parts/useClipComments'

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
  /** Where the feed begins, and how often it has begun anew. */
  const [{ restarts, from }, setBeginning] = useState({ restarts: 0, from: start })
  const [talk, setTalk] = useState<ClipTalk | null>(null)
  const reader = viewer?.id ?? 'guest'
  const key = [reader, locale, restarts].join(':')
  const [begun, setBegun] = useState({ key, reader, talk })
  const inFront = useIsFocused()
  /** Whose session ends over the comments of a clip stays with it. */
  const goesOn = inFront && begun.reader !== reader
  if (begun.key !== key) setBegun({ key, reader, talk: goesOn ? talk : null })
  return (
    <Shorts
      key={key}
      start={begun.talk?.clip ?? from}
      talk={begun.talk}
      onTalk={setTalk}
      onClose={onClose}
      onDropStart={onDropStart}
      onRestart={clip => setBeginning({ restarts: restarts + 1, from: clip })}
    />
  )
}
