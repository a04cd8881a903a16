import { router } from 'expo-router'
import { useEffect, useState } from 'react'
import { markRentIntent } from '@/rules/rentals/rentalIntents'
import { carryFullscreen, fullscreenCarried, takeFullscreenCarry } from '@/rules/watch/fullscreenCarry'
import type { EpisodePlayerProps } from './parts/episode/EpisodePlayerProps'
import { EpisodeStage } from './parts/episode/EpisodeStage'
import { SaveNotice } from './parts/episode/SaveNotice'
import { useEpisode } from './parts/episode/useEpisode'
import { PlayerPage } from './parts/page/PlayerPage'
import { usePlayerPage } from './parts/page/usePlayerPage'
import { likelyAspect } from './parts/page/useVideoAspect'
import { useEpisodeAutoplay } from './useEpisodeAutoplay'

export type { EpisodePlayerProps } from './parts/episode/EpisodePlayerProps'

/** Plays one granted episode above the page about it, and leads on to the next. */
export function EpisodePlayer(props: EpisodePlayerProps) {
  const { playback, authorized = true, channel = null, overlay, children } = props
  const { nextLocked = false, nextPlayable = false, nextEpisode = null } = props
  const { episodeId, workSlug, title, mediaVersionId, nextEpisodeId } = playback

  const played = useEpisode(props)
  const { episode, player, state, casting, covered } = played
  const [carried] = useState(() => fullscreenCarried())
  /** Used up once the player is really there: a render may be repeated or thrown away. */
  useEffect(() => void takeFullscreenCarry(), [])
  const page = usePlayerPage({
    player,
    name: workSlug,
    likely: likelyAspect(workSlug),
    fullscreen: carried,
    drawn: props.passedOn != null,
  })
  const { conversationOpen, fullscreen, settingsOpen, low } = page
  /** Whoever comes back from the TV finds the controls. */
  if (casting && (fullscreen || !page.controls)) page.changeFullscreen(false)

  function goNext() {
    if (!authorized || nextEpisodeId === null) return
    if (nextLocked) markRentIntent(nextEpisodeId)
    carryFullscreen(fullscreen && !nextLocked && (nextEpisode === null || nextPlayable))
    router.setParams({ id: nextEpisodeId, comment: undefined, thanks: undefined })
  }

  const ended = state.phase === 'ended' && !covered && nextEpisodeId !== null
  const autoplay = useEpisodeAutoplay({
    ended: ended && authorized,
    playable: nextPlayable && !nextLocked,
    held: settingsOpen || conversationOpen,
    advance: goNext,
  })

  const noticeBelow = low && !fullscreen
  const notice = (
    <SaveNotice
      over={!noticeBelow}
      state={state.save}
      canRetry={state.canRetrySave}
      onRetry={() => void episode.retrySave()}
    />
  )
  return (
    <PlayerPage
      page={page}
      stage={
        <EpisodeStage
          playback={playback}
          authorized={authorized}
          played={played}
          autoplay={autoplay}
          ended={ended}
          notice={noticeBelow ? null : notice}
          onNext={goNext}
          nextLocked={nextLocked}
          nextEpisode={nextEpisode}
          page={page}
        />
      }
      notice={noticeBelow && notice}
      overlay={overlay}
      episodeId={episodeId}
      workSlug={workSlug}
      episodeTitle={title}
      channel={channel}
      currentScene={() =>
        mediaVersionId ? { mediaVersionId, offsetSeconds: episode.snapshot().seconds } : null
      }
      onSeek={seconds => episode.moves.seekTo(seconds)}
    >
      {children}
    </PlayerPage>
  )
}
