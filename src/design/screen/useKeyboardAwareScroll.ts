import { useRef, type RefObject } from 'react'
import type { FocusEvent, HostInstance, ScrollView } from 'react-native'
import { keyboard } from '@/platform/keyboard'
import { KEYBOARD_GAP, offsetAboveKeyboard } from '@/rules/design/revealOffset'

/** The types of a scroll view leave out that it can be measured like any other view. */
const measurable = (view: object | null): view is HostInstance & ScrollView =>
  view !== null && 'measureInWindow' in view

/** The room around news that was out of sight. */
const NEWS_GAP = 12

/** For how long a page that nobody touches may still fill around its news. */
const FILLS_MS = 15_000

/** Longer than a list takes to scroll there. */
const SCROLLED_MS = 800

/**
 * The keyboard shortens a scroll view as it comes; this keeps the field that has the focus in what is left of it.
 * News that comes up is kept in sight as well, while the page still fills above it.
 * `bar` is how much of the list's foot lies under the phone's own bar when there is no keyboard.
 */
export function useKeyboardAwareScroll(list: RefObject<ScrollView | null>, offset: () => number, bar = 0) {
  const focused = useRef<HostInstance | null>(null)
  /** What came up last, until the viewer goes on. */
  const news = useRef<{ view: HostInstance; until: number } | null>(null)

  function keep(
    view: HostInstance | null,
    stillWanted: () => boolean,
    { around = false, moved = false } = {},
  ) {
    const frame = list.current
    const wanted = () => keyboard.isUp() && stillWanted()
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
  /** What is taller than the list shows from its beginning. */
  function bring(view: HostInstance, animated: boolean) {
    const frame = list.current
    if (!measurable(frame)) return
    frame.measureInWindow((_left, top, _width, room) =>
      view.measureInWindow((_x, y, width, height) => {
        if (!width) return // it has gone
        const foot = top + room - (keyboard.isUp() ? 0 : bar) - NEWS_GAP
        const above = y - top - NEWS_GAP
        const way = above < 0 ? above : Math.max(0, Math.min(y + height - foot, above))
        if (way !== 0) frame.scrollTo({ y: Math.max(0, offset() + way), animated })
      }),
    )
  }

  /** `moved` tells that the list itself has another place, which may have taken the field out of sight above. */
  function settle(moved = false) {
    /** In a browser a pressed button has the focus, too. */
    if (focused.current && keyboard.isUp()) {
      return keep(focused.current, () => focused.current !== null, { moved })
    }
    if (news.current && Date.now() < news.current.until) bring(news.current.view, false)
  }

  return {
    /** For what stands around a field. Where it has no room above the keyboard, the field alone stays in sight. */
    reveal: (view: HostInstance | null, stillWanted: () => boolean) =>
      keep(view, stillWanted, { around: true }),
    /** For news. */
    show(view: HostInstance) {
      news.current = { view, until: Date.now() + FILLS_MS }
      bring(view, true)
      /** A browser may give up a smooth scroll on its way, as when the window of a payment closes over the list. */
      setTimeout(settle, SCROLLED_MS)
    },
    /** For `onLayout` and `onContentSizeChange`: only then the room is there to scroll into. */
    settle,
    /** Tell where the viewer is. */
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
