import { router } from 'expo-router'
import { useEffect, useState } from 'react'
import { StyleSheet, useWindowDimensions, View, type LayoutChangeEvent } from 'react-native'
import { useSharedValue } from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useCommentLayout } from '@/features/comments/useCommentLayout'
import { WatchComments } from '@/features/playback/WatchComments'
import { WatchScroll } from '@/features/playback/WatchScroll'
import { markRentIntent } from '@/rules/rentals/rentalIntents'
import { carryFullscreen } from '@/rules/watch/fullscreenCarry'
import { inlineStageHeight } from '@/rules/watch/inlineStageHeight'
import type { EpisodePlayerProps } from './parts/episode/EpisodePlayerProps'
import { EpisodeStage } from './parts/episode/EpisodeStage'
import { FullscreenWindow } from './parts/episode/FullscreenWindow'
import { useEpisode } from './parts/episode/useEpisode'
import { useFullscreen } from './parts/episode/useFullscreen'
import { useVideoAspect } from './parts/episode/useVideoAspect'
import { useEpisodeAutoplay } from './useEpisodeAutoplay'
import { useWatchScroll } from './useWatchScroll'
import { WatchPinnedScroll } from './WatchPinnedScroll'

export type { EpisodePlayerProps } from './parts/episode/EpisodePlayerProps'

/** Until the page is measured: what the header of the window takes. */
const HEADER = 44

/** Plays one granted episode above the page about it, and leads on to the next. */
export function EpisodePlayer(props: EpisodePlayerProps) {
  const { playback, authorized = true, channel = null, overlay, children } = props
  const { nextLocked = false, nextPlayable = false, nextEpisode = null } = props
  const { episodeId, workSlug, title, mediaVersionId, nextEpisodeId } = playback
  const window = useWindowDimensions()
  const insets = useSafeAreaInsets()
  const page = useWatchScroll()

  const played = useEpisode(props)
  const { episode, player, state, casting, covered } = played
  const known = useVideoAspect(player, workSlug)
  const aspect = known ?? 16 / 9
  const landscape = aspect >= 1
  const [fullscreen, setFullscreen] = useFullscreen(landscape)
  const [controls, setControls] = useState(true)
  const [settingsOpen, setSettingsOpen] = useState(false)
  const [conversationOpen, setConversationOpen] = useState(false)
  const [height, setHeight] = useState<number | null>(null)
  const comments = useCommentLayout(conversationOpen, aspect)
  const shown = useSharedValue(0)

  function changeFullscreen(next: boolean) {
    setControls(true)
    setFullscreen(next)
  }
  if (casting && fullscreen) changeFullscreen(false)

  const tellPage = page?.setConversationOpen
  useEffect(() => {
    if (!conversationOpen || !tellPage) return
    tellPage(true)
    return () => tellPage(false)
  }, [conversationOpen, tellPage])

  function goNext() {
    if (!authorized || nextEpisodeId === null) return
    if (nextLocked) markRentIntent(nextEpisodeId)
    carryFullscreen(fullscreen && !nextLocked && (nextEpisode === null || nextPlayable))
    router.setParams({ id: nextEpisodeId })
  }

  const ended = state.ended && !covered && nextEpisodeId !== null
  const autoplay = useEpisodeAutoplay({
    ended: ended && authorized,
    playable: nextPlayable && !nextLocked,
    held: settingsOpen || conversationOpen,
    advance: goNext,
  })

  function measure({ nativeEvent }: LayoutChangeEvent) {
    const measured = nativeEvent.layout.height
    if (!Number.isFinite(measured) || measured <= 0) return
    setHeight(measured)
    comments.setHeight(measured)
  }

  const inlineHeight = conversationOpen
    ? comments.videoHeight
    : inlineStageHeight({
        width: window.width,
        available: height ?? Math.max(0, window.height - insets.top - HEADER),
        bottom: page?.bottom ?? insets.bottom,
        aspect,
        landscape,
      })
  const inline = { height: inlineHeight, zIndex: conversationOpen && !comments.writing ? 13 : 1 }
  const beside = conversationOpen && !landscape && !fullscreen

  const stage = (
    <EpisodeStage
      playback={playback}
      authorized={authorized}
      played={played}
      autoplay={autoplay}
      ended={ended}
      onNext={goNext}
      nextLocked={nextLocked}
      nextEpisode={nextEpisode}
      fullscreen={fullscreen}
      onFullscreen={changeFullscreen}
      controls={controls}
      onControls={setControls}
      settingsOpen={settingsOpen}
      onSettings={setSettingsOpen}
      conversationOpen={conversationOpen}
      video={{
        box: beside ? { width: comments.videoWidth, height: comments.videoHeight } : null,
        fit: comments.writing ? 'cover' : 'contain',
        shown,
      }}
      style={fullscreen ? styles.fill : inline}
    />
  )

  return (
    <View style={styles.fill} onLayout={measure}>
      <WatchComments
        episodeId={episodeId}
        workSlug={workSlug}
        episodeTitle={title}
        channel={channel}
        onOpenChange={setConversationOpen}
        currentScene={() => (mediaVersionId ? { mediaVersionId, offsetSeconds: player.currentTime } : null)}
        onSeek={seconds => episode.moves.seekTo(seconds)}
        onRequiredHeight={comments.setRequiredHeight}
        onDockChange={comments.setDocked}
        sheetHeight={comments.sheetHeight}
        keyboardInset={comments.keyboardInset}
      >
        {fullscreen ? <View style={inline} /> : stage}
        <FullscreenWindow open={fullscreen} onClose={() => changeFullscreen(false)}>
          {stage}
        </FullscreenWindow>
        <View
          style={styles.fill}
          accessibilityElementsHidden={conversationOpen}
          importantForAccessibility={conversationOpen ? 'no-hide-descendants' : 'auto'}
        >
          {page ? (
            <WatchPinnedScroll>{children}</WatchPinnedScroll>
          ) : (
            <WatchScroll under>{children}</WatchScroll>
          )}
          {overlay}
        </View>
      </WatchComments>
    </View>
  )
}

const styles = StyleSheet.create({ fill: { flex: 1 } })
