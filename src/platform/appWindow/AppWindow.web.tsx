import { useEffect, useEffectEvent, useInsertionEffect, useLayoutEffect, useState } from 'react'
import { createPortal } from 'react-dom'
import { backButton } from '../backButton'
import { useTapGuard } from '../tapGuard'
import { createWindowFrame } from './createWindowFrame.web'
import { FocusScope } from './FocusScope'
import type { AppWindowProps } from './types'

/**
 * Renders into a portal. React Native Web's `Modal` would unmount its content when it is hidden. While a
 * closing animation runs, the window is still `visible`, but no longer `open`.
 */
export function AppWindow({
  visible,
  open = true,
  label,
  unprompted = false,
  onBack,
  onShow,
  children,
}: AppWindowProps) {
  const [frame] = useState(() => createWindowFrame(label))
  const back = useEffectEvent(onBack)
  const reportShown = useEffectEvent(() => onShow?.())

  // Adds the window to the document before the effects of `children` run, as these may focus or scroll.
  useInsertionEffect(() => frame.attach(), [frame])
  useLayoutEffect(() => {
    if (!visible) return frame.hide()
    return open ? frame.show() : undefined
  }, [frame, visible, open])
  // False while the window closes. The back button then already belongs to the page below.
  const isOpen = visible && open
  useTapGuard(isOpen, unprompted ? 'unprompted' : 'requested')
  useEffect(() => {
    if (visible) reportShown()
  }, [visible])
  useEffect(() => {
    if (!isOpen) return
    return backButton.onPress(() => {
      back()
      return true
    })
  }, [isOpen])

  return createPortal(
    <FocusScope open={open} hidden={!visible} panel={frame.ref}>
      {children}
    </FocusScope>,
    frame.element,
  )
}
