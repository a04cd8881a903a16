import { useEffect, useState } from 'react'
import { useWindowDimensions } from 'react-native'
import { useSharedValue } from 'react-native-reanimated'
import type { VideoPlayer } from '@/platform/video'
import { isLowStage, isNarrowStage, isTightStage } from '@/rules/watch/inlineStageHeight'
import { usePinnedScroll } from '../../useWatchScroll'
import { useStagePlace } from './StagePlace'
import { learnAspect, useKnownAspect } from './videoAspects'

/** A video counts as wide until its shape is known. */
const WIDE = 16 / 9

interface PlayerPageOptions {
  player: VideoPlayer
  /** Videos of the same name mostly share a shape. */
  name: string
  fullscreen?: boolean
  /** The picture is on the screen already. */
  drawn?: boolean
}

/** What the page of a player shows: how large the video stands, its controls, and what is open over them. */
export function usePlayerPage({ player, name, fullscreen: full = false, drawn = false }: PlayerPageOptions) {
  const window = useWindowDimensions()
  const { conversationOpen } = usePinnedScroll()
  const { aspect, height, videoWidth, videoHeight, writing } = useStagePlace()
  useEffect(() => learnAspect(player, name), [player, name])
  const known = useKnownAspect(name)
  const [fullscreen, setFullscreen] = useState(full)
  const [controls, setControls] = useState(true)
  const [settingsOpen, setSettingsOpen] = useState(false)
  const shown = useSharedValue(drawn ? 1 : 0)

  /** At the end a viewer needs the controls, also one who had put them away. */
  useEffect(() => {
    const subscription = player.addListener('playToEnd', () => setControls(true))
    return () => subscription.remove()
  }, [player])

  const standing = fullscreen ? window.height : height
  const tight = isTightStage(standing, window.fontScale)
  const beside = conversationOpen && aspect < 1 && !fullscreen
  return {
    conversationOpen,
    fullscreen,
    changeFullscreen(next: boolean) {
      setControls(true)
      setSettingsOpen(false)
      setFullscreen(next)
    },
    /** Nobody who writes can press them, and on a turned phone they would have no room side by side. */
    controls: controls && !(writing && tight),
    setControls,
    settingsOpen,
    setSettingsOpen,

    aspect,
    /** Fullscreen turns the screen for it. */
    landscape: (known ?? WIDE) >= 1,
    /** The video within its stage. */
    picture: {
      box: beside ? { width: videoWidth, height: videoHeight } : null,
      fit: writing ? ('cover' as const) : ('contain' as const),
      shown,
    },
    /** There is little height, so that nothing may lie over the buttons in the middle. */
    low: isLowStage(standing),
    /** There is room for buttons alone. */
    tight,
    /** The whole clock shares its line with nothing large. */
    narrow: isNarrowStage(window.width, window.fontScale),
  }
}

export type PlayerPageState = ReturnType<typeof usePlayerPage>
