import { createContext, use, useEffect, useRef, useState, useSyncExternalStore } from 'react'
import { fieldFocus } from '@/platform/fieldFocus'
import type { CommentLayoutStore, WritingMode } from '@/rules/comments/createCommentLayoutStore'

/** The layout store of the comments beside a video. Null elsewhere. */
export const CommentLayoutContext = createContext<CommentLayoutStore | null>(null)

type Layout = ReturnType<CommentLayoutStore['get']>

/** Returns one value of the layout, and renders again only when that value changes. */
export const useCommentLayoutValue = <Value extends number | boolean | string | null>(
  layoutStore: CommentLayoutStore,
  selector: (state: Layout) => Value,
) => useSyncExternalStore(layoutStore.subscribe, () => selector(layoutStore.get()))

/**
 * Returns whether the viewer is writing in a field, and functions that report this to the page's layout.
 * `height` is the height of the form around the field.
 */
export function useWritingState(mode: WritingMode) {
  const layoutStore = use(CommentLayoutContext)
  const [isWriting, setIsWriting] = useState(false)
  const cancelEndRef = useRef(() => {})
  // A field that unmounts while focused gets no blur event, so writing ends here.
  useEffect(() => () => layoutStore?.stopWriting(mode), [layoutStore, mode])
  return {
    isWriting,
    begin(height?: number) {
      cancelEndRef.current()
      setIsWriting(true)
      layoutStore?.write(mode, height)
    },
    /** Call when the height of the form has changed. */
    resize(height: number) {
      if (isWriting) layoutStore?.write(mode, height)
    },
    /** Waits until a press beside the field has ended, so that nothing moves under the pointer. */
    end() {
      cancelEndRef.current = fieldFocus.runAfterPress(() => {
        setIsWriting(false)
        layoutStore?.stopWriting(mode)
      })
    },
  }
}
