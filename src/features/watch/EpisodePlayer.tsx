import { router } from 'expo-router'
import { useEffect, useState } from 'react'
import { useLargeText } from '@/design/useLargeText'
import { markRentIntent } from '@/rules/rentals/rentalIntents'
import { carryFullscreen, opensInFullscreen, takeFullscreenCarry } from '@/rules/watch/fullscreenCarry'
import type { EpisodePlayerProps } from './parts/episode/EpisodePlayerProps'
import { EpisodeStage } from './parts/episode/EpisodeStage'
import { ProgressSaveNotice } from './parts/episode/ProgressSaveNotice'
import { useEpisodePlayer } from './parts/episode/useEpisodePlayer'
import { PlayerContainer } from './parts/page/PlayerContainer'
import { useProvideSceneAccess } from './parts/page/StageLayout'
import { usePlayerPage } from './parts/page/usePlayerPage'
import { useEpisodeAutoplay } from './useEpisodeAutoplay'

export type { EpisodePlayerProps } from './parts/episode/EpisodePlayerProps'

/** Plays one episode at the top of its page, and offers the next one. */
export function EpisodePlayer(props: EpisodePlayerProps) {
  const { playback, authorized, nextLocked, nextPlayable, nextEpisode } = props
  const { workSlug, mediaVersionId, nextEpisodeId } = playback

  const episodePlayer = useEpisodePlayer(props)
  const { episode, state, tv, trouble } = episodePlayer
  const [startsInFullscreen] = useState(() => opensInFullscreen())
  // Deletes the previous player's request to open this one in fullscreen, which was read above. This has to
  // wait for an effect, because React may render a component twice before it mounts.
  useEffect(() => void takeFullscreenCarry(), [])
  const page = usePlayerPage({
    player: episode.player,
    name: workSlug,
    fullscreen: startsInFullscreen,
    pictureVisible: props.handedOverEpisode !== undefined,
  })
  const { conversationOpen, fullscreen, settingsOpen, low } = page
  // When a TV starts to play the episode, `changeFullscreen` leaves fullscreen and shows the controls, so
  // that they are visible when playback returns to the phone.
  if (tv.casting && (fullscreen || page.controlsHidden)) page.changeFullscreen(false)

  function goNext() {
    if (!authorized || nextEpisodeId === null) return
    // The next episode's page then rents it without another press, if the viewer allows that.
    if (nextLocked) markRentIntent(nextEpisodeId, Date.now(), nextEpisode?.priceCoins)
    // An episode without data is expected to play, because its work may still be loading.
    const nextWillPlay = !nextLocked && (nextEpisode === null || nextPlayable)
    carryFullscreen(fullscreen && nextWillPlay)
    // `comment` and `thanks` would open the comments or the Thanks dialog on the next episode's page.
    router.setParams({ id: nextEpisodeId, comment: undefined, thanks: undefined })
  }

  // Stays false at the end of the last episode, which keeps its controls so that the viewer can replay it.
  const ended = state.phase === 'ended' && trouble === null && nextEpisodeId !== null
  const autoplay = useEpisodeAutoplay({
    ended: ended && authorized,
    playable: nextPlayable && !nextLocked,
    held: settingsOpen || conversationOpen,
    advance: goNext,
  })

  // With large text or a video of little height, the notice would cover the buttons, so it is shown below the
  // video.
  const noticeBelow = (useLargeText() || low) && !fullscreen
  const notice = (
    <ProgressSaveNotice
      isOverVideo={!noticeBelow}
      state={state.save}
      canRetry={state.canRetrySave}
      onRetry={episode.retrySave}
    />
  )
  useProvideSceneAccess({
    currentScene: () =>
      mediaVersionId ? { mediaVersionId, offsetSeconds: episode.snapshot().seconds } : null,
    // Also plays a paused video, but not on a TV.
    onSeek: seconds => episode.seekTo(seconds, true),
  })
  return (
    <PlayerContainer page={page} notice={noticeBelow && notice}>
      <EpisodeStage
        playback={playback}
        authorized={authorized}
        episodePlayer={episodePlayer}
        autoplay={autoplay}
        ended={ended}
        notice={noticeBelow ? null : notice}
        onNext={goNext}
        nextLocked={nextLocked}
        nextEpisode={nextEpisode}
        page={page}
      />
    </PlayerContainer>
  )
}
