import { useIsFocused } from 'expo-router'
import { useState } from 'react'
import { useVorda } from '@/client/useVorda'
import type { UiLocale } from '@/copy/locales'
import type { ClipFeedState } from '@/rules/shorts/createClipFeedState'
import { ShortsFeed } from './parts/ShortsFeed'
import type { OpenClipCommentsState } from './parts/useClipComments'

interface ClipsFeedScreenProps {
  /** Id of the short that the feed starts with. */
  start?: string
  onClose?: () => void
  /** Called when a swipe starts to close the page. */
  onDropStart?: () => void
}

interface FeedStart {
  reader: string
  locale: UiLocale
  restarts: number
  openComments: OpenClipCommentsState | null
  /** After a restart, id of the short to start with. */
  clip?: string
  /** After a restart, the playback state of the feed that was replaced. */
  left?: ClipFeedState
}

/** The full-screen shorts feed. A new viewer, language or restart creates a new feed. */
export function ClipsFeedScreen({ start, onClose, onDropStart }: ClipsFeedScreenProps) {
  const { viewer, locale } = useVorda()
  const [openComments, setOpenComments] = useState<OpenClipCommentsState | null>(null)
  const reader = viewer?.id ?? 'guest'
  const [begun, setBegun] = useState<FeedStart>({ reader, locale, restarts: 0, openComments })
  const { restarts } = begun
  const inFront = useIsFocused()
  /** When the viewer signs in or out without leaving the feed, open comments stay open. */
  const keepsComments = inFront && begun.reader !== reader
  if (begun.reader !== reader || begun.locale !== locale) {
    setBegun({ reader, locale, restarts, openComments: keepsComments ? openComments : null })
  }
  return (
    <ShortsFeed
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
