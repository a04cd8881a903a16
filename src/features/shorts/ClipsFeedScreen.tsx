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
  /** Called when the page starts to leave after a swipe. */
  onDropStart?: () => void
}

interface FeedStart {
  viewerKey: string
  locale: UiLocale
  restarts: number
  openComments: OpenClipCommentsState | null
  /** After a restart, id of the short to start with. */
  clipId?: string
  /** After a restart, the playback state of the feed that was replaced. */
  previousState?: ClipFeedState
}

/** The full-screen shorts feed. A new viewer, language or restart creates a new feed. */
export function ClipsFeedScreen({ start, onClose, onDropStart }: ClipsFeedScreenProps) {
  const { viewer, locale } = useVorda()
  // The comments that are open now. `feedStart` has those with which the current feed was created.
  const [openComments, setOpenComments] = useState<OpenClipCommentsState | null>(null)
  const viewerKey = viewer?.id ?? 'guest'
  const [feedStart, setFeedStart] = useState<FeedStart>({
    viewerKey,
    locale,
    restarts: 0,
    openComments: null,
  })
  const { restarts } = feedStart
  const focused = useIsFocused()
  const hasViewerChanged = feedStart.viewerKey !== viewerKey
  if (hasViewerChanged || feedStart.locale !== locale) {
    // When the viewer signs in or out without leaving the feed, open comments stay open.
    const keepsComments = focused && hasViewerChanged
    setFeedStart({ viewerKey, locale, restarts, openComments: keepsComments ? openComments : null })
  }
  return (
    <ShortsFeed
      key={[viewerKey, locale, restarts].join(':')}
      // The short from the link, `start`, comes first only until the feed is restarted.
      start={feedStart.openComments?.clipId ?? feedStart.clipId ?? (restarts === 0 ? start : undefined)}
      openComments={feedStart.openComments}
      onOpenCommentsChange={setOpenComments}
      onClose={onClose}
      onDropStart={onDropStart}
      previousState={feedStart.previousState}
      onRestart={(clipId, previousState) =>
        setFeedStart({ viewerKey, locale, restarts: restarts + 1, openComments: null, clipId, previousState })
      }
    />
  )
}
