import { useEffect, useEffectEvent } from 'react'
import { usePages } from '@/client/usePages'
import { clipFeedPath, clipStartId, needsMoreClips } from '@/rules/shorts/clipFeed'

/** The clips of one feed. More are read as the viewer nears the last of them, and only while somebody watches. */
export function useClipFeed(start: string | undefined, furthest: number, live: boolean) {
  const clips = usePages<'publicClipFeed'>(cursor => clipFeedPath(cursor, clipStartId(start)), {
    fixed: true,
  })
  const { rows, complete, more, next } = clips
  const feed = { items: rows, ended: complete }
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
  return { feed, begun: clips.data !== null, error: clips.error ?? next.error, retry }
}
