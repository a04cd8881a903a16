import { useIsFocused } from 'expo-router'
import { createContext, use, useLayoutEffect, useState, type ReactNode } from 'react'
import { carryFullscreen, opensInFullscreen } from '@/rules/watch/fullscreenCarry'
import { PlayerLoading } from '../../transport/PlayerLoading'
import { usePlayerFullscreen } from '../../usePlayerFullscreen'
import { PlayerCloseButton } from '../PlayerCloseButton'
import { FullscreenWindow } from './FullscreenWindow'

interface FullscreenContent {
  /** Null between two episodes. */
  stage: ReactNode
  landscape: boolean
  onClose: () => void
}

const NO_CONTENT: FullscreenContent = { stage: null, landscape: true, onClose() {} }

interface FullscreenActions {
  fill: (change: (now: FullscreenContent) => FullscreenContent) => void
  change: (fullscreen: boolean) => void
}

const FullscreenContext = createContext<FullscreenActions | null>(null)

const OverlayContext = createContext<ReactNode>(null)

/**
 * Shows the host's `overlay` over the page. Empty in fullscreen, where the host itself shows it over the
 * video.
 */
export const PageOverlay = () => use(OverlayContext)

interface FullscreenHostProps {
  /** True while a player is shown or expected. */
  waiting: boolean
  /** Shown over a fullscreen video, or else where the page renders `PageOverlay`. */
  overlay?: ReactNode
  children: ReactNode
}

/** Owns the window for fullscreen videos, which stays open from one episode to the next. */
export function FullscreenHost({ waiting, overlay, children }: FullscreenHostProps) {
  const focused = useIsFocused()
  const [{ stage, landscape, onClose }, fill] = useState(NO_CONTENT)
  const { fullscreen, change, shown } = usePlayerFullscreen(landscape)
  if (fullscreen && stage === null && !(waiting && focused)) change(false)

  /**
   * Kept as one object. A new one would render the fullscreen player again, which would in turn update this
   * host.
   */
  const [host] = useState({ fill, change })
  return (
    <>
      <FullscreenContext value={host}>
        <OverlayContext value={fullscreen ? null : overlay}>{children}</OverlayContext>
      </FullscreenContext>
      <FullscreenWindow open={fullscreen} onShown={shown} onClose={onClose}>
        {stage ?? (
          <>
            <PlayerLoading />
            <PlayerCloseButton label="playerTransport.exitFullscreen" onPress={onClose} />
          </>
        )}
        {overlay}
      </FullscreenWindow>
    </>
  )
}

/** Shows a player's stage in the fullscreen window. With null, the stage stays in its page. */
export function useFullscreenWindow(filling: FullscreenContent | null): void {
  const host = use(FullscreenContext)
  if (!host) throw new Error('A player stands only in a FullscreenHost.')
  const { fill, change } = host
  useLayoutEffect(() => {
    fill(() => filling ?? NO_CONTENT)
    change(filling !== null)
  }, [fill, change, filling])
  useLayoutEffect(() => {
    function closeFullscreen() {
      carryFullscreen(false)
      change(false)
    }
    return () => {
      if (opensInFullscreen()) fill(now => ({ ...now, stage: null, onClose: closeFullscreen }))
      else change(false)
    }
  }, [fill, change])
}
