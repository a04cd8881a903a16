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
  const first = cursor === 0
  const query = clipFeedQuery(first ? EMPTY_CLIP_FEED : { cursor, ended: false }, {
    start: clipStartId(start),
    limit: first ? FIRST_PAGE_SIZE : PAGE_SIZE,
  })
  return `/api/beta/clips?${query}` as const
}

/** Loads the shorts of one feed. Further pages load as the viewer nears the end, and only while `live`. */
export function useClipFeed(start: string | undefined, furthest: number, live: boolean) {
  const toast = useToast()
  const words = useWords(clipWords)
  const clips = usePages<'publicClipFeed'>(cursor => pageAt(cursor, start), { fixed: true })
  const { data, more, next } = clips
  const [taken, setTaken] = useState<{ feed: ClipFeed<ClipFeedItem>; pages: number }>(NOTHING)
  const { feed, pages } = taken
  if (data && data.length > pages) {
    setTaken({ feed: data.slice(pages).reduce(appendClipPage, feed), pages: data.length })
  }
  const due = live && needsMoreClips(feed, furthest)
  useEffect(() => {
    if (due) more?.()
  }, [due, more])

  const retry = () => void (next.error ? next.reload() : clips.reload())
  const comeBack = useEffectEvent(() => {
    if (next.error || clips.error) retry()
  })
  useEffect(() => {
    if (live) comeBack()
  }, [live])

  /** True when the feed is loaded and visible. Only then a toast says that the opened short is missing. */
  const begun = data !== null && live
  const isTold = useRef(false)
  const tellMissed = useEffectEvent(() => {
    if (!isTold.current && clipStartMissed(start, feed.items[0]?.id)) toast(words('missed'))
    isTold.current = true
  })
  useEffect(() => {
    if (begun) tellMissed()
  }, [begun])
  return { feed, error: clips.error ?? next.error, retry }
}
