import { useEffect } from 'react'
import { systemBars } from '@/platform/systemBars'

/** Hides the phone's status and navigation bars while `active`. */
export function FullscreenSystemBars({ active }: { active: boolean }) {
  useEffect(() => (active ? systemBars.hide() : undefined), [active])
  return null
}
