import { useRef, type RefObject } from 'react'
import type { FocusEvent, HostInstance, ScrollView } from 'react-native'
import { keyboard } from '@/platform/keyboard'
import { KEYBOARD_GAP, offsetAboveKeyboard } from '@/rules/design/revealOffset'

/** Checks for the measuring methods of a scroll view, which React Native's types lack. */
const isMeasurable = (view: object | null): view is HostInstance & ScrollView =>
  view !== null && 'measureInWindow' in view

/** Space around a view that `show` scrolls into view, in points. */
const VIEW_GAP = 12

/** How long a view passed to `show` is kept visible by default while content loads around it. */
const KEEP_VISIBLE_MS = 15_000

/** Time after which an animated scroll has ended. */
const SCROLL_ANIMATION_MS = 800

/**
 * Keeps the focused field above the keyboard, and a view passed to `show` visible while content loads above
 * it. While the keyboard is open, the page or sheet around the list must be shorter, so that the list ends
 * above the keyboard: see `useAboveKeyboardStyle`.
 *
 * `barHeight` is the height of the phone's navigation bar, which covers the end of the list while the
 * keyboard is closed. `tabsHeight` is the height of tabs that stay at the top and cover what scrolls there.
 */
export function useKeyboardAwareScroll(
  listRef: RefObject<ScrollView | null>,
  offset: () => number,
  barHeight = 0,
  tabsHeight = 0,
) {
  const focusedField = useRef<HostInstance | null>(null)
  // The view last passed to `show`, and the time until which it is kept visible. Null after the viewer has
  // touched the list, or used a mouse or keyboard in it.
  const shownView = useRef<{ view: HostInstance; until: number } | null>(null)
  const stopKeepingVisible = () => void (shownView.current = null)

  /**
   * Scrolls `view` above the open keyboard if `stillWanted` returns true. With `mustFit`, a view that is too
   * tall is not scrolled. With `layoutChanged`, a view above the visible part is scrolled back into it.
   */
  function keepAboveKeyboard(
    view: HostInstance | null,
    stillWanted: () => boolean,
    { mustFit = false, layoutChanged = false } = {},
  ) {
    const scrollView = listRef.current
    const isWanted = () => keyboard.isOpen() && stillWanted()
    if (!view || !isMeasurable(scrollView) || !isWanted()) return
    scrollView.measureInWindow((_listX, listTop, _listWidth, listHeight) =>
      view.measureInWindow((_viewX, viewTop, _viewWidth, viewHeight) => {
        // The view may have disappeared, or the keyboard closed, since measuring began.
        if (!viewHeight || !isWanted()) return
        const visibleTop = Math.max(0, listTop)
        const visibleBottom = listTop + listHeight
        const viewBottom = viewTop + viewHeight
        if (mustFit && viewHeight > visibleBottom - visibleTop - KEYBOARD_GAP) return
        const isHiddenAbove = layoutChanged && viewBottom < visibleTop
        const target = isHiddenAbove
          ? offset() + viewTop - visibleTop
          : offsetAboveKeyboard(offset(), viewBottom, visibleBottom)
        if (target !== null) scrollView.scrollTo({ y: target, animated: false })
      }),
    )
  }

  /** Scrolls a view into the visible part. If it is taller than that, its top is shown. */
  function scrollIntoView(view: HostInstance, { animated }: { animated: boolean }) {
    const scrollView = listRef.current
    if (!isMeasurable(scrollView)) return
    scrollView.measureInWindow((_listX, listTop, _listWidth, listHeight) =>
      view.measureInWindow((_viewX, viewTop, viewWidth, viewHeight) => {
        if (!viewWidth) return // the view is no longer there
        const coveredHeight = keyboard.isOpen() ? 0 : barHeight
        const visibleBottom = listTop + listHeight - coveredHeight - VIEW_GAP
        const distanceToTop = viewTop - listTop - tabsHeight - VIEW_GAP
        const hiddenHeight = viewTop + viewHeight - visibleBottom
        const isVisible = distanceToTop >= 0 && hiddenHeight <= 0
        if (isVisible) return
        const isHiddenAbove = distanceToTop < 0
        // Scrolls a view from below until all of it shows, but never so far that its top is hidden.
        const distance = isHiddenAbove ? distanceToTop : Math.min(hiddenHeight, distanceToTop)
        if (distance !== 0) scrollView.scrollTo({ y: Math.max(0, offset() + distance), animated })
      }),
    )
  }

  /**
   * Scrolls the focused field, or else the view passed to `show`, back into the visible part. Set
   * `layoutChanged` after a change of the list's layout, as the field may then be above the visible part.
   */
  function settle({ layoutChanged = false } = {}) {
    // Also checks the keyboard, because in a browser a pressed button has the focus, too.
    if (focusedField.current && keyboard.isOpen()) {
      return keepAboveKeyboard(focusedField.current, () => focusedField.current !== null, { layoutChanged })
    }
    if (shownView.current && Date.now() < shownView.current.until)
      scrollIntoView(shownView.current.view, { animated: false })
  }

  return {
    /**
     * Scrolls the list so that `view`, which contains the focused field, is above the keyboard. Does nothing
     * if `view` is too tall for that, because `settle` keeps the field itself visible.
     */
    reveal: (view: HostInstance | null, stillWanted: () => boolean) =>
      keepAboveKeyboard(view, stillWanted, { mustFit: true }),
    /** Scrolls a new view, such as a message, into the visible part and keeps it there. */
    show(view: HostInstance, keepVisibleMs = KEEP_VISIBLE_MS) {
      shownView.current = { view, until: Date.now() + keepVisibleMs }
      scrollIntoView(view, { animated: true })
      // A browser may stop the animated scroll early, for example when a payment window closes, so `settle`
      // runs after it.
      setTimeout(settle, SCROLL_ANIMATION_MS)
    },
    /**
     * Call in `onLayout` and `onContentSizeChange`, because the list can't scroll far enough before its new
     * size is known.
     */
    settle,
    /** Props for the list or its content. They track the focused field and the viewer's input. */
    viewerProps: {
      onFocus: (event: FocusEvent) => {
        focusedField.current = event.target
        settle()
      },
      onBlur: () => void (focusedField.current = null),
      onTouchStart: stopKeepingVisible,
      onWheel: stopKeepingVisible,
      onMouseDown: stopKeepingVisible,
      onKeyDown: stopKeepingVisible,
    },
  }
}
