import { router } from 'expo-router'
import { useEffect, useState } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { useSharedValue } from 'react-native-reanimated'
import { useCommentLayout } from '@/features/comments/useCommentLayout'
import { WatchComments } from '@/features/playback/WatchComments'
import { WatchScroll } from '@/features/playback/WatchScroll'
import { markRentIntent } from '@/rules/rentals/rentalIntents'
import { carryFullscreen } from '@/rules/watch/fullscreenCarry'
import { isLowStage } from '@/rules/watch/inlineStageHeight'
import type { EpisodePlayerProps } from './parts/episode/EpisodePlayerProps'
import { EpisodeStage } from './parts/episode/EpisodeStage'
import { useFullscreenWindow } from './parts/episode/FullscreenHost'
import { SaveNotice } from './parts/episode/SaveNotice'
import { useEpisode } from './parts/episode/useEpisode'
import { useFullscreen } from './parts/episode/useFullscreen'
import { useStagePlace } from './parts/episode/useStagePlace'
import { likelyAspect, useVideoAspect } from './parts/episode/useVideoAspect'
import { useEpisodeAutoplay } from './useEpisodeAutoplay'
import { useWatchScroll } from './useWatchScroll'
import { WatchPinnedScroll } from './WatchPinnedScroll'

export type { EpisodePlayerProps } from './parts/episode/EpisodePlayerProps'

/** Plays one granted episode above the page about it, and leads on to the next. */
export function EpisodePlayer(props: EpisodePlayerProps) {
  const { playback, authorized = true, channel = null, overlay, children } = props
  const { nextLocked = false, nextPlayable = false, nextEpisode = null } = props
  const { episodeId, workSlug, title, mediaVersionId, nextEpisodeId } = playback
  const window = useWindowDimensions()
  const page = useWatchScroll()

  const played = useEpisode(props)
  const { episode, player, state, casting, covered } = played
  const known = useVideoAspect(player, workSlug)
  const aspect = known ?? likelyAspect(workSlug)
  const tall = aspect < 1
  const [fullscreen, setFullscreen] = useFullscreen()
  const [controls, setControls] = useState(true)
  const [settingsOpen, setSettingsOpen] = useState(false)
  const [conversationOpen, setConversationOpen] = useState(false)
  const comments = useCommentLayout(conversationOpen, aspect)
  const shown = useSharedValue(props.passedOn ? 1 : 0)

  function changeFullscreen(next: boolean) {
    setControls(true)
    setFullscreen(next)
  }
  if (casting && fullscreen) changeFullscreen(false)

  /** At the end a viewer needs the controls, also one who had put them away. */
  const [atEnd, setAtEnd] = useState(false)
  if (state.ended !== atEnd) {
    setAtEnd(state.ended)
    if (state.ended) setControls(true)
  }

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
    router.setParams({ id: nextEpisodeId, comment: undefined, thanks: undefined })
  }

  const ended = state.ended && !covered && nextEpisodeId !== null
  const autoplay = useEpisodeAutoplay({
    ended: ended && authorized,
    playable: nextPlayable && !nextLocked,
    held: settingsOpen || conversationOpen,
    advance: goNext,
  })

  const place = useStagePlace({ aspect, comments, conversationOpen })
  const inline = { height: place.height, zIndex: conversationOpen && !comments.writing ? 13 : 1 }
  const low = isLowStage(fullscreen ? window.height : place.height)
  const noticeBelow = low && !fullscreen
  const notice = (
    <SaveNotice
      over={!noticeBelow}
      state={state.save}
      canRetry={state.canRetrySave}
      onRetry={() => void episode.retrySave()}
    />
  )
  const beside = conversationOpen && tall && !fullscreen

  const stage = (
    <EpisodeStage
      playback={playback}
      authorized={authorized}
      played={played}
      autoplay={autoplay}
      ended={ended}
      low={low}
      notice={noticeBelow ? null : notice}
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
        aspect,
        shown,
      }}
      style={fullscreen ? styles.fill : inline}
    />
  )

  const filling = (
    <>
      {stage}
      {overlay}
    </>
  )
  useFullscreenWindow(
    fullscreen
      ? { stage: filling, landscape: known === null || known >= 1, onClose: () => changeFullscreen(false) }
      : null,
  )

  return (
    <View style={styles.fill} onLayout={place.measure}>
      <WatchComments
        episodeId={episodeId}
        workSlug={workSlug}
        episodeTitle={title}
        channel={channel}
        onOpenChange={setConversationOpen}
        currentScene={() => (mediaVersionId ? { mediaVersionId, offsetSeconds: player.currentTime } : null)}
        onSeek={seconds => episode.moves.seekTo(seconds)}
        room={comments.room}
        sheetHeight={comments.sheetHeight}
      >
        {fullscreen ? <View style={inline} /> : stage}
        <View
          style={styles.fill}
          accessibilityElementsHidden={conversationOpen}
          importantForAccessibility={conversationOpen ? 'no-hide-descendants' : 'auto'}
        >
          {noticeBelow && notice}
          {page ? (
            <WatchPinnedScroll>{children}</WatchPinnedScroll>
          ) : (
            <WatchScroll under>{children}</WatchScroll>
          )}
          {!fullscreen && overlay}
        </View>
      </WatchComments>
    </View>
  )
}

const styles = StyleSheet.create({ fill: { flex: 1 } })
