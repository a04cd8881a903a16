import { useEffect, useState } from 'react'
import { orientation } from '@/platform/orientation'
import { fullscreenCarried, takeFullscreenCarry } from '@/rules/watch/fullscreenCarry'
import { holdFullscreenOrientation } from '../../holdFullscreenOrientation'

/** One for all players: the next one opens while the last one still turns the screen back. */
const turns = { current: Promise.resolve() }

/** Whether the video fills the screen. It does from the start when the episode before it did. */
export function useFullscreen(landscape: boolean) {
  const [fullscreen, setFullscreen] = useState(() => fullscreenCarried())
  /** Used up once the player is really there: a render may be repeated or thrown away. */
  useEffect(() => void takeFullscreenCarry(), [])
  useEffect(() => {
    if (!fullscreen) return
    return holdFullscreenOrientation(
      orientation,
      turns,
      landscape ? orientation.lockToLandscape : orientation.unlock,
    )
  }, [fullscreen, landscape])
  return [fullscreen, setFullscreen] as const
}
