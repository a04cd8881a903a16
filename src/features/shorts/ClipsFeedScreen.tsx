import { useIsFocused } from 'expo-router'
import { useState } from 'react'
import { useVorda } from '@/client/useVorda'
import type { UiLocale } from '@/copy/locales'
import type { ClipViewing } from '@/rules/shorts/createClipViewing'
import { Shorts } from './parts/Shorts'
import type { OpenClipComments } from './parts/useClipComments'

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
  openComments: OpenClipComments | null
  /** The short at which the same viewer had left the feed before, and how. */
  clip?: string
  left?: ClipViewing
}

/** Shorts, one a page. Another person, language or beginning starts a feed of its own. */
export function ClipsFeedScreen({ start, onClose, onDropStart }: ClipsFeedScreenProps) {
  const { viewer, locale } = useVorda()
  const [openComments, setOpenComments] = useState<OpenClipComments | null>(null)
  const reader = viewer?.id ?? 'guest'
  const [begun, setBegun] = useState<Beginning>({ reader, locale, restarts: 0, openComments })
  const { restarts } = begun
  const inFront = useIsFocused()
  /** Whose session ends over the comments of a clip stays with it. */
  const goesOn = inFront && begun.reader !== reader
  if (begun.reader !== reader || begun.locale !== locale) {
    setBegun({ reader, locale, restarts, openComments: goesOn ? openComments : null })
  }
  return (
    <Shorts
      key={[reader, locale, restarts].join(':')}
      start={begun.openComments?.clip ?? begun.clip ?? (restarts === 0 ? start : undefined)}
      openComments={begun.openComments}
      onOpenCommentsChange={setOpenComments}
      onClose={onClose}
      onDropStart={onDropStart}
      left={begun.left}
      onRestart={(clip, left) =>
        setBegun({ reader, locale, restarts: restarts + 1, openComments: null, clip, left })
      }
    />
  )
}
