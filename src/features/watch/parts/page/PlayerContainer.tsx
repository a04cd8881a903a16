import type { ReactNode } from 'react'
import { InertView } from '@/platform/inertPage'
import { useFullscreenWindow } from './FullscreenHost'
import { StageBox } from './StageLayout'
import type { PlayerPageState } from './usePlayerPage'

interface PlayerContainerProps {
  page: PlayerPageState
  /** Shown directly below the video. It does not scroll. */
  notice?: ReactNode
  /** The video with everything that is shown over it. */
  children: ReactNode
}

/** Shows a player at the top of its page or, in fullscreen, in a window above the app. */
export function PlayerContainer({ page, notice, children }: PlayerContainerProps) {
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
