import { useEffect, useEffectEvent } from 'react'
import { usePages } from '@/client/usePages'
import { useWords } from '@/client/useWords'
import { useToast } from '@/design/toast/useToast'
import { clipFeedPath, clipStartId, clipStartMissed, needsMoreClips } from '@/rules/shorts/clipFeed'
import { clipWords } from '@/rules/shorts/clipWords'

/** The clips of one feed. More are read as the viewer nears the last of them, and only while somebody watches. */
export function useClipFeed(start: string | undefined, furthest: number, live: boolean) {
  const toast = useToast()
  const words = useWords(clipWords)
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

  const begun = clips.data !== null
  const tellMissed = useEffectEvent(() => {
    if (clipStartMissed(start, rows[0]?.id)) toast(words('missed'))
  })
  useEffect(() => {
    if (begun) tellMissed()
  }, [begun])
  return { feed, error: clips.error ?? next.error, retry }
}
