import { createContext, use, useEffect, useRef, useState, useSyncExternalStore } from 'react'
import { fieldFocus } from '@/platform/fieldFocus'
import type { CommentLayoutStore, Writing } from '@/rules/comments/createCommentLayoutStore'

/** Set around the comments beside a video. */
export const CommentLayoutContext = createContext<CommentLayoutStore | null>(null)

type Layout = ReturnType<CommentLayoutStore['get']>

/** Follows one figure of the layout, and nothing else of it. */
export const useCommentLayoutValue = <Figure extends number | boolean | string | null>(
  layoutStore: CommentLayoutStore,
  figure: (now: Layout) => Figure,
) => useSyncExternalStore(layoutStore.subscribe, () => figure(layoutStore.get()))

/** Knows whether somebody writes in a field, and has the page make room; `height` is that of the form around it. */
export function useWritingState(writing: Writing) {
  const layoutStore = use(CommentLayoutContext)
  const [writes, setWrites] = useState(false)
  const callOff = useRef(() => {})
  /** A field that goes while it has the focus tells nobody. */
  useEffect(() => () => layoutStore?.rest(writing), [layoutStore, writing])
  return {
    writes,
    begin(height?: number) {
      callOff.current()
      setWrites(true)
      layoutStore?.write(writing, height)
    },
    /** The form has another height. */
    resize(height: number) {
      if (writes) layoutStore?.write(writing, height)
    },
    end() {
      callOff.current = fieldFocus.whenLeft(() => {
        setWrites(false)
        layoutStore?.rest(writing)
      })
    },
  }
}
