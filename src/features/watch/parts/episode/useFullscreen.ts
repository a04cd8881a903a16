import { useEffect, useState } from 'react'
import { fullscreenCarried, takeFullscreenCarry } from '@/rules/watch/fullscreenCarry'

/** Whether the video fills the screen. It does from the start when the episode before it did. */
export function useFullscreen() {
  const [fullscreen, setFullscreen] = useState(() => fullscreenCarried())
  /** Used up once the player is really there: a render may be repeated or thrown away. */
  useEffect(() => void takeFullscreenCarry(), [])
  return [fullscreen, setFullscreen] as const
}
