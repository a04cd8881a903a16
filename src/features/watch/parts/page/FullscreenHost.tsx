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

/** What lies over the page, or for now over the video that fills the screen. */
export const PageOverlay = () => use(OverlayContext)

interface FullscreenHostProps {
  /** A player is there or may yet come. */
  waiting: boolean
  /** Lies over a video that fills the screen, else where its page has a `PageOverlay`. */
  overlay?: ReactNode
  children: ReactNode
}

/** Owns the window of the videos that fill the screen. It stays open from one episode to the next. */
export function FullscreenHost({ waiting, overlay, children }: FullscreenHostProps) {
  const focused = useIsFocused()
  const [{ stage, landscape, onClose }, fill] = useState(NOTHING)
  const { fullscreen, change, shown } = usePlayerFullscreen(landscape)
  if (fullscreen && stage === null && !(waiting && focused)) change(false)

  /** Always the same: a player that fills the window would otherwise be drawn anew for it, and fill it anew. */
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

/** Puts a player's stage into the window above the app; with null it stands in its page. */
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
