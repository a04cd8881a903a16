import { createContext, use, useEffect, useLayoutEffect, useRef, type ReactNode, type RefObject } from 'react'
import type { HostInstance } from 'react-native'
import { screenReader } from '../screenReader'

/** Whether the window or panel around a piece can be read. */
const PanelVisible = createContext(false)

interface FocusScopeProps {
  /** False while it is on its way out. */
  open: boolean
  /** Whether it hides for the time being, as its page lies under another one. */
  hidden?: boolean
  /** All that opens, where that is no window of its own. */
  panel?: RefObject<object | null>
  children?: ReactNode
}

/** Belongs around whatever opens over a page: those who hear the app, or use it with keys, go in and back out again. */
export function FocusScope({ open, hidden = false, panel, children }: FocusScopeProps) {
  useLayoutEffect(() => (open ? screenReader.open(panel?.current ?? null) : undefined), [open, panel])
  return <PanelVisible value={open && !hidden}>{children}</PanelVisible>
}

/** The ref of what is heard first in a window or panel: its heading, also one that comes later or changes. */
export function useInitialFocus<View extends HostInstance = HostInstance>(
  begins = true,
): RefObject<View | null> {
  const view = useRef<View>(null)
  const inSight = use(PanelVisible) && begins
  useEffect(() => {
    if (inSight) screenReader.focusFirst(view.current)
  }, [inSight])
  return view
}
