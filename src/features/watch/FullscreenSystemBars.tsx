import { useEffect, useEffectEvent } from 'react'
import { systemBars } from '@/platform/systemBars'

interface FullscreenSystemBarsProps {
  active: boolean
  /** Called when the viewer leaves the browser's fullscreen mode. */
  onLeave: () => void
}

export function FullscreenSystemBars({ active, onLeave }: FullscreenSystemBarsProps) {
  const leave = useEffectEvent(onLeave)
  useEffect(() => (active ? systemBars.hide(() => leave()) : undefined), [active])
  return null
}
