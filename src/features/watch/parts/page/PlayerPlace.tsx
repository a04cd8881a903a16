import type { ReactNode } from 'react'
import { InertView } from '@/platform/inertPage'
import { useFullscreenWindow } from './FullscreenHost'
import { StageBox } from './StagePlace'
import type { PlayerPageState } from './usePlayerPage'

interface PlayerPlaceProps {
  page: PlayerPageState
  /** Stands right below the video, and stays there. */
  notice?: ReactNode
  /** The video with all that lies over it. */
  children: ReactNode
}

/** Shows a player at the top of its page, or in the window above the app. */
export function PlayerPlace({ page, notice, children }: PlayerPlaceProps) {
  const { conversationOpen, fullscreen, landscape } = page
  useFullscreenWindow(
    fullscreen ? { stage: children, landscape, onClose: () => page.changeFullscreen(false) } : null,
  )
  return (
    <>
      <StageBox>{!fullscreen && children}</StageBox>
      {notice && <InertView covered={conversationOpen}>{notice}</InertView>}
    </>
  )
}
