import { useIsFocused } from 'expo-router'
import {
  createContext,
  use,
  useLayoutEffect,
  useState,
  type Dispatch,
  type ReactNode,
  type SetStateAction,
} from 'react'
import { carryFullscreen, opensInFullscreen } from '@/rules/watch/fullscreenCarry'
import { PlayerLoading } from '../../transport/PlayerLoading'
import { usePlayerFullscreen } from '../../usePlayerFullscreen'
import { PlayerCloseButton } from '../PlayerCloseButton'
import { FullscreenWindow } from './FullscreenWindow'

interface FullscreenContent {
  /** The video with its controls; null between two episodes. */
  stage: ReactNode
  landscape: boolean
  onClose: () => void
}

const NO_CONTENT: FullscreenContent = { stage: null, landscape: true, onClose() {} }

interface FullscreenActions {
  setContent: Dispatch<SetStateAction<FullscreenContent>>
  setFullscreen: (fullscreen: boolean) => void
}

const FullscreenContext = createContext<FullscreenActions | null>(null)

const OverlayContext = createContext<ReactNode>(null)

/**
 * Renders the `overlay` of `FullscreenHost` over the page. Renders nothing in fullscreen, where
 * `FullscreenHost` shows the overlay over the video.
 */
export const PageOverlay = () => use(OverlayContext)

interface FullscreenHostProps {
  /** True while a video is shown or loading. Keeps fullscreen open from one episode to the next. */
  waiting: boolean
  /** Shown over the video in fullscreen, otherwise where the page renders `PageOverlay`. */
  overlay?: ReactNode
  children: ReactNode
}

/** Renders the window for fullscreen videos, which stays open from one episode to the next. */
export function FullscreenHost({ waiting, overlay, children }: FullscreenHostProps) {
  const focused = useIsFocused()
  const [{ stage, landscape, onClose }, setContent] = useState(NO_CONTENT)
  const { fullscreen, change: setFullscreen, shown: removeCover } = usePlayerFullscreen(landscape)
  // After a video, the window stays open only if another one follows and no other page has opened.
  const staysOpen = stage !== null || (waiting && focused)
  if (fullscreen && !staysOpen) setFullscreen(false)

  // The context value has to stay the same object. A new one would render the fullscreen player again, which
  // would in turn update this component.
  const [actions] = useState({ setContent, setFullscreen })
  return (
    <>
      <FullscreenContext value={actions}>
        <OverlayContext value={fullscreen ? null : overlay}>{children}</OverlayContext>
      </FullscreenContext>
      <FullscreenWindow open={fullscreen} onShown={removeCover} onClose={onClose}>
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

/** Shows `content` in the fullscreen window. Closes the window when `content` is null. */
export function useFullscreenWindow(content: FullscreenContent | null): void {
  const actions = use(FullscreenContext)
  if (!actions) throw new Error('FullscreenHost is missing around the player.')
  const { setContent, setFullscreen } = actions
  useLayoutEffect(() => {
    setContent(content ?? NO_CONTENT)
    setFullscreen(content !== null)
  }, [setContent, setFullscreen, content])
  useLayoutEffect(() => {
    /** Called when the viewer closes the window between two videos. The next one then opens on its page. */
    function closeFullscreen() {
      carryFullscreen(false)
      setFullscreen(false)
    }
    return () => {
      // If the next player opens in fullscreen too, the window stays open and shows a spinner until then.
      if (opensInFullscreen()) setContent(current => ({ ...current, stage: null, onClose: closeFullscreen }))
      else setFullscreen(false)
    }
  }, [setContent, setFullscreen])
}
