import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { usePages } from '@/client/usePages'
import { useWords } from '@/client/useWords'
import type { ClipFeedItem } from '@/contract/catalog'
import { useToast } from '@/design/toast/useToast'
import {
  appendClipPage,
  clipFeedQuery,
  clipStartId,
  clipStartMissed,
  EMPTY_CLIP_FEED,
  needsMoreClips,
  type ClipFeed,
} from '@/rules/shorts/clipFeed'
import { clipWords } from '@/rules/shorts/clipWords'

const NOTHING = { feed: EMPTY_CLIP_FEED, pages: 0 }
const FIRST_PAGE_SIZE = 4
const PAGE_SIZE = 10

function pageAt(cursor: string | 0, start: string | undefined) {
  const isFirst = cursor === 0
  const query = clipFeedQuery(isFirst ? EMPTY_CLIP_FEED : { cursor, ended: false }, {
    start: clipStartId(start),
    limit: isFirst ? FIRST_PAGE_SIZE : PAGE_SIZE,
  })
  return `/api/beta/clips?${query}` as const
}

/** Loads the shorts of one feed. Further pages load as the viewer nears the end, and only while `visible`. */
export function useClipFeed(start: string | undefined, furthest: number, visible: boolean) {
  const toast = useToast()
  const say = useWords(clipWords)
  const clips = usePages<'publicClipFeed'>(cursor => pageAt(cursor, start), { fixed: true })
  const { data, more, next } = clips
  const [loaded, setLoaded] = useState<{ feed: ClipFeed<ClipFeedItem>; pages: number }>(NOTHING)
  const { feed, pages } = loaded
  // Appends newly loaded pages to `feed`.
  if (data && data.length > pages) {
    setLoaded({ feed: data.slice(pages).reduce(appendClipPage, feed), pages: data.length })
  }
  const needsMore = visible && needsMoreClips(feed, furthest)
  useEffect(() => {
    if (needsMore) more?.()
  }, [needsMore, more])

  const retry = () => void (next.error ? next.reload() : clips.reload())
  const retryIfFailed = useEffectEvent(() => {
    if (next.error || clips.error) retry()
  })
  useEffect(() => {
    if (visible) retryIfFailed()
  }, [visible])

  // True when the feed is loaded and visible. Only then a toast says that the opened short is missing.
  const isReady = data !== null && visible
  const isChecked = useRef(false)
  const warnIfMissed = useEffectEvent(() => {
    if (!isChecked.current && clipStartMissed(start, feed.items[0]?.id)) toast(say('missed'))
    isChecked.current = true
  })
  useEffect(() => {
    if (isReady) warnIfMissed()
  }, [isReady])
  return { feed, error: clips.error ?? next.error, retry }
}
