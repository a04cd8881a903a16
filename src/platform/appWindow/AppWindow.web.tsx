import { useEffect, useEffectEvent, useInsertionEffect, useLayoutEffect, useState } from 'react'
import { createPortal } from 'react-dom'
import { backButton } from '../backButton'
import { useTapGuard } from '../tapGuard'
import { createFrame } from './createFrame.web'
import { FocusScope } from './FocusScope'
import type { AppWindowProps } from './types'

/** The browser's own hidden windows would lose their content as well. */
export function AppWindow({
  shown,
  open = true,
  label,
  unprompted = false,
  onBack,
  onShown,
  children,
}: AppWindowProps) {
  const [frame] = useState(() => createFrame(label))
  const back = useEffectEvent(onBack)
  const tell = useEffectEvent(() => onShown?.())

  /** Before what is inside asks for the focus or scrolls to its place. */
  useInsertionEffect(() => frame.attach(), [frame])
  useLayoutEffect(() => {
    if (!shown) return frame.hide()
    return open ? frame.show() : undefined
  }, [frame, shown, open])
  useTapGuard(shown && open, unprompted ? 'unprompted' : 'requested')
  useEffect(() => {
    if (shown) tell()
  }, [shown])
  /** The next press is meant for what lies beneath. */
  const listens = shown && open
  useEffect(() => {
    if (!listens) return
    return backButton.onPress(() => {
      back()
      return true
    })
  }, [listens])

  return createPortal(
    <FocusScope open={open} hidden={!shown} panel={frame.ref}>
      {children}
    </FocusScope>,
    frame.element,
  )
}
