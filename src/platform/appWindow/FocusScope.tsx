import { createContext, use, useEffect, useLayoutEffect, useRef, type ReactNode, type RefObject } from 'react'
import type { HostInstance } from 'react-native'
import { screenReader } from '../screenReader'

/** True while the window or panel around a component is open and visible. */
const PanelVisibleContext = createContext(false)

interface FocusScopeProps {
  /** False as soon as the closing animation starts. */
  open: boolean
  /** True while the panel is open but can't be seen, for example because another page covers it. */
  hidden?: boolean
  /** The outermost view of the panel. Omit it inside a native window, as in `Modal`. */
  panel?: RefObject<object | null>
  children?: ReactNode
}

/**
 * Wrap every window and panel that opens over a page in a `FocusScope`. When the panel opens, the focus of
 * screen readers and keyboards moves inside. When it closes, the focus returns to the page.
 */
export function FocusScope({ open, hidden = false, panel, children }: FocusScopeProps) {
  useLayoutEffect(() => (open ? screenReader.trackPanel(panel?.current ?? null) : undefined), [open, panel])
  return <PanelVisibleContext value={open && !hidden}>{children}</PanelVisibleContext>
}

/** Returns the ref for the first view that screen readers read in a window or panel, such as its heading. */
export function useInitialFocus<View extends HostInstance = HostInstance>(
  enabled = true,
): RefObject<View | null> {
  const viewRef = useRef<View>(null)
  const shouldFocus = use(PanelVisibleContext) && enabled
  useEffect(() => {
    if (shouldFocus) screenReader.focusFirst(viewRef.current)
  }, [shouldFocus])
  return viewRef
}
