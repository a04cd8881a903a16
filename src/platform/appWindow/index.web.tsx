import { useEffect, useEffectEvent, useInsertionEffect, useLayoutEffect, useState } from 'react'
import { createPortal } from 'react-dom'
import { backButton } from '../backButton'
import { useUnderFinger } from '../underFinger'
import { createFrame } from './createFrame.web'
import type { AppWindowProps } from './types'

export { Modal } from './Modal'
export type { AppWindowProps } from './types'

/** The browser's own hidden windows would lose their content as well. */
export function AppWindow({ shown, uninvited = false, onBack, onShown, children }: AppWindowProps) {
  const [frame] = useState(createFrame)
  const back = useEffectEvent(onBack)
  const tell = useEffectEvent(() => onShown?.())

  /** Before what is inside asks for the focus or scrolls to its place. */
  useInsertionEffect(() => frame.attach(), [frame])
  useLayoutEffect(() => (shown ? frame.show() : frame.hide()), [frame, shown])
  useUnderFinger(shown, uninvited ? 'uninvited' : 'asked')
  useEffect(() => () => frame.giveFocusBack(), [frame])
  useEffect(() => {
    if (!shown) return
    tell()
    return backButton.onPress(() => {
      back()
      return true
    })
  }, [shown])

  return createPortal(children, frame.element)
}
