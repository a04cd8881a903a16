import {
  AccessibilityInfo,
  type GestureResponderEvent,
  type HostInstance,
  type ViewProps,
} from 'react-native'
import type { ScreenReader, UseScreenReader } from './types'
import { useIsReaderOn } from './useIsReaderOn'

/** Delay before the focus moves. By then, sheets have slid in, and Android has set its own focus. */
const SETTLED_MS = 400

/** The last pressed view, as Android doesn't report which view the screen reader is on. */
let pressed: HostInstance | null = null

/** For each open panel, the newest last: the view that opened it, then those that opened the panels below. */
const openerPaths: (readonly HostInstance[])[] = []
const last = (way: readonly HostInstance[]) => way.find(view => view.isConnected) ?? null

let next: ReturnType<typeof setTimeout>
function focusSoon(find: () => HostInstance | null) {
  clearTimeout(next)
  next = setTimeout(() => screenReader.focus(find()), SETTLED_MS)
}

/**
 * Screen readers press without a touch. `onClickCapture` gets these presses, but React Native's types lack
 * it.
 */
const rootProps: ViewProps & { onClickCapture: (event: GestureResponderEvent) => void } = {
  onClickCapture: ({ target }) => void (pressed = target),
}

export const screenReader: ScreenReader = {
  isOn: () => AccessibilityInfo.isScreenReaderEnabled().catch(() => false),
  onChange(listener) {
    const subscription = AccessibilityInfo.addEventListener('screenReaderChanged', listener)
    return () => subscription.remove()
  },
  focus(view) {
    /** The view may have been removed during the delay. */
    if (view?.isConnected) AccessibilityInfo.sendAccessibilityEvent(view, 'focus')
  },
  announce: text => AccessibilityInfo.announceForAccessibility(text),
  /** Android reads the role "alert" only when the viewer reaches the view. */
  readsAlerts: false,
  trackPanel() {
    const way = [...(pressed ? [pressed] : []), ...(openerPaths.at(-1) ?? [])]
    openerPaths.push(way)
    return () => {
      const isNewest = openerPaths.at(-1) === way
      openerPaths.splice(openerPaths.indexOf(way), 1)
      if (!isNewest) return
      /** If another panel opens without a new press, closing it also moves the focus to this view. */
      pressed = last(way)
      focusSoon(() => last(way))
    }
  },
  focusFirst: view => focusSoon(() => view),
  saveFocus() {
    const from = pressed ? [pressed] : []
    return () => focusSoon(() => last(from))
  },
  rootProps,
}

export const useScreenReader: UseScreenReader = () => useIsReaderOn(screenReader)
