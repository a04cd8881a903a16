import { useIsFocused } from 'expo-router'
import { useState } from 'react'
import { useVorda } from '@/client/useVorda'
import type { UiLocale } from '@/copy/locales'
import type { ClipViewing } from '@/rules/shorts/createClipViewing'
import { Shorts } from './parts/Shorts'
import type { ClipTalk } from './parts/useClipComments'

interface ClipsFeedScreenProps {
  /** The clip that the feed begins with. */
  start?: string
  onClose?: () => void
  /** The page begins to leave by a swipe. */
  onDropStart?: () => void
}

interface Beginning {
  reader: string
  locale: UiLocale
  restarts: number
  talk: ClipTalk | null
  /** The short at which the same viewer had left the feed before, and how. */
  clip?: string
  left?: ClipViewing
}

/** Shorts, one a page. Another person, language or beginning starts a feed of its own. */
export function ClipsFeedScreen({ start, onClose, onDropStart }: ClipsFeedScreenProps) {
  const { viewer, locale } = useVorda()
  const [talk, setTalk] = useState<ClipTalk | null>(null)
  const reader = viewer?.id ?? 'guest'
  const [begun, setBegun] = useState<Beginning>({ reader, locale, restarts: 0, talk })
  const { restarts } = begun
  const inFront = useIsFocused()
  /** Whose session ends over the comments of a clip stays with it. */
  const goesOn = inFront && begun.reader !== reader
  if (begun.reader !== reader || begun.locale !== locale) {
    setBegun({ reader, locale, restarts, talk: goesOn ? talk : null })
  }
  return (
    <Shorts
      key={[reader, locale, restarts].join(':')}
      start={begun.talk?.clip ?? begun.clip ?? (restarts === 0 ? start : undefined)}
      talk={begun.talk}
      onTalk={setTalk}
      onClose={onClose}
      onDropStart={onDropStart}
      left={begun.left}
      onRestart={(clip, left) => setBegun({ reader, locale, restarts: restarts + 1, talk: null, clip, left })}
    />
  )
}
