import { useEffect } from 'react'
import { systemBars } from '@/platform/systemBars'

/** Takes the phone's own bars away while a player fills the screen. */
export function FullscreenSystemBars({ active }: { active: boolean }) {
  useEffect(() => (active ? systemBars.hide() : undefined), [active])
  return null
}
