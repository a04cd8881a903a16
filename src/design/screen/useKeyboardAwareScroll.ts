import { useRef, type RefObject } from 'react'
import type { FocusEvent, HostInstance, ScrollView } from 'react-native'
import { keyboard } from '@/platform/keyboard'
import { KEYBOARD_GAP, offsetAboveKeyboard } from '@/rules/design/revealOffset'

/** Checks for the measuring methods of a scroll view, which React Native's types lack. */
const measurable = (view: object | null): view is HostInstance & ScrollView =>
  view !== null && 'measureInWindow' in view

/** Space around a view that `show` scrolls into view, in points. */
const NEWS_GAP = 12

/** How long a view passed to `show` is kept visible while content loads around it. */
const FILLS_MS = 15_000

/** Time after which an animated scroll has ended. */
const SCROLLED_MS = 800

/**
 * Keeps the focused field above the keyboard, and a view passed to `show` visible while content loads above
 * it.
 *
 * `bar` is the height of the phone's navigation bar, which covers the end of the list while the keyboard is
 * closed.
 */
export function useKeyboardAwareScroll(list: RefObject<ScrollView | null>, offset: () => number, bar = 0) {
  const focused = useRef<HostInstance | null>(null)
  /**
   * The view last passed to `show`, and the time until which it is kept visible. Null after the viewer has
   * touched the list.
   */
  const news = useRef<{ view: HostInstance; until: number } | null>(null)

  function keep(
    view: HostInstance | null,
    stillWanted: () => boolean,
    { around = false, moved = false } = {},
  ) {
    const frame = list.current
    const wanted = () => keyboard.isOpen() && stillWanted()
    if (!view || !measurable(frame) || !wanted()) return
    frame.measureInWindow((_left, top, _width, room) =>
      view.measureInWindow((_x, y, _w, height) => {
        if (!height || !wanted()) return
        const foot = top + room
        const head = Math.max(0, top)
        if (around && height > foot - head - KEYBOARD_GAP) return
        const lost = moved && y + height < head
        const target = lost ? offset() + y - head : offsetAboveKeyboard(offset(), y + height, foot)
        if (target !== null) frame.scrollTo({ y: target, animated: false })
      }),
    )
  }
  /** Scrolls a view into the visible part. If it is taller than that, its top is shown. */
  function scrollIntoView(view: HostInstance, animated: boolean) {
    const frame = list.current
    if (!measurable(frame)) return
    frame.measureInWindow((_left, top, _width, room) =>
      view.measureInWindow((_x, y, width, height) => {
        if (!width) return // the view is no longer there
        const foot = top + room - (keyboard.isOpen() ? 0 : bar) - NEWS_GAP
        const above = y - top - NEWS_GAP
        const way = above < 0 ? above : Math.max(0, Math.min(y + height - foot, above))
        if (way !== 0) frame.scrollTo({ y: Math.max(0, offset() + way), animated })
      }),
    )
  }

  /**
   * Scrolls the focused field, or else the view passed to `show`, back into the visible part. Pass true for
   * `moved` after the list's layout has changed, because the field may then be above the visible part.
   */
  function settle(moved = false) {
    /** Also checks the keyboard, because in a browser a pressed button has the focus, too. */
    if (focused.current && keyboard.isOpen()) {
      return keep(focused.current, () => focused.current !== null, { moved })
    }
    if (news.current && Date.now() < news.current.until) scrollIntoView(news.current.view, false)
  }

  return {
    /**
     * Scrolls the list so that `view`, which contains the focused field, is above the keyboard. Does nothing
     * if `view` is too tall for that, because `settle` keeps the field itself visible.
     */
    reveal: (view: HostInstance | null, stillWanted: () => boolean) =>
      keep(view, stillWanted, { around: true }),
    /** Scrolls a new view, such as a message, into the visible part and keeps it there. */
    show(view: HostInstance) {
      news.current = { view, until: Date.now() + FILLS_MS }
      scrollIntoView(view, true)
      /**
       * A browser may stop the animated scroll early, for example when a payment window closes, so `settle`
       * runs after it.
       */
      setTimeout(settle, SCROLLED_MS)
    },
    /**
     * Call in `onLayout` and `onContentSizeChange`, because the list can't scroll far enough before its new
     * size is known.
     */
    settle,
    /** Props for the list or its content. They track the focused field and the viewer's touches. */
    viewerProps: {
      onFocus: (event: FocusEvent) => {
        focused.current = event.target
        settle()
      },
      onBlur: () => void (focused.current = null),
      onTouchStart: () => void (news.current = null),
    },
  }
}
