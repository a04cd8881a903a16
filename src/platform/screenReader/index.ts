import {
  AccessibilityInfo,
  type GestureResponderEvent,
  type HostInstance,
  type ViewProps,
} from 'react-native'
import type { ScreenReader, UseScreenReader } from './types'
import { useIsScreenReaderOn } from './useIsScreenReaderOn'

/** Delay before the focus moves. By then, sheets have slid in and Android has set the focus itself. */
const SETTLED_MS = 400

/** The last pressed view, as Android doesn't report which view the screen reader is on. */
let pressedView: HostInstance | null = null

/**
 * For each open panel, the views that may get the focus when it closes: first the view that opened the panel,
 * then those that opened the panels below it. The newest panel is last.
 */
const openerPaths: (readonly HostInstance[])[] = []
const firstConnected = (views: readonly HostInstance[]) => views.find(view => view.isConnected) ?? null

let focusTimer: ReturnType<typeof setTimeout>
function focusSoon(find: () => HostInstance | null) {
  clearTimeout(focusTimer)
  focusTimer = setTimeout(() => screenReader.focus(find()), SETTLED_MS)
}

/**
 * Remembers the pressed view. Screen readers press a view without touching it, so only `onClickCapture`
 * reports the press. React Native's types lack this prop.
 */
const rootProps: ViewProps & { onClickCapture: (event: GestureResponderEvent) => void } = {
  onClickCapture: ({ target }) => void (pressedView = target),
}

export const screenReader: ScreenReader = {
  isOn: () => AccessibilityInfo.isScreenReaderEnabled().catch(() => false),
  onChange(listener) {
    const subscription = AccessibilityInfo.addEventListener('screenReaderChanged', listener)
    return () => subscription.remove()
  },
  focus(view) {
    // Callers may have waited before they move the focus, and the view may be gone by then.
    if (view?.isConnected) AccessibilityInfo.sendAccessibilityEvent(view, 'focus')
  },
  announce: text => AccessibilityInfo.announceForAccessibility(text),
  /** Android reads a view with the role "alert" only when the viewer moves to it. */
  readsAlerts: false,
  trackPanel() {
    const path = [...(pressedView ? [pressedView] : []), ...(openerPaths.at(-1) ?? [])]
    openerPaths.push(path)
    return () => {
      const isNewest = openerPaths.at(-1) === path
      openerPaths.splice(openerPaths.indexOf(path), 1)
      if (!isNewest) return
      // If the next panel opens without a press, this view counts as the one that opened it.
      pressedView = firstConnected(path)
      focusSoon(() => firstConnected(path))
    }
  },
  focusFirst: view => focusSoon(() => view),
  saveFocus() {
    const savedViews = pressedView ? [pressedView] : []
    return () => focusSoon(() => firstConnected(savedViews))
  },
  rootProps,
}

export const useScreenReader: UseScreenReader = () => useIsScreenReaderOn(screenReader)
