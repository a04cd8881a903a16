import { useEffect, useState } from 'react'
import { useWindowDimensions } from 'react-native'
import { useSharedValue } from 'react-native-reanimated'
import type { VideoPlayer } from '@/platform/video'
import { isLargeScreen } from '@/rules/design/isLargeScreen'
import { isLowPlayer, isNarrowPlayer, isPlayerTooLowForTitle } from '@/rules/watch/inlineStageHeight'
import { usePinnedScroll } from '../../useWatchScroll'
import { useStageLayout } from './StageLayout'
import { observeAspect, useKnownAspect } from './videoAspects'

/** Aspect ratio (width / height) that a video is given until it has loaded. */
const DEFAULT_ASPECT = 16 / 9

interface PlayerPageOptions {
  player: VideoPlayer
  /** The video's aspect ratio is remembered under this name. All episodes of a work use the same name. */
  name: string
  fullscreen?: boolean
  /** True when the picture is visible already, so it does not fade in. */
  pictureVisible?: boolean
}

/** The state of a player's page: the size of the video, its controls, fullscreen and the settings sheet. */
export function usePlayerPage({
  player,
  name,
  fullscreen: initialFullscreen = false,
  pictureVisible = false,
}: PlayerPageOptions) {
  const window = useWindowDimensions()
  const { conversationOpen } = usePinnedScroll()
  const { aspect, height, videoWidth, videoHeight, writing } = useStageLayout()
  useEffect(() => observeAspect(player, name), [player, name])
  const knownAspect = useKnownAspect(name)
  const [fullscreen, setFullscreen] = useState(initialFullscreen)
  const [controlsVisible, setControlsVisible] = useState(true)
  const [settingsOpen, setSettingsOpen] = useState(false)
  const pictureOpacity = useSharedValue(pictureVisible ? 1 : 0)

  // Shows the controls at the end of the video, even if the viewer has hidden them.
  useEffect(() => {
    const subscription = player.addListener('playToEnd', () => setControlsVisible(true))
    return () => subscription.remove()
  }, [player])

  const playerHeight = fullscreen ? window.height : height
  const tight = isPlayerTooLowForTitle(playerHeight, window.fontScale)
  // With open comments, only a portrait video gets narrower than the page.
  const isShrunk = conversationOpen && aspect < 1 && !fullscreen
  return {
    conversationOpen,
    fullscreen,
    changeFullscreen(next: boolean) {
      setControlsVisible(true)
      setSettingsOpen(false)
      setFullscreen(next)
    },
    /** The controls are also hidden while the viewer writes a comment and the video has no room for them. */
    controlsVisible: controlsVisible && !(writing && tight),
    /** True when `setControlsVisible` has hidden the controls. */
    controlsHidden: !controlsVisible,
    setControlsVisible,
    settingsOpen,
    setSettingsOpen,

    aspect,
    /** True when fullscreen rotates the screen to landscape. */
    landscape: (knownAspect ?? DEFAULT_ASPECT) >= 1,
    /** The props of the page's `PlayerVideo`. */
    picture: {
      size: isShrunk ? { width: videoWidth, height: videoHeight } : null,
      /**
       * While the viewer writes, the video's box gets lower but not narrower, so the picture is cropped. In wide
       * windows, that would leave only a strip of it.
       */
      fit: writing && !isLargeScreen(window.width) ? ('cover' as const) : ('contain' as const),
      opacity: pictureOpacity,
    },
    /** True when the video has too little height to show anything above the buttons in the middle. */
    low: isLowPlayer(playerHeight),
    /** True when the video has room for the buttons only. */
    tight,
    /** True when a clock with position and duration would leave no room for the buttons beside it. */
    narrow: isNarrowPlayer(window.width, window.fontScale),
  }
}

export type PlayerPageState = ReturnType<typeof usePlayerPage>
