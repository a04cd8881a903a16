import { useIsFocused } from 'expo-router'
import { createContext, use, useEffect, useLayoutEffect, useState, type ReactNode } from 'react'
import { orientation } from '@/platform/orientation'
import { carryFullscreen, fullscreenCarried } from '@/rules/watch/fullscreenCarry'
import { holdFullscreenOrientation } from '../../holdFullscreenOrientation'
import { PlayerLoading } from '../../transport/PlayerLoading'
import { TopButton } from '../TopButton'
import { FullscreenWindow } from './FullscreenWindow'

interface Filling {
  /** Null between two episodes. */
  stage: ReactNode
  landscape: boolean
  onClose: () => void
}

const FullscreenContext = createContext<((change: (now: Filling | null) => Filling | null) => void) | null>(
  null,
)

/** All holds and releases run in order, also those of another page. */
const turns = { current: Promise.resolve() }

interface FullscreenHostProps {
  /** A player is there or may yet come. */
  waiting: boolean
  children: ReactNode
}

/** Owns the window of the videos that fill the screen. It stays open from one episode to the next. */
export function FullscreenHost({ waiting, children }: FullscreenHostProps) {
  const focused = useIsFocused()
  const [filling, setFilling] = useState<Filling | null>(null)
  const given = filling !== null && (filling.stage !== null || (waiting && focused))
  if (filling && !given) setFilling(null)

  const landscape = filling?.landscape
  useEffect(() => {
    if (landscape === undefined) return
    return holdFullscreenOrientation(
      orientation,
      turns,
      landscape ? orientation.lockToLandscape : orientation.unlock,
    )
  }, [landscape])

  const close = filling?.onClose ?? (() => {})
  return (
    <>
      <FullscreenContext value={setFilling}>{children}</FullscreenContext>
      <FullscreenWindow open={given} onClose={close}>
        {filling?.stage ?? (
          <>
            <PlayerLoading />
            <TopButton label="playerTransport.exitFullscreen" onPress={close} />
          </>
        )}
      </FullscreenWindow>
    </>
  )
}

/** Puts a player's stage into the window above the app; with null it stands in its page. */
export function useFullscreenWindow(filling: Filling | null): void {
  const change = use(FullscreenContext)
  if (!change) throw new Error('A player stands only in a FullscreenHost.')
  useLayoutEffect(() => change(() => filling), [change, filling])
  useLayoutEffect(() => {
    function giveUp() {
      carryFullscreen(false)
      change?.(() => null)
    }
    return () => change(now => (now && fullscreenCarried() ? { ...now, stage: null, onClose: giveUp } : null))
  }, [change])
}
