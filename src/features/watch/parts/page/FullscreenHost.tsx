import { useIsFocused } from 'expo-router'
import { createContext, use, useLayoutEffect, useState, type ReactNode } from 'react'
import { carryFullscreen, fullscreenCarried } from '@/rules/watch/fullscreenCarry'
import { PlayerLoading } from '../../transport/PlayerLoading'
import { usePlayerFullscreen } from '../../usePlayerFullscreen'
import { TopButton } from '../TopButton'
import { FullscreenWindow } from './FullscreenWindow'

interface Filling {
  /** Null between two episodes. */
  stage: ReactNode
  landscape: boolean
  onClose: () => void
}

const NOTHING: Filling = { stage: null, landscape: true, onClose() {} }

interface Host {
  fill: (change: (now: Filling) => Filling) => void
  change: (fullscreen: boolean) => void
}

const FullscreenContext = createContext<Host | null>(null)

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
  const [{ stage, landscape, onClose }, fill] = useState(NOTHING)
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
            <TopButton label="playerTransport.exitFullscreen" onPress={onClose} />
          </>
        )}
        {overlay}
      </FullscreenWindow>
    </>
  )
}

/** Shows a player's stage in the fullscreen window. With null, the stage stays in its page. */
export function useFullscreenWindow(filling: Filling | null): void {
  const host = use(FullscreenContext)
  if (!host) throw new Error('A player stands only in a FullscreenHost.')
  const { fill, change } = host
  useLayoutEffect(() => {
    fill(() => filling ?? NOTHING)
    change(filling !== null)
  }, [fill, change, filling])
  useLayoutEffect(() => {
    function giveUp() {
      carryFullscreen(false)
      change(false)
    }
    return () => {
      if (fullscreenCarried()) fill(now => ({ ...now, stage: null, onClose: giveUp }))
      else change(false)
    }
  }, [fill, change])
}
