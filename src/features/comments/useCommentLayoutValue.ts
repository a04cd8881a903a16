import { createContext, use, useEffect, useRef, useState, useSyncExternalStore } from 'react'
import { fieldFocus } from '@/platform/fieldFocus'
import type { CommentLayoutStore, WritingMode } from '@/rules/comments/createCommentLayoutStore'

/** The layout store of the comments beside a video. Null elsewhere. */
export const CommentLayoutContext = createContext<CommentLayoutStore | null>(null)

type Layout = ReturnType<CommentLayoutStore['get']>

/** Returns one value of the layout, and renders again only when that value changes. */
export const useCommentLayoutValue = <Figure extends number | boolean | string | null>(
  layoutStore: CommentLayoutStore,
  figure: (now: Layout) => Figure,
) => useSyncExternalStore(layoutStore.subscribe, () => figure(layoutStore.get()))

/**
 * Returns whether the viewer is writing in a field, and functions that report this to the page's layout.
 * `height` is the height of the form around the field.
 */
export function useWritingState(writing: WritingMode) {
  const layoutStore = use(CommentLayoutContext)
  const [isWriting, setWrites] = useState(false)
  const callOff = useRef(() => {})
  /** A field that unmounts while focused gets no blur event, so writing ends here. */
  useEffect(() => () => layoutStore?.stopWriting(writing), [layoutStore, writing])
  return {
    isWriting,
    begin(height?: number) {
      callOff.current()
      setWrites(true)
      layoutStore?.write(writing, height)
    },
    /** Call when the height of the form has changed. */
    resize(height: number) {
      if (isWriting) layoutStore?.write(writing, height)
    },
    end() {
      callOff.current = fieldFocus.runAfterPress(() => {
        setWrites(false)
        layoutStore?.stopWriting(writing)
      })
    },
  }
}
