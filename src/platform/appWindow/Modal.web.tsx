import { useEffectEvent, useLayoutEffect, useRef, useState } from 'react'
import { AppWindow } from './AppWindow.web'
import type { ModalProps } from './types'

const ANIMATION = { duration: 250, easing: 'cubic-bezier(0.215, 0.61, 0.355, 1)' }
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
  // Stays true until the closing animation ends.
  const [isMounted, setIsMounted] = useState(visible)
  if (visible && !isMounted) setIsMounted(true)
  const contentRef = useRef<HTMLDivElement>(null)
  const handleFinish = useEffectEvent(() => {
    if (visible) return onShow?.()
    setIsMounted(false)
  })

  useLayoutEffect(() => {
    // "none" also needs an animation, because `handleFinish` is called at its end.
    const duration = animationType === 'none' ? 0 : ANIMATION.duration
    const animation = contentRef.current?.animate([INACTIVE[animationType], {}], {
      ...ANIMATION,
      duration,
      direction: visible ? 'normal' : 'reverse',
      // Otherwise the closed content would reappear for a moment before it unmounts.
      fill: visible ? 'none' : 'forwards',
    })
    animation?.addEventListener('finish', () => handleFinish())
    return () => animation?.cancel()
  }, [visible, animationType])

  return (
    isMounted && (
      <AppWindow visible open={visible} label={label} unprompted={unprompted} onBack={onRequestClose}>
        <div ref={contentRef} style={{ display: 'flex', flexDirection: 'column', flex: 1, minHeight: 0 }}>
          {children}
        </div>
      </AppWindow>
    )
  )
}
