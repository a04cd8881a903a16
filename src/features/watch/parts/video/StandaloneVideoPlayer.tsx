import { useEffect, useEffectEvent, useState } from 'react'
import type { MediaSource } from '@/client/media'
import type { WorkDetail } from '@/contract/works'
import { useSpecialSubtitles } from '@/features/playback/useSpecialSubtitles'
import { WatchInfo } from '@/features/playback/WatchInfo'
import { WatchDataProvider } from '@/features/playback/WatchDataProvider'
import { useUpdateDialogOpen } from '@/features/support/useUpdateDialogOpen'
import type { VideoPlayer } from '@/platform/video'
import type { SpecialVideo } from '@/rules/playback/specialPlaybackAccess'
import { useManagedVideoPlayer } from '../../useManagedVideoPlayer'
import { usePlayAfterAgeVerification } from '../episode/usePlayAfterAgeVerification'
import { PlayerContainer } from '../page/PlayerContainer'
import { StageInfo } from '../page/StageInfo'
import { useProvideSceneAccess } from '../page/StageLayout'
import { usePlayerPage } from '../page/usePlayerPage'
import { useKnownAspect } from '../page/videoAspects'
import { positionOf } from '../positionOf'
import { createSpecialPlayback } from './createSpecialPlayback'
import { StandaloneVideoStage } from './StandaloneVideoStage'

interface StandaloneVideoPlayerProps {
  video: SpecialVideo
  detail: WorkDetail
  source: MediaSource
  onFailure: () => void
}

/** How often the player reports its position, in seconds. Subtitles need the shorter interval. */
const UPDATE_SECONDS = 5
const FREQUENT_UPDATE_SECONDS = 0.25

/**
 * The space for the video has this aspect ratio while comments are closed. The video itself has it until its
 * own ratio is known.
 */
const TRAILER_ASPECT = 16 / 9

const setFrequentUpdates = (player: VideoPlayer, frequent: boolean) =>
  void (player.timeUpdateEventInterval = frequent ? FREQUENT_UPDATE_SECONDS : UPDATE_SECONDS)

const aspectKeyOf = ({ id }: SpecialVideo) => `video:${id}`

/** Plays a trailer or special video above its details. No position is saved, and no view is counted. */
export function StandaloneVideoPlayer({ detail, ...playerProps }: StandaloneVideoPlayerProps) {
  const { video } = playerProps
  const { id, title } = video
  const { slug: workSlug, id: workId } = detail.work
  const thread = { kind: 'CLIP', id } as const
  const aspect = useKnownAspect(aspectKeyOf(video)) ?? TRAILER_ASPECT
  return (
    <WatchDataProvider thread={thread} workId={workId}>
      <StageInfo
        episodeId={id}
        thread={thread}
        workSlug={workSlug}
        episodeTitle={title}
        channel={detail.creator}
        aspect={aspect}
        stageAspect={TRAILER_ASPECT}
        stage={<PlayedVideo {...playerProps} />}
      >
        <WatchInfo playback={{ episodeId: id, title, workSlug }} detail={detail} video={video} />
      </StageInfo>
    </WatchDataProvider>
  )
}

function PlayedVideo({ video, source, onFailure }: Omit<StandaloneVideoPlayerProps, 'detail'>) {
  const { id, mediaVersionId = null } = video
  const authorized = !useUpdateDialogOpen()

  const { player, ready, initialized, error } = useManagedVideoPlayer(source)
  const [playback] = useState(() => createSpecialPlayback({ player, duration: video.durationSeconds }))
  const subtitles = useSpecialSubtitles(
    { episodeId: id, mediaVersionId, subtitles: video.subtitles },
    player,
    shown => setFrequentUpdates(player, shown),
    playback.onJump,
  )

  const fail = useEffectEvent(() => onFailure())
  useEffect(() => {
    const subscription = player.addListener('statusChange', ({ status }) => {
      if (status === 'error') fail()
    })
    return () => subscription.remove()
  }, [player])
  useEffect(() => playback.allow(authorized, initialized), [playback, authorized, initialized])
  useEffect(() => {
    if (error) fail()
  }, [error])
  usePlayAfterAgeVerification({
    playback,
    target: { kind: 'video', id },
    authorized,
    sourceReady: ready,
  })
  const page = usePlayerPage({ player, name: aspectKeyOf(video) })
  useProvideSceneAccess({
    currentScene: () =>
      ready && mediaVersionId && Number.isFinite(positionOf(player))
        ? { mediaVersionId, offsetSeconds: Math.max(0, positionOf(player)) }
        : null,
    onSeek: playback.seek,
  })
  return (
    <PlayerContainer page={page}>
      <StandaloneVideoStage
        player={player}
        playback={playback}
        subtitles={subtitles}
        authorized={authorized}
        page={page}
      />
    </PlayerContainer>
  )
}
