import { useEffect, useState } from 'react'
import { useWindowDimensions } from 'react-native'
import { useSharedValue } from 'react-native-reanimated'
import { useCommentLayout } from '@/features/comments/useCommentLayout'
import { useCommentRoom } from '@/features/comments/useCommentRoom'
import type { VideoPlayer } from '@/platform/video'
import { isLowStage, isNarrowStage, isTightStage } from '@/rules/watch/inlineStageHeight'
import { usePinnedScroll } from '../../useWatchScroll'
import { useStageHeight } from '../useStageHeight'
import { useVideoAspect } from './useVideoAspect'

/** A video counts as wide until its shape is known. */
const WIDE = 16 / 9

interface PlayerPageOptions {
  player: VideoPlayer
  /** Videos of the same name mostly share a shape. */
  name: string
  /** The shape that the page takes the video for until it is known. */
  likely: number
  /** That of the stage while nothing lies over the page, if it is not the video's. */
  shape?: number
  fullscreen?: boolean
  /** The picture is on the screen already. */
  drawn?: boolean
}

/** What the page of a player shows: where the video stands and how large, its controls, and what is open over them. */
export function usePlayerPage({
  player,
  name,
  likely,
  shape,
  fullscreen: full = false,
  drawn = false,
}: PlayerPageOptions) {
  const window = useWindowDimensions()
  const { conversationOpen } = usePinnedScroll()
  const known = useVideoAspect(player, name)
  const aspect = known ?? likely
  const [fullscreen, setFullscreen] = useState(full)
  const [controls, setControls] = useState(true)
  const [settingsOpen, setSettingsOpen] = useState(false)
  const { room, sheetHeight, videoWidth, videoHeight, writing } = useCommentLayout(conversationOpen, aspect)
  const alone = useStageHeight(shape ?? aspect, useCommentRoom(room, now => now.page) || null)
  const shown = useSharedValue(drawn ? 1 : 0)

  /** At the end a viewer needs the controls, also one who had put them away. */
  useEffect(() => {
    const subscription = player.addListener('playToEnd', () => setControls(true))
    return () => subscription.remove()
  }, [player])

  const height = conversationOpen ? videoHeight : alone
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
    /** The stage lies above the comments, but for somebody who writes. */
    place: { height, zIndex: conversationOpen && !writing ? 13 : 1 },
    room,
    sheetHeight,
  }
}

export type PlayerPageState = ReturnType<typeof usePlayerPage>
