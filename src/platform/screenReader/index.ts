import {
  AccessibilityInfo,
  type GestureResponderEvent,
  type HostInstance,
  type ViewProps,
} from 'react-native'
import type { ScreenReader, UseScreenReader } from './types'
import { useReader } from './useReader'

/** By then a sheet has slid to its place, and Android has chosen where to begin in a new window. */
const SETTLED_MS = 400

/** Android keeps to itself what is being read. What it last pressed is where the person was. */
let pressed: HostInstance | null = null

/** For each thing that is open, the newest last: what opened it, and what had opened that. */
const ways: (readonly HostInstance[])[] = []
const last = (way: readonly HostInstance[]) => way.find(view => view.isConnected) ?? null

let next: ReturnType<typeof setTimeout>
function focusSoon(find: () => HostInstance | null) {
  clearTimeout(next)
  next = setTimeout(() => screenReader.focus(find()), SETTLED_MS)
}

/** A screen reader presses without touching; the types know nothing of that event. */
const root: ViewProps & { onClickCapture: (event: GestureResponderEvent) => void } = {
  onClickCapture: ({ target }) => void (pressed = target),
}

export const screenReader: ScreenReader = {
  isOn: () => AccessibilityInfo.isScreenReaderEnabled().catch(() => false),
  onChange(listener) {
    const subscription = AccessibilityInfo.addEventListener('screenReaderChanged', listener)
    return () => subscription.remove()
  },
  focus(view) {
    /** Until its turn came it may have gone. */
    if (view?.isConnected) AccessibilityInfo.sendAccessibilityEvent(view, 'focus')
  },
  announce: text => AccessibilityInfo.announceForAccessibility(text),
  /** The role only names them, to whoever comes past. */
  readsAlerts: false,
  open() {
    const way = [...(pressed ? [pressed] : []), ...(ways.at(-1) ?? [])]
    ways.push(way)
    return () => {
      const isNewest = ways.at(-1) === way
      ways.splice(ways.indexOf(way), 1)
      if (!isNewest) return
      /** What opens next was opened from there, too. */
      pressed = last(way)
      focusSoon(() => last(way))
    }
  },
  focusFirst: view => focusSoon(() => view),
  saveFocus() {
    const from = pressed ? [pressed] : []
    return () => focusSoon(() => last(from))
  },
  root,
}

export const useScreenReader: UseScreenReader = () => useReader(screenReader)
