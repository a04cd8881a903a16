import { useEffect } from 'react'
import { systemBars } from '@/platform/systemBars'

export function FullscreenSystemBars({ active }: { active: boolean }) {
  useEffect(() => (active ? systemBars.hide() : undefined), [active])
  return null
}
