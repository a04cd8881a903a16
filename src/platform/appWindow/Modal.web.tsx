import { useEffectEvent, useLayoutEffect, useRef, useState } from 'react'
import { AppWindow } from './AppWindow.web'
import type { ModalProps } from './types'

const MOVE = { duration: 250, easing: 'cubic-bezier(0.215, 0.61, 0.355, 1)' }
const INACTIVE = { none: {}, fade: { opacity: 0 }, slide: { transform: 'translateY(100%)' } }

/** Animates like React Native's `Modal` on a phone. */
export function Modal({
  visible = true,
  animationType = 'none',
  label,
  unprompted,
  onRequestClose,
  onShow,
  children,
}: ModalProps) {
  const [drawn, setDrawn] = useState(visible)
  if (visible && !drawn) setDrawn(true)
  const content = useRef<HTMLDivElement>(null)
  const rest = useEffectEvent(() => {
    if (visible) return onShow?.()
    setDrawn(false)
  })

  useLayoutEffect(() => {
    const duration = animationType === 'none' ? 0 : MOVE.duration
    const move = content.current?.animate([INACTIVE[animationType], {}], {
      ...MOVE,
      duration,
      direction: visible ? 'normal' : 'reverse',
      fill: visible ? 'none' : 'forwards',
    })
    move?.addEventListener('finish', () => rest())
    return () => move?.cancel()
  }, [visible, animationType])

  return (
    drawn && (
      <AppWindow visible open={visible} label={label} unprompted={unprompted} onBack={onRequestClose}>
        <div ref={content} style={{ display: 'flex', flexDirection: 'column', flex: 1, minHeight: 0 }}>
          {children}
        </div>
      </AppWindow>
    )
  )
}
